import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import type { Reply } from '#poker/services/protocol/envelope'
import { readMessage } from '#poker/services/transport/readMessage'
import { EventEmitter } from '#shared/EventEmitter'
import type { PlayerModel } from '../board/playerModel'
import { createEmptyBoard, type BoardModel } from '../boardModel'
import { CoreGameHandler } from '../CoreGameHandler'
import type { GameDataService } from '../GameDataService'
import { generateDefaultPlayers } from '../players'
import type { HandlerResult, RoutedAction, RoutedMessage, TableRoutes } from '../routes'
import { GameTournamentHandler } from '../tournament/GameTournamentHandler'

export const OWN_PLAYER = { userId: 42, username: 'Ada' }

type Seated = Partial<Omit<PlayerModel, 'seatModel'>> & { seatModel?: Partial<PlayerModel['seatModel']> }

/**
 * Creates a board with these players, by the server's seat number. All other seats are empty. `OWN_PLAYER` is the
 * signed-in player.
 */
export function createTestBoard(players: Record<number, Seated>, { lobbyId = 1, maxPlayers = 6 } = {}): BoardModel {
  StaticKey.PROFILE_INFO_DATA = { ...StaticKey.PROFILE_INFO_DATA, ...OWN_PLAYER } as ProfileInfo
  const board = createEmptyBoard()
  Object.assign(board, { roomId: 7, boardId: '7', lobbyId, gameId: lobbyId })
  board.players = generateDefaultPlayers(7, maxPlayers, lobbyId)
  for (const player of board.players) {
    const seated = players[player.tableIndex]
    if (!seated) continue
    const seatModel = { ...player.seatModel, isSeatTaken: true, isTakeSeat: false, isEmpty: false, ...seated.seatModel }
    Object.assign(player, { tempBetBalance: 100 }, seated, { seatModel })
  }
  return board
}

/** Creates a table without a connection. It handles messages and records the events that it emits to its views. */
export function createTestTable(board: BoardModel) {
  const emitter = new EventEmitter()
  const events: [name: string, ...values: unknown[]][] = []
  emitter.emit = (name: string, ...values: unknown[]) => {
    events.push([name, ...values])
    return EventEmitter.prototype.emit.call(emitter, name, ...values)
  }
  const table = Object.assign(emitter, {
    boardId: board.boardId,
    boardModel: board,
    gameDomUpdateHandler: { isBoardActive: true },
    coreGameHandler: new CoreGameHandler(),
    tournamentGameHandler: new GameTournamentHandler(),
    // In the app, these methods start countdowns and send requests. Here, the calls are only recorded.
    updateCurrentRunningTimer: (turn: object) => events.push(['turn', turn]),
    updateBuyInTimer: (buyIn: object) => events.push(['buyIn', buyIn]),
    refresh: () => events.push(['refresh']),
  }) as unknown as GameDataService

  /** Passes a message to its handler in the same way as the table's session. */
  function handleMessage<Action extends RoutedAction>(
    routes: TableRoutes,
    message: { action: Action } & Partial<RoutedMessage<Action>>,
  ): HandlerResult {
    const route = routes[message.action]
    if (!route) throw new Error(`No handler for ${message.action}`)
    return route(table, readMessage({ data: { classObj: message } }) as never)
  }
  return { table, board, events, handleMessage }
}

/** Records calls of these request methods instead of sending anything. Each call resolves to a copy of `reply`. */
export function recordRequests(table: GameDataService, names: readonly (keyof GameDataService)[]) {
  const requests: [request: string, ...values: unknown[]][] = []
  const reply: Reply = { err: undefined, data: {} }
  for (const name of names) {
    const record = (...values: unknown[]) => {
      requests.push([name, ...values])
      return Promise.resolve({ ...reply })
    }
    Object.assign(table, { [name]: record })
  }
  return { requests, reply }
}
