import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { isAtTable, showActionPrompt, showTableNotice } from '#poker/services/uiEvents'
import { subscribe } from '#shared/EventEmitter'
import type { BoardModel } from '../boardModel'
import { changeActiveTable } from './navigation'
import { findOpenTable, getBuyInSecondsLeft } from './tableStrip'

/**
 * Returns the notice about a reserved seat or a rebuy offer. Returns undefined in the last second, because the player
 * couldn't reach the table in time.
 */
function getHeldSeatMessage(board: BoardModel, tableName: string) {
  const seconds = getBuyInSecondsLeft(board) ?? 0
  if (seconds <= 1) return undefined
  return board.buyInInfo.active
    ? `Your seat at "${tableName}" is reserved for ${seconds} more seconds.`
    : `You have ${seconds} seconds to rebuy at "${tableName}".`
}

/** Withdraws the newest offer. */
let withdrawNewestOffer = () => {}

/**
 * Offers to open a table. Withdraws the offer when the countdown ends or when the player returns to the tables, where
 * the table's tile shows the countdown. Replaces an earlier offer, which would otherwise return with an old countdown.
 */
function showOpenTableOffer(table: ActiveTableModel, message: string) {
  withdrawNewestOffer()
  const withdrawOffer = showActionPrompt(message, 'Open table', () => changeActiveTable(table))
  withdrawNewestOffer = withdrawOffer
  const withdrawIfOver = () => {
    if (!isAtTable() && (findOpenTable(table)?.currentPlayerTimer ?? 0) > 1) return
    endEvents()
    withdrawOffer()
  }
  const endEvents = subscribe(
    StaticKey.GLOBAL_EMITTER,
    [`${PokerEventNames.UPDATE_ACTIVE_TABLE}_${table.boardId}`, withdrawIfOver],
    [PokerEventNames.ACTIVE_TABLE_CHANGE_EVENT, withdrawIfOver],
    [PokerEventNames.CHANGE_SCREEN_EVENT, withdrawIfOver],
  )
}

/** Tells the player about a reserved seat or a rebuy offer at a table that isn't visible. */
export function announceHeldSeat(board: BoardModel) {
  const table = findOpenTable(board)
  if (!table || (table.active && isAtTable())) return
  const message = getHeldSeatMessage(board, table.tournamentName)
  if (!message) return
  // If the player is at another table, only show a short notice, because a popup would cover the action buttons.
  if (isAtTable()) return showTableNotice(message)
  // Don't cover the table strip during the player's turn at another table, because the turn is more urgent. The strip
  // shows both countdowns.
  if (StaticKey.ACTIVE_TABLES_DATA.some((other) => other !== table && other.timerActive && !other.isSeatHeld)) return
  showOpenTableOffer(table, message)
}
