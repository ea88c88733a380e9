import type { PageWindow } from '#platform/windows.types'
import { findLobby } from './findLobby'

/** Each window was opened by the next one. */
function chain(...names: string[]) {
  const pages = names.map((name): PageWindow => ({ name, closed: false, opener: null }))
  pages.forEach((page, place) => (page.opener = pages[place + 1] ?? null))
  return pages
}
const found = ([own]: PageWindow[]) => findLobby(own!, ({ opener }) => opener ?? undefined)?.name
const tables = (count: number) => Array.from({ length: count }, (_, room) => `game?${room}`)

test.each([
  ['a table that the lobby has opened', ['game?1', 'lobby'], 'lobby'],
  ['a table of a tournament', ['game?1', 'tournament_details', 'lobby'], 'lobby'],
  ['a page that nobody has opened', ['game?1'], undefined],
  ['a page that somebody else has opened', ['game?1', 'shop'], undefined],
  ['the longest way', [...tables(10), 'lobby'], 'lobby'],
  ['a longer one', [...tables(11), 'lobby'], undefined],
])('%s', (_case, names, lobby) => expect(found(chain(...names))).toBe(lobby))

test('a window that has opened itself anew ends the search', () => {
  const pages = chain('game?1', 'tournament_details')
  pages[1]!.opener = pages[1]!
  expect(found(pages)).toBeUndefined()
  expect(found(pages.slice(1))).toBeUndefined()
})
