/*
 * Runs the real lobby and tournament services on the mock connection, and checks the canned data
 * directly as well. The lobby tests start an action and then wait for the emitter to report the
 * rows, so each listener has to be registered before the action that triggers it. The services and
 * `StaticKey` are shared between tests, which is why every test ends by leaving poker. The last
 * two tests skip the lobby and send requests straight to a `MockManagerService`.
 */
import { environment } from '#poker/core/environment'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { DataService } from '#poker/services/lobby/DataService'
import { leavePoker } from '#poker/services/lobby/leavePoker'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { DataService as TournamentService } from '#poker/services/tournament/DataService'
import { MockManagerService } from './MockManagerService'

/**
 * Resolves with the rows of the next update only. Call it before the action that changes the list,
 * and call it again for each further change, because a promise that has resolved keeps its old
 * rows.
 */
const waitForShownRows = () =>
  new Promise<LobbyRow[]>((resolve) => {
    StaticKey.GLOBAL_EMITTER.once('lobbyTableListingUpdate', ({ tableList }) => resolve(tableList))
  })

beforeEach(() => {
  void StaticKey.languageChangeUpdate()
  // Has to be set before a test creates a service, so that the service gets the connection without
  // a server.
  environment.useMockConnection = true
})
afterEach(() => {
  // Leaves while the mock setting is still on, so that the cleanup runs under the same setting as
  // the test.
  leavePoker()
  environment.useMockConnection = false
})

test('the lobby opens without a server, and each category and tab shows its tables', async () => {
  let rows = waitForShownRows()
  const lobby = DataService.getInstance('/ws/mainLobby')
  // Four variants with seven tables each.
  expect(await rows).toHaveLength(28)
  expect(StaticKey.PROFILE_INFO_DATA).toMatchObject({ username: 'Robin', realBalance: 110_831.33 })

  // Skips the "All" tab, whose rows have mixed game ids. In each other tab, the filter type equals
  // the `gameId` of its seven tables.
  for (const tab of StaticKey.LOBBY_MAIN_CATEGORY!.middleCategories!.slice(1)) {
    StaticKey.LOBBY_MIDDLE_CATEGORY = tab
    rows = waitForShownRows()
    lobby.updateSubCategoryHighlightData(tab)
    expect((await rows).map(({ gameId }) => gameId)).toEqual(Array(7).fill(tab.dataKey))
  }
  // Pairs of a main category id and its number of rows: 23 tournaments, and 12 practice tables
  // from three rows in each of four variants.
  for (const [id, count] of [
    [2, 23],
    [4, 12],
  ]) {
    StaticKey.LOBBY_MAIN_CATEGORY = StaticKey.PROFILE_INFO_DATA!.categories.find((main) => main.id === id)!
    rows = waitForShownRows()
    void lobby.getLobbyTables(StaticKey.LOBBY_MAIN_CATEGORY)
    expect(await rows).toHaveLength(count!)
  }
})

test('does not connect when the player leaves before the canned responses are loaded', async () => {
  const lobby = DataService.getInstance('/ws/mainLobby')
  leavePoker()
  // Gives the canned responses time to load. Checking at once would pass even if the lobby
  // connected later.
  await new Promise((done) => setTimeout(done, 50))
  expect(lobby.connectionManager.isConnected).toBe(false)
})

test('each canned push changes the lobby, and opening a table shows that it needs a server', async () => {
  const messages: string[] = []
  const recordMessage = ({ message }: { message: string }) => void messages.push(message)
  StaticKey.GLOBAL_EMITTER.on('ShowMessage', recordMessage)
  StaticKey.LOBBY_MAIN_CATEGORY = undefined // the lobby remembers the last selected category
  const initialRows = waitForShownRows()
  const lobby = DataService.getInstance('/ws/mainLobby')
  await initialRows
  // Taking the method off its object works because it is an arrow function property, which keeps
  // its `this`.
  const { emitSamplePush } = lobby.connectionManager as MockManagerService
  const getShownIds = () => lobby.shownRows.map(({ roomId }) => roomId)

  emitSamplePush('getNewTable')
  expect(getShownIds()).toEqual(expect.arrayContaining([198608, 198609]))
  emitSamplePush('removeTable')
  // The count is back at the initial 28, so the removal undoes the addition of the two tables
  // above.
  expect(getShownIds()).toHaveLength(28)
  emitSamplePush('getBalanceRefreshResponse')
  // The push lowers the balance by 6 from the 110,831.33 in the player info.
  expect(StaticKey.PROFILE_INFO_DATA?.realBalance).toBe(110_825.33)

  emitSamplePush('getCashGamePlayedTableResponse')
  emitSamplePush('getPlayerTableCardResponse')
  emitSamplePush('getPlayerTimerResponse')
  // The three pushes build up one entry: the table itself, then its two cards and its running
  // timer.
  expect(StaticKey.ACTIVE_TABLES_DATA).toMatchObject([{ roomId: 12556, timerActive: true, cards: { length: 2 } }])
  // Shows that none of the pushes so far has caused a message, so both messages expected below
  // come from the next two calls.
  expect(messages).toEqual([])
  emitSamplePush('getTournamentGamePlayedTableResponse')
  lobby.changeActiveTableModelData(StaticKey.ACTIVE_TABLES_DATA[0]!)
  expect(messages).toEqual(["Tables aren't available without a server.", "Tables aren't available without a server."])
  StaticKey.GLOBAL_EMITTER.off('ShowMessage', recordMessage)
})

test('a tournament opens with the data of its row, and registration fails without a server', async () => {
  // The listener is registered before the service is created, so that the event can't be missed.
  const opened = new Promise((done) => StaticKey.GLOBAL_EMITTER.once('showLoaderInTournamentDetails', done))
  const tournament = TournamentService.getInstance({
    roomId: 15002,
    tournamentId: 15002,
    serverURL: '',
    tournamentName: '',
  })
  await opened
  expect(DataHandler.tournamentDetailsObject).toMatchObject({ tournamentName: 'Sit and Go for six' })
  expect(await tournament.sendUserRegisterRequest(1)).toBeUndefined()
  tournament.destroySocket(15002)
})

/**
 * Needs no open connection, because `sendServerRequest` doesn't check for one. The map in the
 * reply has a single key, so its first value is the whole list. An unknown lobby has no
 * `classObj`, and the result is undefined.
 */
async function requestEntries(lobbyId: unknown) {
  const { data } = await new MockManagerService().sendServerRequest({ type: 'TableRequest', classObj: { lobbyId } })
  const { classObj } = data as { classObj?: { lobbyDetailsMap: Record<string, LobbyRow[]> } }
  return classObj && Object.values(classObj.lobbyDetailsMap)[0]!
}

/** Counts the entries for each value of a field. */
const countByValue = (entries: object[], field: string) => {
  const counts: Record<string, number> = {}
  for (const entry of entries as Record<string, unknown>[]) {
    // Object keys are strings, so the number 6 is counted under '6'. An entry without the field
    // would be counted under 'undefined' and make the comparison fail.
    const value = String(entry[field])
    counts[value] = (counts[value] ?? 0) + 1
  }
  return counts
}

test('the canned lists contain matches for every filter', async () => {
  const [cash, tournaments, practice] = [
    (await requestEntries(1))!,
    (await requestEntries(2))!,
    (await requestEntries(4))!,
  ]
  // The counts add up to the length of the list, here 1 + 19 + 1 + 1 + 6 = 28, so a new or changed
  // row shows up in at least one of them.
  expect(countByValue(cash, 'maxPlayers')).toEqual({ 2: 1, 6: 19, 7: 1, 8: 1, 9: 6 })
  expect(countByValue(cash, 'runItTwiceTable')).toEqual({ 0: 19, 1: 9 })
  expect(countByValue(practice, 'runItTwiceTable')).toEqual({ 0: 7, 1: 5 })
  expect(countByValue(practice, 'smallBlind')).toEqual({ 5: 4, 10: 1, 25: 2, 100: 3, 200: 1, 250: 1 })
  expect(countByValue(tournaments, 'tournamentWinAmount')).toEqual({
    100: 1,
    500: 4,
    1000: 4,
    2000: 1,
    5000: 1,
    10000: 7,
    69000: 2,
    690000: 1,
    1000000: 1,
    10000000: 1,
  })
  expect(countByValue(tournaments, 'gameId')).toEqual({ 1: 16, 2: 3, 17: 3, 20: 1 })
  expect(countByValue(tournaments, 'tournamentMaxPlayers')).toEqual({ 2: 12, 6: 4, 7: 1, 9: 4, 1000: 2 })
  // A set drops duplicates, so its size matches the length only if no id occurs twice within the
  // list.
  for (const list of [cash, tournaments])
    expect(new Set(list.map((entry) => (entry as { id?: number }).id)).size).toBe(list.length)
})

test('every request gets its own copy of the list, and an unknown lobby has none', async () => {
  const firstList = (await requestEntries(1))!
  // Shortens the first list to 27. If the replies shared an array, the next request would return
  // 27 entries too.
  firstList.pop()
  expect(await requestEntries(1)).toHaveLength(28)
  for (const lobbyId of [7, '1', undefined]) expect(await requestEntries(lobbyId)).toBeUndefined()
})
