import { BoardUpdate, PlayerCardState } from '#poker/core/PokerEnums'
import { isOwnUserId } from '../ownUser'
import { emitHandStrength } from './boardEvents'
import {
  everySeat,
  hasNoTurn,
  isSeated,
  seatEvents,
  emitSeatDetails,
  emitSeats,
  emitIsSeated,
  emitTimers,
  type SeatFilter,
} from './seatEvents'
import { findChangedSeatIndex, type ViewStep, type ViewUpdates } from './viewStep'

const emitChangedSeatDetails: ViewStep = ({ gameDataService: table }, board, subject) =>
  emitSeatDetails(table, board, findChangedSeatIndex(board, subject))

const emitChangedSeat: ViewStep = ({ gameDataService: table }, board, subject) => {
  emitIsSeated(table, board)
  seatEvents.seat.emitForSeat(table, board, findChangedSeatIndex(board, subject))
}

const hasRebuyOffer: SeatFilter = ({ timerModel }) => timerModel.rebuyTimer

/** The view updates for changes at the seats, such as joining, leaving, sitting out, new avatars and rebuys. */
export const seatUpdates: ViewUpdates = {
  UserSeatActionResponse: {
    whenVisible(view, board, subject) {
      if (isOwnUserId(subject.userId) && board.seatAlreadyReserved)
        for (const { seatModel } of board.players) seatModel.isDisableSeat = false
      emitChangedSeat(view, board, subject)
    },
  },
  UserJoinActionResponse: { whenVisible: emitChangedSeat },
  JoinTableResponse: {
    whenVisible(view, board, { errorCode }) {
      const table = view.gameDataService
      // Update all seats. When the signed-in player joins, the table is rotated, so every index belongs to another
      // seat.
      emitSeats(table, board, everySeat)
      if (errorCode !== 0) return
      seatEvents.chips.emitForSeats(table, board, everySeat, 0)
      seatEvents.cards.emitForSeats(table, board, everySeat, PlayerCardState.JOIN_TABLE)
      seatEvents.lastAction.emitForSeats(table, board, everySeat)
      emitTimers(table, board)
      // Redraw the table. Otherwise, the winners' highlights would stay at their old positions.
      if (board.boardCardsInfo.isWin) view.updateBoard(board, BoardUpdate.INIT)
    },
  },
  UserStandActionResponse: {
    whenVisible(view, board, subject) {
      const table = view.gameDataService
      const seatIndex = findChangedSeatIndex(board, subject)
      // If the signed-in player has left, update all seats, because the player can take any free one again.
      if (isOwnUserId(subject.userId)) emitSeats(table, board, everySeat)
      else emitChangedSeat(view, board, subject)
      seatEvents.cards.emitForSeat(table, board, seatIndex, PlayerCardState.USER_STAND)
      seatEvents.chips.emitForSeat(table, board, seatIndex, 0)
      seatEvents.winning.emitForSeat(table, board, seatIndex, false)
      seatEvents.handName.emitForSeat(table, board, seatIndex)
      emitHandStrength(table, board)
      emitTimers(table, board, hasNoTurn)
    },
  },
  StateChangeResponse: {
    whenVisible(view, board, subject) {
      emitTimers(view.gameDataService, board, hasNoTurn)
      emitChangedSeatDetails(view, board, subject)
    },
  },
  SitOutResponse: { whenVisible: emitChangedSeatDetails },
  WaitBBStateResponse: { whenVisible: emitChangedSeatDetails },
  AvatarUpdateResponse: { whenVisible: emitChangedSeatDetails },
  PlayerNotesResponse: {
    whenVisible: ({ gameDataService: table }, board) => emitSeats(table, board, isSeated),
  },

  // Rebuys and add-ons
  AddonResponse: { whenVisible: emitChangedSeat },
  RebuyAutoButtonResponse: {
    whenVisible({ gameDataService: table }, board) {
      emitTimers(table, board, hasNoTurn)
      // Update the details too, because a player who gets an offer no longer counts as sitting out.
      seatEvents.details.emitForSeats(table, board, hasRebuyOffer)
      // Only remove the cards of players with an offer, because the others may already be playing the next hand.
      seatEvents.cards.emitForSeats(table, board, hasRebuyOffer, PlayerCardState.RESET)
    },
  },
  ResetRebuyAutoButtonResponse: {
    whenVisible: ({ gameDataService: table }, board) => emitTimers(table, board, hasNoTurn),
  },
}
