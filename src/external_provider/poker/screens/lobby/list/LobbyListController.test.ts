import type { LobbyTableRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { enterLobby } from '#poker/services/lobby/testing/lobby'
import { LobbyListController } from './LobbyListController'
import { pendingEntries } from './pendingEntries'

const rowsOf = (...ids: number[]) => ids.map((roomId) => ({ roomId, lobbyId: 1 }) as LobbyTableRow)
const shown = () => list.view.current.rows?.map(({ roomId }) => roomId)

let list: LobbyListController
let stop: () => void
beforeEach(() => {
  jest.useFakeTimers()
  enterLobby()
  list = new LobbyListController()
  stop = list.start()
  list.onTableList({ tableList: rowsOf(1, 2), isRefreshTable: true })
  jest.advanceTimersByTime(1000)
})
afterEach(() => {
  stop()
  expect(jest.getTimerCount()).toBe(0)
  jest.useRealTimers()
})

test('a burst of refreshes is drawn at its beginning and, with the latest rows, soon after', () => {
  const draws = jest.fn()
  const unwatch = list.view.watch(draws)
  for (const id of [3, 4, 5]) list.onTableList({ tableList: rowsOf(id), isRefreshTable: false })
  expect(shown()).toEqual([3])
  jest.advanceTimersByTime(200)
  expect(shown()).toEqual([5])
  expect(draws).toHaveBeenCalledTimes(2)
  list.onTableList({ tableList: rowsOf(6), isRefreshTable: true })
  expect(shown()).toEqual([6]) // what the player has asked for does not wait
  unwatch()
})

test('a link to a tournament waits for its row, opens it once and lets the others wait', () => {
  const opened = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('openTournamentDetailsPage', opened)
  pendingEntries.DEEPLINK_DATA = { tourneyId: '9' }
  pendingEntries.featuredData = { id: 8 }
  const [first, second] = rowsOf(8, 9)
  for (const loaded of [[first!], [first!, second!], [first!, second!]]) {
    StaticKey.LOBBY_TABLE_MODAL_DATA = loaded
    list.onTableList({ tableList: [], isRefreshTable: true })
    jest.advanceTimersByTime(5)
    if (loaded.length === 1) expect(opened).not.toHaveBeenCalled()
  }
  expect(opened.mock.calls).toEqual([[second], [first]])
  StaticKey.GLOBAL_EMITTER.off('openTournamentDetailsPage', opened)
})
