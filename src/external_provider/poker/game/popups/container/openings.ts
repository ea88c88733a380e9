import { num } from '#poker/core/num'
import type { BoardModel, PlayerModel } from '#poker/services/table/boardModel'
import type { PopupState, TopupInfo } from './popupState'

/** How popups open and close: each function makes the next state from the one before. */
export type Change = (popups: PopupState) => PopupState

// The buy-in

/** Without a record it waits for the reservation, and cannot be closed before. */
export const openBuyIn: Change = (popups) => ({ ...popups, popupOpen: true, openBuyIn: true })

export const closeBuyIn: Change = (popups) => ({
  ...popups,
  popupOpen: false,
  openBuyIn: false,
  isBuyInCloseBtnEnabled: false,
  storedBuyInInfo: undefined,
})

/** A seat is held for the player. Nobody is offered more than he has; the least stays what the table asks. */
export const offerBuyIn =
  ({ buyInInfo }: BoardModel): Change =>
  (popups) => {
    const { balance, minBuyIn, maxBuyIn } = buyInInfo
    return {
      ...openBuyIn(popups),
      isBuyInCloseBtnEnabled: true,
      // The board's own record changes with every second of the countdown.
      storedBuyInInfo: { ...buyInInfo, maxBuyIn: Math.max(minBuyIn, Math.min(balance, maxBuyIn)) },
    }
  }

/** Why the seat was refused. */
export const showSeatRefusal =
  (header: number, message = ''): Change =>
  (popups) => {
    switch (header) {
      case 101:
      case 125:
        return { ...popups, showSufficentBalancePopup: true }
      case 102:
        return { ...popups, showReservedPopup: true }
      case 104:
        return { ...popups, serverRestart: { show: true, message } }
      case 109:
        return showWarning(message)(popups)
      default:
        return toast(message)(popups)
    }
  }

// The top-up

/** Nobody is offered more than he has. */
export const openTopup =
  (offer: TopupInfo = {}): Change =>
  (popups) => {
    const isShort = offer.balance !== undefined && num(offer.balance) < num(offer.maximumBuyIn)
    const topupInfo = isShort ? { ...offer, maximumBuyIn: offer.balance } : offer
    return { ...popups, popupOpen: true, openTopupPopup: true, topupInfo }
  }

export const closeTopup: Change = (popups) => ({ ...popups, popupOpen: false, openTopupPopup: false })

export const showInsufficientBalance =
  (show: boolean): Change =>
  (popups) => ({ ...popups, showSufficentBalancePopup: show, openTopupPopup: false })

// Statistics and stickers

export const openStatistics =
  (statisticsPlayer: PlayerModel | undefined, { initialTab = 0, selfEmojiOnly = false } = {}): Change =>
  (popups) => ({
    ...popups,
    popupOpen: true,
    openStatistics: true,
    statisticsPlayer,
    statisticsInitialTab: initialTab,
    statisticsSelfEmojiOnly: selfEmojiOnly,
  })

export const closeStatistics: Change = (popups) => ({
  ...popups,
  popupOpen: false,
  openStatistics: false,
  statisticsInitialTab: 0,
  statisticsSelfEmojiOnly: false,
})

// Chips in a tournament

/** An answer counts for as long as the popup stays: closing it then would still leave the tournament. */
export const showRebuy =
  (show: boolean): Change =>
  (popups) => ({
    ...popups,
    openReBuyPopUp: show,
    disableReBuyPopUpCloseBtn: show && popups.openReBuyPopUp && popups.disableReBuyPopUpCloseBtn,
  })

/** Its end may have come while the table was behind or without a connection. A standing offer is repeated each second. */
export const closePastRebuy =
  ({ rebuyTimer }: BoardModel): Change =>
  (popups) =>
    rebuyTimer && !Array.isArray(rebuyTimer) && rebuyTimer.timeCounter > 0 ? popups : showRebuy(false)(popups)

export const showManualRebuy =
  (show: boolean): Change =>
  (popups) => ({ ...popups, popupOpen: show, openManualReBuyPopUp: show })

export const showAddon =
  (show: boolean): Change =>
  (popups) => ({ ...popups, popupOpen: show, addOnPopUp: show })

// Questions and notices

export const showFoldConfirmation =
  (show: boolean): Change =>
  (popups) => ({ ...popups, popupOpen: show, foldActionPopUp: show })

export const toast =
  (message: string | null | undefined): Change =>
  (popups) =>
    message ? { ...popups, toastInfo: { show: true, message } } : popups

export const showTableAlert =
  (tableAlertMessage: string): Change =>
  (popups) => ({ ...popups, showTableAlertMessage: true, tableAlertMessage })

export const closeTableAlert: Change = (popups) => ({ ...popups, showTableAlertMessage: false, tableAlertMessage: '' })
export const closeSeatReserved: Change = (popups) => ({ ...popups, showReservedPopup: false })
export const closeServerRestart: Change = (popups) => ({ ...popups, serverRestart: { show: false, message: '' } })
export const closeToast: Change = (popups) => ({ ...popups, toastInfo: { show: false, message: '' } })
export const closeTableShift: Change = (popups) => ({ ...popups, tableShiftNotice: false })

/** Its one button leaves the table. */
export const showWarning =
  (tableAlertMessage: string): Change =>
  (popups) => ({ ...popups, showWarningAlert: true, tableAlertMessage })

export const showLayouts =
  (show: boolean): Change =>
  (popups) => ({ ...popups, popupOpen: show, showLayouts: show })

/**
 * The player acts, or the connection is lost: what he looked at goes. Offers that cost or bring money stay, and so does
 * his result.
 */
export const closeAllPopups =
  (statisticsOnly = false): Change =>
  (popups) => {
    if (!popups.popupOpen) return popups
    const closed = closeStatistics(popups)
    if (statisticsOnly) return closed
    return {
      ...closed,
      showLayouts: false,
      openBuyIn: false,
      isBuyInCloseBtnEnabled: false,
      storedBuyInInfo: undefined,
      showTableMessage: false,
      showTableAlertMessage: false,
      showWarningAlert: false,
      showTourneyBreakTime: false,
      breakTimerLocked: false,
      foldActionPopUp: false,
      openTopupPopup: false,
    }
  }
