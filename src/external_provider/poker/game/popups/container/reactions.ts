import { num, type Num } from '#poker/core/num'
import type { ToldAction } from '#poker/services/protocol/tableMessages'
import type { RebuyTimer, TournamentMessageModel } from '#poker/services/table/board/tournamentModels'
import type { BoardModel } from '#poker/services/table/boardModel'
import { ownSeat } from '#poker/services/table/players'
import { isOwn } from '#poker/services/table/self'
import type { AddonLoadModel, ManualRebuyModel } from '#poker/services/table/tournament/rebuys'
import { popupTexts } from '#poker/services/tell'
import { closeAllPopups, endReservation, followSeat, offerBuyIn, openBuyIn, showSeatRefusal, toast } from './openings'
import { type Change, drop, dropLookedAt, type PopupState, put } from './popupState'
import { takeTournamentMessage } from './tournamentPopups'

type Whose = { userId: Num }
type Answer = Whose & { message?: string }

/** What the views are told with each message. */
export type Told = {
  InitResponse: object
  UserSeatActionResponse: Whose & { actionPerformed: string; header?: number; message?: string }
  JoinTableResponse: { errorCode: number; errorMessage: string }
  UserStandActionResponse: Whose & { eligibileToPlay: number }
  ReservedAutoResponse: Whose
  IpBlockResponse: Answer
  SpectatorResponse: object
  StartGameResponse: object
  TimeRemainResponse: Whose
  WinnerResponse: Whose
  PromotionalMessageResponse: object
  TableShifting: object
  TournamentMessageResponse: TournamentMessageModel
  RebuyAutoButtonResponse: RebuyTimer
  RebuyAutoResponse: Answer
  RebuyLoadResponse: ManualRebuyModel
  RebuyResponse: Answer
  AddonLoadResponse: AddonLoadModel
  AddonResponse: Answer
}

type PopupReactions = {
  [Action in keyof Told & ToldAction]: (popups: PopupState, told: Told[Action], board: BoardModel) => PopupState
}

/** His seat or his buy-in came to nothing. He may have gone on to another table, and reads why when he is back. */
export const isRefusal = (action: ToldAction, told: { userId?: Num; errorCode?: Num; header?: Num }) =>
  (action === 'JoinTableResponse' && num(told.errorCode) !== 0) ||
  (action === 'UserSeatActionResponse' && isOwn(told.userId) && num(told.header) !== 0)

const NOT_FROM_HERE = 'This table cannot be played from your network.'

/** What each message of the table in front does to its popups. */
export const popupReactions: PopupReactions = {
  InitResponse(popups, _told, board) {
    const still = followSeat(board)(popups)
    return ownSeat(board) ? playOn(still) : still
  },

  // The own seat

  UserSeatActionResponse(popups, { userId, actionPerformed, header = 0, message }, board) {
    if (!isOwn(userId)) return popups
    if (actionPerformed === 'reservedcancelaction') return endReservation(board)(popups)
    if (actionPerformed !== 'reservedaction') return popups
    if (header === 0) return offerBuyIn(board)(popups)
    return showSeatRefusal(header, message || popupTexts().server_error_txt)(drop('buyIn')(popups))
  },

  /** The own join is answered: the buy-in has nothing left to ask, and a refusal says why, in place of the seat's end. */
  JoinTableResponse(popups, { errorCode, errorMessage }) {
    const closed = drop('buyIn')(popups)
    return errorCode === 0
      ? playOn(closed)
      : put({ kind: 'alert', text: errorMessage || popupTexts().server_error_txt })(drop('toast')(closed))
  },

  /** Out of chips: he may buy in again, unless his balance is too low. */
  UserStandActionResponse(popups, { userId, eligibileToPlay }) {
    if (!isOwn(userId)) return popups
    if (eligibileToPlay === 1) return openBuyIn(popups)
    return eligibileToPlay === 2 ? put({ kind: 'addCash' })(popups) : popups
  },

  ReservedAutoResponse: openBuyIn,

  IpBlockResponse: (popups, { message }) =>
    put({ kind: 'warning', text: message || NOT_FROM_HERE })(drop('buyIn')(popups)),

  // The game

  SpectatorResponse: drop('break'),
  StartGameResponse: drop('break'),
  TimeRemainResponse: (popups, told) => whenOwn(told, dropLookedAt(true))(popups),
  WinnerResponse: (popups, told) => whenOwn(told, dropLookedAt(true))(popups),
  PromotionalMessageResponse: (popups, _told, board) => toast(board.serverMessage.message)(closeAllPopups(popups)),

  // Tournaments

  TournamentMessageResponse: (popups, message) => takeTournamentMessage(message)(popups),
  TableShifting: put({ kind: 'moved' }),

  /** The server repeats its offer every second; the last one has no time left. */
  RebuyAutoButtonResponse: (popups, offer) =>
    offer.showPopup && offer.timeCounter > 0 ? put({ kind: 'rebuy', offer })(popups) : popups,
  RebuyAutoResponse: (popups, { message }) => toast(message)(drop('rebuy')(popups)),
  RebuyResponse: (popups, { message }) => toast(message)(drop('rebuy')(popups)),

  RebuyLoadResponse: (popups, offer) =>
    (offer.showPopup ? put({ kind: 'manualRebuy', offer }) : toast(offer.message))(popups),
  AddonLoadResponse: (popups, offer) =>
    (offer.addonLoad ? put({ kind: 'addOn', offer }) : toast(offer.message))(popups),
  AddonResponse: (popups, told) => whenOwn(told, toast(told.message))(popups),
}

/** After a new entry his last result is over. */
const playOn: Change = (popups) => ({ ...drop('result')(popups), hasResult: false })

const whenOwn =
  ({ userId }: Whose, change: Change): Change =>
  (popups) =>
    isOwn(userId) ? change(popups) : popups
