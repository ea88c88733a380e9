/** The screens of the poker layer. */
export const SCREEN_NAMES = {
  AUTHENTICATION: 'authentication',
  CORE: 'core',
  GAME: 'game',
  LAUNCHER: 'launcher',
  FLAVOUR: 'flavour',
  LOBBY: 'lobby',
  POPUP: 'popup',
  TOURNAMENTDETAILS: 'tournamentDetails',
  PRELOADER: 'preLoader',
  SPLASHSCREEN: 'splashScreen',
  MAINSCREEN: 'mainscreen',
  MAINTENANCE: 'maintenance',
  APKUPDATE: 'apkUpdate',
  MAIN: 'main',
  LOGIN: 'login',
  SAMPLE: 'sample',
} as const

export enum AppStatus {
  foreground = 0,
  background = 1,
}

/** Where the strip of open tables is shown: in the lobby or at the tables. */
export enum ActiveTableLoadingFrom {
  LOBBY = 0,
  GAME = 1,
}

export enum PlayerChipUpdate {
  INIT = 0,
  SPECTATOR = 1,
  STARTGAME = 2,
  USERACTION = 3,
  ROUND = 4,
  WINNING = 5,
  RESET = 6,
  USERJOINACTION = 7,
}

/** Reason for a change of the main pot. */
export enum MainPotType {
  INIT = 0,
  SPECTATOR = 1,
  STARTGAME = 2,
  USERACTION = 3,
  ROUND = 4,
  WINNING = 5,
  RESET = 6,
}

/** Why the whole board is redrawn. RESET means that a tournament has moved the player to another table. */
export enum BoardUpdate {
  INIT = 0,
  RESET = 1,
}

/**
 * What happens to a community card. INIT redraws it, ROUND deals it, WINNER dims it or shows it normally again, and
 * RESET removes it. The other values are unused.
 */
export enum BoardCardState {
  INIT = 0,
  ROUND = 1,
  WINNER = 2,
  RESET = 3,
  SHOW_RABBIT = 4,
  RESET_RABBIT = 5,
  RABBIT_RESULT = 6,
}

/** Reason for a change of the side pots. */
export enum SplitType {
  INIT = 0,
  SPECTATOR = 1,
  STARTGAME = 2,
  ROUND = 3,
  WINNING = 4,
  USERJOIN = 5,
  RESET = 6,
}

export enum SplitAction {
  STATIC = 0,
  ROUND = 1,
  WINNING = 2,
  RESET = 3,
}

export enum SplitMovementAction {
  STATIC = 0,
  MERGE = 1,
  SPLIT = 2,
  SCALE_ROTATE = 3,
  SCALE_IN_OUT = 4,
}

/** What happens to a seat's hole cards. RESET removes them: after a hand, or when a player is offered a rebuy. */
export enum PlayerCardState {
  INIT = 0,
  SPECTATOR = 1,
  START_GAME = 2,
  JOIN_TABLE = 3,
  USER_BUTTON_ACTION = 4,
  ROUND = 5,
  WINNER = 6,
  RESET = 7,
  USER_STAND = 8,
  PLAYER_CARD_THEME_UPDATE = 9,
}

/** States of a seat's winnings label. Unused. */
export enum NetWinningState {
  INIT = 0,
  WINNER = 1,
  RESET = 2,
}

export enum BountyState {
  WINNER = 1,
  RESET = 0,
}

/** Kinds of community card updates: the card's value, or the theme of all cards. */
export const BoardCardListenerType = {
  BOARD_CARD_UPDATE: 'BOARD_CARD_UPDATE',
  BOARD_CARD_THEME_UPDATE: 'BOARD_CARD_THEME_UPDATE',
} as const

export type BoardCardListenerType = (typeof BoardCardListenerType)[keyof typeof BoardCardListenerType]
