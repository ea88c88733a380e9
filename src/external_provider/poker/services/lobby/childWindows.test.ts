import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { clearActiveTables } from '#poker/services/table/openTables/activeTables'
import { openTableWindow } from '#poker/services/table/openTables/tableWindow'
import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { manageChildWindows } from './childWindows'

let end = () => {}
afterEach(() => {
  end()
  clearActiveTables()
})

/**
 * Starts a lobby with these windows. The browser blocks new ones. `named` contains the waiting table that each window
 * shows.
 */
function startLobbyWithWindows(...names: string[]) {
  jest.useFakeTimers()
  const named: Record<string, unknown> = {}
  const page = (name: string) => ({
    name,
    closed: false,
    close() {
      this.closed = true
    },
    focus() {},
    postMessage(message: { type: string; record?: object }) {
      if (message.type === 'waiting') named[name] = message.record
    },
  })
  const gameWindows = Object.fromEntries(names.map((name) => [name, page(name)]))
  const location = { origin: 'http://play.example', pathname: '/desktop' }
  const screen = { availWidth: 1920, availHeight: 1080 }
  const window = Object.assign(new EventTarget(), { location, screen, gameWindows, open: () => null })
  Object.assign(globalThis, { location, window })
  const say = (name: string, data: object) => {
    window.dispatchEvent(
      Object.assign(new Event('message'), { origin: location.origin, source: gameWindows[name], data }),
    )
    jest.advanceTimersByTime(500)
  }
  jest.replaceProperty(settings, 'desktopLayer', true)
  end = manageChildWindows()
  return { named, say }
}

test.each<[string, string, string[]]>([
  ['the lobby', '55T9', []],
  ['another page', '56T9', ['tournament_details']],
])(
  'if the browser blocks a window opened by %s, the active window shows the starting tournament',
  (_who, boardId, others) => {
    const cup = { boardId, tournamentName: 'Cup' } as ActiveTableModel
    const { named, say } = startLobbyWithWindows('game?7', ...others)
    say('game?7', { type: 'visited', isTyping: false })
    openTableWindow(cup)
    jest.advanceTimersByTime(500)
    for (const name of others) say(name, { type: 'refused', record: cup })
    expect(named['game?7']).toBe(cup)
  },
)

test("an operator page opened during the player's turn shows the waiting table", () => {
  const { named, say } = startLobbyWithWindows('game?7', 'external')
  const heron = { boardId: '7', tournamentName: 'Heron' }
  say('game?7', { type: 'opened', record: heron })
  say('game?7', { type: 'visited', isTyping: false })
  say('game?7', { type: 'asking', boardId: '7', question: 'turn', isNew: false })
  // The page was still loading and missed the message.
  delete named.external
  say('external', { type: 'opened', record: { linkKey: 'deposit' } })
  expect(named.external).toBe(heron)
})

test("pages in front of the lobby show a table with the player's turn before one that only holds a seat", () => {
  const { say } = startLobbyWithWindows('game?7', 'game?8')
  for (const [boardId, question] of Object.entries({ 7: 'seat', 8: 'turn' })) {
    say(`game?${boardId}`, { type: 'opened', record: { boardId } })
    say(`game?${boardId}`, { type: 'asking', boardId, question, isNew: true })
    expect(processValues.waitingTable.current).toHaveProperty('boardId', boardId)
  }
})
