import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PlayerCardState } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { ToldAction } from '#poker/services/protocol/tableMessages'
import { type BoardModel, isFilled } from '#poker/services/table/boardModel'
import { GameDataService } from '#poker/services/table/GameDataService'
import type { SeatLocation } from '#poker/services/table/requests/seats'
import { reasonOf, tellFailure } from '#poker/services/table/toast'
import { hear } from '#shared/EventEmitter'
import { layOutBoard, layOutTable } from '../layout/tableGeometry'
import { TableActions } from '../controls/TableActions'

/** Connects one open table and keeps it quiet while another one is in front. */
export class TableStage {
  readonly table: GameDataService
  readonly actions: TableActions

  constructor(
    readonly record: ActiveTableModel,
    /** A tournament has given the player a seat at another table; the record tells which. */
    private onMoved: () => void,
  ) {
    layOutTable(record)
    this.table = GameDataService.getInstance(record.boardId)
    this.actions = new TableActions(this.table, record)
  }

  /** Begins once the views listen. The connection outlives them: in the lobby the tables stay open. */
  start = () => {
    const { table, record } = this
    const { boardId, serverURL, active } = record
    const endTableEvents = hear(
      table,
      [PokerEventNames.BOARD_RESPONSE_UPDATE, this.onMessage],
      [PokerEventNames.BOARD_UPDATE, this.layOutSeats],
      [PokerEventNames.TAKE_SEAT_ACTION, this.onReserveSeat],
      [`${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_${boardId}`, this.onChangeActiveStatus],
    )
    const endGlobalEvents = hear(
      StaticKey.GLOBAL_EMITTER,
      [PokerEventNames.THEME_ENGINE_CHANGE_CARD, this.redrawCards],
      [PokerEventNames.ON_APP_STATE_CHANGE, this.onAppFocus],
      [PokerEventNames.LAYOUT_UPDATE, layOutBoard],
    )

    table.updateActiveTableModel(record)
    table.gameDomUpdateHandler.updateActiveStatus(active)
    if (isFilled(table.boardModel)) table.shuffleSeats()
    table.connectToSocket(boardId, serverURL)
    return () => {
      endTableEvents()
      endGlobalEvents()
      table.gameDomUpdateHandler.updateActiveStatus(false)
    }
  }

  private onMessage = (_board: BoardModel, action: ToldAction) => {
    // The old session is left as it is: it closes itself, and an exit under way goes on at the new table.
    if (action === 'TableShifting') this.onMoved()
  }

  /** The lobby may not have said how many seats there are. */
  private layOutSeats = ({ players }: BoardModel) => {
    this.record.maxPlayers = players.length || this.record.maxPlayers
    layOutTable(this.record)
  }

  private onReserveSeat = async (reserve: boolean, tableIndex: number, location?: SeatLocation) => {
    const { table } = this
    const reply = await table.reserveSeatRequest(reserve, tableIndex, location)
    if (!reply.err) return
    // The buy-in would wait for a seat that does not come.
    table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.CLOSE_ALL_POPUPS)
    tellFailure(table, reasonOf(reply))
  }

  private onChangeActiveStatus = (active: boolean) =>
    this.table.gameDomUpdateHandler.onChangeActiveStatus(active, this.table.boardModel)

  private redrawCards = () =>
    this.table.gameDomUpdateHandler.updatePlayersCards(
      this.table.boardModel,
      false,
      PlayerCardState.PLAYER_CARD_THEME_UPDATE,
    )

  private onAppFocus = (inFront: boolean) => {
    // What has opened while the app was away is drawn anew as well.
    this.onChangeActiveStatus(false)
    this.onChangeActiveStatus(inFront && this.record.active)
  }
}
