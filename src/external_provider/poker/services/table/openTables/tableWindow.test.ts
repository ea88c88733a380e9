import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { emptyActiveTables, setAside } from './activeTables'
import { bringBack, openTableWindow, tableWithoutWindow, takeOpened } from './tableWindow'

const table = { boardId: '55T9', tournamentId: 55, tournamentName: 'Duel' } as ActiveTableModel

type Page = { postMessage: (message: unknown) => void }

/** A browser that opens no window for a page without a click. */
function browse(tournaments?: Page) {
  const location = { origin: 'http://play.example', pathname: '/desktop' }
  const screen = { availWidth: 1920, availHeight: 1080 }
  const gameWindows = tournaments ? { tournament_details: { closed: false, ...tournaments } } : {}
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

test('a table that no page may open waits for his press, unless he has closed it himself or put it off', () => {
  const said = jest.spyOn(StaticKey.GLOBAL_EMITTER, 'emit').mockReturnValue(true)
  type Offer = { status: boolean; onLater: () => void }
  const offered = () => said.mock.calls.findLast(([name]) => name === PokerEventNames.SHOW_MESSAGE)![1] as Offer
  browse()
  setAside(table.boardId, 'closed')
  bringBack(table)
  const offer = offered()
  expect([offer.status, tableWithoutWindow()]).toEqual([true, undefined])
  // It has a window again, and opens by itself from now on.
  takeOpened(table)
  expect([offer.status, tableWithoutWindow()]).toEqual([false, table])
  offered().onLater()
  expect(tableWithoutWindow()).toBeUndefined()
})
