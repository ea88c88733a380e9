import { toNumber } from '#poker/core/toNumber'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { type BoardModel, hasSnapshot } from '#poker/services/table/boardModel'
import { findOwnSeat } from '#poker/services/table/players'
import {
  type PopupChange,
  closePopups,
  closePopupsOnAction,
  closePopupsWhere,
  findPopup,
  type Popup,
  openPopup,
  type TopupInfo,
} from './popupState'

// The buy-in

/** Opens the buy-in, which shows a spinner until the seat is reserved. Does nothing if it is already open. */
export const openBuyIn: PopupChange = (popups) =>
  findPopup(popups, 'buyIn') ? popups : openPopup({ kind: 'buyIn' })(popups)

const RESERVATION_EXPIRED_TEXT = 'Your seat reservation has expired. Please take a seat again.'

/**
 * Opens the buy-in for a reserved seat. The maximum is limited to the player's balance, but is never below the minimum.
 */
export function offerBuyIn({ buyInInfo }: BoardModel): PopupChange {
  const { balance, minBuyIn, maxBuyIn } = buyInInfo
  // Copy `buyInInfo`, because its countdown changes every second.
  const info = { ...buyInInfo, maxBuyIn: Math.max(minBuyIn, Math.min(balance, maxBuyIn)) }
  // Tapping a second seat releases the first one, so remove the message that its reservation has expired.
  const isOutdated = (popup: Popup) => popup.kind === 'toast' && popup.text === RESERVATION_EXPIRED_TEXT
  return (popups) => openPopup({ kind: 'buyIn', info })(closePopupsWhere(isOutdated)(popups))
}

/**
 * Closes the buy-in when the reservation has ended. Shows a message, unless the player has bought in or has closed the
 * popup.
 */
export const closeBuyInWhenReservationEnds =
  (board: BoardModel): PopupChange =>
  (popups) => {
    const withoutBuyIn = closePopups('buyIn')(popups)
    return findPopup(popups, 'buyIn')?.info && !findOwnSeat(board)
      ? openToast(RESERVATION_EXPIRED_TEXT)(withoutBuyIn)
      : withoutBuyIn
  }

/** Opens or closes the buy-in, depending on whether a seat is reserved. Does nothing while that is unknown. */
export function syncBuyIn(board: BoardModel): PopupChange {
  if (board.buyInInfo.active) return offerBuyIn(board)
  // If the snapshot contains a reserved seat, change nothing yet: the server sends the details of the reservation next.
  const hasNoReservation = hasSnapshot(board) && !findOwnSeat(board)?.seatModel.isReserved
  return hasNoReservation ? closeBuyInWhenReservationEnds(board) : (popups) => popups
}

/** Opens the rebuy offer if there is time left. The countdown also runs while the table is hidden. */
export const openActiveRebuyOffer = ({ rebuyTimer: offer }: BoardModel): PopupChange =>
  offer && 'showPopup' in offer && offer.showPopup && offer.timeCounter > 0
    ? openPopup({ kind: 'rebuy', offer })
    : (popups) => popups

/** Shows why the server rejected the seat request. */
export function showSeatRefusal(errorCode: number, message = ''): PopupChange {
  switch (errorCode) {
    case 101:
    case 125:
      return openPopup({ kind: 'addCash' })
    case 102:
      return openPopup({ kind: 'seatReserved' })
    case 104:
      return openPopup({ kind: 'serverRestart', text: message })
    case 109:
      return openPopup({ kind: 'warning', text: message })
    default:
      return openToast(message)
  }
}

// Other popups

/** Opens the top-up. The maximum is limited to the player's balance. */
export function openTopup(offer: TopupInfo = {}) {
  const isLimitedByBalance = offer.balance !== undefined && toNumber(offer.balance) < toNumber(offer.maximumBuyIn)
  return openPopup({ kind: 'topup', info: isLimitedByBalance ? { ...offer, maximumBuyIn: offer.balance } : offer })
}

export const openStatistics = (player: PlayerModel, { initialTab = 0, selfEmojiOnly = false } = {}) =>
  openPopup({ kind: 'statistics', player, initialTab, selfEmojiOnly })

export const openToast = (text: string | null | undefined): PopupChange =>
  text ? openPopup({ kind: 'toast', text }) : (popups) => popups

// Closing

/** Closes the popups that end when the player acts or the connection drops. The buy-in of a reserved seat stays. */
export const closeAllPopups: PopupChange = (popups) => ({
  ...closePopupsWhere((popup) => popup.kind === 'buyIn' && !popup.info)(closePopupsOnAction()(popups)),
  breakTimerLocked: false,
})

/** Closes questions and offers that have expired, perhaps while the table was in the background or disconnected. */
export function closeOutdatedPopups(board: BoardModel): PopupChange {
  const { userActions, rebuyTimer, addOnButton } = board
  const isRebuyOffered = rebuyTimer && !Array.isArray(rebuyTimer) && rebuyTimer.timeCounter > 0
  return closePopupsWhere(
    ({ kind }) =>
      (kind === 'fold' && !userActions.actionModel.show) ||
      (kind === 'topup' && !findOwnSeat(board)) ||
      (kind === 'rebuy' && !isRebuyOffered) ||
      (kind === 'addOn' && !addOnButton),
  )
}
