import type { NumberLike } from './toNumber'

export type HandAction = { position: NumberLike; username: string; action: string; amount: NumberLike }

/** A finished hand in a table's hand history. */
export type HandRecord = {
  handId: NumberLike
  totalPot: NumberLike
  communityCards: string[]
  /** The second board if the hand was run twice. */
  communityCardsRIT: string[]
  playerDetails: {
    username: string
    winnings: NumberLike
    winType: string[]
    holeCards: string[]
    playerPosition: NumberLike
  }[]
  roundDetails: { roundName: string; roundCards: string[]; roundDetails: HandAction[] }[]
  openingBalance: NumberLike
  closingBalance: NumberLike
  smallBlind?: NumberLike
  bigBlind?: NumberLike
}

/** The pages of the hand history loaded so far, latest hand first. */
export type HandHistoryModel = {
  totalCount: number
  pagesRead: number
  recordsPerPage: number
  handHistoryData: HandRecord[]
}

export const createEmptyHandHistory = (): HandHistoryModel => ({
  totalCount: 0,
  pagesRead: 0,
  recordsPerPage: 0,
  handHistoryData: [],
})
