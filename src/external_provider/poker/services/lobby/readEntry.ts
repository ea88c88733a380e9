import { entriesOf, valuesOf } from '#poker/core/maps'
import { num } from '#poker/core/num'
import { text } from '#shared/text'
import type { ServerEntry } from '#poker/services/protocol/lobbyMessages'

type Entry = Required<ServerEntry>
type OtherThanNumber = { [Name in keyof Entry]: NonNullable<Entry[Name]> extends number ? never : Name }[keyof Entry]

const others: Record<OtherThanNumber, 'text' | 'list'> = {
  tournamentName: 'text',
  serverURL: 'text',
  limitCheck: 'text',
  playersList: 'list',
  waitingListUsers: 'list',
}
const kinds = new Map(Object.entries(others))

/** A table or tournament as the server lists it. All but these fields are numbers; what is none counts as left out. */
export function readEntry(sent: ServerEntry): ServerEntry {
  const entry: Record<string, unknown> = {}
  for (const [name, value] of entriesOf(sent as Record<string, unknown>)) {
    const kind = kinds.get(name)
    if (kind === 'list') entry[name] = valuesOf(value as unknown[])
    else if (kind === 'text') entry[name] = text(value)
    else if (!Number.isNaN(num(value, NaN))) entry[name] = num(value)
  }
  return entry
}
