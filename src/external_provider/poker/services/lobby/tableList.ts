import type { LobbyCategory } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { hideLoader, offer, popupTexts, showMessage, tell, tellClosed } from '#poker/services/tell'
import { NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { sessionId } from './connection'
import { updateTablesOnSubFilterSelection } from './filters'
import { sendUserPlayedTableRequest } from './opening'
import { createLobbyTablesModelData } from './rows'
import type { LobbySession } from './session'

/** The rows of a main category: asked for, taken, told. */

const isSelected = (main: LobbyCategory | undefined) => !!main && main.id === StaticKey.LOBBY_MAIN_CATEGORY?.id

export async function getLobbyTables(lobby: LobbySession, main: LobbyCategory) {
  const { err, answer } = await lobby.ask('TableRequest', {
    lobbyId: main.id,
    gameId: 0,
    gameType: 1,
    pcRequest: 0,
    SessionId: sessionId(),
    sessionId: sessionId(),
    userId: StaticKey.PROFILE_INFO_DATA?.userId,
  })
  // Every list sets its refreshes going, also one that comes after a reconnection in the middle of a hand.
  if (StaticKey.MAIN_LOBBY_SOCKET_PAUSE) lobby.stopRefreshes(main.id)
  // Meanwhile the player may have gone on to another category, whose own answer counts.
  if (!isSelected(main)) return
  if (!answer) {
    if (err !== NOT_CONNECTED) listFailed(lobby, main)
    return
  }
  const isReload = hasRowsOfSelected(lobby)
  createLobbyTablesModelData(answer, main)
  lobby.shownCategory = main
  if (StaticKey.SHOW_PRELODER_SHIMMER) {
    tell('LOBBY_SHIMMER_LOADER', false)
    tell('INITIAL_LOADER', false)
    StaticKey.SHOW_PRELODER_SHIMMER = false
  }
  if (isReload) {
    // What he has tapped since the list was asked for holds.
    tell('LOBBY_SUB_CATEGORY', StaticKey.PROFILE_INFO_DATA?.categories)
    tellRows(lobby, true)
  } else lobby.updateCategoryHighlightData(StaticKey.LOBBY_MAIN_CATEGORY ?? main)
  if (StaticKey.CALL_USER_PLAYED_REQUEST) void sendUserPlayedTableRequest(lobby)
}

/** The buttons go back to the category whose rows are still there; without any the lobby has nothing to show. */
function listFailed(lobby: LobbySession, main: LobbyCategory) {
  const { shownCategory } = lobby
  const askAgain = () => getLobbyTables(lobby, main)
  if (!shownCategory) return tellClosed(() => void askAgain().finally(hideLoader))
  if (shownCategory.id === main.id) {
    // Behind a table his rows may grow old: they are asked for anew when he is back.
    if (StaticKey.MAIN_LOBBY_SOCKET_PAUSE) return
    // He may have come back from a category without tables, and the loader waits for these.
    tell('LOBBY_TABLE_LOADER', false, true)
    // Nobody keeps the old rows current. But his open tables lie beside them, and he may go on there.
    return offer(popupTexts().server_error_txt, 'Try again', () => void askAgain())
  }
  StaticKey.LOBBY_MAIN_CATEGORY = shownCategory
  lobby.updateCategoryHighlightData(shownCategory)
  // The server may have heard the request after all, and keep the other category's rows current from now on.
  void lobby.getLobbyTables(shownCategory)
  showMessage(popupTexts().server_error_txt)
}

/** Whether the rows that are held belong to the category on screen. */
export const hasRowsOfSelected = (lobby: LobbySession) => isSelected(lobby.shownCategory)

/** The player has chosen what he wants to see, or it is loaded anew while he looks at it. */
export function tellRows(lobby: LobbySession, isReload = false) {
  const hasRows = hasRowsOfSelected(lobby)
  if (hasRows) lobby.shownRows = updateTablesOnSubFilterSelection()
  tell('LOBBY_TABLE_LISTING_UPDATE', { tableList: hasRows ? lobby.shownRows : [], isRefreshTable: !isReload })
}

/** Puts the rows in their order again: players, tables and tournaments have come and gone. */
export function sortAnew(lobby: LobbySession) {
  if (hasRowsOfSelected(lobby)) tellRows(lobby)
}

/** The server has changed rows. Most news are of seats and let the same rows show. */
export function tellRefresh(lobby: LobbySession, mayRowsDiffer: boolean, details?: { preserveSelection: true }) {
  if (mayRowsDiffer) lobby.shownRows = updateTablesOnSubFilterSelection()
  tell('LOBBY_TABLE_LISTING_UPDATE', { tableList: lobby.shownRows, isRefreshTable: false, ...details })
}
