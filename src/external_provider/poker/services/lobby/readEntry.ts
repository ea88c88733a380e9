import { entriesOf, valuesOf } from '#poker/core/maps'
import { num } from '#poker/core/num'
import { text } from '#shared/text'
import type { ServerEntry } from '#poker/services/protocol/lobbyMessages'

const TEXTS = new Set(['tournamentName', 'serverURL', 'limitCheck'])
const LISTS = new Set(['playersList', 'waitingListUsers'])

/** A table or tournament as the server lists it. All but these fields are numbers; what is none counts as left out. */
export function readEntry(sent: ServerEntry): ServerEntry {
  const entry: Record<string, unknown> = {}
  for (const [name, value] of entriesOf(sent as Record<string, unknown>)) {
    if (LISTS.has(name)) entry[name] = valuesOf(value as unknown[])
    else if (TEXTS.has(name)) entry[name] = text(value)
    else if (!Number.isNaN(num(value, NaN))) entry[name] = num(value)
  }
  return entry
}
