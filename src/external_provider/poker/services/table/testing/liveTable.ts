import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import type { LobbyTable } from '#server/lobby/tableSeeds'
import { startServer } from '#server/index'
import { emptyActiveTables } from '../openTables/activeTables'
import type { BoardModel } from '../boardModel'
import { HARBOUR } from '#server/tables/harbour'
import type { Handler } from '#shared/EventEmitter'
import { GameDataService, sessions } from '../GameDataService'
import type { TableEvents } from '../TableEvents'

export const PLAYER = { userId: 42, userName: 'Ada', realBalance: 1000, practiceBalance: 1000 }

/** A real server with these tables, and the player of this process signed in to it. */
export async function liveTables(tables: Partial<LobbyTable>[] = [{}], player = PLAYER) {
  const offered = tables.map((options) => ({ ...HARBOUR, ...options }))
  const server = await startServer({ tables: offered, changesPerSecond: 0 })
  const account = server.accounts.signIn('the session', player)
  StaticKey.sockConClientParams = { sessionId: 'the session' }
  // A lost connection is tried again at once.
  StaticKey.GAME_SERVER_CONFIG = {
    params: { transports: ['websocket'], multiplex: false, reconnectionDelay: 5, reconnectionDelayMax: 20 },
  }
  StaticKey.PROFILE_INFO_DATA = { userId: player.userId, username: player.userName } as ProfileInfo

  /** Opens a table the way its screen does. */
  function open(boardId = `${HARBOUR.roomId}`) {
    const table = GameDataService.getInstance(boardId)
    table.connectToSocket(boardId, `localhost:${server.port}`)
    return table
  }

  async function close() {
    for (const [boardId, table] of sessions) table.disconnectSocket(boardId)
    emptyActiveTables()
    await server.close()
  }
  return { server, account, open, close }
}

export type Told = { action: string; extra: Record<string, unknown>; board: BoardModel }

/** Waits until the views are told something that fits. */
export const told = (table: GameDataService, action: string, fits: (told: Told) => boolean = () => true) =>
  new Promise<Told>((found) => {
    const look: Handler<TableEvents['boardResponseUpdate']> = (board, name, extra) => {
      const heard = { action, extra: { ...extra }, board }
      if (name !== action || !fits(heard)) return
      table.off(PokerEventNames.BOARD_RESPONSE_UPDATE, look)
      found(heard)
    }
    table.on(PokerEventNames.BOARD_RESPONSE_UPDATE, look)
  })

/** Takes a seat and buys in, as a player does with the popup. */
export async function sitDown(table: GameDataService, tableIndex: number, buyIn: number) {
  const offered = told(table, 'UserSeatActionResponse', ({ board }) => board.buyInInfo.active)
  await table.reserveSeatRequest(true, tableIndex)
  await offered
  table.boardModel.buyInInfo.active = false
  return table.joinTableRequest({ buyIn, tableIndex, autoTopup: false })
}
