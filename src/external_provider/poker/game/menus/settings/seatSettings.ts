import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { sendToLobby } from '#poker/desktop/windowMessages'
import { showErrorIfRefused } from '#poker/services/table/showErrorIfRefused'
import { queuePreferenceChange } from '#poker/services/table/savePreferences'
import { isSelfPlayerSeated } from '../host/leaveActions'
import type { PopupHost } from '../host/PopupHost'
import type { PopupTable } from '../host/sharedPopups'
import { showSettingsPopup } from './settingsRows'

/** Functions that change settings of the player's seat. Each returns whether the change was accepted. */

const rejectWithTooltip = (host: PopupHost, reason: string) => {
  host.showTooltip(reason)
  return Promise.resolve(false)
}

export function straddleRequest(host: PopupHost, { table, roomId }: PopupTable, isOn: boolean) {
  const { isPlaying, playerInGame } = table.boardModel.playerStatus
  return isSelfPlayerSeated(table) && isPlaying && playerInGame
    ? showErrorIfRefused(table.straddleRequest(isOn, table.boardId, roomId))
    : rejectWithTooltip(host, 'Straddle will be available when game is start')
}

export const updateSitOutToogle = (host: PopupHost, { table, roomId }: PopupTable, isOn: boolean) =>
  isSelfPlayerSeated(table)
    ? showErrorIfRefused(table.sitOutRequest(isOn, roomId))
    : rejectWithTooltip(host, 'Sitout will be available after take seat')

export function updateAutoMuckToggle(host: PopupHost, { table, roomId }: PopupTable, isOn: boolean) {
  if (!isSelfPlayerSeated(table)) {
    host.close('settings')
    return rejectWithTooltip(host, 'Auto Muck will be available after take seat')
  }
  const applyAutoMuck = (autoMuck: boolean) => {
    table.emit(PokerEventNames.AM_UPDATE, autoMuck)
    // Also update the preferences in this window and, on desktop, in the others. Preferences are saved as a whole, so
    // an outdated copy would undo this change.
    StaticKey.THEME_ENGINE_OBJECT.autoMuck = autoMuck ? 1 : 0
    sendToLobby({ type: 'themeEngineChange', themeObject: StaticKey.THEME_ENGINE_OBJECT })
  }
  return queuePreferenceChange(async () => {
    const response = showErrorIfRefused(table.autoMuckRequest({ roomId, autoMuck: isOn }))
    applyAutoMuck(isOn)
    const isAccepted = await response
    if (!isAccepted) applyAutoMuck(!isOn)
    return isAccepted
  })
}

/**
 * Turns "Auto Rebuy" or "Double Rebuy" on or off. Turning one on turns the other off. `tableSettings` only changes once
 * the server has accepted the choice. Until then, the drawer shows the choice in `pendingRebuySettings`.
 */
export async function updateAutoRebuy({ table, roomId }: PopupTable, isOn: boolean, title: string) {
  const { autoRebuy, doubleRebuy } = StaticKey.LOCALE_DATA.gameSettingsList
  const request = { rebuyTarget: isOn ? 1 : 0, doubleRebuy: title === doubleRebuy, roomId }
  const response = showErrorIfRefused(table.sendAutoRebuyRequest(request))
  const otherTitle = title === doubleRebuy ? autoRebuy : doubleRebuy
  const isOtherOn = showSettingsPopup(table.boardModel).some((row) => row.title === otherTitle && row.active)
  const settings: Record<string, boolean> = { [title]: isOn, [otherTitle]: isOtherOn && !isOn }
  table.boardModel.pendingRebuySettings = settings
  const isAccepted = await response
  // Get the board only now, because a snapshot may have replaced it in the meantime.
  const board = table.boardModel
  if (isAccepted) for (const row of board.tableSettings) row.active = settings[row.title] ?? row.active
  if (board.pendingRebuySettings === settings) delete board.pendingRebuySettings
  return isAccepted
}
