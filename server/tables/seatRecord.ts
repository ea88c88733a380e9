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

/** Returns a player's hole cards as the receiver sees them: face up if they are the receiver's own or shown to all. */
function getVisibleCards({ play }: CashTable, player: Player, receiverId: number): string {
  const handPlayer = findHandPlayer(play, player)
  if (!handPlayer) return ''
  const isOpen = player.account.userId === receiverId || (play!.isFlipped && !handPlayer.folded)
  return isOpen ? toCardCodes(handPlayer.cards) : createHiddenCardCodes(handPlayer.cards.length)
}

/** Returns an occupied seat as the receiver sees it. */
export function createSeatRecord(table: CashTable, player: Player, receiverId: number): SeatRecord {
  const { play } = table
  const handPlayer = findHandPlayer(play, player)
  return {
    tableIndex: player.seat,
    userId: player.account.userId,
    ...getVisibleIdentity(table, player, receiverId),
    tempBetBalance: centsToMoney(player.stack),
    betAmount: centsToMoney(handPlayer?.bet ?? 0),
    playersCards: getVisibleCards(table, player, receiverId),
    d: handPlayer !== undefined && play!.button === player.seat,
    // The blinds are only marked before the flop.
    sb: handPlayer !== undefined && play!.hand.round === 0 && play!.hand.smallBlindSeat === player.seat,
    bb: handPlayer !== undefined && play!.hand.round === 0 && play!.hand.bigBlindSeat === player.seat,
    userFold: handPlayer?.folded ?? false,
    isSitOut: player.isSitOut,
    isReserved: player.reservation !== null,
    status: getSeatStatus(player),
  }
}

/** Returns the records of the given players, numbered from 0. */
export const createSeatDetails = (table: CashTable, players: readonly Player[], receiverId: number): SeatDetails =>
  Object.fromEntries(players.map((player, index) => [index, createSeatRecord(table, player, receiverId)]))

/** Returns the player's last action on this street. A fold is kept for the whole hand. */
export function getLastAction({ play }: CashTable, player: Player) {
  const handPlayer = findHandPlayer(play, player)
  const action = handPlayer?.folded ? 'Fold' : handPlayer && play!.lastActions.get(player.seat)
  return action ? LAST_ACTION[action] : ''
}
