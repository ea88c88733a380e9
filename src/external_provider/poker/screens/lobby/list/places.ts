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
  headers: rows.map((row) => headerOf(row, allTabSelected)),
  gone: new Set(),
})

/**
 * What the server tells meanwhile moves no row, or a finger would come down on another table: one that has gone stays
 * where it was, and new ones come at the end.
 */
export function inPlace({ rows: shown, headers }: ListedRows, rows: LobbyRow[]): ListedRows {
  const left = new Map(rows.map((row) => [row.roomId, row]))
  const gone = new Set<number>()
  const kept = shown.map((row) => {
    const now = left.get(row.roomId)
    if (!left.delete(row.roomId)) gone.add(row.roomId)
    return now ?? row
  })
  return { rows: [...kept, ...left.values()], headers, gone }
}
