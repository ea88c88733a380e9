import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { emptyActiveTables } from '#poker/services/table/openTables/activeTables'
import { openTableWindow } from '#poker/services/table/openTables/tableWindow'
import { settings } from '#shared/settings'
import { hostChildWindows } from './childWindows'

test.each<[string, string, string[]]>([
  ['the lobby', '55T9', []],
  ['any page', '56T9', ['tournament_details']],
])(
  'where the browser refuses %s, a tournament that begins is named in the window in which he is',
  (_who, boardId, others) => {
    jest.useFakeTimers()
    const cup = { boardId, tournamentName: 'Cup' } as ActiveTableModel
    const named: unknown[] = []
    const page = (name: string) => ({
      name,
      closed: false,
      close() {
        this.closed = true
      },
      postMessage(message: { type: string; record?: object }) {
        if (message.type === 'waiting') named.push(message.record)
      },
    })
    const gameWindows = Object.fromEntries(['game?7', ...others].map((name) => [name, page(name)]))
    const location = { origin: 'http://play.example', pathname: '/desktop' }
    const screen = { availWidth: 1920, availHeight: 1080 }
    const window = Object.assign(new EventTarget(), { location, screen, gameWindows, open: () => null })
    Object.assign(globalThis, { location, window })
    const say = (name: string, data: object) =>
      window.dispatchEvent(
        Object.assign(new Event('message'), { origin: location.origin, source: gameWindows[name], data }),
      )
    jest.replaceProperty(settings, 'desktopLayer', true)
    const end = hostChildWindows()
    say('game?7', { type: 'visited', isTyping: false })
    jest.advanceTimersByTime(500)
    openTableWindow(cup)
    jest.advanceTimersByTime(500)
    for (const name of others) say(name, { type: 'refused', record: cup })
    jest.advanceTimersByTime(500)
    expect(named.at(-1)).toBe(cup)
    end()
    emptyActiveTables()
  },
)
