import type { Num } from './num'

export type HandAction = { position: Num; username: string; action: string; amount: Num }

/** One past hand of a table. */
export type HandRecord = {
  handId: Num
  totalPot: Num
  communityCards: string[]
  /** The second board of a hand that was run twice. */
  communityCardsRIT: string[]
  playerDetails: {
    username: string
    winnings: Num
    winType: string[]
    holeCards: string[]
    playerPosition: Num
  }[]
  roundDetails: { roundName: string; roundCards: string[]; roundDetails: HandAction[] }[]
  openingBalance: Num
  closingBalance: Num
  smallBlind?: Num
  bigBlind?: Num
}

/** The pages read so far, the latest hand first. */
export type HandHistoryModel = {
  totalCount: number
  pagesRead: number
  recordsPerPage: number
  handHistoryData: HandRecord[]
}

export const emptyHandHistory = (): HandHistoryModel => ({
  totalCount: 0,
  pagesRead: 0,
  recordsPerPage: 0,
  handHistoryData: [],
})
