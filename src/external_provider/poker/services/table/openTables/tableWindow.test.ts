import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { emptyActiveTables, setAside } from './activeTables'
import { bringBack, openTableWindow, openWaiting, takeOpened } from './tableWindow'

const table = { boardId: '55T9', tournamentId: 55, tournamentName: 'Duel' } as ActiveTableModel

type Page = { postMessage: (message: unknown) => void }

/** A browser that opens no window for a page without a click. */
function browse(tournaments?: Page, heron?: Page) {
  const location = { origin: 'http://play.example', pathname: '/desktop' }
  const screen = { availWidth: 1920, availHeight: 1080 }
  const gameWindows = {
    ...(tournaments && { tournament_details: { closed: false, ...tournaments } }),
    ...(heron && { 'game?7': { closed: false, ...heron } }),
  }
  Object.assign(globalThis, { location, window: { location, screen, gameWindows, open: () => null } })
}
afterEach(() => {
  emptyActiveTables()
  jest.restoreAllMocks()
  for (const name of ['window', 'location']) Reflect.deleteProperty(globalThis, name)
})

test('a table that the lobby may not open is left to the page of the tournaments, and is offered without one', () => {
  const said = jest.spyOn(StaticKey.GLOBAL_EMITTER, 'emit').mockReturnValue(true)
  const offers = () => said.mock.calls.filter(([name]) => name === PokerEventNames.SHOW_MESSAGE).length
  const postMessage = jest.fn()
  browse({ postMessage })
  openTableWindow(table)
  expect(postMessage.mock.calls).toEqual([[{ type: 'open', kind: 'game', record: table }, 'http://play.example']])
  expect(offers()).toBe(0)
  browse()
  openTableWindow(table)
  expect(offers()).toBe(1)
})

test.each([
  { what: 'opens, and the lobby no longer offers it', why: undefined, opened: 1 },
  { what: 'does not open when he has closed it himself', why: 'closed' as const, opened: 0 },
])('a table that the lobby may not open, at his next click in the window of another one: $what', ({ why, opened }) => {
  const said = jest.spyOn(StaticKey.GLOBAL_EMITTER, 'emit').mockReturnValue(true)
  const postMessage = jest.fn()
  browse(undefined, { postMessage })
  if (why) setAside(table.boardId, why)
  bringBack(table)
  const offered = said.mock.calls.find(([name]) => name === PokerEventNames.SHOW_MESSAGE)![1] as { status: boolean }
  expect(offered.status).toBe(true)
  openWaiting('game?7')
  expect(postMessage).toHaveBeenCalledTimes(opened)
  // Opened by his click or from the lobby, it opens by itself from now on.
  takeOpened(table)
  expect(offered.status).toBe(false)
  openWaiting('game?7')
  expect(postMessage).toHaveBeenCalledTimes(opened + 1)
})
