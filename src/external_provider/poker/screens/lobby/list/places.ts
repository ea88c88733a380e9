import type { LobbyRow } from '#poker/core/lobbyModel'
import { headerOf } from './rowWindow'

export type ListedRows = {
  rows: LobbyRow[]
  /** The groups that begin at the rows. */
  headers: (number | undefined)[]
  /** The rooms of the rows that nobody can join any more. */
  gone: Set<number>
}

export const inOrder = (rows: LobbyRow[], allTabSelected: boolean): ListedRows => ({
  rows,
  headers: rows.map((row, place) => headerOf(row, rows[place - 1], allTabSelected)),
  gone: new Set(),
})

/**
 * What the server tells meanwhile moves no row, or a finger would come down on another table: one that has gone stays
 * where it was, and new ones come at the end.
 */
export function inPlace({ rows: shown, headers }: ListedRows, rows: LobbyRow[]): ListedRows {
  // A tournament may stand in two groups.
  const now = new Map(rows.map((row) => [row.roomId, row]))
  const before = new Set(shown.map(({ roomId }) => roomId))
  const kept = shown.map((row) => now.get(row.roomId) ?? row)
  const added = rows.filter(({ roomId }) => !before.has(roomId))
  const gone = new Set([...before].filter((roomId) => !now.has(roomId)))
  return { rows: [...kept, ...added], headers, gone }
}
