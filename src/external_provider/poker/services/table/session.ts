import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { Num } from '#poker/core/num'
import type { Reply } from '#poker/services/protocol/envelope'
import type { UserButtonActionResponse } from '#poker/services/protocol/hand'
import type { TableRequests, TableRequestType } from '#poker/services/protocol/tableRequests'
import type { ToldAction } from '#poker/services/protocol/tableMessages'
import type { TournamentMessageModel } from './board/tournamentModels'
import type { BoardModel } from './boardModel'
import type { CoreGameHandler } from './CoreGameHandler'
import type { TableBus } from './TableEvents'
import type { GameTournamentHandler } from './tournament/GameTournamentHandler'

/** Takes an answer in its turn among the pushes. */
export type Read = (reply: Reply) => void
export type Send = <Type extends TableRequestType>(
  type: Type,
  fields: TableRequests[Type],
  read?: Read,
) => Promise<Reply>

export type TurnClock = { timeCounter: number; tableIndex: Num }
export type BuyInClock = { userId: Num; buyInTimer: number }

/** What handlers, requests and view events know of their table. The app's one is a `GameDataService`. */
export interface TableSession extends TableBus {
  boardId: string
  boardModel: BoardModel
  activeTableModel?: ActiveTableModel
  readonly coreGameHandler: CoreGameHandler
  readonly tournamentGameHandler: GameTournamentHandler
  /** How the player has finished the tournament, until he has read it; he may be in the lobby when it comes. */
  result?: TournamentMessageModel

  send: Send
  /** Without the lobby. */
  sendPlain: Send
  getGameType(): number | undefined
  responseAccumulator: (reply: Pick<Reply, 'data'>) => void
  pushUpdatesToCore: (action: ToldAction, extra?: object) => void
  /** Asks for the whole table again, when a message could not be applied. */
  refresh: () => void
  /** Takes another line, when the present one is silent. */
  reconnect: () => void

  updateCurrentRunningTimer: (turn: TurnClock, extra: object) => void
  updateBuyInTimer: (buyIn: BuyInClock) => void
  updatingRemainExtraTimer: (message: UserButtonActionResponse) => void

  disconnectSocket: (boardId: string) => void
  moveTo: (record: ActiveTableModel) => void
}

/** A request that stays here answers as well. */
export const notSent = (err: string): Promise<Reply> => Promise.resolve({ err, data: {} })
