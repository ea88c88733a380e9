import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { NumberLike } from '#poker/core/toNumber'
import type { Reply } from '#poker/services/protocol/envelope'
import type { UserButtonActionResponse } from '#poker/services/protocol/hand'
import type { TableRequests, TableRequestType } from '#poker/services/protocol/tableRequests'
import type { ViewUpdateName } from '#poker/services/protocol/tableMessages'
import type { TournamentMessageModel } from './board/tournamentModels'
import type { BoardModel } from './boardModel'
import type { CoreGameHandler } from './CoreGameHandler'
import type { TableEventEmitter } from './TableEvents'
import type { GameTournamentHandler } from './tournament/GameTournamentHandler'

/** Handles a response. Unlike code that awaits the promise, it always runs before the next push message is handled. */
export type ResponseHandler = (reply: Reply) => void
export type SendRequest = <Type extends TableRequestType>(
  type: Type,
  fields: TableRequests[Type],
  onReply?: ResponseHandler,
) => Promise<Reply>

export type TurnCountdown = { timeCounter: number; tableIndex: NumberLike }
export type BuyInCountdown = { userId: NumberLike; buyInTimer: number }

/** The parts of a `GameDataService` that message handlers, requests and view events use. */
export interface TableSession extends TableEventEmitter {
  boardId: string
  boardModel: BoardModel
  activeTableModel?: ActiveTableModel
  readonly coreGameHandler: CoreGameHandler
  readonly tournamentGameHandler: GameTournamentHandler
  /**
   * The player's tournament result. Kept until the player has read it, because it may arrive while they are in the
   * lobby.
   */
  result?: TournamentMessageModel

  send: SendRequest
  /** Sends a request without the lobby id. */
  sendWithoutLobbyId: SendRequest
  /** Returns the lobby id to send with requests. */
  getGameType(): number | undefined
  responseAccumulator: (reply: Pick<Reply, 'data'>) => void
  pushUpdatesToCore: (action: ViewUpdateName, extra?: object) => void
  /** Requests a new snapshot, for example when a message could not be applied. */
  refresh: () => void
  /** Replaces a connection that has stopped responding. */
  reconnect: () => void

  updateCurrentRunningTimer: (turn: TurnCountdown, extra: object) => void
  updateBuyInTimer: (buyIn: BuyInCountdown) => void
  updatingRemainExtraTimer: (message: UserButtonActionResponse) => void

  disconnectSocket: (boardId: string) => void
  moveToTable: (record: ActiveTableModel) => void
}

/** Returns an error response for a request that isn't sent to the server. */
export const createUnsentReply = (err: string): Promise<Reply> => Promise.resolve({ err, data: {} })
