import type { SeatDetails, SeatRecord } from '#poker/services/protocol/seats'
import { centsToMoney } from '../accounts'
import type { ActionName } from '../engine/betting'
import { toCardCodes, createHiddenCardCodes } from '../engine/cards'
import type { CashTable } from './CashTable'
import { getVisibleIdentity } from './playerIdentity'
import { findHandPlayer } from './Play'
import { getSeatStatus, type Player } from './Player'

const LAST_ACTION: Record<ActionName, string> = {
  Fold: 'FOLDACTION',
  Call: 'CALLACTION',
  Bet: 'BETACTION',
  Raise: 'RAISEDACTION',
  Check: 'CHECKACTION',
  AllIn: 'ALLINACTION',
}

/** Returns a player's hole cards as the receiver sees them: face down, unless they are their own or shown to all. */
function getVisibleCards({ play }: CashTable, player: Player, receiver: number): string {
  const place = findHandPlayer(play, player)
  if (!place) return ''
  const isOpen = player.account.userId === receiver || (play!.isFlipped && !place.folded)
  return isOpen ? toCardCodes(place.cards) : createHiddenCardCodes(place.cards.length)
}

/** Returns an occupied seat as the receiver sees it. */
export function createSeatRecord(table: CashTable, player: Player, receiver: number): SeatRecord {
  const { play } = table
  const place = findHandPlayer(play, player)
  return {
    tableIndex: player.seat,
    userId: player.account.userId,
    ...getVisibleIdentity(table, player, receiver),
    tempBetBalance: centsToMoney(player.stack),
    betAmount: centsToMoney(place?.bet ?? 0),
    playersCards: getVisibleCards(table, player, receiver),
    d: place !== undefined && play!.button === player.seat,
    // The blinds are only marked before the flop.
    sb: place !== undefined && play!.hand.round === 0 && play!.hand.smallBlindSeat === player.seat,
    bb: place !== undefined && play!.hand.round === 0 && play!.hand.bigBlindSeat === player.seat,
    userFold: place?.folded ?? false,
    isSitOut: player.isSitOut,
    isReserved: player.reservation !== null,
    status: getSeatStatus(player),
  }
}

/** Returns the records of the given players, numbered from 0. */
export const createSeatDetails = (table: CashTable, players: readonly Player[], receiver: number): SeatDetails =>
  Object.fromEntries(players.map((player, place) => [place, createSeatRecord(table, player, receiver)]))

/** Returns the player's last action on this street. A fold is kept for the whole hand. */
export function getLastAction({ play }: CashTable, player: Player) {
  const place = findHandPlayer(play, player)
  const action = place?.folded ? 'Fold' : place && play!.lastActions.get(player.seat)
  return action ? LAST_ACTION[action] : ''
}
