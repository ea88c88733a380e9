import { BoardUpdate, type PlayerCardState } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { ToldAction } from '#poker/services/protocol/tableMessages'
import type { BoardModel } from '../boardModel'
import { tableInFront } from '../openTables/strip'
import type { TableSession } from '../session'
import { BoardCardEvents } from './BoardCardEvents'
import { secondsLeft, settle } from './redraw'
import { everybody, isSeated, seatEvents, tellSelfSeat } from './seatEvents'
import type { Subject } from './viewStep'
import { viewUpdates } from './viewUpdates'

/** By board id. */
export const dispatchers = new Map<string, GameDomDataHandler>()

/**
 * Tells the widgets of one table what a change of its board means for each of them. A table that is not in front tells
 * them nothing; it is drawn whole when it comes back.
 */
export class GameDomDataHandler {
  static classIns = dispatchers

  static getInstance(boardId: string, gameDataService: TableSession) {
    const known = dispatchers.get(boardId)
    if (known) return known
    const made = new GameDomDataHandler(boardId, gameDataService)
    dispatchers.set(boardId, made)
    return made
  }

  static deleteInstance = (boardId: string) => dispatchers.delete(boardId)

  /** The table is in front. */
  isBoardActive = true
  readonly boardCards: BoardCardEvents

  constructor(
    readonly boardId: string,
    readonly gameDataService: TableSession,
  ) {
    this.boardCards = new BoardCardEvents(gameDataService)
  }

  /** The events of one change; what it means stands in `viewUpdates`. */
  updateInitData(board: BoardModel, action: ToldAction, subject: Subject = {}) {
    const update = viewUpdates[action]
    if (!update) return
    const step = this.isBoardActive ? update.inFront : update.behind
    step?.(this, board, subject)
    update.always?.(this, board, subject)
  }

  /** The table's record has changed. Whoever brings it to the front asks for the redraw himself. */
  updateActiveStatus(active: boolean) {
    this.isBoardActive = active
    if (active) return
    const { CLOSE_ALL_POPUPS } = StaticKey.GAME_POPUP_TYPE
    StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, CLOSE_ALL_POPUPS, { status: true })
  }

  /** The table has been swiped to the front or away, or the app has come back. */
  onChangeActiveStatus(active: boolean, board?: BoardModel) {
    if (active && !this.isBoardActive && board) this.updateBoard(board, BoardUpdate.INIT)
    this.isBoardActive = active
  }

  updatePlayersCards(board: BoardModel, all: boolean, cardState: PlayerCardState) {
    seatEvents.cards.tellAll(this.gameDataService, board, all ? everybody : isSeated, cardState)
  }

  /** Draws everything as it stands and lets a running turn go on from its true time. */
  updateBoard(board: BoardModel, kind: BoardUpdate) {
    const table = this.gameDataService
    StaticKey.IS_INTERRUPTED = false
    // The highlights of a hand that is over would bring its cards back.
    this.boardCards.dispose()
    if (board.players.length) tellSelfSeat(table, board)
    settle(board)
    for (const player of board.players) {
      const timeCounter = secondsLeft(player)
      if (timeCounter === undefined) continue
      const { userId, tableIndex } = player
      player.timerModel.timeCounter = timeCounter
      table.updateCurrentRunningTimer({ timeCounter, tableIndex }, { tableIndex, userId })
    }
    table.emit(PokerEventNames.BOARD_UPDATE, board, kind)
  }

  /** The table is drawn; its look follows the player's preferences. */
  hideLoader() {
    const bus = StaticKey.GLOBAL_EMITTER
    bus.emit(PokerEventNames.THEME_ENGINE_CHANGE_UPDATE, StaticKey.THEME_ENGINE_OBJECT)
    if (tableInFront()?.boardId === this.boardId) bus.emit(PokerEventNames.LOADER_ANIMATE_EVENT, { status: false })
  }

  /** No highlight of an earlier hand may reach the next one. */
  dispose = () => this.boardCards.dispose()
}
