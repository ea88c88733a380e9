import type { SeatDetails, SeatRecord } from '#poker/services/protocol/seats'
import { inMoney } from '../accounts'
import type { ActionName } from '../engine/betting'
import { cardCodes, hiddenCodes } from '../engine/cards'
import type { CashTable } from './CashTable'
import { faceOf } from './faces'
import { handOf } from './Play'
import { statusOf, type Player } from './Player'

const LAST_ACTION: Record<ActionName, string> = {
  Fold: 'FOLDACTION',
  Call: 'CALLACTION',
  Bet: 'BETACTION',
  Raise: 'RAISEDACTION',
  Check: 'CHECKACTION',
  AllIn: 'ALLINACTION',
}

/** The hole cards as the receiver may see them: his own, and all that lie open. */
function visibleCards({ play }: CashTable, player: Player, receiver: number): string {
  const place = handOf(play, player)
  if (!place) return ''
  const isOpen = player.account.userId === receiver || (play!.isFlipped && !place.folded)
  return isOpen ? cardCodes(place.cards) : hiddenCodes(place.cards.length)
}

/** A taken seat as the receiver sees it. */
export function seatRecord(table: CashTable, player: Player, receiver: number): SeatRecord {
  const { play } = table
  const place = handOf(play, player)
  return {
    tableIndex: player.seat,
    userId: player.account.userId,
    ...faceOf(table, player, receiver),
    tempBetBalance: inMoney(player.stack),
    betAmount: inMoney(place?.bet ?? 0),
    playersCards: visibleCards(table, player, receiver),
    d: place !== undefined && play!.button === player.seat,
    // The blinds are marked until the first cards lie on the board.
    sb: place !== undefined && play!.hand.round === 0 && play!.hand.smallBlindSeat === player.seat,
    bb: place !== undefined && play!.hand.round === 0 && play!.hand.bigBlindSeat === player.seat,
    userFold: place?.folded ?? false,
    isSitOut: player.isSitOut,
    isReserved: player.reservation !== null,
    status: statusOf(player),
  }
}

/** Numbered from 0, one record for each taken seat. */
export const seatDetails = (table: CashTable, players: readonly Player[], receiver: number): SeatDetails =>
  Object.fromEntries(players.map((player, place) => [place, seatRecord(table, player, receiver)]))

/** What he has done on this street; a fold holds for the whole hand. */
export function lastActionOf({ play }: CashTable, player: Player) {
  const place = handOf(play, player)
  const action = place?.folded ? 'Fold' : place && play!.lastActions.get(player.seat)
  return action ? LAST_ACTION[action] : ''
}
