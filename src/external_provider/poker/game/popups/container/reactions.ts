import type { Num } from '#poker/core/num'
import type { BoardModel, RebuyTimer, TournamentMessageModel } from '#poker/services/table/boardModel'
import { isOwn } from '#poker/services/table/self'
import type { AddonLoadModel, ManualRebuyModel } from '#poker/services/table/tournament/rebuys'
import {
  type Change,
  closeAllPopups,
  closeBuyIn,
  closePastRebuy,
  offerBuyIn,
  openBuyIn,
  showAddon,
  showManualRebuy,
  showRebuy,
  showSeatRefusal,
  showTableAlert,
  showWarning,
  toast,
} from './openings'
import type { PopupState } from './popupState'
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
  TimeRemainResponse: Whose
  WinnerResponse: Whose
  PromotionalMessageResponse: object
  TableShifting: object
  TournamentMessageResponse: TournamentMessageModel
  RebuyAutoButtonResponse: RebuyTimer
  ResetRebuyAutoButtonResponse: object
  RebuyAutoResponse: Answer
  RebuyLoadResponse: ManualRebuyModel
  RebuyResponse: Answer
  AddonLoadResponse: AddonLoadModel
  AddonResponse: Answer
}

type PopupReactions = {
  [Action in keyof Told]: (popups: PopupState, told: Told[Action], board: BoardModel) => PopupState
}

const NOT_FROM_HERE = 'This table cannot be played from your network.'

/** What each message of the table in front does to its popups. */
export const popupReactions: PopupReactions = {
  InitResponse: (popups, _told, board) => closePastRebuy(board)(popups),

  // The own seat

  UserSeatActionResponse(popups, { userId, actionPerformed, header = 0, message }, board) {
    if (!isOwn(userId)) return popups
    if (actionPerformed === 'reservedcancelaction') return closeBuyIn(popups)
    if (actionPerformed !== 'reservedaction') return popups
    if (header === 0) return offerBuyIn(board)(popups)
    return showSeatRefusal(header, message)(closeBuyIn(popups))
  },

  /** The own join is answered: the buy-in has nothing left to ask, and a refusal says why. */
  JoinTableResponse(popups, { errorCode, errorMessage }) {
    const closed = closeBuyIn(popups)
    return errorCode === 0 ? closed : showTableAlert(errorMessage)(closed)
  },

  /** Out of chips: he may buy in again, unless his balance is too low. */
  UserStandActionResponse(popups, { userId, eligibileToPlay }) {
    if (!isOwn(userId)) return popups
    if (eligibileToPlay === 1) return openBuyIn(popups)
    return eligibileToPlay === 2 ? { ...popups, showSufficentBalancePopup: true } : popups
  },

  ReservedAutoResponse: (popups) => openBuyIn(popups),

  IpBlockResponse: (popups, { userId, message }) =>
    isOwn(userId) ? showWarning(message || NOT_FROM_HERE)(closeBuyIn(popups)) : popups,

  // The game

  TimeRemainResponse: (popups, told) => whenOwn(told, closeAllPopups(true))(popups),
  WinnerResponse: (popups, told) => whenOwn(told, closeAllPopups(true))(popups),
  PromotionalMessageResponse: (popups, _told, { serverMessage }) =>
    toast(serverMessage.message)(closeAllPopups()(popups)),

  // Tournaments

  TournamentMessageResponse: (popups, message) => takeTournamentMessage(message)(popups),
  TableShifting: (popups) => ({ ...popups, tableShiftNotice: true }),

  /** The server repeats its offer every second; the last one has no time left. */
  RebuyAutoButtonResponse(popups, offer) {
    if (offer.timeCounter === 0) return showRebuy(false)(popups)
    return offer.showPopup ? { ...showRebuy(true)(popups), rebuyOffer: offer } : popups
  },
  ResetRebuyAutoButtonResponse: showRebuy(false),
  RebuyAutoResponse: (popups, told) => whenOwn(told, toast(told.message))(showRebuy(false)(popups)),
  RebuyResponse: (popups, told) => whenOwn(told, toast(told.message))(showRebuy(false)(popups)),

  RebuyLoadResponse: (popups, offer) =>
    offer.showPopup ? { ...showManualRebuy(true)(popups), manualRebuyOffer: offer } : toast(offer.message)(popups),
  AddonLoadResponse: (popups, offer) =>
    offer.addonLoad ? { ...showAddon(true)(popups), addonOffer: offer } : toast(offer.message)(popups),
  AddonResponse: (popups, told) => whenOwn(told, toast(told.message))(popups),
}

const whenOwn =
  ({ userId }: Whose, change: Change): Change =>
  (popups) =>
    isOwn(userId) ? change(popups) : popups
