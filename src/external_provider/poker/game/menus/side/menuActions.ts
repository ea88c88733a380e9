import { StaticKey } from '#poker/core/StaticKey'
import { openSettingsWindow } from '#poker/desktop/OpenWindow'
import { navigateToLobby } from '../../controls/header/changeScreen'
import { exitTable, leaveSeat } from '../host/leaving'
import type { SharedPopupController } from '../host/SharedPopupController'
import type { Where } from '../host/sharedPopups'

/** What an entry of the side menu does; the entries are known by their titles. */
export function onIconPress(host: SharedPopupController, at: Where, title: string, vibrate: () => void) {
  const texts = StaticKey.LOCALE_DATA.gameHamburgerMenu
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
    case texts.handRankings:
      return host.openHandRankings()
  }
}
