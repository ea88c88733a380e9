import { LOBBY_TITLE, TABLE_TITLE, TOURNAMENT_TITLE, readDocumentedMessages } from '#server/protocolDocument'

type Fields = Record<string, unknown>

/** Returns a function that looks up a message's last example in one section of `PROTOCOL.md`. */
const createExampleLookup = (sectionTitle: string) => (name: string) =>
  readDocumentedMessages(sectionTitle)[name]!.at(-1)!.classObj as Fields
export const getTableExample = createExampleLookup(TABLE_TITLE)
export const getLobbyExample = createExampleLookup(LOBBY_TITLE)
export const getTournamentExample = createExampleLookup(TOURNAMENT_TITLE)

/** A marker text. If it appears in the client's data, the client used a field without validating it. */
export const BROKEN_TEXT = 'broken'

/**
 * Whether a key is the index of a list item other than the first. Only first items are tested, because the others are
 * similar.
 */
const isLaterListItem = (name: string) => /^[1-9]\d*$/.test(name)

function* findFieldPaths(value: unknown, path: string[] = []): Generator<string[]> {
  if (path.length) yield path
  if (typeof value !== 'object' || value === null) return
  const first = Object.keys(value)[0]
  for (const [name, field] of Object.entries(value))
    if (name === first || !isLaterListItem(name)) yield* findFieldPaths(field, [...path, name])
}

/** Generates copies of a message, each with one field replaced by a value of the wrong type. */
export function* generateMalformedMessages(message: Fields): Generator<{ description: string; message: Fields }> {
  for (const path of findFieldPaths(message)) {
    const name = path.at(-1)!
    // Skip fields that can't cause errors: messages without an action are ignored, and hand ids are only compared.
    if (name === 'action' || name === 'playGroupId') continue
    for (const value of [null, { [BROKEN_TEXT]: BROKEN_TEXT }, BROKEN_TEXT, 7]) {
      const copy = structuredClone(message)
      let owner = copy
      for (const step of path.slice(0, -1)) owner = owner[step] as Fields
      const originalValue = owner[name]
      // Skip the marker text in fields that may contain any text.
      if (value === BROKEN_TEXT && (originalValue === null || name === 'avatarNumber')) continue
      // Skip values of the correct type. In boolean fields, only test null and a number.
      if (value && (typeof value === typeof originalValue || (typeof originalValue === 'boolean' && value !== 7)))
        continue
      owner[name] = value
      yield { description: `${path.join('.')}: ${JSON.stringify(value)}`, message: copy }
    }
  }
}
