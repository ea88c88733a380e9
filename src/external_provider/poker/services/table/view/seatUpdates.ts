import { BoardUpdate, PlayerCardState } from '#poker/core/PokerEnums'
import { isOwn } from '../self'
import { tellHandStrength } from './boardEvents'
import {
  everybody,
  isSeated,
  seatEvents,
  tellDetails,
  tellSeats,
  tellSelfSeat,
  tellTimers,
  type Who,
} from './seatEvents'
import { placeOf, type Step, type ViewUpdates } from './viewStep'

const tellSubjectDetails: Step = ({ gameDataService: table }, board, subject) =>
  tellDetails(table, board, placeOf(board, subject))

const tellSubjectSeat: Step = ({ gameDataService: table }, board, subject) => {
  tellSelfSeat(table, board)
  seatEvents.seat.tellOne(table, board, placeOf(board, subject))
}

const isAsked: Who = ({ timerModel }) => timerModel.rebuyTimer

/** Players come, go and wait. */
export const seatUpdates: ViewUpdates = {
  UserSeatActionResponse: {
    inFront(view, board, subject) {
      if (isOwn(subject.userId) && board.seatAlreadyReserved)
        for (const { seatModel } of board.players) seatModel.isDisableSeat = false
      tellSubjectSeat(view, board, subject)
    },
  },
  UserJoinActionResponse: { inFront: tellSubjectSeat },
  JoinTableResponse: {
    inFront(view, board, { errorCode }) {
      const table = view.gameDataService
      // The own join turns the table, so every place holds another seat.
      tellSeats(table, board, everybody)
      if (errorCode !== 0) return
      seatEvents.chips.tellAll(table, board, everybody, 0)
      seatEvents.cards.tellAll(table, board, everybody, PlayerCardState.JOIN_TABLE)
      seatEvents.lastAction.tellAll(table, board, everybody)
      tellTimers(table, board)
      // What shines around the winners would stay where they have sat.
      if (board.boardCardsInfo.isWin) view.updateBoard(board, BoardUpdate.INIT)
    },
  },
  UserStandActionResponse: {
    inFront(view, board, subject) {
      const table = view.gameDataService
      const place = placeOf(board, subject)
      // The free seats are offered to him again.
      if (isOwn(subject.userId)) tellSeats(table, board, everybody)
      else tellSubjectSeat(view, board, subject)
      seatEvents.cards.tellOne(table, board, place, PlayerCardState.USER_STAND)
      seatEvents.chips.tellOne(table, board, place, 0)
      seatEvents.winning.tellOne(table, board, place, false)
      seatEvents.handName.tellOne(table, board, place)
      tellHandStrength(table, board)
      tellTimers(table, board)
    },
  },
  StateChangeResponse: {
    inFront(view, board, subject) {
      tellTimers(view.gameDataService, board)
      tellSubjectDetails(view, board, subject)
    },
  },
  SitOutResponse: { inFront: tellSubjectDetails },
  WaitBBStateResponse: { inFront: tellSubjectDetails },
  AvatarUpdateResponse: { inFront: tellSubjectDetails },
  PlayerNotesResponse: {
    inFront: ({ gameDataService: table }, board) => tellSeats(table, board, isSeated),
  },

  // Buying back into a tournament
  AddonResponse: { inFront: tellSubjectSeat },
  RebuyAutoButtonResponse: {
    inFront({ gameDataService: table }, board) {
      tellTimers(table, board)
      // Whoever sat out is asked all the same.
      seatEvents.details.tellAll(table, board, isAsked)
      // The others may be playing the next hand already.
      seatEvents.cards.tellAll(table, board, isAsked, PlayerCardState.RESET)
    },
  },
  ResetRebuyAutoButtonResponse: { inFront: ({ gameDataService: table }, board) => tellTimers(table, board) },
}
