import { getNonNullEntries, getNonNullValues } from '#poker/core/maps'
import { toNumber } from '#poker/core/toNumber'
import { fieldKinds } from '#poker/services/protocol/fieldKinds'
import type { ServerEntry } from '#poker/services/protocol/lobbyMessages'
import { toText } from '#shared/text'

const LIST_FIELDS = new Set<string>(['playersList', 'waitingListUsers'] satisfies (keyof ServerEntry)[])

/** Converts the fields of a table or tournament in the server's list, and drops malformed ones. */
export function parseServerEntry(receivedEntry: ServerEntry): ServerEntry {
  const entry: Record<string, unknown> = {}
  for (const [name, value] of getNonNullEntries(receivedEntry as Record<string, unknown>)) {
    if (LIST_FIELDS.has(name)) entry[name] = getNonNullValues(value as unknown[])
    else if (name in fieldKinds) entry[name] = toText(value)
    else if (!Number.isNaN(toNumber(value, NaN))) entry[name] = toNumber(value)
  }
  return entry
}
