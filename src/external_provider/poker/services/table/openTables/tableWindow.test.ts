import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { emptyActiveTables } from './activeTables'
import { openTableWindow } from './tableWindow'

const table = { boardId: '55T9', tournamentId: 55, tournamentName: 'Duel' } as ActiveTableModel

/** A browser that opens no window for a page without a click. */
function browse(tournaments?: { postMessage: (message: unknown) => void }) {
  const location = { origin: 'http://play.example', pathname: '/desktop' }
  const screen = { availWidth: 1920, availHeight: 1080 }
  const gameWindows = { ...(tournaments && { tournament_details: { closed: false, ...tournaments } }) }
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
