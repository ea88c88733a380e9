import { StaticKey } from '#poker/core/StaticKey'
import { changeActiveTable } from '#poker/services/table/openTables/navigation'
import { emitPokerEvent, getPopupTranslations, hideLoader, showPrompt } from '#poker/services/uiEvents'
import type { LobbySession } from './session'

/**
 * Tells the player that the lobby couldn't load, and offers to try again. "Later" leads to the rows that are already
 * loaded, or else to an open table.
 */
export function offerReload(lobby: LobbySession) {
  // Hide the loader of a category that the player has just chosen.
  emitPokerEvent('LOBBY_TABLE_LOADER', false, true)
  // Don't cover a table or a tournament page, because the lobby is loaded again on return.
  if (StaticKey.MAIN_LOBBY_SOCKET_PAUSE) return

  const hasRows = !!lobby.loadedCategory
  const table = StaticKey.ACTIVE_TABLES_DATA.find(({ active }) => active) ?? StaticKey.ACTIVE_TABLES_DATA[0]
  lobby.withdrawReloadOffer = showPrompt({
    message: getPopupTranslations().server_error_txt,
    okayText: 'Try again',
    onOkay() {
      if (hasRows) return void lobby.reload()
      emitPokerEvent('LOADER_ANIMATE_EVENT', { status: true })
      void lobby.reload().finally(hideLoader)
    },
    // Tables don't recognise the player without a profile.
    laterText: StaticKey.PROFILE_INFO_DATA && (hasRows || table) ? 'Later' : undefined,
    onLater() {
      if (hasRows || !table) return
      changeActiveTable(table)
      // On desktop, the table opens in another window, and the lobby is still empty.
      offerReload(lobby)
    },
  })
}
