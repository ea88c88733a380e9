import type { LobbyCategory } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { getPopupTranslations, showMessage, emitPokerEvent } from '#poker/services/uiEvents'
import { NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { getSessionId } from './connectionParams'
import { updateTablesOnSubFilterSelection } from './filters'
import { hasLoadFailed, showLoadFailure } from './loadFailure'
import { createLobbyTablesModelData } from './rows'
import { prepareTableConnection } from './prepareConnections'
import type { LobbySession } from './session'
import { requestMissingTables } from './tableOpening'

const isSelectedCategory = (main: LobbyCategory | undefined) => !!main && main.id === StaticKey.LOBBY_MAIN_CATEGORY?.id

/** Requests the rows of a main category, stores them and shows them. */
export async function getLobbyTables(lobby: LobbySession, main: LobbyCategory) {
  const request = lobby.sendRequest('TableRequest', {
    lobbyId: main.id,
    gameId: 0,
    gameType: 1,
    pcRequest: 0,
    SessionId: getSessionId(),
    sessionId: getSessionId(),
    userId: StaticKey.PROFILE_INFO_DATA?.userId,
  })
  lobby.latestListRequest = request
  requestMissingTables(lobby)
  const { err, answer } = await request
  // Each list request starts live updates. Stop them if another screen covers the lobby, as it may do after a
  // reconnect.
  if (StaticKey.MAIN_LOBBY_SOCKET_PAUSE) lobby.stopLiveUpdates(main.id)
  // Ignore the response if the player has switched to another category, which sends its own request.
  if (!isSelectedCategory(main)) return
  if (!answer) {
    // Ignore the error if the list has been requested again in the meantime.
    if (err !== NOT_CONNECTED && request === lobby.latestListRequest) handleFailedList(lobby, main)
    return
  }
  if (lobby.isProfileCurrent) hasLoadFailed.show(false)
  const isReload = isSelectedCategoryLoaded(lobby)
  createLobbyTablesModelData(answer, main)
  lobby.loadedCategory = main
  if (StaticKey.SHOW_PRELODER_SHIMMER) {
    emitPokerEvent('LOBBY_SHIMMER_LOADER', false)
    emitPokerEvent('INITIAL_LOADER', false)
    StaticKey.SHOW_PRELODER_SHIMMER = false
  }
  if (isReload) {
    // Keep the selected tab and filter chip. `updateCategoryHighlightData` would reset them.
    emitPokerEvent('LOBBY_SUB_CATEGORY', StaticKey.PROFILE_INFO_DATA?.categories)
    showMatchingRows(lobby, true)
  } else lobby.updateCategoryHighlightData(StaticKey.LOBBY_MAIN_CATEGORY ?? main)
  if (!StaticKey.MAIN_LOBBY_SOCKET_PAUSE) prepareTableConnection(lobby)
}

/**
 * Handles a failed request for the rows of `main`. If another category's rows are still loaded, returns to that
 * category.
 */
function handleFailedList(lobby: LobbySession, main: LobbyCategory) {
  const { loadedCategory } = lobby
  if (!loadedCategory || loadedCategory.id === main.id) {
    showLoadFailure()
    return showMatchingRows(lobby, true)
  }
  // Show no error while another screen covers the lobby, because the rows are requested again on return.
  if (StaticKey.MAIN_LOBBY_SOCKET_PAUSE) return
  StaticKey.LOBBY_MAIN_CATEGORY = loadedCategory
  lobby.updateCategoryHighlightData(loadedCategory)
  // Request the old category again, because the server may now be sending updates for the other one.
  void lobby.getLobbyTables(loadedCategory)
  showMessage(getPopupTranslations().server_error_txt)
}

/** Returns whether the loaded rows belong to the selected category. */
export const isSelectedCategoryLoaded = (lobby: LobbySession) => isSelectedCategory(lobby.loadedCategory)

/** Shows the rows that match the current selection. With `isReload`, rows that are already on screen don't move. */
export function showMatchingRows(lobby: LobbySession, isReload = false) {
  const hasRows = isSelectedCategoryLoaded(lobby)
  if (hasRows) lobby.shownRows = updateTablesOnSubFilterSelection()
  emitPokerEvent('LOBBY_TABLE_LISTING_UPDATE', { tableList: hasRows ? lobby.shownRows : [], isRefreshTable: !isReload })
}

/** Filters and sorts the rows again. Call this from time to time, because most live updates don't do it. */
export function sortRowsAgain(lobby: LobbySession) {
  if (isSelectedCategoryLoaded(lobby)) showMatchingRows(lobby)
}

/** Shows the rows after a live update. Filters them again only if requested, because most updates don't need that. */
export function showRefreshedRows(
  lobby: LobbySession,
  mustFilterAgain: boolean,
  details?: { preserveSelection: true },
) {
  if (mustFilterAgain) lobby.shownRows = updateTablesOnSubFilterSelection()
  emitPokerEvent('LOBBY_TABLE_LISTING_UPDATE', { tableList: lobby.shownRows, isRefreshTable: false, ...details })
}
