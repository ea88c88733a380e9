import { environment } from '#poker/core/environment'
import { StaticKey } from '#poker/core/StaticKey'
import type { TableSetting } from '#poker/services/table/board/tableInfo'
import type { BoardModel } from '#poker/services/table/boardModel'

/** Returns the table's settings with the values to show, which can differ from those in `tableSettings`. */
export function showSettingsPopup(board: BoardModel): TableSetting[] {
  const { tableSettings, playerStatus, rebuyAddonTourney, pendingRebuySettings } = board
  const texts = StaticKey.LOCALE_DATA.gameSettingsList
  const { autoMuck, showHandStrength, showBBDetails } = StaticKey.THEME_ENGINE_OBJECT
  const isInHand = playerStatus.isPlaying && playerStatus.playerInGame
  return tableSettings.flatMap((row) => {
    switch (row.title) {
      case texts.autoMuck:
        return { ...row, active: autoMuck }
      case texts.showHand:
        return { ...row, active: showHandStrength }
      case texts.showStack:
      case texts.showbb:
        return environment.isShowBB ? { ...row, active: showBBDetails } : []
      case texts.straddle:
        return { ...row, enabled: true, active: isInHand && row.active }
      case texts.autoRebuy:
      case texts.doubleRebuy:
        // Also show the rebuy settings while the add-on is available, because rebuys only pause during that time.
        return rebuyAddonTourney.rebuy || rebuyAddonTourney.addon
          ? { ...row, active: pendingRebuySettings?.[row.title] ?? row.active }
          : []
      default:
        return row
    }
  })
}
