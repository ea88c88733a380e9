import type { PlayerCardState } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { PlayerPatchStatus, type WinningState } from '#poker/core/TableEnums'
import type { PlayerModel, TimerModel } from '../board/playerModel'
import type { BoardModel } from '../boardModel'
import { isPlayerInCurrentTable } from '../players'
import { isOwn } from '../self'
import type { NumberedEvent, TableBus, TableEvents } from '../TableEvents'
import { numbered } from './numbered'

export type Who = (player: PlayerModel) => boolean
export const everybody: Who = () => true
export const isSeated: Who = ({ userId }) => userId > 0
export const hasBet: Who = ({ chipModel }) => chipModel.chipValue > 0
export const hasWonPot: Who = ({ winningHandStrenth }) => winningHandStrenth.length > 0
export const hasNetResult: Who = ({ netWinningModel }) => netWinningModel.length > 0

/**
 * One thing that a seat's widgets are told of it. They listen under the seat's place in the list, which is not the
 * server's seat number.
 */
class SeatEvent<Event extends NumberedEvent, More extends unknown[]> {
  private nameAt: (place: number) => `${Event}_${number}`

  constructor(
    event: Event,
    /** What comes with it: of the player, and what only the teller knows. */
    private valuesOf: (player: PlayerModel, ...more: More) => TableEvents[`${Event}_${number}`],
  ) {
    this.nameAt = numbered(event)
  }

  tellAll(table: TableBus, { players }: BoardModel, who: Who, ...more: More) {
    players.forEach((player, place) => {
      if (who(player)) table.emit(this.nameAt(place), ...this.valuesOf(player, ...more))
    })
  }

  /** A place below 0 is nobody's. */
  tellOne(table: TableBus, { players }: BoardModel, place: number, ...more: More) {
    const player = players[place]
    if (player) table.emit(this.nameAt(place), ...this.valuesOf(player, ...more))
  }
}

const self = (player: PlayerModel): [PlayerModel] => [player]

export const seatEvents = {
  seat: new SeatEvent(PokerEventNames.UPDATE_SEAT, self),
  details: new SeatEvent(PokerEventNames.PLAYER_DETAILS_UPDATE, self),
  seatDetails: new SeatEvent(PokerEventNames.PLAYER_SEAT_DETAILS_UPDATE, self),
  cards: new SeatEvent(PokerEventNames.UPDATE_PLAYER_CARD, (player, why: PlayerCardState) => [player, why]),
  chips: new SeatEvent(PokerEventNames.UPDATE_CHIP, ({ chipModel }, ...swept: [number?]) => [chipModel, ...swept]),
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

/** Whether the signed-in player has a seat here. */
export const tellSelfSeat = (table: TableBus, board: BoardModel) =>
  table.emit(PokerEventNames.UPDATE_SELF_SEAT, isPlayerInCurrentTable(board))

export function tellSeats(table: TableBus, board: BoardModel, who: Who) {
  if (!board.players.length) return
  tellSelfSeat(table, board)
  seatEvents.seat.tellAll(table, board, who)
}

export function tellDetails(table: TableBus, board: BoardModel, place: number) {
  seatEvents.details.tellOne(table, board, place)
  seatEvents.seatDetails.tellOne(table, board, place)
}

const timerAt = numbered(PokerEventNames.TIMER_UPDATE)
const patchAt = numbered(PokerEventNames.PLAYER_PATCH_INFO)

/** What a seat's countdown shows; both 0 while none runs there. */
export const clockOf = ({ timeCounter, totalTimerValue }: TimerModel) =>
  timeCounter >= 0 && totalTimerValue ? { totalTime: totalTimerValue, timeCounter } : { totalTime: 0, timeCounter: 0 }

/** The note at a seat: why its clock runs, when it is not the usual one, or that the player's line is away. */
export function patchOf({ timerModel: { extraTime, disconnectTimer, rebuyTimer }, status }: PlayerModel) {
  if (extraTime) return PlayerPatchStatus.EXTRATIME
  if (disconnectTimer) return PlayerPatchStatus.DISCONNECTTIMER
  if (rebuyTimer) return PlayerPatchStatus.REBUYTIMER
  return status === PlayerPatchStatus.DISCONNECTION ? status : PlayerPatchStatus.RESET
}

/** The clock of every seat, and its note. */
export function tellTimers(table: TableBus, { players }: BoardModel) {
  players.forEach((player, place) => {
    const { userId, timerModel } = player
    const clock = clockOf(timerModel)
    table.emit(timerAt(place), clock)
    if (place === 0 && timerModel.extraTime && isOwn(userId)) table.emit(`${PokerEventNames.EXTRA_TIMER}_0`, clock)
    const patch = patchOf(player)
    table.emit(patchAt(place), patch, patch !== PlayerPatchStatus.RESET, false)
  })
}
