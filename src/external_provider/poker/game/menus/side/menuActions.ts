import { StaticKey } from '#poker/core/StaticKey'
import { GAME_MENU } from '#poker/customer_build_config/images/GAME_MENU'
import { openSettingsWindow } from '#poker/desktop/OpenWindow'
import { showErrorIfRefused } from '#poker/services/table/showErrorIfRefused'
import { navigateToLobby } from '#poker/services/table/openTables/navigation'
import { findOwnSeat } from '#poker/services/table/players'
import { exitTable, leaveSeat } from '../host/leaveActions'
import type { SharedPopupController } from '../host/SharedPopupController'
import type { PopupTable } from '../host/sharedPopups'

/** Returns the side menu entries for rebuy and add-on. They are hidden while the player can't buy them. */
export function getPurchaseMenuEntries({ boardModel: board }: PopupTable['table']) {
  const { gameHamburgerMenu: texts, gameSettingsList } = StaticKey.LOCALE_DATA
  if (!findOwnSeat(board)) return []
  const { rebuy, addon } = board.rebuyAddonTourney
  const hasRebuys = board.tableSettings.some(({ title, status }) => status && title === gameSettingsList.autoRebuy)
  return [
    { id: 10, title: texts.Rebuy, icon: GAME_MENU.rebuy, show: rebuy && hasRebuys },
    { id: 11, title: texts.addOn, icon: GAME_MENU.add_on, show: addon },
  ]
}

/** Handles a tap on a side menu entry, which is identified by its title. */
export function onIconPress(host: SharedPopupController, popupTable: PopupTable, title: string, vibrate: () => void) {
  const texts = StaticKey.LOCALE_DATA.gameHamburgerMenu
  const { table, roomId } = popupTable
  switch (title) {
    case texts.leaveSeat:
      return leaveSeat(host, popupTable)
    case texts.exitTable:
      if (StaticKey.THEME_ENGINE_OBJECT.vibration === 1) vibrate()
      return exitTable(host, popupTable)
    case texts.tableThemes:
      return StaticKey.IS_DESKTOP_BROWSER ? openSettingsWindow() : host.openThemePopup(popupTable)
    case texts.backToLobby:
      return navigateToLobby()
    case texts.Rebuy:
      return void showErrorIfRefused(table.sendRebuyLoadRequest(roomId))
    case texts.addOn:
      return void showErrorIfRefused(
        table.sendAddonLoadRequest({ tableIndex: findOwnSeat(table.boardModel)?.tableIndex ?? -1, roomId }),
      )
    case texts.handRankings:
      return host.openHandRankings()
  }
}
