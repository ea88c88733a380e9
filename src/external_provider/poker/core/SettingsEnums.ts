// No code uses the names in this file, because the settings and theme screens of this build don't need them.

/** Sections of the game settings. */
export const SETTINGS_MDDULES_ENUM = {
  THEMES: 'Themes',
  GAMES_SETTIGNS: 'Game Settings',
  BETTING_OPTIONS: 'Betting Options',
  SOUNDS: 'Sounds',
  AVATAR: 'Avatar',
} as const

/** Phases of a swipe between tables. */
export const SWIPE_TYPE = {
  GRANT: 'Grant',
  MOVE: 'Move',
  RELEASE: 'Release',
} as const

/** Parts of a table that have themes. */
export const THEME_ITEMS_ENUM = {
  TABLE: 'Table',
  FRONT_CARDS: 'Front Cards',
  BACK_CARDS: 'Back Cards',
} as const

/** Table designs. */
export const TABLES_LIST_ENUM = {
  GAME_TABLE_ONE: 'gameTableOne',
  GAME_TABLE_TWO: 'gameTableTwo',
  GAME_TABLE_THREE: 'gameTableThree',
  GAME_TABLE_FOUR: 'gameTableFour',
  GAME_TABLE_FIVE: 'gameTableFive',
} as const

/** Table backgrounds. */
export const TABLES_BACKGROUND_ENUM = {
  TABLE_BG_ONE: 'tableBGOne',
  TABLE_BG_TWO: 'tableBGTwo',
  TABLE_BG_THREE: 'tableBGThree',
  TABLE_BG_FOUR: 'tableBGFour',
  TABLE_BG_FIVE: 'tableBGFive',
} as const

/** Card fronts. */
export const FRONT_CARDS_ENUM = {
  FRONT_CARDS_ONE: 'frontCardsOne',
  FRONT_CARDS_TWO: 'frontCardsTwo',
  FRONT_CARDS_THREE: 'frontCardsThree',
  FRONT_CARDS_FOUR: 'frontCardsFour',
} as const

/** Card backs. */
export const BACK_CARDS_ENUM = {
  BACK_CARDS_ONE: 'backCardsOne',
  BACK_CARDS_TWO: 'backCardsTwo',
  BACK_CARDS_THREE: 'backCardsThree',
  BACK_CARDS_FOUR: 'backCardsFour',
} as const

/** Entries of the settings menu and of the theme pickers. */
export const MENU_ITEMS = [
  SETTINGS_MDDULES_ENUM.THEMES,
  SETTINGS_MDDULES_ENUM.GAMES_SETTIGNS,
  SETTINGS_MDDULES_ENUM.BETTING_OPTIONS,
  SETTINGS_MDDULES_ENUM.SOUNDS,
]
export const THEME_ITEMS = Object.values(THEME_ITEMS_ENUM)
export const TABLES_LIST = Object.values(TABLES_LIST_ENUM)
export const TABLES_BACKGROUND = Object.values(TABLES_BACKGROUND_ENUM).slice(0, 4)
export const TABLES_FRONT_CARDS = Object.values(FRONT_CARDS_ENUM)
export const TABLES_BACK_CARDS = Object.values(BACK_CARDS_ENUM)
