/*
 * Runs `findLobby` on fake windows linked by their openers: `createWindowChain` builds the chain,
 * `findLobbyName` starts at its first window, and the tests compare the name found.
 */
import type { PageWindow } from '#platform/windows.types'
import { findLobby } from './findLobby'

/** Creates windows with these names. Each one was opened by the next. */
function createWindowChain(...names: string[]) {
  const pages = names.map((name): PageWindow => ({ name, closed: false, opener: null }))
  // Needs a second pass, because an opener is a later element that must already exist.
  pages.forEach((page, index) => (page.opener = pages[index + 1] ?? null))
  return pages
}
const findLobbyName = ([firstWindow]: PageWindow[]) =>
  findLobby(firstWindow!, ({ opener }) => opener ?? undefined)?.name
const createTableNames = (count: number) => Array.from({ length: count }, (_, roomId) => `game?${roomId}`)

// From 10 tables the search passes 9 and still reaches the lobby. From 11 it has used up its 10
// steps before it looks at the lobby.
test.each([
  ['finds the lobby that opened a table', ['game?1', 'lobby'], 'lobby'],
  ['finds the lobby through the tournament window', ['game?1', 'tournament_details', 'lobby'], 'lobby'],
  ['finds no lobby from a page without an opener', ['game?1'], undefined],
  ['finds no lobby from a page that an unknown window opened', ['game?1', 'shop'], undefined],
  ['finds the lobby through a chain of 10 tables', [...createTableNames(10), 'lobby'], 'lobby'],
  ['stops searching after a chain of 10 tables', [...createTableNames(11), 'lobby'], undefined],
])('%s', (_case, names, lobby) => expect(findLobbyName(createWindowChain(...names))).toBe(lobby))

test('the search for the lobby stops at a window that is its own opener', () => {
  const pages = createWindowChain('game?1', 'tournament_details')
  // Tournament windows don't count as steps, so only the list of visited windows ends this loop.
  pages[1]!.opener = pages[1]!
  expect(findLobbyName(pages)).toBeUndefined()
  expect(findLobbyName(pages.slice(1))).toBeUndefined()
})
