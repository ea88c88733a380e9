import type { LobbyRow } from '#poker/core/lobbyModel'
import { getGroupHeader } from './rowWindow'

export type ListedRows = {
  rows: LobbyRow[]
  /** For each row, the group that starts there, if any. */
  headers: (number | undefined)[]
  /** Rows of tables that have left the list. They stay until the next sort, but can't be opened. */
  removedRows: Set<LobbyRow>
}

export const toListedRows = (rows: LobbyRow[], allTabSelected: boolean): ListedRows => ({
  rows,
  headers: rows.map((row, index) => getGroupHeader(row, rows[index - 1], allTabSelected)),
  removedRows: new Set(),
})

/** Returns the id that a row keeps when the list is updated. Servers may send groups of tables without a room id. */
const getRowId = ({ roomId, groupId }: LobbyRow) => roomId || groupId

/**
 * Updates the list without moving any row, so that the player doesn't tap the wrong table. Removed rows keep their
 * position, and new rows are added at the end.
 */
export function updateListedRows({ rows: shownRows, headers }: ListedRows, rows: LobbyRow[]): ListedRows {
  // A tournament in two groups has two rows with the same id. Both show the same data.
  const newRowsById = new Map(rows.map((row) => [getRowId(row), row]))
  const shownIds = new Set(shownRows.map(getRowId))
  const updatedRows = shownRows.map((row) => newRowsById.get(getRowId(row)) ?? row)
  const addedRows = rows.filter((row) => !shownIds.has(getRowId(row)))
  const removedRows = new Set(shownRows.filter((row) => !newRowsById.has(getRowId(row))))
  return { rows: [...updatedRows, ...addedRows], headers, removedRows }
}
