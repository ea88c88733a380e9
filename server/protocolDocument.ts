import { readFileSync } from 'node:fs'
import { join } from 'node:path'

export const PROTOCOL_FILE = join(__dirname, 'PROTOCOL.md')
export const SIGN_IN_TITLE = '# How a player signs in'
export const TABLE_TITLE = '# Messages between client and table'
export const LOBBY_TITLE = '# Messages between client and lobby'
export const TOURNAMENT_TITLE = '# Messages between client and tournament'

/** Replaces all values with their types, because amounts and names differ between games. */
export function toMessageShape(value: unknown): unknown {
  if (Array.isArray(value)) return value.slice(0, 1).map(toMessageShape)
  if (typeof value !== 'object' || value === null) return value === null ? 'null' : typeof value
  // Numeric keys are seats, levels or user ids, which also differ between games.
  const generalizeKey = (key: string) => (/^\d+$/.test(key) ? 'number' : key)
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [generalizeKey(key), toMessageShape(field)]))
}

/** Returns the JSON messages in one part of PROTOCOL.md, by the name in the heading above them. */
export function readDocumentedMessages(title: string): Record<string, { classObj?: object }[]> {
  const [, afterTitle = ''] = readFileSync(PROTOCOL_FILE, 'utf8').split(title)
  const [part = ''] = afterTitle.split(/^# /m)
  const sections = part.split(/^### /m).slice(1)
  return Object.fromEntries(
    sections.map((section) => {
      const examples = [...section.matchAll(/```json\n([^]*?)```/g)].map(([, json]) => JSON.parse(json!))
      return [/^\w+/.exec(section)![0], examples]
    }),
  )
}

/** Like `readDocumentedMessages`, but with types instead of values. */
export const readDocumentedShapes = (title: string): Record<string, unknown[]> =>
  Object.fromEntries(
    Object.entries(readDocumentedMessages(title)).map(([name, examples]) => [name, examples.map(toMessageShape)]),
  )
