import { environment } from '#poker/core/environment'
import { StaticKey } from '#poker/core/StaticKey'
import type { TableSetting } from '#poker/services/table/board/tableInfo'
import type { BoardModel } from '#poker/services/table/boardModel'

/**
 * The table's own rows, set to what holds now. A straddle shows as on only while its player is in the hand; one that is
 * off here stays off until the server says otherwise.
 */
export function showSettingsPopup({ tableSettings, playerStatus }: BoardModel): TableSetting[] {
  const texts = StaticKey.LOCALE_DATA.gameSettingsList
  const theme = StaticKey.THEME_ENGINE_OBJECT
  const isBB = ({ title }: TableSetting) => title === texts.showStack || title === texts.showbb
  for (const row of tableSettings) {
    if (row.title === texts.autoMuck) row.active = !!theme.autoMuck
    else if (row.title === texts.showHand) row.active = !!theme.showHandStrength
    else if (isBB(row)) row.active = !!theme.showBBDetails
    else if (row.title === texts.straddle) {
      row.enabled = true
      row.active = !!row.active && playerStatus.isPlaying && playerStatus.playerInGame
    }
  }
  return environment.isShowBB ? tableSettings : tableSettings.filter((row) => !isBB(row))
}
