import { readFileSync } from 'node:fs'
import { join } from 'node:path'

export const PROTOCOL_FILE = join(__dirname, 'PROTOCOL.md')
export const SIGN_IN_TITLE = '# How a player signs in'
export const TABLE_TITLE = '# What client and table say to each other'
export const LOBBY_TITLE = '# What client and lobby say to each other'
export const TOURNAMENT_TITLE = '# What client and tournament say to each other'

/** Names and kinds of all fields; amounts and names may differ from one game to the next. */
export function shape(value: unknown): unknown {
  if (Array.isArray(value)) return value.slice(0, 1).map(shape)
  if (typeof value !== 'object' || value === null) return value === null ? 'null' : typeof value
  // Seats, levels and user ids are keys too, and they differ.
  const nameOf = (key: string) => (/^\d+$/.test(key) ? 'number' : key)
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [nameOf(key), shape(field)]))
}

/** Everything that a part of the document shows as sent, by the name above it. */
export function writtenExamples(title: string): Record<string, { classObj?: object }[]> {
  const [, rest = ''] = readFileSync(PROTOCOL_FILE, 'utf8').split(title)
  const [part = ''] = rest.split(/^# /m)
  const sections = part.split(/^### /m).slice(1)
  return Object.fromEntries(
    sections.map((section) => {
      const examples = [...section.matchAll(/```json\n([^]*?)```/g)].map(([, json]) => JSON.parse(json!))
      return [/^\w+/.exec(section)![0], examples]
    }),
  )
}

/** The same without its values. */
export const writtenShapes = (title: string): Record<string, unknown[]> =>
  Object.fromEntries(Object.entries(writtenExamples(title)).map(([name, examples]) => [name, examples.map(shape)]))
