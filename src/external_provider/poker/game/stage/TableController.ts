import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PlayerCardState } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { ViewUpdateName } from '#poker/services/protocol/tableMessages'
import { type BoardModel, hasSnapshot } from '#poker/services/table/boardModel'
import { GameDataService } from '#poker/services/table/GameDataService'
import type { SeatLocation } from '#poker/services/table/requests/seats'
import { getErrorMessage, showRequestFailure } from '#poker/services/table/toast'
import { subscribe } from '#shared/EventEmitter'
import { layOutBoard, layOutTable } from '../layout/tableGeometry'
import { TableActions } from '../controls/TableActions'

/** Connects one open table to its server, and pauses redrawing while the table is hidden. */
export class TableController {
  readonly table: GameDataService
  readonly actions: TableActions

  constructor(
    readonly record: ActiveTableModel,
    /**
     * Called when a tournament has moved the player to another table. `record` already contains the new table's ids.
     */
    private onTableMoved: () => void,
  ) {
    layOutTable(record)
    this.table = GameDataService.getInstance(record.boardId)
    this.actions = new TableActions(this.table, record)
  }

  /**
   * Connects the table and shows its current state. Call this after the views have subscribed. The returned function
   * stops the updates but keeps the connection, because tables stay open while the player is in the lobby.
   */
  start = () => {
    const { table, record } = this
    const { boardId, serverURL, active } = record
    const endTableEvents = subscribe(
      table,
      [PokerEventNames.BOARD_RESPONSE_UPDATE, this.onMessage],
      [PokerEventNames.BOARD_UPDATE, this.layOutSeats],
      [PokerEventNames.TAKE_SEAT_ACTION, this.onReserveSeat],
      [`${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_${boardId}`, this.onChangeActiveStatus],
    )
    const endGlobalEvents = subscribe(
      StaticKey.GLOBAL_EMITTER,
      [PokerEventNames.THEME_ENGINE_CHANGE_CARD, this.redrawCards],
      [PokerEventNames.ON_APP_STATE_CHANGE, this.onAppFocus],
      [PokerEventNames.LAYOUT_UPDATE, layOutBoard],
    )

    table.updateActiveTableModel(record)
    table.gameDomUpdateHandler.updateActiveStatus(active)
    if (hasSnapshot(table.boardModel)) table.shuffleSeats()
    table.connectToSocket(boardId, serverURL)
    return () => {
      endTableEvents()
      endGlobalEvents()
      table.gameDomUpdateHandler.updateActiveStatus(false)
    }
  }

  private onMessage = (_board: BoardModel, action: ViewUpdateName) => {
    // Don't close the old session here: it closes automatically, and a pending exit continues at the new table.
    if (action === 'TableShifting') this.onTableMoved()
  }

  /** Lays out the table again, because the lobby may not have sent the number of seats. */
  private layOutSeats = ({ players }: BoardModel) => {
    this.record.maxPlayers = players.length || this.record.maxPlayers
    layOutTable(this.record)
  }

  private onReserveSeat = async (reserve: boolean, tableIndex: number, location?: SeatLocation) => {
    const { table } = this
    const response = await table.reserveSeatRequest(reserve, tableIndex, location)
    if (!response.err) return
    // Close the buy-in popup, which would otherwise keep waiting for the seat.
    table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.CLOSE_ALL_POPUPS)
    showRequestFailure(table, getErrorMessage(response))
  }

  private onChangeActiveStatus = (isVisible: boolean) =>
    this.table.gameDomUpdateHandler.onChangeActiveStatus(isVisible, this.table.boardModel)

  private redrawCards = () =>
    this.table.gameDomUpdateHandler.updatePlayersCards(
      this.table.boardModel,
      false,
      PlayerCardState.PLAYER_CARD_THEME_UPDATE,
    )

  private onAppFocus = (inFront: boolean) => {
    // Mark the table as hidden first, so that a table opened while the app was in the background is redrawn too.
    this.onChangeActiveStatus(false)
    this.onChangeActiveStatus(inFront && this.record.active)
  }
}
