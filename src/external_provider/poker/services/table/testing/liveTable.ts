import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import type { LobbyTableOptions } from '#server/lobby/tableSeeds'
import { startServer } from '#server/index'
import { clearActiveTables } from '../openTables/activeTables'
import type { BoardModel } from '../boardModel'
import { TEST_TABLE } from '#server/tables/testTableOptions'
import type { Handler } from '#shared/EventEmitter'
import { GameDataService, tableSessions } from '../GameDataService'
import type { TableEvents } from '../TableEvents'

export const PLAYER = { userId: 42, userName: 'Ada', realBalance: 1000, practiceBalance: 1000 }

/** Starts a real game server with these tables and signs the player in. */
export async function startServerWithTables(tables: Partial<LobbyTableOptions>[] = [{}], player = PLAYER) {
  const tableOptions = tables.map((options) => ({ ...TEST_TABLE, ...options }))
  const server = await startServer({ tables: tableOptions, changesPerSecond: 0 })
  const account = server.accounts.signIn('the session', player)
  StaticKey.sockConClientParams = { sessionId: 'the session' }
  // Reconnect almost immediately, to keep the tests fast.
  StaticKey.GAME_SERVER_CONFIG = {
    params: { transports: ['websocket'], multiplex: false, reconnectionDelay: 5, reconnectionDelayMax: 20 },
  }
  StaticKey.PROFILE_INFO_DATA = { userId: player.userId, username: player.userName } as ProfileInfo

  /** Opens a table in the same way as the table screen. */
  function open(boardId = `${TEST_TABLE.roomId}`) {
    const table = GameDataService.getInstance(boardId)
    table.connectToSocket(boardId, `localhost:${server.port}`)
    return table
  }

  async function close() {
    for (const [boardId, table] of tableSessions) table.disconnectSocket(boardId)
    clearActiveTables()
    await server.close()
  }
  return { server, account, open, close }
}

export type TableUpdate = { action: string; extra: Record<string, unknown>; board: BoardModel }

/** Waits until the views are notified of this action. `matches` can check the details. */
export const waitForTableUpdate = (
  table: GameDataService,
  action: string,
  matches: (update: TableUpdate) => boolean = () => true,
) =>
  new Promise<TableUpdate>((resolve) => {
    const onUpdate: Handler<TableEvents['boardResponseUpdate']> = (board, name, extra) => {
      const update = { action, extra: { ...extra }, board }
      if (name !== action || !matches(update)) return
      table.off(PokerEventNames.BOARD_RESPONSE_UPDATE, onUpdate)
      resolve(update)
    }
    table.on(PokerEventNames.BOARD_RESPONSE_UPDATE, onUpdate)
  })

/** Reserves a seat and buys in, in the same way as the buy-in popup. */
export async function reserveSeatAndBuyIn(table: GameDataService, tableIndex: number, buyIn: number) {
  const reserved = waitForTableUpdate(table, 'UserSeatActionResponse', ({ board }) => board.buyInInfo.active)
  await table.reserveSeatRequest(true, tableIndex)
  await reserved
  table.boardModel.buyInInfo.active = false
  return table.joinTableRequest({ buyIn, tableIndex, autoTopup: false })
}
