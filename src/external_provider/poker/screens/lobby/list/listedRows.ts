import type { LobbyRow } from '#poker/core/lobbyModel'
import { getGroupHeader } from './rowWindow'

export type ListedRows = {
  rows: LobbyRow[]
  /** For each row, the group that starts there, if any. */
  headers: (number | undefined)[]
  /** Room ids of tables that have left the list. Their rows stay until the next sort, but can't be opened. */
  removedRoomIds: Set<number>
}

export const toListedRows = (rows: LobbyRow[], allTabSelected: boolean): ListedRows => ({
  rows,
  headers: rows.map((row, index) => getGroupHeader(row, rows[index - 1], allTabSelected)),
  removedRoomIds: new Set(),
})

/**
 * Updates the list without moving any row, so that the player doesn't tap the wrong table. Removed rows keep their
 * position, and new rows are added at the end.
 */
export function updateListedRows({ rows: shownRows, headers }: ListedRows, rows: LobbyRow[]): ListedRows {
  // A tournament in two groups has two rows with the same room id. Both show the same data.
  const newRowsById = new Map(rows.map((row) => [row.roomId, row]))
  const shownRoomIds = new Set(shownRows.map(({ roomId }) => roomId))
  const updatedRows = shownRows.map((row) => newRowsById.get(row.roomId) ?? row)
  const addedRows = rows.filter(({ roomId }) => !shownRoomIds.has(roomId))
  const removedRoomIds = new Set([...shownRoomIds].filter((roomId) => !newRowsById.has(roomId)))
  return { rows: [...updatedRows, ...addedRows], headers, removedRoomIds }
}
