import { LOBBY_TITLE, TABLE_TITLE, TOURNAMENT_TITLE, writtenExamples } from '#server/protocolDocument'

type Fields = Record<string, unknown>

/** What the server says under this name, in the protocol's own example. */
const exampleOf = (title: string) => (name: string) => writtenExamples(title)[name]!.at(-1)!.classObj as Fields
export const tableExample = exampleOf(TABLE_TITLE)
export const lobbyExample = exampleOf(LOBBY_TITLE)
export const tournamentExample = exampleOf(TOURNAMENT_TITLE)

/** Where it turns up, somebody has taken over what he should have read. */
export const BROKEN = 'broken'

/** Of things alike, seats or rows, the first one speaks for all. */
const isRepeated = (name: string) => /^[1-9]\d*$/.test(name)

function* pathsIn(value: unknown, path: string[] = []): Generator<string[]> {
  if (path.length) yield path
  if (typeof value !== 'object' || value === null) return
  const first = Object.keys(value)[0]
  for (const [name, field] of Object.entries(value))
    if (name === first || !isRepeated(name)) yield* pathsIn(field, [...path, name])
}

/** The message with each of its fields in turn null, a record, a text for a number and a number for anything else. */
export function* brokenOnes(message: Fields): Generator<{ what: string; message: Fields }> {
  for (const path of pathsIn(message)) {
    const name = path.at(-1)!
    // The message's own name leads nowhere, and that of a hand is only ever compared.
    if (name === 'action' || name === 'playGroupId') continue
    for (const value of [null, { [BROKEN]: BROKEN }, BROKEN, 7]) {
      const copy = structuredClone(message)
      let owner = copy
      for (const step of path.slice(0, -1)) owner = owner[step] as Fields
      const good = owner[name]
      // A text is not broken where a text or nothing stands, and of a flag it only counts whether it is set.
      if (value === BROKEN && (good === null || name === 'avatarNumber')) continue
      if (value && (typeof value === typeof good || (typeof good === 'boolean' && value !== 7))) continue
      owner[name] = value
      yield { what: `${path.join('.')}: ${JSON.stringify(value)}`, message: copy }
    }
  }
}
