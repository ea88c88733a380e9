import type { ImageSourcePropType } from 'react-native'
import type { PokerEventNames } from '#poker/core/PokerEventNames'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import front1 from '#poker/customer_build_config/assets/images/core/cards/set_1/club_13.png'
import front2 from '#poker/customer_build_config/assets/images/core/cards/set_2/club_13.png'
import front3 from '#poker/customer_build_config/assets/images/core/cards/set_3/club_13.png'
import front4 from '#poker/customer_build_config/assets/images/core/cards/set_4/club_13.png'
import back0 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/back_card_0.png'
import back1 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/back_card_1.png'
import back2 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/back_card_2.png'
import back3 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/back_card_3.png'
import board0 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/board_p_0_highlight.png'
import board1 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/board_p_1_highlight.png'
import board2 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/board_p_2_highlight.png'
import board3 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/board_p_3_highlight.png'
import board4 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/board_p_4_highlight.png'

type ThemeChoice = {
  title: string
  pictures: ImageSourcePropType[]
  event: keyof typeof PokerEventNames
  chosen: (theme: ThemeEngineObject) => number
  choose: (index: number) => Partial<ThemeEngineObject>
}

/** What of a table can be dressed; the place of a picture is the value that the server keeps. */
export const THEME_CHOICES: readonly ThemeChoice[] = [
  {
    title: 'Table Theme',
    pictures: [board0, board1, board2, board3, board4],
    event: 'THEME_TABLE_UPDATE',
    chosen: ({ tableType }) => tableType,
    // Felt and room belong together.
    choose: (index) => ({ tableType: index, backGroundType: index }),
  },
  {
    title: 'Cards Front',
    pictures: [front1, front2, front3, front4],
    event: 'THEME_CARD_FRONT_UPDATE',
    chosen: ({ frontCardType }) => frontCardType,
    choose: (index) => ({ frontCardType: index }),
  },
  {
    title: 'Cards Back',
    pictures: [back0, back1, back2, back3],
    event: 'THEME_CARD_BACK_UPDATE',
    chosen: ({ backCardType }) => backCardType,
    choose: (index) => ({ backCardType: index }),
  },
]
