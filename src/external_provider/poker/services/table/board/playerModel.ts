import type { WinningRoundType } from '#poker/core/TableEnums'
import type { PlayerCardModel, ShowCardInfo } from './cardModels'
import type { ChipModel } from './chipModel'

/** One seat of the table, taken or not. */
export type PlayerModel = {
  /** 0 on an empty seat. */
  userId: number
  userName: string
  /** The server's seat number; the place in `players` is the seat index. */
  tableIndex: number
  /** The stack. */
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
  bountyAmount: number
  playerNotes: PlayerNotes
}

export type SeatModel = {
  isSeatTaken: boolean
  /** Offered to the own player. */
  isTakeSeat: boolean
  /** Drawn as "Empty", without an offer. */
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

/** A seat's turn in seconds; everything 0 while no turn runs there. */
export type TimerModel = {
  totalTimerValue: number
  timeCounter: number
  /** When the turn began, in milliseconds since the epoch: a table that comes to the front counts from it. */
  timeCounterStarted?: number
  extraTime: boolean
  disconnectTimer: boolean
  rebuyTimer: boolean
  /** The own time bank. */
  reminingExtraTime: number
  timerInitiator?: number
  tableIndex?: number
}

export const freshTimer = (): TimerModel => ({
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
  winningAmount: number
  roundType: WinningRoundType
  winningUserId: number
}

export type WinningHandStrength = { show: boolean; handStrength: string; isRit: boolean; runItTwice: boolean }

export type NetWinningModel = { show: boolean; amount: number; isRit: boolean; runItTwice: boolean }

export type PlayerNotes = { name: string; info: { name: string; color: string; message: string } }
