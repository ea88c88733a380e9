import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import type { TableActions } from './controls/TableActions'

/** What every view of one table is given. None of the three is replaced while the view is there. */
export type TableViewProps = {
  /** The session: the board in `table.boardModel`, and the emitter of the table's events. */
  table: GameDataService
  /** The table's entry in the list of open tables: its ids, variant, lobby and number of seats. */
  record: ActiveTableModel
  /** Where taps go. */
  actions: TableActions
}
