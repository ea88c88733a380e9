import { createHash } from 'node:crypto'
import { StaticKey } from '#poker/core/StaticKey'
import { DataService } from '#poker/services/lobby/DataService'
import { leavePoker } from '#poker/services/lobby/leavePoker'
import { until } from '#shared/testing/until'
import { startServer, type RunningServer } from '../index'

let server: RunningServer
beforeAll(async () => {
  server = await startServer({ privatePassword: 'after eight', changesPerSecond: 50 })
})
afterAll(async () => {
  leavePoker()
  await server.close()
})

const rows = () => StaticKey.LOBBY_TABLE_MODAL_DATA
const category = (title: string) => StaticKey.PROFILE_INFO_DATA!.categories.find((main) => main.title === title)!

function openLobby(userId: number, userName: string) {
  const session = `s${userId}`
  server.accounts.signIn(session, { userId, userName, realBalance: 1250, practiceBalance: 25_000 })
  StaticKey.GAME_SERVER_CONFIG = { ws: 'ws', server: 'localhost', port: server.port }
  StaticKey.sockConClientParams = { sessionId: session, displayPlayerName: userName }
  StaticKey.CURRENT_SCREEN_NAME = 'lobby'
  return DataService.getInstance('/ws/mainLobby')
}

test("the app's lobby lists and updates tables, changes category and checks a private table's password", async () => {
  const lobby = openLobby(1, 'Ada')

  const heron = await until(() => rows().find(({ tournamentName }) => tournamentName === 'Heron'))
  expect(heron).toMatchObject({ dataBlind: '2/5', currentPlayerCount: 9, cashGameStatus: 3 })
  expect(StaticKey.PROFILE_INFO_DATA).toMatchObject({ username: 'Ada', realBalance: 1250, practiceBalance: 25_000 })
  const counts = () =>
    rows()
      .map(({ currentPlayerCount }) => currentPlayerCount)
      .join()
  const atFirst = counts()
  await until(() => counts() !== atFirst)

  StaticKey.LOBBY_MAIN_CATEGORY = category('Tournaments')
  await lobby.getLobbyTables(category('Tournaments'))
  expect(new Set(rows().map(({ lobbyId }) => lobbyId))).toEqual(new Set([2]))

  const password = (text: string) => createHash('md5').update(text).digest('hex')
  expect((await lobby.privateTableRequest(password('after nine'), 701)).answer).toEqual({ status: 0 })
  expect((await lobby.privateTableRequest(password('after eight'), 701)).answer).toEqual({ status: 1 })
})

test.each(['Ada', 'Grouped'])(
  'after an hour of updates, the tournament list of %s equals a newly requested one',
  async (name) => {
    leavePoker()
    await server.close()
    server = await startServer({ changesPerSecond: 0, tournamentSecond: 1 })
    StaticKey.LOBBY_MAIN_CATEGORY = undefined
    StaticKey.LOBBY_TABLE_MODAL_DATA = []
    const lobby = openLobby(2, name)
    await until(() => rows().length)
    StaticKey.LOBBY_MAIN_CATEGORY = category('Tournaments')
    await lobby.getLobbyTables(category('Tournaments'))
    // Sorted, because tournaments that started at the same moment can be in any order.
    const summarizeRows = () =>
      rows()
        .map((row) => [row.roomId, row.sortingId, row.currentPlayerCount, row.tourStatus].join())
        .sort()
    const atFirst = summarizeRows()
    for (let minute = 0; minute < 60; minute++) {
      for (let second = 0; second < 60; second++) server.lobby.advanceTournaments()
      // Wait for a response, which only arrives after all updates of that minute.
      expect((await lobby.privateTableRequest('', 0)).err).toBeNull()
    }
    const updated = summarizeRows()
    expect(updated).not.toEqual(atFirst)
    await lobby.getLobbyTables(category('Tournaments'))
    expect(updated).toEqual(summarizeRows())
  },
)
