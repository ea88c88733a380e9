import type { ImageSourcePropType } from 'react-native'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import type { GAMES_BACKGROUND } from '#poker/customer_build_config/images/GAMES_BACKGROUND'
import front1 from '#poker/customer_build_config/assets/images/core/cards/set_1/club_13.png'
import front2 from '#poker/customer_build_config/assets/images/core/cards/set_2/club_13.png'
import front3 from '#poker/customer_build_config/assets/images/core/cards/set_3/club_13.png'
import front4 from '#poker/customer_build_config/assets/images/core/cards/set_4/club_13.png'
import board0 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/board_p_0_highlight.png'
import board1 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/board_p_1_highlight.png'
import board2 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/board_p_2_highlight.png'
import board3 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/board_p_3_highlight.png'
import board4 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/board_p_4_highlight.png'
import { cardBacks } from '../../cards/cardImages'

/** Thumbnails of the table themes. Each theme has a background and a felt with the same number. */
const tablePreviews: Record<keyof typeof GAMES_BACKGROUND, ImageSourcePropType> = {
  0: board0,
  1: board1,
  2: board2,
  3: board3,
  4: board4,
}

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
    previewImages: Object.values(tablePreviews),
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
    // The fifth card back is only shown if the server sends its number.
    previewImages: cardBacks.slice(0, 4),
    event: 'THEME_CARD_BACK_UPDATE',
    getSelectedIndex: ({ backCardType }) => backCardType,
    toPreferences: (index) => ({ backCardType: index }),
  },
]
