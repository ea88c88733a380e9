import type { WinningRoundType } from '#poker/core/TableEnums'
import type { PlayerCardModel, ShowCardInfo } from './cardModels'
import type { ChipModel } from './chipModel'

/** One seat of the table, taken or not. */
export type PlayerModel = {
  /** 0 on an empty seat. */
  userId: number
  userName: string
  /** The server's seat number, not the index in `players`. */
  tableIndex: number
  /** The player's stack. */
  tempBetBalance: number
  avatar: string
  status: number
  seatModel: SeatModel
  chipModel: ChipModel
  timerModel: TimerModel
  playerCardModel: PlayerCardModel
  showCardInfo: ShowCardInfo
  winning: WinningModel[]
  winningHandStrenth: WinningHandStrength[]
  netWinningModel: NetWinningModel[]
  /** What the player has won in this hand by eliminating opponents. Not the bounty on the player. */
  bountyAmount: number
  playerNotes: PlayerNotes
}

export type SeatModel = {
  isSeatTaken: boolean
  /** Whether the signed-in player can take the seat. */
  isTakeSeat: boolean
  /** Whether the seat is labelled "Empty" because the signed-in player can't take it. */
  isEmpty: boolean
  isReserved: boolean
  isDisableSeat: boolean
  isLoggedInUser: boolean
  isDealer: boolean
  isSmallBlind: boolean
  isBigBlind: boolean
  isFolded: boolean
  isSitOut: boolean
  isWaitingBB: boolean
  move: boolean
}

/** The countdown at a seat. All times are in seconds unless noted otherwise. */
export type TimerModel = {
  totalTimerValue: number
  timeCounter: number
  /**
   * The start of the turn, in ms since the epoch; undefined if it isn't this player's turn. The time left is calculated
   * from it when the table is redrawn.
   */
  timeCounterStarted?: number
  /** Whether the time bank is running. */
  extraTime: boolean
  disconnectTimer: boolean
  rebuyTimer: boolean
  /**
   * Seconds left in the time bank, reliable only for the signed-in player. Called `availableExtraTime` in messages and
   * `timeBank` on the server.
   */
  reminingExtraTime: number
  timerInitiator?: number
  tableIndex?: number
}

/** Returns the exact time left in a running turn, in seconds; undefined if none is running. */
export const getExactSecondsLeft = ({ timeCounterStarted, totalTimerValue }: TimerModel) =>
  timeCounterStarted ? totalTimerValue - (Date.now() - timeCounterStarted) / 1000 : undefined

export const createTimerModel = (): TimerModel => ({
  totalTimerValue: 0,
  timeCounter: 0,
  extraTime: false,
  disconnectTimer: false,
  rebuyTimer: false,
  reminingExtraTime: 0,
})

export type WinningModel = {
  seatIndex: number
  show: boolean
  isRit: boolean
  runItTwice: boolean
  /** The winner's stack after the win, not the amount won. */
  winningAmount: number
  roundType: WinningRoundType
  winningUserId: number
}

export type WinningHandStrength = { show: boolean; handStrength: string; isRit: boolean; runItTwice: boolean }

export type NetWinningModel = { show: boolean; amount: number; isRit: boolean; runItTwice: boolean }

export type PlayerNotes = { name: string; info: { name: string; color: string; message: string } }
