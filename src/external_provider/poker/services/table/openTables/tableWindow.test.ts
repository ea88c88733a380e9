import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { MessagePopup } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { clearActiveTables, setAutoOpenBlock } from './activeTables'
import { reopenOrOfferTable, openTableWindow, findFirstBlockedTable, onTableWindowOpened } from './tableWindow'

const table = { boardId: '55T9', tournamentId: 55, tournamentName: 'Duel' } as ActiveTableModel

type Page = { postMessage: (message: unknown) => void; lobbyWindow?: object }

/** Simulates a browser that blocks windows opened without a click. */
function fakeBrowserThatBlocksWindows(tournaments?: Page, tableWindows: object = {}) {
  const location = { origin: 'http://play.example', pathname: '/desktop' }
  const screen = { availWidth: 1920, availHeight: 1080 }
  const gameWindows = { ...tableWindows, ...(tournaments && { tournament_details: { closed: false, ...tournaments } }) }
  Object.assign(globalThis, { location, window: { location, screen, gameWindows, open: () => null } })
}
afterEach(() => {
  clearActiveTables()
  jest.restoreAllMocks()
  for (const name of ['window', 'location']) Reflect.deleteProperty(globalThis, name)
})

test.each([
  ['asks the tournament window to open it', { lobbyWindow: {} }, { requests: 1, offers: 0 }],
  ['offers it while the tournament window is loading', {}, { requests: 0, offers: 1 }],
  ['offers it without a tournament window', undefined, { requests: 0, offers: 1 }],
])('if the browser blocks a table, the lobby %s', (_result, tournaments, { requests, offers }) => {
  const emit = jest.spyOn(StaticKey.GLOBAL_EMITTER, 'emit').mockReturnValue(true)
  const postMessage = jest.fn()
  fakeBrowserThatBlocksWindows(tournaments && { ...tournaments, postMessage })
  openTableWindow(table)
  const request = [{ type: 'open', kind: 'game', record: table }, 'http://play.example']
  expect(postMessage.mock.calls).toEqual(Array(requests).fill(request))
  const shownMessages = emit.mock.calls.filter(
    ([name, message]) => name === PokerEventNames.SHOW_MESSAGE && (message as MessagePopup).status,
  )
  expect(shownMessages).toHaveLength(offers)
})

/** Returns a function that returns the latest offer to open a table. */
function recordOffers() {
  const emit = jest.spyOn(StaticKey.GLOBAL_EMITTER, 'emit').mockReturnValue(true)
  type Offer = { status: boolean; message: string; onLater: () => void }
  return () => emit.mock.calls.findLast(([name]) => name === PokerEventNames.SHOW_MESSAGE)![1] as Offer
}

test('tables whose windows are blocked are offered one after the other, each only once', () => {
  const offered = recordOffers()
  fakeBrowserThatBlocksWindows()
  for (const boardId of ['7', '8', '7']) openTableWindow({ ...table, boardId, tournamentName: boardId })
  const first = offered()
  first.onLater()
  const second = offered()
  second.onLater()
  expect([first.message, second.message]).toEqual([expect.stringContaining('"8"'), expect.stringContaining('"7"')])
  expect(findFirstBlockedTable()).toBeUndefined()
})

test('a table whose window is blocked waits for a click, unless the player has closed or postponed it', () => {
  const offered = recordOffers()
  fakeBrowserThatBlocksWindows()
  setAutoOpenBlock(table.boardId, 'closed')
  reopenOrOfferTable(table)
  const offer = offered()
  expect([offer.status, findFirstBlockedTable()]).toEqual([true, undefined])
  // Simulate that the table's window has opened. From then on, the table may open automatically again.
  onTableWindowOpened(table)
  expect([offer.status, findFirstBlockedTable()]).toEqual([false, table])
  offered().onLater()
  expect(findFirstBlockedTable()).toBeUndefined()
})

test('with six tables open on desktop, a seventh does not open, but each open one comes to the front', () => {
  const emit = jest.spyOn(StaticKey.GLOBAL_EMITTER, 'emit').mockReturnValue(true)
  const windowsInFront: number[] = []
  const createWindow = (id: number) => [`game?${id}`, { closed: false, focus: () => windowsInFront.push(id) }]
  fakeBrowserThatBlocksWindows(undefined, Object.fromEntries([1, 2, 3, 4, 5, 6].map(createWindow)))
  const getMessages = () => emit.mock.calls.filter(([name]) => name === PokerEventNames.SHOW_MESSAGE)
  openTableWindow({ ...table, boardId: '6' })
  expect([windowsInFront, getMessages()]).toEqual([[6], []])
  openTableWindow(table)
  expect([windowsInFront, StaticKey.ACTIVE_TABLES_DATA]).toEqual([[6], []])
  expect(getMessages()).toMatchObject([[PokerEventNames.SHOW_MESSAGE, { message: expect.stringContaining('Maximum') }]])
})
