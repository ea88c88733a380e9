import { StaticKey } from '#poker/core/StaticKey'
import { openSettingsWindow } from '#poker/desktop/OpenWindow'
import { navigateToLobby } from '../../controls/header/changeScreen'
import type { SharedPopupController } from '../host/SharedPopupController'

/** What an entry of the side menu does; the entries are known by their titles. */
export function onIconPress(host: SharedPopupController, title: string, vibrate: () => void) {
  const texts = StaticKey.LOCALE_DATA.gameHamburgerMenu
  switch (title) {
    case texts.leaveSeat:
      return host.leaveSeat()
    case texts.exitTable:
      if (StaticKey.THEME_ENGINE_OBJECT.vibration === 1) vibrate()
      return host.exitTable()
    case texts.tableThemes:
      return StaticKey.IS_DESKTOP_BROWSER ? openSettingsWindow() : host.openThemePopup()
    case texts.backToLobby:
      return navigateToLobby()
    case texts.handRankings:
      return host.updateHandRankings(true)
  }
}
