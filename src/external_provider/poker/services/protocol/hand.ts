import type { NumberLike } from '#poker/core/toNumber'
import type { SeatDetails, ShowCardFields, ShownCards } from './seats'

/** The community cards. All messages that contain them use these fields. */
export type BoardFields = {
  /** All community cards so far, such as "club_2,heart_14,spade_9". The client deals only the new ones. */
  dealerCards?: string | null
  /**
   * All five cards of the second board if the hand is run twice, including those that both boards share. Only sent from
   * the river on.
   */
  dealerCardsRit?: string | null
  dealerWinCards?: string | null
  dealerWinCardsRit?: string | null
  /** Number of cards that differ on the second board: 5, 2 or 1. 0 if there is no second board. */
  showCardSize?: number
}

/** Pot amounts by pot number: "0" is the main pot, "1" the first side pot. */
export type PotOrder = Record<string, NumberLike>

export type TournamentStats = {
  noOfPlacesPaid?: number
  largestStake?: number
  averageStack?: number
  smallestStake?: number
  totalPrizeAmount?: number
  tournmentStatus?: number
}

/** Extra fields of tournament tables, sent with each snapshot and at the start of each hand. */
export type TournamentFields = {
  isDealMaking?: boolean
  tournamentDetails?: TournamentStats | null
  timerTournamentRemaingMinutes?: number
  timerTournament?: number
  playerRank?: NumberLike | null
  nextSmallBlind?: number | null
  nextBigBlind?: number | null
  lateReg?: number
  level?: number
  nextLevel?: number
}

/** The start of a hand. The blinds are already included in the seats' `betAmount`. */
export type DealFields = TournamentFields & {
  roomId?: number
  playGroupId: number
  gameType: number
  details: SeatDetails
  smallBlind: number | null
  bigBlind: number | null
  ante?: number
  totalPotAmount: NumberLike
  /** The receiving player's cards. */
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

/**
 * The acting player's available actions. `scrollMinVal` and `scrollMaxVal` are total bets ("raise to"), not chips to
 * add.
 */
export type ShowList = {
  fold: boolean
  check: boolean
  call: boolean
  raised: boolean
  scrollMinVal: number
  scrollMaxVal: number
  /** Chips that the player has bet in this betting round. Before the flop, this includes the ante. */
  roundBetAmount: number
}

/** The pre-actions that the receiving player can select before their turn. */
export type AdvancedCheckbox = {
  fold: boolean
  checkOrFold: boolean
  check: boolean
  call: boolean
  callAny: boolean
  foldToAny: boolean
  callAmount: number
}

/** A bet preset. `bet_value` is the total bet ("raise to"), not the chips to add. */
export type PresetBet = { bet_key: string; bet_value: number; disable: boolean }

export type CustomBetMessage = {
  /** Step of the raise slider: the small blind if 0, otherwise the big blind. */
  step?: number
  bets?: PresetBet[]
}

/** The current turn, with the acting player's options and the receiving player's pre-actions. */
export type TimerFields = {
  /**
   * 0 if the message only repeats the countdown of the current turn. The client ignores such a message, unless the time
   * is up.
   */
  timerInitiator: number
  tableIndex: NumberLike
  userId: NumberLike
  /** Id of the receiving player. */
  loggedInUserId: NumberLike
  playing: boolean
  playerInGame: boolean
  timeCounter: NumberLike
  totalTimerValue: NumberLike
  /** Betting round: 0 is preflop, 3 the river. */
  turnRound: number
  /** Chips that the acting player has to add to call. */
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

/** A player's betting action. */
export type UserButtonActionResponse = {
  action: 'UserButtonActionResponse'
  roomId?: number
  playGroupId?: number
  tableIndex: NumberLike
  userId: NumberLike
  actionPerformed?: ButtonAction
  actionName: 'callaction' | 'checkaction' | 'raisedaction' | 'foldaction'
  /** Chips in front of the player after the action. */
  betAmount?: NumberLike
  tempBetBalance?: NumberLike
  /** Total of all bets in this hand. */
  potAmount?: NumberLike
  availableExtraTime: number
}

/** The end of a betting round: the bets move into the pots, and the next street is dealt. */
export type RoundResponse = BoardFields & {
  action: 'RoundResponse'
  roomId?: number
  playGroupId?: number
  dealerRoundName: 'FLOP' | 'TURN' | 'RIVER'
  runItTwice: boolean
  potAmount: NumberLike
  potBetOrder?: PotOrder
  potBetOrderRit?: PotOrder
  /** The players whose `isFolded` has changed. */
  details?: Record<string, { tableIndex: NumberLike; isFolded?: string }>
}

/** Reveals all remaining hands, because no more betting is possible. */
export type FlipCardResponse = {
  action: 'FlipCardResponse'
  playGroupId?: number
  flipPlayerCards: Record<string, { userId: NumberLike; playersCards: string }>
}

export type WinnerResponse = BoardFields & {
  action: 'WinnerResponse'
  roomId: number
  tournamentId?: NumberLike
  playGroupId?: number
  userId: NumberLike
  tableIndex: NumberLike
  winType: string | null
  potAmount: NumberLike
  runItTwice: boolean
  userWinCards: string
  userWinCardsRit?: string
  /** The players of this hand who still have their seat, with their final stacks. */
  otherDetails: Record<string, { userId: NumberLike; playersCards: string; tempBetBalance: NumberLike }>
  /**
   * Pot shares, joined by "|". Each share has this format:
   * "<amount>,<pot id>,<seat number>,<user id>,<stack after this share>,<hand name>,<1 for the second board, else 0>"
   */
  handWinResults: string
  /** Net win or loss by seat number. */
  gameProfit?: Record<string, NumberLike>
  gameProfitRit?: Record<string, NumberLike>
  /** Hole cards that players chose to show, by user id. "<cards>~1,0" shows the first card but not the second. */
  showCardDetails?: Record<string, string> | null
  bountyWinnersDetails?: Record<string, NumberLike> | null
}

export type ResetResponse = { action: 'ResetResponse'; roomId?: number }
export type NextRoundResponse = { action: 'NextRoundResponse'; roomId?: number }
export type RoundStopResponse = { action: 'RoundStopResponse'; roomId?: number }

/** Confirms which hole cards the player has chosen to show. */
export type ShowCardResponse = {
  action: 'ShowCardResponse'
  roomId?: number
  userId?: NumberLike
} & ShowCardFields

type RabbitPlayer = { userId: NumberLike; userName: string; tableIndex: NumberLike }

/** Offers rabbit hunting: for a fee, players see the community cards that would have been dealt. */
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
