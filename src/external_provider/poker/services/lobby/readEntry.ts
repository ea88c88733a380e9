import { entriesOf, valuesOf } from '#poker/core/maps'
import { num } from '#poker/core/num'
import { fieldKinds } from '#poker/services/protocol/fieldKinds'
import type { ServerEntry } from '#poker/services/protocol/lobbyMessages'
import { text } from '#shared/text'

const LISTS = new Set<string>(['playersList', 'waitingListUsers'] satisfies (keyof ServerEntry)[])

/** A table or tournament as the server lists it. What is neither text, list nor number counts as left out. */
export function readEntry(sent: ServerEntry): ServerEntry {
  const entry: Record<string, unknown> = {}
  for (const [name, value] of entriesOf(sent as Record<string, unknown>)) {
    if (LISTS.has(name)) entry[name] = valuesOf(value as unknown[])
    else if (name in fieldKinds) entry[name] = text(value)
    else if (!Number.isNaN(num(value, NaN))) entry[name] = num(value)
  }
  return entry
}
