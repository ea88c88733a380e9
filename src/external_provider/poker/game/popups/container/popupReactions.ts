import { toNumber, type NumberLike } from '#poker/core/toNumber'
import type { ViewUpdateName } from '#poker/services/protocol/tableMessages'
import type { RebuyTimer, TournamentMessageModel } from '#poker/services/table/board/tournamentModels'
import type { BoardModel } from '#poker/services/table/boardModel'
import { findOwnSeat } from '#poker/services/table/players'
import { isOwnUserId } from '#poker/services/table/ownUser'
import type { AddonLoadModel, ManualRebuyModel } from '#poker/services/table/tournament/rebuys'
import { getPopupTranslations } from '#poker/services/uiEvents'
import {
  closeAllPopups,
  closeBuyInWhenReservationEnds,
  syncBuyIn,
  offerBuyIn,
  openBuyIn,
  showSeatRefusal,
  openToast,
} from './popupChanges'
import { type PopupChange, closePopups, closePopupsOnAction, type PopupState, openPopup } from './popupState'
import { showTournamentMessage } from './tournamentPopups'

type WithUserId = { userId: NumberLike }
type UserResponse = WithUserId & { message?: string }

/** Payloads of the server messages that affect popups, as the views receive them. */
export type PopupMessages = {
  InitResponse: object
  UserSeatActionResponse: WithUserId & { actionPerformed: string; header?: number; message?: string }
  JoinTableResponse: { errorCode: number; errorMessage: string }
  UserStandActionResponse: WithUserId & { eligibileToPlay: number }
  ReservedAutoResponse: WithUserId
  IpBlockResponse: UserResponse
  SpectatorResponse: object
  StartGameResponse: object
  TimeRemainResponse: WithUserId
  WinnerResponse: WithUserId
  PromotionalMessageResponse: object
  TableShifting: object
  TournamentMessageResponse: TournamentMessageModel
  RebuyAutoButtonResponse: RebuyTimer
  RebuyAutoResponse: UserResponse
  RebuyLoadResponse: ManualRebuyModel
  RebuyResponse: UserResponse
  AddonLoadResponse: AddonLoadModel
  AddonResponse: UserResponse
}

type PopupReactions = {
  [Action in keyof PopupMessages & ViewUpdateName]: (
    popups: PopupState,
    payload: PopupMessages[Action],
    board: BoardModel,
  ) => PopupState
}

/**
 * Returns whether the player's seat or buy-in was rejected. Tables in the background also handle such messages, and
 * show the error later.
 */
export const isSeatRejected = (
  action: ViewUpdateName,
  payload: { userId?: NumberLike; errorCode?: NumberLike; header?: NumberLike },
) =>
  (action === 'JoinTableResponse' && toNumber(payload.errorCode) !== 0) ||
  (action === 'UserSeatActionResponse' && isOwnUserId(payload.userId) && toNumber(payload.header) !== 0)

const BLOCKED_NETWORK_TEXT = "You can't play at this table from your network."

/**
 * Functions that return the next popup state after a server message. For tables in the background, they are only called
 * if the server has rejected a seat or a buy-in.
 */
export const popupReactions: PopupReactions = {
  InitResponse(popups, _payload, board) {
    const synced = syncBuyIn(board)(popups)
    return findOwnSeat(board) ? clearPreviousResult(synced) : synced
  },

  // The player's seat

  UserSeatActionResponse(popups, { userId, actionPerformed, header = 0, message }, board) {
    if (!isOwnUserId(userId)) return popups
    if (actionPerformed === 'reservedcancelaction') return closeBuyInWhenReservationEnds(board)(popups)
    if (actionPerformed !== 'reservedaction') return popups
    if (header === 0) return offerBuyIn(board)(popups)
    // If a second seat was refused, the player can still buy in at the first one.
    const remainingPopups = findOwnSeat(board)?.seatModel.isReserved ? popups : closePopups('buyIn')(popups)
    return showSeatRefusal(header, message || getPopupTranslations().server_error_txt)(remainingPopups)
  },

  /** Closes the buy-in. If it was rejected, shows the error instead of the message that the reservation has expired. */
  JoinTableResponse(popups, { errorCode, errorMessage }) {
    const withoutBuyIn = closePopups('buyIn')(popups)
    return errorCode === 0
      ? clearPreviousResult(withoutBuyIn)
      : openPopup({ kind: 'alert', text: errorMessage || getPopupTranslations().server_error_txt })(
          closePopups('toast')(withoutBuyIn),
        )
  },

  /** If the player is out of chips, offers another buy-in, or a deposit if the balance is too low. */
  UserStandActionResponse(popups, { userId, eligibileToPlay }) {
    if (!isOwnUserId(userId)) return popups
    if (eligibileToPlay === 1) return openBuyIn(popups)
    return eligibileToPlay === 2 ? openPopup({ kind: 'addCash' })(popups) : popups
  },

  ReservedAutoResponse: openBuyIn,

  IpBlockResponse: (popups, { message }) =>
    openPopup({ kind: 'warning', text: message || BLOCKED_NETWORK_TEXT })(closePopups('buyIn')(popups)),

  // The game

  SpectatorResponse: closePopups('break'),
  StartGameResponse: closePopups('break'),
  TimeRemainResponse: (popups, payload) => applyIfOwnUserId(payload, closePopupsOnAction(true))(popups),
  WinnerResponse: (popups, payload) => applyIfOwnUserId(payload, closePopupsOnAction(true))(popups),
  PromotionalMessageResponse: (popups, _payload, board) =>
    openToast(board.serverMessage.message)(closeAllPopups(popups)),

  // Tournaments

  TournamentMessageResponse: (popups, message) => showTournamentMessage(message)(popups),
  TableShifting: openPopup({ kind: 'moved' }),

  /** The server repeats the offer every second until no time is left. */
  RebuyAutoButtonResponse: (popups, offer) =>
    offer.showPopup && offer.timeCounter > 0 ? openPopup({ kind: 'rebuy', offer })(popups) : popups,
  RebuyAutoResponse: (popups, { message }) => openToast(message)(closePopups('rebuy')(popups)),
  RebuyResponse: (popups, { message }) => openToast(message)(closePopups('rebuy')(popups)),

  RebuyLoadResponse: (popups, offer) =>
    (offer.showPopup ? openPopup({ kind: 'manualRebuy', offer }) : openToast(offer.message))(popups),
  AddonLoadResponse: (popups, offer) =>
    (offer.addonLoad ? openPopup({ kind: 'addOn', offer }) : openToast(offer.message))(popups),
  AddonResponse: (popups, payload) => applyIfOwnUserId(payload, openToast(payload.message))(popups),
}

/** Closes the previous tournament result when the player has entered again. */
const clearPreviousResult: PopupChange = (popups) => ({ ...closePopups('result')(popups), hasResult: false })

const applyIfOwnUserId =
  ({ userId }: WithUserId, change: PopupChange): PopupChange =>
  (popups) =>
    isOwnUserId(userId) ? change(popups) : popups
