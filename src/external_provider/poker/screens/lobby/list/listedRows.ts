import type { LobbyRow } from '#poker/core/lobbyModel'
import { getGroupHeader } from './rowWindow'

export type ListedRows = {
  rows: LobbyRow[]
  /** For each row, the group that starts there, if any. */
  headers: (number | undefined)[]
  /** Room ids of the rows that can no longer be joined. */
  gone: Set<number>
}

export const toListedRows = (rows: LobbyRow[], allTabSelected: boolean): ListedRows => ({
  rows,
  headers: rows.map((row, place) => getGroupHeader(row, rows[place - 1], allTabSelected)),
  gone: new Set(),
})

/**
 * Updates the list without moving any row, so that the player doesn't tap the wrong table. Removed rows keep their
 * position, and new rows are added at the end.
 */
export function updateListedRows({ rows: shown, headers }: ListedRows, rows: LobbyRow[]): ListedRows {
  // A tournament can be in two groups, so a room id may occur twice.
  const now = new Map(rows.map((row) => [row.roomId, row]))
  const before = new Set(shown.map(({ roomId }) => roomId))
  const kept = shown.map((row) => now.get(row.roomId) ?? row)
  const added = rows.filter(({ roomId }) => !before.has(roomId))
  const gone = new Set([...before].filter((roomId) => !now.has(roomId)))
  return { rows: [...kept, ...added], headers, gone }
}
