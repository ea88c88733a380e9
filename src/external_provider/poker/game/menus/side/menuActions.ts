import { StaticKey } from '#poker/core/StaticKey'
import { GAME_MENU } from '#poker/customer_build_config/images/GAME_MENU'
import { openSettingsWindow } from '#poker/desktop/OpenWindow'
import { isTaken } from '#poker/services/table/isTaken'
import { navigateToLobby } from '#poker/services/table/openTables/changeScreen'
import { ownSeat } from '#poker/services/table/players'
import { exitTable, leaveSeat } from '../host/leaving'
import type { SharedPopupController } from '../host/SharedPopupController'
import type { Where } from '../host/sharedPopups'

/** What a tournament sells at the moment to a player who sits there. */
export function saleEntries({ boardModel: board }: Where['table']) {
  const { gameHamburgerMenu: texts, gameSettingsList } = StaticKey.LOCALE_DATA
  if (!ownSeat(board)) return []
  const { rebuy, addon } = board.rebuyAddonTourney
  const hasRebuys = board.tableSettings.some(({ title, status }) => status && title === gameSettingsList.autoRebuy)
  return [
    { id: 10, title: texts.Rebuy, icon: GAME_MENU.rebuy, show: rebuy && hasRebuys },
    { id: 11, title: texts.addOn, icon: GAME_MENU.add_on, show: addon },
  ]
}

/** What an entry of the side menu does; the entries are known by their titles. */
export function onIconPress(host: SharedPopupController, at: Where, title: string, vibrate: () => void) {
  const texts = StaticKey.LOCALE_DATA.gameHamburgerMenu
  const { table, roomId } = at
  switch (title) {
    case texts.leaveSeat:
      return leaveSeat(host, at)
    case texts.exitTable:
      if (StaticKey.THEME_ENGINE_OBJECT.vibration === 1) vibrate()
      return exitTable(host, at)
    case texts.tableThemes:
      return StaticKey.IS_DESKTOP_BROWSER ? openSettingsWindow() : host.openThemePopup(at)
    case texts.backToLobby:
      return navigateToLobby()
    case texts.Rebuy:
      return void isTaken(table.sendRebuyLoadRequest(roomId))
    case texts.addOn:
      return void isTaken(
        table.sendAddonLoadRequest({ tableIndex: ownSeat(table.boardModel)?.tableIndex ?? -1, roomId }),
      )
    case texts.handRankings:
      return host.openHandRankings()
  }
}
