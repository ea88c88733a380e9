import type { PlayerCardState } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { PlayerPatchStatus, type WinningState } from '#poker/core/TableEnums'
import type { PlayerModel, TimerModel } from '../board/playerModel'
import type { BoardModel } from '../boardModel'
import { isPlayerInCurrentTable } from '../players'
import { isOwnUserId } from '../ownUser'
import type { IndexedEvent, TableEventEmitter, TableEvents } from '../TableEvents'
import { createEventNameGetter } from './createEventNameGetter'

export type SeatFilter = (player: PlayerModel) => boolean
export const everySeat: SeatFilter = () => true
export const isSeated: SeatFilter = ({ userId }) => userId > 0
export const hasBet: SeatFilter = ({ chipModel }) => chipModel.chipValue > 0
export const hasWonPot: SeatFilter = ({ winningHandStrenth }) => winningHandStrenth.length > 0
export const hasNetResult: SeatFilter = ({ netWinningModel }) => netWinningModel.length > 0
/** Matches every seat except the one whose turn it is. */
export const hasNoTurn: SeatFilter = ({ timerModel }) => !timerModel.timeCounterStarted

/**
 * An event for the views of one seat. The event name ends in the seat's index in `players`, not in the server's seat
 * number.
 */
class SeatEvent<Event extends IndexedEvent, ExtraArgs extends unknown[]> {
  private getEventName: (seatIndex: number) => `${Event}_${number}`

  constructor(
    event: Event,
    /** Returns the arguments of the event. `extraArgs` are passed on from the caller. */
    private getEventArgs: (player: PlayerModel, ...extraArgs: ExtraArgs) => TableEvents[`${Event}_${number}`],
  ) {
    this.getEventName = createEventNameGetter(event)
  }

  emitForSeats(table: TableEventEmitter, { players }: BoardModel, shouldEmit: SeatFilter, ...extraArgs: ExtraArgs) {
    players.forEach((player, seatIndex) => {
      if (shouldEmit(player)) table.emit(this.getEventName(seatIndex), ...this.getEventArgs(player, ...extraArgs))
    })
  }

  /** Does nothing if `players` has no such index, for example -1. */
  emitForSeat(table: TableEventEmitter, { players }: BoardModel, seatIndex: number, ...extraArgs: ExtraArgs) {
    const player = players[seatIndex]
    if (player) table.emit(this.getEventName(seatIndex), ...this.getEventArgs(player, ...extraArgs))
  }
}

const toPlayerArgs = (player: PlayerModel): [PlayerModel] => [player]

export const seatEvents = {
  seat: new SeatEvent(PokerEventNames.UPDATE_SEAT, toPlayerArgs),
  details: new SeatEvent(PokerEventNames.PLAYER_DETAILS_UPDATE, toPlayerArgs),
  seatDetails: new SeatEvent(PokerEventNames.PLAYER_SEAT_DETAILS_UPDATE, toPlayerArgs),
  cards: new SeatEvent(PokerEventNames.UPDATE_PLAYER_CARD, (player, state: PlayerCardState) => [player, state]),
  chips: new SeatEvent(PokerEventNames.UPDATE_CHIP, ({ chipModel }, ...betCount: [number?]) => [
    chipModel,
    ...betCount,
  ]),
  lastAction: new SeatEvent(PokerEventNames.PLAYER_ACTION_STATUS, ({ chipModel: { chipAction, dealerRound } }) => [
    { chipAction, dealerRound },
  ]),
  winning: new SeatEvent(PokerEventNames.WIN_HIGHLIGHTER, ({ winning }, state: WinningState | false) => [
    winning,
    state,
  ]),
  netWinning: new SeatEvent(PokerEventNames.NET_WINNING, ({ netWinningModel }) => [netWinningModel]),
  bounty: new SeatEvent(PokerEventNames.BOUNTY_RESULT, ({ bountyAmount }) => [bountyAmount]),
  handName: new SeatEvent(PokerEventNames.WINNING_HAND_STRENGTH_UPDATE, ({ winningHandStrenth }) => [
    winningHandStrenth,
  ]),
}

/** Emits whether the signed-in player has a seat at this table. */
export const emitIsSeated = (table: TableEventEmitter, board: BoardModel) =>
  table.emit(PokerEventNames.UPDATE_SELF_SEAT, isPlayerInCurrentTable(board))

export function emitSeats(table: TableEventEmitter, board: BoardModel, shouldEmit: SeatFilter) {
  if (!board.players.length) return
  emitIsSeated(table, board)
  seatEvents.seat.emitForSeats(table, board, shouldEmit)
}

export function emitSeatDetails(table: TableEventEmitter, board: BoardModel, seatIndex: number) {
  seatEvents.details.emitForSeat(table, board, seatIndex)
  seatEvents.seatDetails.emitForSeat(table, board, seatIndex)
}

const getTimerEventName = createEventNameGetter(PokerEventNames.TIMER_UPDATE)
const getSeatLabelEventName = createEventNameGetter(PokerEventNames.PLAYER_PATCH_INFO)

/** Returns the countdown to show at a seat. Both values are 0 if no countdown is running. */
export const getSeatCountdown = ({ timeCounter, totalTimerValue }: TimerModel) =>
  timeCounter >= 0 && totalTimerValue ? { totalTime: totalTimerValue, timeCounter } : { totalTime: 0, timeCounter: 0 }

/**
 * Returns the label to show at a seat. It explains a countdown that isn't a normal turn, or says that the player is
 * disconnected.
 */
export function getSeatLabel({ timerModel: { extraTime, disconnectTimer, rebuyTimer }, status }: PlayerModel) {
  if (extraTime) return PlayerPatchStatus.EXTRATIME
  if (disconnectTimer) return PlayerPatchStatus.DISCONNECTTIMER
  if (rebuyTimer) return PlayerPatchStatus.REBUYTIMER
  return status === PlayerPatchStatus.DISCONNECTION ? status : PlayerPatchStatus.RESET
}

/**
 * Emits the countdown and the label of every seat. If the change doesn't affect the running turn, pass `hasNoTurn` to
 * leave out its countdown. Otherwise, a turn that has just started is announced again.
 */
export function emitTimers(table: TableEventEmitter, { players }: BoardModel, shouldEmitCountdown = everySeat) {
  players.forEach((player, seatIndex) => {
    const { userId, timerModel } = player
    const countdown = getSeatCountdown(timerModel)
    if (shouldEmitCountdown(player)) table.emit(getTimerEventName(seatIndex), countdown)
    if (seatIndex === 0 && timerModel.extraTime && isOwnUserId(userId))
      table.emit(`${PokerEventNames.EXTRA_TIMER}_0`, countdown)
    const label = getSeatLabel(player)
    table.emit(getSeatLabelEventName(seatIndex), label, label !== PlayerPatchStatus.RESET, false)
  })
}
