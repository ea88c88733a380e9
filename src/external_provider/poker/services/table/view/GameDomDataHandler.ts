import { BoardUpdate, type PlayerCardState } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { ViewUpdateName } from '#poker/services/protocol/tableMessages'
import type { BoardModel } from '../boardModel'
import { getTableInFront } from '../openTables/tableStrip'
import type { TableSession } from '../session'
import { BoardCardEvents } from './BoardCardEvents'
import { getTurnSecondsLeft, prepareForRedraw } from './redraw'
import { everySeat, isSeated, seatEvents, emitIsSeated } from './seatEvents'
import type { ChangedSeat } from './viewStep'
import { viewUpdates } from './viewUpdates'

/** The event dispatchers of all tables, by board id. */
export const eventDispatchers = new Map<string, GameDomDataHandler>()

/**
 * Turns changes of one table's board into events for the affected views. A hidden table only emits a few of them,
 * because it is redrawn completely when it becomes visible.
 */
export class GameDomDataHandler {
  static classIns = eventDispatchers

  static getInstance(boardId: string, gameDataService: TableSession) {
    const existing = eventDispatchers.get(boardId)
    if (existing) return existing
    const created = new GameDomDataHandler(boardId, gameDataService)
    eventDispatchers.set(boardId, created)
    return created
  }

  static deleteInstance = (boardId: string) => eventDispatchers.delete(boardId)

  /** Whether the table is visible. During a swipe, this is true for two tables. */
  isBoardActive = true
  readonly boardCards: BoardCardEvents

  constructor(
    readonly boardId: string,
    readonly gameDataService: TableSession,
  ) {
    this.boardCards = new BoardCardEvents(gameDataService)
  }

  /** Emits the events for a change to the board, as defined in `viewUpdates`. */
  updateInitData(board: BoardModel, action: ViewUpdateName, subject: ChangedSeat = {}) {
    const update = viewUpdates[action]
    if (!update) return
    const step = this.isBoardActive ? update.whenVisible : update.whenHidden
    step?.(this, board, subject)
    update.always?.(this, board, subject)
  }

  /**
   * Sets whether the table is visible. If not, also closes the popups that all tables share, except notices and
   * confirmations. The caller must redraw the table.
   */
  updateActiveStatus(isVisible: boolean) {
    this.isBoardActive = isVisible
    if (isVisible) return
    const { CLOSE_ALL_POPUPS } = StaticKey.GAME_POPUP_TYPE
    StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, CLOSE_ALL_POPUPS, { status: true })
  }

  /**
   * Sets whether the table is visible, and redraws it if it has just become visible. Call this when the player swipes
   * to or away from the table, and when the app goes to the background or returns.
   */
  onChangeActiveStatus(isVisible: boolean, board?: BoardModel) {
    if (isVisible && !this.isBoardActive && board) this.updateBoard(board, BoardUpdate.INIT)
    this.isBoardActive = isVisible
  }

  /** Redraws the hole cards of all players. */
  updatePlayersCards(board: BoardModel, includeEmptySeats: boolean, cardState: PlayerCardState) {
    seatEvents.cards.emitForSeats(this.gameDataService, board, includeEmptySeats ? everySeat : isSeated, cardState)
  }

  /**
   * Redraws the whole table without animations. The countdown of a running turn continues with the actual time left.
   */
  updateBoard(board: BoardModel, kind: BoardUpdate) {
    const table = this.gameDataService
    // Cancel pending highlights, because they would show the cards of a finished hand again.
    this.boardCards.dispose()
    if (board.players.length) emitIsSeated(table, board)
    prepareForRedraw(board)
    for (const player of board.players) {
      const timeCounter = getTurnSecondsLeft(player)
      if (timeCounter === undefined) continue
      const { userId, tableIndex } = player
      player.timerModel.timeCounter = timeCounter
      table.updateCurrentRunningTimer({ timeCounter, tableIndex }, { tableIndex, userId })
    }
    table.emit(PokerEventNames.BOARD_UPDATE, board, kind)
  }

  /**
   * Applies the player's preferences, and hides the loader if this table is in front. Call this after drawing the
   * table.
   */
  hideLoader() {
    const bus = StaticKey.GLOBAL_EMITTER
    bus.emit(PokerEventNames.THEME_ENGINE_CHANGE_UPDATE, StaticKey.THEME_ENGINE_OBJECT)
    if (getTableInFront()?.boardId === this.boardId) bus.emit(PokerEventNames.LOADER_ANIMATE_EVENT, { status: false })
  }

  /** Cancels pending card highlights. Otherwise, they would appear in the next hand. */
  dispose = () => this.boardCards.dispose()
}
