import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { ActiveTableLoadingFrom } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { changeActiveTable } from '#poker/services/table/openTables/changeScreen'
import { ActiveTable } from './ActiveTable'

type TilesAboveProps = {
  /** Without it those whose table asks him. */
  shows?: (record: ActiveTableModel) => boolean
  onClick?: (record: ActiveTableModel) => void
}

const isAsking = ({ timerActive }: ActiveTableModel) => timerActive

/**
 * Tiles of the header once more, above a popup: whatever lies open, one press leads to the other tables. At a desk these
 * have windows.
 */
export const TilesAbove = ({ shows = isAsking, onClick = changeActiveTable }: TilesAboveProps) =>
  StaticKey.IS_DESKTOP_BROWSER ? null : (
    <ActiveTable loadingFrom={ActiveTableLoadingFrom.GAME} shows={shows} onClick={onClick} />
  )
