import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { ActiveTableLoadingFrom } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { ActiveTable } from './ActiveTable'
import { changeActiveTable } from './header/changeScreen'

type TilesAboveProps = {
  /** Without it those whose table asks him. */
  shows?: (record: ActiveTableModel) => boolean
  onClick?: (record: ActiveTableModel) => void
}

const isCalling = ({ timerActive }: ActiveTableModel) => timerActive

/**
 * Tiles of the header once more, above a popup: whatever lies open, one press leads to the other tables. At a desk these
 * have windows.
 */
export const TilesAbove = ({ shows = isCalling, onClick = changeActiveTable }: TilesAboveProps) =>
  StaticKey.IS_DESKTOP_BROWSER ? null : (
    <ActiveTable loadingFrom={ActiveTableLoadingFrom.GAME} shows={shows} onClick={onClick} />
  )
