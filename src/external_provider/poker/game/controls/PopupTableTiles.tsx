import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { ActiveTableLoadingFrom } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { changeActiveTable } from '#poker/services/table/openTables/navigation'
import { ActiveTable } from './ActiveTable'

type PopupTableTilesProps = {
  /** Returns whether to draw a table's tile. By default, only waiting tables are drawn. */
  shouldShow?: (record: ActiveTableModel) => boolean
  onClick?: (record: ActiveTableModel) => void
}

const isWaitingForPlayer = ({ timerActive }: ActiveTableModel) => timerActive

/**
 * Repeats the table header's tiles above a popup, so that the player can switch tables with one tap. Not needed on
 * desktop, where each table has its own window.
 */
export const PopupTableTiles = ({
  shouldShow = isWaitingForPlayer,
  onClick = changeActiveTable,
}: PopupTableTilesProps) =>
  StaticKey.IS_DESKTOP_BROWSER ? null : (
    <ActiveTable loadingFrom={ActiveTableLoadingFrom.GAME} shouldShow={shouldShow} onClick={onClick} />
  )
