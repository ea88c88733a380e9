import { num } from '#poker/core/num'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import { type BoardModel, isFilled } from '#poker/services/table/boardModel'
import { ownSeat } from '#poker/services/table/players'
import { type Change, drop, dropLookedAt, dropWhere, find, type Popup, put, type TopupInfo } from './popupState'

// The buy-in

/** It waits for the reservation, unless that has come already. */
export const openBuyIn: Change = (popups) => (find(popups, 'buyIn') ? popups : put({ kind: 'buyIn' })(popups))

const RUN_OUT = 'Your reservation has run out. Please take a seat again.'

/** A seat is held for the player. Nobody is offered more than he has; the least stays what the table asks. */
export function offerBuyIn({ buyInInfo }: BoardModel): Change {
  const { balance, minBuyIn, maxBuyIn } = buyInInfo
  // The board's own record changes with every second of the countdown.
  const info = { ...buyInInfo, maxBuyIn: Math.max(minBuyIn, Math.min(balance, maxBuyIn)) }
  // Who taps two seats gives the first one back.
  const isOutdated = (popup: Popup) => popup.kind === 'toast' && popup.text === RUN_OUT
  return (popups) => put({ kind: 'buyIn', info })(dropWhere(isOutdated)(popups))
}

/** The seat is held no longer. Who has bought in or has closed the buy-in himself needs no word of it. */
export const endReservation =
  (board: BoardModel): Change =>
  (popups) => {
    const closed = drop('buyIn')(popups)
    return find(popups, 'buyIn')?.info && !ownSeat(board) ? toast(RUN_OUT)(closed) : closed
  }

/** What has become of his seat. Until that is known the buy-in stays as he has left it. */
export function followSeat(board: BoardModel): Change {
  if (board.buyInInfo.active) return offerBuyIn(board)
  // A seat that is still held when the line is back is announced right behind the table's picture.
  const isKnown = isFilled(board) && !ownSeat(board)?.seatModel.isReserved
  return isKnown ? endReservation(board) : (popups) => popups
}

/** He has lost his last chips and may buy back. The board knows for how long, also behind another table. */
export const followRebuy = ({ rebuyTimer: offer }: BoardModel): Change =>
  offer && 'showPopup' in offer && offer.showPopup && offer.timeCounter > 0
    ? put({ kind: 'rebuy', offer })
    : (popups) => popups

/** Why the seat was refused. */
export function showSeatRefusal(header: number, message = ''): Change {
  switch (header) {
    case 101:
    case 125:
      return put({ kind: 'addCash' })
    case 102:
      return put({ kind: 'seatReserved' })
    case 104:
      return put({ kind: 'serverRestart', text: message })
    case 109:
      return put({ kind: 'warning', text: message })
    default:
      return toast(message)
  }
}

// What the player asks for

/** Nobody is offered more than he has. */
export function openTopup(offer: TopupInfo = {}) {
  const isShort = offer.balance !== undefined && num(offer.balance) < num(offer.maximumBuyIn)
  return put({ kind: 'topup', info: isShort ? { ...offer, maximumBuyIn: offer.balance } : offer })
}

export const openStatistics = (player: PlayerModel, { initialTab = 0, selfEmojiOnly = false } = {}) =>
  put({ kind: 'statistics', player, initialTab, selfEmojiOnly })

export const toast = (text: string | null | undefined): Change =>
  text ? put({ kind: 'toast', text }) : (popups) => popups

// Closing

/** The player acts, or the connection is lost: what he looked at goes. A seat that is held for him stays offered. */
export const closeAllPopups: Change = (popups) => ({
  ...dropWhere((popup) => popup.kind === 'buyIn' && !popup.info)(dropLookedAt()(popups)),
  breakTimerLocked: false,
})

/** A question goes with its turn, and an offer that has ended while the table was behind or without a connection. */
export function dropOutdated(board: BoardModel) {
  const { userActions, rebuyTimer, addOnButton } = board
  const isRebuyOffered = rebuyTimer && !Array.isArray(rebuyTimer) && rebuyTimer.timeCounter > 0
  return dropWhere(
    ({ kind }) =>
      (kind === 'fold' && !userActions.actionModel.show) ||
      (kind === 'topup' && !ownSeat(board)) ||
      (kind === 'rebuy' && !isRebuyOffered) ||
      (kind === 'addOn' && !addOnButton),
  )
}
