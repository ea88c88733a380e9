import { PlayerCardState } from '#poker/core/PokerEnums'
import { SocketActions } from '#poker/core/SocketActions'
import { PlayerPatchStatus } from '#poker/core/TableEnums'
import { isOwn } from '../self'
import { tellBoardDetails, tellHandStrength } from './boardEvents'
import {
  everybody,
  hasBet,
  isSeated,
  resetTimers,
  seatEvents,
  tellDetails,
  tellPatch,
  tellSeats,
  tellSelfSeat,
  tellTimers,
} from './seatEvents'
import { placeOf, type Step, type ViewUpdates } from './viewStep'

const tellSubjectDetails: Step = ({ gameDataService: table }, board, subject) =>
  tellDetails(table, board, placeOf(board, subject))

const tellSubjectSeat: Step = ({ gameDataService: table }, board, subject) => {
  tellSelfSeat(table, board)
  seatEvents.seat.tellOne(table, board, placeOf(board, subject))
}

/** Players come, go and wait. */
export const seatUpdates: ViewUpdates = {
  [SocketActions.USER_SEAT_ACTION_RESPONSE]: {
    inFront(view, board, subject) {
      if (isOwn(subject.userId) && board.seatAlreadyReserved)
        for (const { seatModel } of board.players) seatModel.isDisableSeat = false
      tellSubjectSeat(view, board, subject)
    },
  },
  [SocketActions.USER_JOIN_ACTION_RESPONSE]: {
    inFront({ gameDataService: table }, board) {
      tellSeats(table, board, isSeated)
      seatEvents.chips.tellAll(table, board, hasBet, 0)
      tellBoardDetails(table, board)
    },
  },
  [SocketActions.JOIN_TABLE_RESPONSE]: {
    inFront({ gameDataService: table }, board, { userId, errorCode }) {
      // The own join turns the table, so every place holds another seat.
      const isSelf = isOwn(userId)
      tellSeats(table, board, isSelf ? everybody : isSeated)
      if (errorCode !== 0) return
      seatEvents.chips.tellAll(table, board, isSelf ? everybody : hasBet, 0)
      seatEvents.cards.tellAll(table, board, everybody, PlayerCardState.JOIN_TABLE)
      tellTimers(table, board)
    },
  },
  [SocketActions.USER_STAND_ACTION_RESPONSE]: {
    inFront(view, board, subject) {
      const table = view.gameDataService
      const place = placeOf(board, subject)
      resetTimers(table, board)
      if (isOwn(subject.userId)) tellSeats(table, board, everybody)
      else tellSubjectSeat(view, board, subject)
      seatEvents.cards.tellOne(table, board, place, PlayerCardState.USER_STAND)
      seatEvents.chips.tellAll(table, board, everybody, 0)
      seatEvents.winning.tellOne(table, board, place, false)
      tellHandStrength(table, board)
      seatEvents.handName.tellAll(table, board, everybody)
      tellPatch(table, place, PlayerPatchStatus.RESET)
    },
  },
  [SocketActions.STATE_CHANGE_RESPONSE]: {
    inFront(view, board, subject) {
      const isLost = board.stateChange.status === PlayerPatchStatus.DISCONNECTION
      const patch = isLost ? PlayerPatchStatus.DISCONNECTION : PlayerPatchStatus.RESET
      tellPatch(view.gameDataService, placeOf(board, subject), patch)
      tellSubjectDetails(view, board, subject)
    },
  },
  [SocketActions.SITOUT_RESPONSE]: { inFront: tellSubjectDetails },
  [SocketActions.WAIT_BB_STATE_RESPONSE]: { inFront: tellSubjectDetails },
  [SocketActions.AVATAR_UPDATE_RESPONSE]: { inFront: tellSubjectDetails },
  [SocketActions.PLAYER_NOTES_RESPONSE]: {
    inFront: ({ gameDataService: table }, board) => tellSeats(table, board, isSeated),
  },

  // Buying back into a tournament
  [SocketActions.ADDON_RESPONSE]: { inFront: tellSubjectSeat },
  [SocketActions.REBUY_IN_RESPONSE]: {
    inFront({ gameDataService: table }, board) {
      tellTimers(table, board)
      seatEvents.cards.tellAll(table, board, everybody, PlayerCardState.RESET)
    },
  },
  [SocketActions.REBUY_OUT_RESPONSE]: { inFront: ({ gameDataService: table }, board) => tellTimers(table, board) },
}
