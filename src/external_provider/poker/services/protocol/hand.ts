import type { Num } from '#poker/core/num'
import type { SeatDetails, ShownCards } from './seats'

/** The community cards, as every message that has them says it. */
export type BoardFields = {
  /** The whole board so far, "club_2,heart_14,spade_9"; only the new cards are dealt. */
  dealerCards?: string | null
  /** The second board of a hand run twice: always five cards, the shared ones included. */
  dealerCardsRit?: string | null
  dealerWinCards?: string | null
  dealerWinCardsRit?: string | null
  /** Cards that the second board does not share: 5, 2, 1 or 0. */
  showCardSize?: number
}

/** Pots by their number: "0" the main pot, "1" the first side pot. */
export type PotOrder = Record<string, Num>

export type TournamentStats = {
  noOfPlacesPaid?: number
  largestStake?: number
  averageStack?: number
  smallestStake?: number
  totalPrizeAmount?: number
  tournmentStatus?: number
}

/** What a tournament table adds to its picture and to each deal. */
export type TournamentFields = {
  isDealMaking?: boolean
  tournamentDetails?: TournamentStats | null
  timerTournamentRemaingMinutes?: number
  timerTournament?: number
  playerRank?: Num | null
  nextSmallBlind?: number | null
  nextBigBlind?: number | null
  lateReg?: number
  level?: number
  nextLevel?: number
}

/** A deal, with the blinds already in `betAmount`. */
export type DealFields = TournamentFields & {
  roomId?: number
  playGroupId: number
  gameType: number
  details: SeatDetails
  smallBlind: number | null
  bigBlind: number | null
  ante?: number
  totalPotAmount: Num
  /** The receiver's own hand. */
  playerCards?: string
}

export type SpectatorResponse = DealFields & { action: 'SpectatorResponse' }

export type StartGameResponse = DealFields & {
  action: 'StartGameResponse'
  availableExtraTime: number
  showCardDetails?: ShownCards | null
  autoPostBB: number
  autoPostBBButtonClicked: boolean
  sitOut: boolean
  playing: boolean
  playerInGame: boolean
}

/** What the receiver may do now. The range is "raise to". */
export type ShowList = {
  fold: boolean
  check: boolean
  call: boolean
  raised: boolean
  scrollMinVal: number
  scrollMaxVal: number
  /** What he has put in this round. */
  roundBetAmount: number
}

/** What the receiver may choose ahead of his turn. */
export type AdvancedCheckbox = {
  fold: boolean
  checkOrFold: boolean
  check: boolean
  call: boolean
  callAny: boolean
  foldToAny: boolean
  callAmount: number
}

/** A preset of the raise bar, on the scale of "raise to". */
export type PresetBet = { bet_key: string; bet_value: number; disable: boolean }

export type CustomBetMessage = {
  /** 0 the slider moves in small blinds, otherwise in big blinds. */
  step?: number
  bets?: PresetBet[]
}

/** Whose turn it is. */
export type TimerFields = {
  /** 1 a turn begins; without it the message only counts when no time is left. */
  timerInitiator: number
  tableIndex: Num
  userId: Num
  /** The receiver. */
  loggedInUserId: Num
  playing: boolean
  playerInGame: boolean
  timeCounter: Num
  totalTimerValue: Num
  /** 0 before the flop, 3 on the river. */
  turnRound: number
  /** Chips to add for a call. */
  callAmount: number
  showList: ShowList
  advancedCheckbox: AdvancedCheckbox | null
  advancedSelection: number
  handStrength: string | null
  customBet?: CustomBetMessage | null
  extraTime: boolean
  disconnectExtraTime: boolean
  availableExtraTime: number
}

export type TimeRemainResponse = TimerFields & { action: 'TimeRemainResponse'; roomId?: number; playGroupId?: number }

export type ButtonAction = 'Call' | 'Check' | 'Raise' | 'Bet' | 'AllIn' | 'Fold'

/** A player has acted. */
export type UserButtonActionResponse = {
  action: 'UserButtonActionResponse'
  roomId?: number
  playGroupId?: number
  tableIndex: Num
  userId: Num
  actionPerformed?: ButtonAction
  actionName: 'callaction' | 'checkaction' | 'raisedaction' | 'foldaction'
  /** Everything in front of him. */
  betAmount?: Num
  tempBetBalance?: Num
  /** Everything bet in this hand. */
  potAmount?: Num
  availableExtraTime: number
}

/** A betting round is over: the bets go into the pots and the next street is dealt. */
export type RoundResponse = BoardFields & {
  action: 'RoundResponse'
  roomId?: number
  playGroupId?: number
  dealerRoundName: 'FLOP' | 'TURN' | 'RIVER'
  runItTwice: boolean
  potAmount: Num
  potBetOrder?: PotOrder
  potBetOrderRit?: PotOrder
  /** Who has folded; any record clears the mark unless it says the text "true". */
  details?: Record<string, { tableIndex: Num; isFolded?: string }>
}

/** Nobody can bet any more: the hands are turned up. */
export type FlipCardResponse = {
  action: 'FlipCardResponse'
  playGroupId?: number
  flipPlayerCards: Record<string, { userId: Num; playersCards: string }>
}

export type WinnerResponse = BoardFields & {
  action: 'WinnerResponse'
  roomId: number
  tournamentId?: Num
  playGroupId?: number
  userId: Num
  tableIndex: Num
  winType: string | null
  potAmount: Num
  runItTwice: boolean
  userWinCards: string
  userWinCardsRit?: string
  /** Everybody who was dealt in, with his final stack. */
  otherDetails: Record<string, { userId: Num; playersCards: string; tempBetBalance: Num }>
  /** "<share>,<pot id>,<seat number>,<userId>,<stack after this share>,<hand name>,<0|1 second board>", joined by "|". */
  handWinResults: string
  /** Net result by seat number. */
  gameProfit?: Record<string, Num>
  gameProfitRit?: Record<string, Num>
  /** Hands shown by choice, by user id: "<cards>~1,0". */
  showCardDetails?: Record<string, string> | null
  bountyWinnersDetails?: Record<string, Num> | null
}

export type ResetResponse = { action: 'ResetResponse'; roomId?: number }
export type NextRoundResponse = { action: 'NextRoundResponse'; roomId?: number }
export type RoundStopResponse = { action: 'RoundStopResponse'; roomId?: number }

/** The answer to the own choice of cards to show. */
export type ShowCardResponse = {
  action: 'ShowCardResponse'
  roomId?: number
  userId?: Num
} & Record<`showCardNo${1 | 2 | 3 | 4 | 5 | 6}`, number>

type RabbitPlayer = { userId: Num; userName: string; tableIndex: Num }

/** The cards that would have come are offered for a price. */
export type RabbitAutoButtonResponse = {
  action: 'RabbitAutoButtonResponse'
  roomId: number
  rabbitAmount: number
  players: RabbitPlayer[]
  totalTimerValue: number
  timerCounter: number
}
export type ResetRabbitAutoButtonResponse = {
  action: 'ResetRabbitAutoButtonResponse'
  roomId: number
  players: RabbitPlayer[]
}
export type RabbitResponse = {
  action: 'RabbitResponse'
  roomId: number
  playGroupId: number
  dealerCards?: string
  rabbitDealerCards?: string
}
