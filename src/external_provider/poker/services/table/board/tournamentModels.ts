export type TournamentMainInfo = {
  type: string
  limit: string
  turnTime: number | string
  timeBank: number | string
  myPosition: number | string
  /** "<small blind>/<big blind>", or "-/-" if the blinds are unknown. */
  currentBlind: string
  nextBlind: string
  placespaid: number
  prizePool: string | number
  highestStack: number
  averageStack: number
  lowestStack: number
  timerEndsin: number
  timerTournament: number
  tournmentStatus: number | undefined
  lateReg: number | string
  miniTournamentsInfo: { currentLevel: number; nextLevel: number }
}

export type TournamentMessageModel = {
  roomId: number | string
  tournamentId: number | string
  message: string | number
  messageId: number
  tourneyBreakTimer: BreakTimer
  /**
   * The number that the notice shows: seconds for `BREAK_IN_SECONDS`, minutes for `BREAK_IN_MINUTES`. For other
   * notices, the number in the message's text.
   */
  remainingSeconds: number
  autoClose: boolean
  prizeAmount: number | string
  prizeType: number
  parentTourneyName: string
  rank: number | string
  showPopUp: boolean
  blinds: string
  showResult: boolean
  showWinning: boolean
  prizeWon?: boolean
}

export type BreakTimer = { minutes: number; seconds: number; messageId: number; showPopup: boolean }

/** A rebuy offer, with its countdown. */
export type RebuyTimer = {
  roomId: number
  totalTimerValue: number
  timeCounter: number
  rebuyBuyInAmount: string
  doubleRebuyAmount: string
  rebuyButton: boolean
  doubleRebuyButton: boolean
  bountyAmount: string
  bountyTournament: boolean
  showPopup: boolean
  balance: number | string
}
