import type { NumberLike } from '#poker/core/toNumber'
import type { BoardUpdate } from '#poker/core/PokerEnums'
import type { ViewUpdateName } from '#poker/services/protocol/tableMessages'
import { findSeatIndex, type BoardModel } from '../boardModel'
import type { TableSession } from '../session'
import type { BoardCardEvents } from './BoardCardEvents'

/** The player and the seat that a change affects. `tableIndex` is the server's seat number. */
export type ChangedSeat = { userId?: NumberLike; tableIndex?: NumberLike; errorCode?: number }

/** The parts of a `GameDomDataHandler` that the view updates use. */
type EventDispatcher = {
  readonly gameDataService: TableSession
  readonly boardCards: BoardCardEvents
  updateBoard(board: BoardModel, kind: BoardUpdate): void
  hideLoader(): void
  dispose(): void
}

export type ViewStep = (view: EventDispatcher, board: BoardModel, subject: ChangedSeat) => void

/**
 * What to emit after a change of the board: `whenVisible` if the table is visible, otherwise `whenHidden`. `always`
 * runs after either.
 */
export type ViewUpdate = { whenVisible?: ViewStep; whenHidden?: ViewStep; always?: ViewStep }

/** What to emit after each action that changes the board. */
export type ViewUpdates = { [Action in ViewUpdateName]?: ViewUpdate }

export const findChangedSeatIndex = (board: BoardModel, { tableIndex }: ChangedSeat) => findSeatIndex(board, tableIndex)

export const cancelHighlights: ViewStep = (view) => view.dispose()
