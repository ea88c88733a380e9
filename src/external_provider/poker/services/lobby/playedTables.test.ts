import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { GameDataService } from '#poker/services/table/GameDataService'
import { openTournament } from '#server/tournaments/testPlayer'
import { DataService } from './DataService'
import { leavePoker } from './leavePoker'

const openTables = () => StaticKey.ACTIVE_TABLES_DATA.map(({ boardId }) => boardId)
/** The next list of the lobby, and then whatever the server says at once. */
const settled = async () => {
  await new Promise((listed) => StaticKey.GLOBAL_EMITTER.once('lobbyTableListingUpdate', listed))
  await new Promise((soon) => setTimeout(soon, 100))
}

let opened: Awaited<ReturnType<typeof openTournament>>
afterEach(async () => {
  leavePoker()
  await opened.close()
})

test('a tournament that starts while the line is away takes its player along, until he leaves its table', async () => {
  opened = await openTournament({ levelMinutes: 60 }, { pace: 0.001 })
  const { server, tournament, player } = opened
  const ada = await player(1)
  StaticKey.GAME_SERVER_CONFIG = { ws: 'ws', server: 'localhost', port: server.port }
  StaticKey.sockConClientParams = { sessionId: 's1' }
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.LOBBY
  const lobby = DataService.getInstance('/ws/mainLobby')
  await settled()

  const blink = async (meanwhile?: () => Promise<unknown>) => {
    const { socketIOService } = lobby.connectionManager
    const lost = new Promise((gone) => lobby.connectionManager.once('disconnect', gone))
    socketIOService.socket!.io.engine.close()
    await lost
    await meanwhile?.()
    socketIOService.retry()
    await settled()
  }
  await blink(async () => {
    await ada.register()
    await ada.lobby.next('TournamentTableStartResponse')
  })
  const table = `${tournament.id}T${tournament.tables[0]!.roomId}`
  expect(openTables()).toEqual([table])
  await blink()
  expect(openTables()).toEqual([table])

  const left = { action: 'QuitTableResponse', roomId: 0, boardId: table }
  GameDataService.getInstance(table).responseAccumulator({ data: { classObj: left } })
  await blink()
  expect(openTables()).toEqual([])

  leavePoker()
  DataService.getInstance('/ws/mainLobby')
  await settled()
  expect(openTables()).toEqual([table])
})
