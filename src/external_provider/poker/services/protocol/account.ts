import type { Num } from '#poker/core/num'

export type BalanceRefreshResponse = {
  action: 'BalanceRefreshResponse'
  realBalance?: Num
  playMoneyBalance?: Num
  realPromoBalance?: Num
}

export type TopupLoadResponse = {
  action: 'TopupLoadResponse'
  topupLoad: boolean
  /** 102 balance too low, 103, 105 to be confirmed, 106. */
  errorCode: Num
  message: string
  balance: Num
  minimumBuyIn: Num
  maximumBuyIn: Num
  tableId: Num
}

export type TopupResponse = { action: 'TopupResponse'; userId: Num; message: string }

export type PlayerStatsResponse = {
  action: 'PlayerStatsResponse'
  userId: Num
  playerStats: Record<
    | 'vpip'
    | 'foldTo3Bet'
    | 'foldToCBet'
    | 'pfr'
    | 'threeBet'
    | 'cBet'
    | 'steal'
    | 'checkOrRaise'
    | 'totalHands'
    | 'wsd'
    | 'wtsd',
    Num
  >
  careerStats: Record<'tournamentsPlayed' | 'tournamentsWon' | 'tournamentsCashed' | 'totalWinnings', Num>
}

/** How the own visit to a table goes, and how everybody seated does. */
export type GameStats = {
  totalBuyIn?: Num
  totalBet?: Num
  playedHands?: Num
  wonHands?: Num
  flopSeen?: Num
  profit?: Num
  usersProfitLossList?: { userName: string; buyIn: Num; profit: Num }[]
}
export type GameStatisticsResponse = GameStats & { action: 'GameStatisticsResponse'; tableId: Num }
export type UserProfitLossResponse = GameStats & { action: 'UserProfitLossResponse'; tableId: Num }

/** One hand that was played. */
export type HandRecord = {
  handId: Num
  totalPot: Num
  communityCards: string[]
  communityCardsRIT: string[]
  playerDetails: {
    username: string
    winnings: Num
    /** "FLUSH,HIGH_CARD" */
    winType: string
    holeCards: string[]
    playerPosition: string
  }[]
  /** The rounds in play order; no key is a whole number, which would change the order. */
  roundDetails?: Record<string, { POSITION: string; USERNAME: string; ACTION: string; AMOUNT: Num }[]>
  openingBalance: Num
  closingBalance: Num
  smallBlind?: Num
  bigBlind?: Num
}
export type HandHistoryResponse = {
  action: 'HandHistoryResponse'
  data: { hands: HandRecord[] | Record<string, HandRecord>; totalHands: number; recordsPerPage: number }
}
