import type { ActiveTableModel, AutoOpenBlock } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { sendToLobby } from '#poker/desktop/windowMessages'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { processValues } from '#shared/processValues'

/** Only change the list of open tables through these functions, so that everything that depends on it is updated. */

type FieldsWithDefaults = 'active' | 'timerActive' | 'cardThemeIndex' | 'cards' | 'currentPlayerTimer' | 'potAmount'

/** Creates the record of a newly opened table. It is visible and has no cards, pot or countdown yet. */
export const createActiveTable = (table: Omit<ActiveTableModel, FieldsWithDefaults>): ActiveTableModel => ({
  active: true,
  timerActive: false,
  cardThemeIndex: 0,
  cards: [],
  currentPlayerTimer: 0,
  potAmount: 0,
  ...table,
})

/**
 * Updates the table that other pages show as "Waiting for you". A table where it is the player's turn takes priority
 * over a reserved seat. Otherwise the table that is already shown stays, because its time usually ends first.
 */
export function updateWaitingTable() {
  const { waitingTable } = processValues
  const waitingTables = StaticKey.ACTIVE_TABLES_DATA.filter(({ timerActive }) => timerActive)
  const turns = waitingTables.filter(({ isSeatHeld }) => !isSeatHeld)
  const candidates = turns.length ? turns : waitingTables
  waitingTable.show(candidates.find((table) => table === waitingTable.current) ?? candidates[0])
}

/**
 * Updates everything that depends on the list of open tables. Call this after a table was opened or closed, or its
 * board id has changed.
 */
export function emitOpenTablesChanged() {
  updateWaitingTable()
  emitPokerEvent('ACTIVE_TABLE_CHANGE_EVENT')
  emitPokerEvent('ON_ACTIVE_TABLE_UPDATE', true)
}

/** The reasons why tables aren't reopened automatically, keyed by `getTournamentOrTableKey`. */
const autoOpenBlocks = new Map<string, AutoOpenBlock>()
/**
 * Returns the key of a table in `autoOpenBlocks`. All tables of a tournament share a key, because the player may be
 * moved from one to another.
 */
export const getTournamentOrTableKey = (boardId: string) => boardId.replace(/T.*/, 'T')
export const getAutoOpenBlock = ({ boardId }: ActiveTableModel) => autoOpenBlocks.get(getTournamentOrTableKey(boardId))
export const hasTableWithAutoOpenBlock = (reason: AutoOpenBlock) => [...autoOpenBlocks.values()].includes(reason)

/**
 * Prevents a table from being reopened automatically. If `reason` is undefined, allows it again. On desktop, also
 * notifies the lobby, because the lobby opens the tables.
 */
export function setAutoOpenBlock(boardId: string, reason: AutoOpenBlock | undefined) {
  if (reason) autoOpenBlocks.set(getTournamentOrTableKey(boardId), reason)
  else autoOpenBlocks.delete(getTournamentOrTableKey(boardId))
  sendToLobby({ type: 'autoOpenBlock', boardId, reason })
}
/** Allows a table to be reopened automatically. */
export const clearAutoOpenBlock = (boardId: string) => setAutoOpenBlock(boardId, undefined)

/**
 * Adds a table to the list of open tables and brings it to the front. If it is already listed, only brings it to the
 * front.
 */
export function addActiveTable(table: ActiveTableModel) {
  const tables = StaticKey.ACTIVE_TABLES_DATA
  const isListed = tables.some(({ boardId }) => boardId === table.boardId)
  if (!isListed) tables.push(table)
  for (const openTable of tables) openTable.active = openTable.boardId === table.boardId
  if (!isListed) emitOpenTablesChanged()
}

/** Removes a table from the list of open tables. Returns its former index, or -1 if it wasn't listed. */
export function removeActiveTable(boardId: string) {
  const index = StaticKey.ACTIVE_TABLES_DATA.findIndex((table) => table.boardId === boardId)
  if (index < 0) return index
  StaticKey.ACTIVE_TABLES_DATA.splice(index, 1)
  emitOpenTablesChanged()
  return index
}

/** Removes a table from the list of open tables and from the screen. */
export function closeTable(boardId: string) {
  const formerIndex = removeActiveTable(boardId)
  if (formerIndex >= 0) emitPokerEvent('ON_TABLE_EXIT', formerIndex)
}

/** Empties the list of open tables, and allows all tables to be reopened automatically. */
export function clearActiveTables() {
  autoOpenBlocks.clear()
  if (!StaticKey.ACTIVE_TABLES_DATA.length) return
  StaticKey.ACTIVE_TABLES_DATA = []
  emitOpenTablesChanged()
}
