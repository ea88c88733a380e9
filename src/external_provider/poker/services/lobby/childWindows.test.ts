import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { emptyActiveTables } from '#poker/services/table/openTables/activeTables'
import { openTableWindow } from '#poker/services/table/openTables/tableWindow'
import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { hostChildWindows } from './childWindows'

let end = () => {}
afterEach(() => {
  end()
  emptyActiveTables()
})

/** The lobby, to whose windows the browser adds none. `named` is the table that each has last heard to be waiting. */
function lobbyAmong(...names: string[]) {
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
  end = hostChildWindows()
  return { named, say }
}

test.each<[string, string, string[]]>([
  ['the lobby', '55T9', []],
  ['any page', '56T9', ['tournament_details']],
])(
  'where the browser refuses %s, a tournament that begins is named in the window in which he is',
  (_who, boardId, others) => {
    const cup = { boardId, tournamentName: 'Cup' } as ActiveTableModel
    const { named, say } = lobbyAmong('game?7', ...others)
    say('game?7', { type: 'visited', isTyping: false })
    openTableWindow(cup)
    jest.advanceTimersByTime(500)
    for (const name of others) say(name, { type: 'refused', record: cup })
    expect(named['game?7']).toBe(cup)
  },
)

test('a page of the operator that opens in his turn names the table that he has left for it', () => {
  const { named, say } = lobbyAmong('game?7', 'external')
  const heron = { boardId: '7', tournamentName: 'Heron' }
  say('game?7', { type: 'opened', record: heron })
  say('game?7', { type: 'visited', isTyping: false })
  say('game?7', { type: 'asking', boardId: '7', question: 'turn', isNew: false })
  // It was loading, and has heard nothing.
  delete named.external
  say('external', { type: 'opened', record: { linkKey: 'deposit' } })
  expect(named.external).toBe(heron)
})

test('pages over the lobby name his turn, though a seat is held for him at an earlier table', () => {
  const { say } = lobbyAmong('game?7', 'game?8')
  for (const [boardId, question] of Object.entries({ 7: 'seat', 8: 'turn' })) {
    say(`game?${boardId}`, { type: 'opened', record: { boardId } })
    say(`game?${boardId}`, { type: 'asking', boardId, question, isNew: true })
    expect(processValues.askingTable.current).toHaveProperty('boardId', boardId)
  }
})
