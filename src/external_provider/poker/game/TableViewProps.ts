import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import type { TableActions } from './controls/TableActions'

/** Props of a table's views. These objects change in place, but they are never replaced while the view is mounted. */
export type TableViewProps = {
  /** The table's session, which holds the board in `boardModel` and emits the table's events. */
  table: GameDataService
  /** The table's entry in the list of open tables, with its ids, variant, lobby and number of seats. */
  record: ActiveTableModel
  /** Sends the player's actions to the server. */
  actions: TableActions
}
