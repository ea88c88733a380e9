import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { createLobbyTable } from '#poker/services/lobby/rows'
import type { LobbySession } from '#poker/services/lobby/session'
import { enterLobby, tableEntry } from '#poker/services/lobby/testing/lobby'
import { processValues } from '#shared/processValues'
import { LobbyListController } from './LobbyListController'

const rowsOf = (...ids: number[]) => ids.map((roomId) => ({ roomId, lobbyId: 1 }) as LobbyRow)
const shown = () => list.view.current.list?.rows.map(({ roomId }) => roomId)

let lobby: LobbySession
let list: LobbyListController
let stop: () => void
beforeEach(() => {
  jest.useFakeTimers()
  enterLobby()
  lobby = { shownRows: [] as LobbyRow[] } as LobbySession
  list = new LobbyListController(() => lobby)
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
  for (const id of [3, 4, 5]) list.onTableList({ tableList: rowsOf(1, 2, id), isRefreshTable: false })
  expect(shown()).toEqual([1, 2, 3])
  jest.advanceTimersByTime(200)
  expect(shown()).toEqual([1, 2, 3, 5])
  expect(draws).toHaveBeenCalledTimes(2)
  list.onTableList({ tableList: rowsOf(6), isRefreshTable: true })
  expect(shown()).toEqual([6]) // what the player has asked for does not wait
  unwatch()
})

test('the groups have their names while every tab is shown, and on no other tab', () => {
  const { middleCategories } = StaticKey.LOBBY_MAIN_CATEGORY!
  const headers = middleCategories!.map((tab) => {
    StaticKey.LOBBY_MIDDLE_CATEGORY = tab
    list.onTableList({ tableList: [{ roomId: 1, headerText: 3 } as LobbyRow], isRefreshTable: true })
    return list.view.current.list!.headers[0]
  })
  expect(headers).toEqual([3, undefined, undefined])
})

test('a list that is left alone puts full tables first; under a finger no row moves', () => {
  const seats = (id: number, currentPlayerCount: number) => createLobbyTable(tableEntry({ id, currentPlayerCount }))
  const [cash] = StaticKey.PROFILE_INFO_DATA!.categories
  Object.assign(StaticKey, { LOBBY_MAIN_CATEGORY: cash, LOBBY_TABLE_MODAL_DATA: [seats(1, 0), seats(2, 6)] })
  lobby.shownCategory = cash
  lobby.shownRows = StaticKey.LOBBY_TABLE_MODAL_DATA
  StaticKey.GLOBAL_EMITTER.on('lobbyTableListingUpdate', list.onTableList)
  list.onTableList({ tableList: lobby.shownRows, isRefreshTable: true })

  list.touched({ finger: true })
  list.touched() // it scrolls
  jest.advanceTimersByTime(10_000)
  expect(shown()).toEqual([1, 2])
  list.touched({ finger: false })
  jest.advanceTimersByTime(2900)
  expect(shown()).toEqual([1, 2])
  jest.advanceTimersByTime(200)
  expect(shown()).toEqual([2, 1])

  StaticKey.LOBBY_TABLE_MODAL_DATA[0]!.currentPlayerCount = 9
  jest.advanceTimersByTime(3100)
  expect(shown()).toEqual([1, 2])
  StaticKey.GLOBAL_EMITTER.off('lobbyTableListingUpdate', list.onTableList)
})

test('under a resting mouse no row moves, whatever comes and goes', () => {
  const tell = (rows: LobbyRow[], isRefreshTable = false) => {
    list.onTableList({ tableList: rows, isRefreshTable })
    jest.advanceTimersByTime(10_000)
  }
  list.touched({ mouse: true })
  list.touched({ finger: true })
  list.touched({ finger: false })
  tell(rowsOf(3, 2))
  tell(rowsOf(4, 2, 3))
  expect(shown()).toEqual([1, 2, 3, 4])
  expect([...list.view.current.list!.gone]).toEqual([1])
  tell(rowsOf(4, 1, 2), true) // he has chosen a filter
  expect(shown()).toEqual([4, 1, 2])
  tell(rowsOf(5, 6, 5), true) // a tournament may stand in two groups
  tell(rowsOf(5, 6, 5))
  expect([shown(), list.view.current.list!.gone.size]).toEqual([[5, 6, 5], 0])
})

test('a link to a tournament waits for its row, opens it once and lets the others wait', () => {
  const opened = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('openTournamentDetailsPage', opened)
  processValues.DEEPLINK_DATA = { tourneyId: '9' }
  processValues.featuredData = { id: 8 }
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
