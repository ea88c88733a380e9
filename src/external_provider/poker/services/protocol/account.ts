import type { NumberLike } from '#poker/core/toNumber'

export type BalanceRefreshResponse = {
  action: 'BalanceRefreshResponse'
  realBalance?: NumberLike
  playMoneyBalance?: NumberLike
  realPromoBalance?: NumberLike
}

export type TopupLoadResponse = {
  action: 'TopupLoadResponse'
  topupLoad: boolean
  /**
   * 102: balance too low. 103 and 106: refused for the reason in `message`. 105: the player must first confirm
   * `message`.
   */
  errorCode: NumberLike
  message: string
  balance: NumberLike
  minimumBuyIn: NumberLike
  maximumBuyIn: NumberLike
  tableId: NumberLike
}

export type TopupResponse = { action: 'TopupResponse'; userId: NumberLike; message: string }

export type PlayerStatsResponse = {
  action: 'PlayerStatsResponse'
  userId: NumberLike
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
    NumberLike
  >
  careerStats: Record<'tournamentsPlayed' | 'tournamentsWon' | 'tournamentsCashed' | 'totalWinnings', NumberLike>
}

/** The player's statistics at a table, and the profit of each seated player. */
export type GameStats = {
  totalBuyIn?: NumberLike
  totalBet?: NumberLike
  playedHands?: NumberLike
  wonHands?: NumberLike
  flopSeen?: NumberLike
  profit?: NumberLike
  usersProfitLossList?: { userName: string; buyIn: NumberLike; profit: NumberLike }[]
}
export type GameStatisticsResponse = GameStats & { action: 'GameStatisticsResponse'; tableId: NumberLike }
export type UserProfitLossResponse = GameStats & { action: 'UserProfitLossResponse'; tableId: NumberLike }

export type HandRecord = {
  handId: NumberLike
  totalPot: NumberLike
  communityCards: string[]
  communityCardsRIT: string[]
  playerDetails: {
    username: string
    winnings: NumberLike
    /** Hand name, such as "FLUSH". If the hand was run twice, there can be two: "FLUSH,HIGH_CARD". */
    winType: string
    holeCards: string[]
    playerPosition: string
  }[]
  /** Betting rounds by name, in order. Names must not be integers, because JavaScript lists integer keys first. */
  roundDetails?: Record<string, { POSITION: string; USERNAME: string; ACTION: string; AMOUNT: NumberLike }[]>
  openingBalance: NumberLike
  closingBalance: NumberLike
  smallBlind?: NumberLike
  bigBlind?: NumberLike
}
export type HandHistoryResponse = {
  action: 'HandHistoryResponse'
  data: { hands: HandRecord[] | Record<string, HandRecord>; totalHands: number; recordsPerPage: number }
}
