import type { ImageSourcePropType } from 'react-native'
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
  previewImages: ImageSourcePropType[]
  event: 'THEME_TABLE_UPDATE' | 'THEME_CARD_FRONT_UPDATE' | 'THEME_CARD_BACK_UPDATE'
  getSelectedIndex: (theme: ThemeEngineObject) => number
  toPreferences: (index: number) => Partial<ThemeEngineObject>
}

/** The parts of a table that have themes. The server stores the index of the chosen image. */
export const THEME_CHOICES: readonly ThemeChoice[] = [
  {
    title: 'Table Theme',
    previewImages: [board0, board1, board2, board3, board4],
    event: 'THEME_TABLE_UPDATE',
    getSelectedIndex: ({ tableType }) => tableType,
    // The felt and the background always change together.
    toPreferences: (index) => ({ tableType: index, backGroundType: index }),
  },
  {
    title: 'Cards Front',
    previewImages: [front1, front2, front3, front4],
    event: 'THEME_CARD_FRONT_UPDATE',
    getSelectedIndex: ({ frontCardType }) => frontCardType,
    toPreferences: (index) => ({ frontCardType: index }),
  },
  {
    title: 'Cards Back',
    previewImages: [back0, back1, back2, back3],
    event: 'THEME_CARD_BACK_UPDATE',
    getSelectedIndex: ({ backCardType }) => backCardType,
    toPreferences: (index) => ({ backCardType: index }),
  },
]
