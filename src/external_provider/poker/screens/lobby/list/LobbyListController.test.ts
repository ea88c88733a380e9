import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { createLobbyTable } from '#poker/services/lobby/rows'
import type { LobbySession } from '#poker/services/lobby/session'
import { enterLobby, createTableEntry } from '#poker/services/lobby/testing/lobbyFixtures'
import { closePreparedConnection } from '#poker/services/transport/preparedConnection'
import { processValues } from '#shared/processValues'
import { until } from '#shared/testing/until'
import { LobbyListController } from './LobbyListController'

const createRows = (...ids: number[]) => ids.map((roomId) => ({ roomId, lobbyId: 1 }) as LobbyRow)
const getShownRoomIds = () => list.view.current.list?.rows.map(({ roomId }) => roomId)
const getRemovedRows = () => [...list.view.current.list!.removedRows]

let lobby: LobbySession
let list: LobbyListController
let stop: () => void
beforeEach(() => {
  jest.useFakeTimers()
  enterLobby()
  lobby = { shownRows: [] as LobbyRow[] } as LobbySession
  list = new LobbyListController(() => lobby)
  stop = list.start()
  list.onTableList({ tableList: createRows(1, 2), isRefreshTable: true })
  jest.advanceTimersByTime(1000)
})
afterEach(() => {
  stop()
  expect(jest.getTimerCount()).toBe(0)
  jest.useRealTimers()
})

test('a burst of refreshes redraws the lobby list only twice: immediately, and soon after with the latest rows', () => {
  const onRedraw = jest.fn()
  const unwatch = list.view.watch(onRedraw)
  for (const id of [3, 4, 5]) list.onTableList({ tableList: createRows(1, 2, id), isRefreshTable: false })
  expect(getShownRoomIds()).toEqual([1, 2, 3])
  jest.advanceTimersByTime(200)
  expect(getShownRoomIds()).toEqual([1, 2, 3, 5])
  expect(onRedraw).toHaveBeenCalledTimes(2)
  list.onTableList({ tableList: createRows(6), isRefreshTable: true })
  expect(getShownRoomIds()).toEqual([6]) // a change that the player requested is shown immediately
  unwatch()
})

test('a lobby that the player returns to shows its loaded rows, even while the profile is loading again', () => {
  const updateCategoryHighlightData = jest.fn()
  Object.assign(lobby, { loadedCategory: StaticKey.LOBBY_MAIN_CATEGORY, updateCategoryHighlightData })
  StaticKey.SHOW_PRELODER_SHIMMER = true
  list.start()
  expect(updateCategoryHighlightData).toHaveBeenCalledWith(StaticKey.LOBBY_MAIN_CATEGORY, false)
})

test('group names are shown on the first tab only, which lists every group', () => {
  const { middleCategories } = StaticKey.LOBBY_MAIN_CATEGORY!
  const headers = middleCategories!.map((tab) => {
    StaticKey.LOBBY_MIDDLE_CATEGORY = tab
    list.onTableList({ tableList: [{ roomId: 1, headerText: 3 } as LobbyRow], isRefreshTable: true })
    return list.view.current.list!.headers[0]
  })
  expect(headers).toEqual([3, undefined, undefined])
})

test('the lobby list is sorted again three seconds after the last touch, but never while being touched', () => {
  const createTable = (id: number, currentPlayerCount: number) =>
    createLobbyTable(createTableEntry({ id, currentPlayerCount }))
  const [cash] = StaticKey.PROFILE_INFO_DATA!.categories
  Object.assign(StaticKey, {
    LOBBY_MAIN_CATEGORY: cash,
    LOBBY_TABLE_MODAL_DATA: [createTable(1, 0), createTable(2, 6)],
  })
  lobby.loadedCategory = cash
  lobby.shownRows = StaticKey.LOBBY_TABLE_MODAL_DATA
  StaticKey.GLOBAL_EMITTER.on('lobbyTableListingUpdate', list.onTableList)
  list.onTableList({ tableList: lobby.shownRows, isRefreshTable: true })

  list.onInteraction({ isTouched: true })
  list.onInteraction() // the list scrolls
  jest.advanceTimersByTime(10_000)
  expect(getShownRoomIds()).toEqual([1, 2])
  list.onInteraction({ isTouched: false })
  jest.advanceTimersByTime(2900)
  expect(getShownRoomIds()).toEqual([1, 2])
  jest.advanceTimersByTime(200)
  expect(getShownRoomIds()).toEqual([2, 1])

  StaticKey.LOBBY_TABLE_MODAL_DATA[0]!.currentPlayerCount = 9
  jest.advanceTimersByTime(3100)
  expect(getShownRoomIds()).toEqual([1, 2])
  StaticKey.GLOBAL_EMITTER.off('lobbyTableListingUpdate', list.onTableList)
})

test('rows keep their positions under a resting mouse while tables are added and removed', () => {
  const sendRows = (rows: LobbyRow[], isRefreshTable = false) => {
    list.onTableList({ tableList: rows, isRefreshTable })
    jest.advanceTimersByTime(10_000)
  }
  list.onInteraction({ isMouseOver: true })
  list.onInteraction({ isTouched: true })
  list.onInteraction({ isTouched: false })
  sendRows(createRows(3, 2))
  sendRows(createRows(4, 2, 3))
  expect(getShownRoomIds()).toEqual([1, 2, 3, 4])
  expect(getRemovedRows()).toMatchObject([{ roomId: 1 }])
  sendRows(createRows(4, 1, 2), true) // the player has changed a filter
  expect(getShownRoomIds()).toEqual([4, 1, 2])
  sendRows(createRows(5, 6, 5), true) // a tournament can be in two groups
  sendRows(createRows(5, 6, 5))
  expect([getShownRoomIds(), getRemovedRows()]).toEqual([[5, 6, 5], []])
  const groups = [7, 8].map((groupId) => ({ roomId: 0, groupId }) as LobbyRow) // without room ids
  sendRows(groups, true)
  sendRows([groups[1]!])
  expect([list.view.current.list!.rows, getRemovedRows()]).toEqual([groups, [groups[0]]])
})

test('a linked tournament opens once, as soon as its row is loaded, and before a featured tournament', () => {
  const opened = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('openTournamentDetailsPage', opened)
  processValues.DEEPLINK_DATA = { tourneyId: '9' }
  processValues.featuredData = { id: 8 }
  const [first, second] = createRows(8, 9)
  for (const loaded of [[first!], [first!, second!], [first!, second!]]) {
    StaticKey.LOBBY_TABLE_MODAL_DATA = loaded
    list.onTableList({ tableList: [], isRefreshTable: true })
    jest.advanceTimersByTime(5)
    if (loaded.length === 1) expect(opened).not.toHaveBeenCalled()
  }
  expect(opened.mock.calls).toEqual([[second], [first]])
  StaticKey.GLOBAL_EMITTER.off('openTournamentDetailsPage', opened)
})

test('a touch starts to connect to the server of the tables, before the player has opened one', async () => {
  jest.useRealTimers()
  const server = createServer()
  const cookies: unknown[] = []
  server.on('upgrade', ({ url = '' }, socket) => {
    cookies.push(new URL(url, 'ws://localhost').searchParams.get('cookie'))
    socket.destroy()
  })
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening))
  const serverURL = `localhost:${(server.address() as AddressInfo).port}`
  lobby.shownRows = [createLobbyTable(createTableEntry({ serverURL }))]
  list.onInteraction({ isTouched: true })
  await until(() => cookies.length)
  expect(cookies).toEqual([`authToken=${StaticKey.sockConClientParams.sessionId ?? ''}`])
  closePreparedConnection()
  stop()
  server.close()
  jest.useFakeTimers()
})
