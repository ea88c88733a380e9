import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'

/** The only place that lengthens or shortens the list of open tables, so that every strip of tables hears of it. */

type Hand = 'active' | 'timerActive' | 'cardThemeIndex' | 'cards' | 'currentPlayerTimer' | 'potAmount'

/** The record of a table that comes to the front and has not said anything yet. */
export const newActiveTable = (table: Omit<ActiveTableModel, Hand>): ActiveTableModel => ({
  active: true,
  timerActive: false,
  cardThemeIndex: 0,
  cards: [],
  currentPlayerTimer: 0,
  potAmount: 0,
  ...table,
})

function tellTheStrips() {
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.ACTIVE_TABLE_CHANGE_EVENT)
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.ON_ACTIVE_TABLE_UPDATE, true)
}

/** Puts a table into the list and in front; one that is there already only comes to the front. */
export function addActiveTable(table: ActiveTableModel) {
  const tables = StaticKey.ACTIVE_TABLES_DATA
  const known = tables.some(({ boardId }) => boardId === table.boardId)
  if (!known) tables.push(table)
  for (const one of tables) one.active = one.boardId === table.boardId
  if (!known) tellTheStrips()
}

/** Takes a table out; answers with the place it had, or -1. */
export function removeActiveTable(boardId: string) {
  const place = StaticKey.ACTIVE_TABLES_DATA.findIndex((table) => table.boardId === boardId)
  if (place < 0) return place
  StaticKey.ACTIVE_TABLES_DATA.splice(place, 1)
  tellTheStrips()
  return place
}

export function emptyActiveTables() {
  if (!StaticKey.ACTIVE_TABLES_DATA.length) return
  StaticKey.ACTIVE_TABLES_DATA = []
  tellTheStrips()
}
