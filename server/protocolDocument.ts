/*
 * Extracts the JSON examples from PROTOCOL.md. The title constants select a part and must match
 * its heading exactly; an unknown title gives an empty object.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'

export const PROTOCOL_FILE = join(__dirname, 'PROTOCOL.md')
export const SIGN_IN_TITLE = '# How a player signs in'
export const TABLE_TITLE = '# Messages between client and table'
export const LOBBY_TITLE = '# Messages between client and lobby'
export const TOURNAMENT_TITLE = '# Messages between client and tournament'

/** Returns the JSON messages in one part of PROTOCOL.md, by the name in the heading above them. */
export function readDocumentedMessages(title: string): Record<string, { classObj?: object }[]> {
  const [, afterTitle = ''] = readFileSync(PROTOCOL_FILE, 'utf8').split(title)
  // Only "# " at the start of a line ends the part, so "## " and "### " headings stay inside it.
  const [part = ''] = afterTitle.split(/^# /m)
  const sections = part.split(/^### /m).slice(1)
  return Object.fromEntries(
    sections.map((section) => {
      // One section can have several examples. Invalid JSON throws.
      const examples = [...section.matchAll(/```json\n([^]*?)```/g)].map(([, json]) => JSON.parse(json!))
      return [/^\w+/.exec(section)![0], examples]
    }),
  )
}
