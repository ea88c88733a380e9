/** The betting round of a card, a bet or a timer. RABBIT marks cards shown after the hand was already over. */
export const DealerRoundType = {
  PRE_FLOP: 'PreFlop',
  FLOP: 'Flop',
  TURN: 'Turn',
  RIVER: 'River',
  RABBIT: 'Rabbit',
} as const

export type DealerRoundType = (typeof DealerRoundType)[keyof typeof DealerRoundType]

/** The side of the table from which a seat's cards and chips come. */
export const MoveAnimationType = {
  TOP: 'Top',
  LEFT: 'Left',
  RIGHT: 'Right',
  BOTTOM: 'Bottom',
  LEFT_TOP: 'LeftTop',
  LEFT_BOTTOM: 'LeftBottom',
  RIGHT_TOP: 'RightTop',
  RIGHT_BOTTOM: 'RightBottom',
} as const

export type MoveAnimationType = (typeof MoveAnimationType)[keyof typeof MoveAnimationType]

export const WinningRoundType = {
  INIT: 'Init',
  ROUND: 'Round',
  WINNER: 'Winner',
  RESET: 'Reset',
} as const

export type WinningRoundType = (typeof WinningRoundType)[keyof typeof WinningRoundType]

/** What a player did last in this betting round. */
export enum ChipAction {
  NONE = 0,
  FOLD = 1,
  CALL = 2,
  RAISE = 3,
  CHECK = 4,
  ALLIN = 5,
  BET = 6,
}

/** What a seat's bet chips do. The numbers are not those of ChipAction, and a bet counts as RAISE here. */
export enum ChipState {
  /** At rest. */
  INIT = 0,
  /** Chips that were in before the fold stay on the table. */
  FOLD = 1,
  CALL = 2,
  RAISE = 3,
  CHECK = 4,
  /** On the way to the pot. */
  ROUND = 5,
  /** On the way from the pot to the winners. */
  WINNING = 6,
  RESET = 7,
  USERJOIN = 8,
  ALLIN = 9,
}

export enum WinningState {
  INIT = 0,
  WINNING = 1,
  RESET = 2,
}

/** The note over a seat. DISCONNECTION is also the server's own status of a player who lost the connection. */
export enum PlayerPatchStatus {
  RESET = 0,
  EXTRATIME = 1,
  DISCONNECTION = 2,
  DISCONNECTTIMER = 3,
  REBUYTIMER = 4,
}
