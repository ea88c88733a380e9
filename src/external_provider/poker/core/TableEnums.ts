/** The betting round of a card, a bet or a pot. RABBIT marks cards that are revealed after the hand has ended. */
export const DealerRoundType = {
  PRE_FLOP: 'PreFlop',
  FLOP: 'Flop',
  TURN: 'Turn',
  RIVER: 'River',
  RABBIT: 'Rabbit',
} as const

export type DealerRoundType = (typeof DealerRoundType)[keyof typeof DealerRoundType]

/** The side of the table where a seat is. It determines the positions of the seat's bet and face-up cards. */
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

/** A player's last action in the current betting round. FOLD stays until the end of the hand. */
export enum ChipAction {
  NONE = 0,
  FOLD = 1,
  CALL = 2,
  RAISE = 3,
  CHECK = 4,
  ALLIN = 5,
  BET = 6,
}

/** State of the chips that a player has bet. The numbers differ from those of `ChipAction`. A bet counts as RAISE. */
export enum ChipState {
  /** At rest. */
  INIT = 0,
  /** The player has folded. Chips that they bet before stay on the table. */
  FOLD = 1,
  CALL = 2,
  RAISE = 3,
  CHECK = 4,
  /** Moving to the pot. */
  ROUND = 5,
  /** Moving from the pot to the winners. */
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

/** The status label at a seat. DISCONNECTION is also the server's status for a player whose connection has dropped. */
export enum PlayerPatchStatus {
  RESET = 0,
  EXTRATIME = 1,
  DISCONNECTION = 2,
  DISCONNECTTIMER = 3,
  REBUYTIMER = 4,
}
