import { num, type Num } from '#poker/core/num'
import type { BoardUpdate } from '#poker/core/PokerEnums'
import type { ToldAction } from '#poker/services/protocol/tableMessages'
import type { BoardModel } from '../boardModel'
import type { TableSession } from '../session'
import type { BoardCardEvents } from './BoardCardEvents'

/** The player and the server's seat number that a change is about. */
export type Subject = { userId?: Num; tableIndex?: Num; errorCode?: number }

/** What an update uses of the dispatcher that runs it. */
type Dispatcher = {
  readonly gameDataService: TableSession
  readonly boardCards: BoardCardEvents
  updateBoard(board: BoardModel, kind: BoardUpdate): void
  hideLoader(): void
  dispose(): void
}

export type Step = (view: Dispatcher, board: BoardModel, subject: Subject) => void

/** `behind` runs in place of `inFront` while another table is in front, `always` after either. */
export type ViewUpdate = { inFront?: Step; behind?: Step; always?: Step }

/** By the action that has changed the board. */
export type ViewUpdates = { [Action in ToldAction]?: ViewUpdate }

/** Where the subject sits in the list; -1 nowhere. */
export const placeOf = ({ players }: BoardModel, { tableIndex }: Subject) =>
  players.findIndex((player) => player.tableIndex === num(tableIndex, -1))

export const dispose: Step = (view) => view.dispose()
