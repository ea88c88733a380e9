import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import type { Reply } from '#poker/services/protocol/envelope'
import { readMessage } from '#poker/services/transport/readMessage'
import { EventEmitter } from '#shared/EventEmitter'
import type { PlayerModel } from '../board/playerModel'
import { emptyBoard, type BoardModel } from '../boardModel'
import { CoreGameHandler } from '../CoreGameHandler'
import type { GameDataService } from '../GameDataService'
import { generateDefaultPlayers } from '../players'
import type { Outcome, RoutedAction, RoutedMessage, TableRoutes } from '../routes'
import { GameTournamentHandler } from '../tournament/GameTournamentHandler'

export const OWN = { userId: 42, username: 'Ada' }

type Seated = Partial<Omit<PlayerModel, 'seatModel'>> & { seatModel?: Partial<PlayerModel['seatModel']> }

/** A table in mid-game: players by seat number, everybody else's seat empty. The signed-in player is `OWN`. */
export function boardWith(players: Record<number, Seated>, { lobbyId = 1, maxPlayers = 6 } = {}): BoardModel {
  StaticKey.PROFILE_INFO_DATA = { ...StaticKey.PROFILE_INFO_DATA, ...OWN } as ProfileInfo
  const board = emptyBoard()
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

/** A table without a connection: it takes messages and remembers what its views were told. */
export function tableWith(board: BoardModel) {
  const emitter = new EventEmitter()
  const heard: [name: string, ...values: unknown[]][] = []
  emitter.emit = (name: string, ...values: unknown[]) => {
    heard.push([name, ...values])
    return EventEmitter.prototype.emit.call(emitter, name, ...values)
  }
  const table = Object.assign(emitter, {
    boardId: board.boardId,
    boardModel: board,
    gameDomUpdateHandler: { isBoardActive: true },
    coreGameHandler: new CoreGameHandler(),
    tournamentGameHandler: new GameTournamentHandler(),
    // The session counts on the board and tells its views; here it is enough to know that it was asked to.
    updateCurrentRunningTimer: (turn: object) => heard.push(['turn', turn]),
    updateBuyInTimer: (buyIn: object) => heard.push(['buyIn', buyIn]),
    refresh: () => heard.push(['refresh']),
  }) as unknown as GameDataService

  /** Hands a message to its row, as the session does. */
  function take<Action extends RoutedAction>(
    routes: TableRoutes,
    message: { action: Action } & Partial<RoutedMessage<Action>>,
  ): Outcome {
    const route = routes[message.action]
    if (!route) throw new Error(`No row for ${message.action}`)
    return route(table, readMessage({ data: { classObj: message } }) as never)
  }
  return { table, board, heard, take }
}

/** Requests of a table that are kept instead of sent. Each gets the reply as it stands at that moment. */
export function keepRequests(table: GameDataService, names: readonly (keyof GameDataService)[]) {
  const asked: [request: string, ...values: unknown[]][] = []
  const reply: Reply = { err: undefined, data: {} }
  for (const name of names) {
    const keep = (...values: unknown[]) => {
      asked.push([name, ...values])
      return Promise.resolve({ ...reply })
    }
    Object.assign(table, { [name]: keep })
  }
  return { asked, reply }
}
