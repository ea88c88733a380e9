import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { environment } from '#poker/core/environment'
import { getNonNullValues } from '#poker/core/maps'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { TableOpenResult, TableOpenValidator } from '#poker/core/TableOpenValidator'
import { getCurrentTexts } from '#poker/core/texts/currentTexts'
import { findOpenWindow } from '#poker/desktop/gameWindows'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { sendToWindow } from '#poker/desktop/windowMessages'
import type {
  PlayedCashTables,
  GroupTableOpened,
  TournamentStart,
  PlayedTournamentTables,
} from '#poker/services/protocol/lobbyMessages'
import { splitBoardId } from '#poker/services/table/boardId'
import { GameDataService, tableSessions } from '#poker/services/table/GameDataService'
import {
  closeTable,
  hasTableWithAutoOpenBlock,
  getTournamentOrTableKey,
  removeActiveTable,
  setAutoOpenBlock,
  getAutoOpenBlock,
} from '#poker/services/table/openTables/activeTables'
import { cancelExit, getOtherTournamentTables } from '#poker/services/table/openTables/tableExits'
import { bringTableToFront } from '#poker/services/table/openTables/bringTableToFront'
import { emitAllTileUpdates } from '#poker/services/table/openTables/tableStrip'
import { reopenOrOfferTable, openTableWindow } from '#poker/services/table/openTables/tableWindow'
import {
  hideLoader,
  isAtTable,
  getTableOpeningText,
  getPopupTranslations,
  showMessage,
  showTableLoader,
  emitPokerEvent,
  showTableLimitMessage,
  closeInAppPage,
} from '#poker/services/uiEvents'
import { NO_RESPONSE, NOT_CONNECTED, REQUEST_TIMEOUT_MS } from '#poker/services/transport/SocketioManager'
import { processValues } from '#shared/processValues'
import { getSessionId } from './connectionParams'
import { isGroupedView } from './joinState'
import type { LobbySession } from './session'
import {
  toGroupTableRecord,
  toPlayedCashTableRecord,
  toPlayedTournamentTableRecord,
  toStartedTableRecord,
} from './tableRecords'
import { showInLobbyAndActiveWindow } from './windowFocus'

/** Opens the tables that the player selects in the lobby, and those where the server holds a seat for the player. */

export const PRIVATE_LOBBY_ID = 7
/** Pause before a refused request for the player's tables is repeated. Short, because the player may be in a hand. */
const REFUSAL_PAUSE_MS = REQUEST_TIMEOUT_MS / 3

export const checkTableLimit = ({ boardId }: ActiveTableModel) => TableOpenValidator.getInstance().openTable(boardId)

/** Opens a table. If it is in a group of similar tables and isn't open yet, the server picks a table of that group. */
export function changeActiveTableModelData(lobby: LobbySession, table: ActiveTableModel) {
  const isGrouped = isGroupedView() && !!table.groupId
  if (isGrouped && checkTableLimit(table) !== TableOpenResult.ALREADY_OPEN) void requestGroupTable(lobby, table)
  else openOrFocusTable(table)
}

function openOrFocusTable(table: ActiveTableModel) {
  if (environment.useMockConnection) {
    hideLoader()
    return showMessage("Tables aren't available without a server.")
  }
  const isNew = checkTableLimit(table) === TableOpenResult.NEW
  if (isNew) cancelExit(table.boardId)
  if (StaticKey.IS_DESKTOP_BROWSER) return openTableWindow(table)
  if (isNew) openTable(table)
  else bringTableToFront(table)
  if (processValues.hideGame) {
    processValues.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
    return closeInAppPage()
  }
  emitPokerEvent('OPEN_NEW_GAME_TABLE', table.boardId)
  if (isAtTable()) return
  emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.GAME })
  closeInAppPage()
}

/** Opens a table in front. Connects it at once, because drawing it takes a while on a slow phone. */
function openTable(table: ActiveTableModel) {
  bringTableToFront(table)
  if (environment.useMockConnection) return
  GameDataService.getInstance(table.boardId).connectToSocket(table.boardId, table.serverURL)
}

async function requestGroupTable(lobby: LobbySession, { gameId, groupId, coinType }: ActiveTableModel) {
  const { answer } = await lobby.sendRequest('CashGameGroupTableOpenRequest', {
    lobbyId: StaticKey.PROFILE_INFO_DATA?.categories.find(({ highlight }) => highlight)?.id,
    sessionId: getSessionId(),
    gameId,
    groupId: Number(groupId),
    coinType: coinType === undefined ? undefined : Number(coinType),
    userId: StaticKey.PROFILE_INFO_DATA?.userId,
  })
  if (answer?.tableDetails) return openAssignedTable(toGroupTableRecord(answer.tableDetails, { groupId, coinType }))
  hideLoader()
  showMessage(getPopupTranslations().server_error_txt)
}

/** Opens the table that the server has picked. The server may send it twice, as a response and as a push. */
function openAssignedTable(table: ActiveTableModel) {
  const result = checkTableLimit(table)
  if (result === TableOpenResult.LIMIT_REACHED) {
    hideLoader()
    showTableLimitMessage()
  } else if (result === TableOpenResult.NEW && table.lobbyId === PRIVATE_LOBBY_ID) {
    hideLoader()
    emitPokerEvent('OPEN_LOBBY_PASSWORD_MODEL', { status: true, tableData: table })
  } else openOrFocusTable(table)
}

export function openGroupTable({ tableDetails }: GroupTableOpened) {
  if (tableDetails) openAssignedTable(toGroupTableRecord(tableDetails))
}

/**
 * Requests the tables where the player has a seat or an unread tournament result, for example after a reconnect. The
 * server sends them as pushes. If it refuses or doesn't respond, repeats the request without telling the player.
 */
export async function sendUserPlayedTableRequest(lobby: LobbySession) {
  StaticKey.CALL_USER_PLAYED_REQUEST = false
  const userId = StaticKey.PROFILE_INFO_DATA?.userId
  const { err } = await lobby.sendRequest('userPlayedTableRequest', { gameType: 1, sessionId: getSessionId(), userId })
  if (!err) return
  StaticKey.CALL_USER_PLAYED_REQUEST = true
  // While disconnected, do nothing, because the request is repeated after the reconnect.
  if (err !== NOT_CONNECTED) lobby.requestMissingTablesLater(err === NO_RESPONSE ? 0 : REFUSAL_PAUSE_MS)
}

/**
 * Requests the player's tables if the lobby hasn't received them since the last connect. Does nothing without a profile,
 * because a table then wouldn't recognise its player.
 */
export function requestMissingTables(lobby: LobbySession) {
  if (StaticKey.CALL_USER_PLAYED_REQUEST && StaticKey.PROFILE_INFO_DATA) void sendUserPlayedTableRequest(lobby)
}

type TableOpener = (table: ActiveTableModel) => void

/** Opens tables where the player has a seat or an unread result. Skips tables that are open or that the player left. */
function openTablesWithHeldSeats(tables: ActiveTableModel[], open: TableOpener, onAlreadyOpen?: TableOpener) {
  // Request the tables again once the profile has loaded, because a table needs it to recognise its player.
  if (!StaticKey.PROFILE_INFO_DATA) return void (StaticKey.CALL_USER_PLAYED_REQUEST = true)
  const waitingTables: ActiveTableModel[] = []
  let hasChanged = false
  for (const table of tables) {
    const block = getAutoOpenBlock(table)
    // Skip tables that the player has left. The server may not have processed the exit yet. In a tournament, it even
    // keeps the player's seat, and may move it to another table.
    if (block === 'leaving' || block === 'left') continue
    replaceTableAfterMove(table)
    closeTablesWithOldResults(table)
    const result = checkTableLimit(table)
    if (result === TableOpenResult.ALREADY_OPEN) onAlreadyOpen?.(table)
    if (result === TableOpenResult.ALREADY_OPEN || reuseTournamentWindow(table)) continue
    const mustWait = result === TableOpenResult.LIMIT_REACHED
    if (mustWait !== (block === 'no room')) {
      setAutoOpenBlock(table.boardId, mustWait ? 'no room' : undefined)
      hasChanged = true
    }
    if (mustWait) waitingTables.push(table)
    else open(table)
  }
  if (hasChanged && waitingTables.length) showUnopenedTablesMessage(waitingTables)
}

/** Tells the player which tables can't open yet because of the table limit. */
function showUnopenedTablesMessage(tables: ActiveTableModel[]) {
  const names = tables.map(({ tournamentName }) => `"${tournamentName}"`).join(' and ')
  const when =
    tables.length > 1
      ? `${names} will open when you leave other tables.`
      : `${names} will open when you leave another table.`
  showInLobbyAndActiveWindow(`${getCurrentTexts().tournamentDetailsLobby.maxTableReachedMsg}.\n${when}`)
}

/** Call this after closing a table. Requests the player's seats again if the table limit kept a table from opening. */
export function retryUnopenedTables(lobby: LobbySession) {
  if (hasTableWithAutoOpenBlock('no room')) void sendUserPlayedTableRequest(lobby)
}

/** Opens the cash tables where the player still has a seat. On a phone, the last one is in front. */
export function cashGamePlayedTableResponse({ tableDetails }: PlayedCashTables) {
  const previousCount = StaticKey.ACTIVE_TABLES_DATA.length
  const isDesktop = StaticKey.IS_DESKTOP_BROWSER
  openTablesWithHeldSeats(
    getNonNullValues(tableDetails).map(toPlayedCashTableRecord),
    isDesktop ? reopenOrOfferTable : openTable,
  )
  // With canned responses, stay in the lobby, because tables need a server.
  if (isDesktop || StaticKey.ACTIVE_TABLES_DATA.length === previousCount || environment.useMockConnection) return
  // Discard the deep link, because the player's tables take precedence.
  processValues.DEEPLINK_DATA = undefined
  showTableLoader(getTableOpeningText())
  emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.GAME })
}

/** Replaces the table where the player had a seat in the same tournament, so that only the new one is open. */
export function replaceTableAfterMove({ boardId, roomId, tournamentId }: ActiveTableModel) {
  // On desktop, also reuse a window that only shows an old result, because the browser may block a new one.
  const oldTable = getOtherTournamentTables(boardId).find(
    (table) => table.connection.ownSeat !== null || (StaticKey.IS_DESKTOP_BROWSER && table.result),
  )
  if (!oldTable) return
  const tableChange = { tournamentId, tableId: splitBoardId(oldTable.boardId).roomId, newTableId: roomId }
  oldTable.responseAccumulator({
    data: { classObj: { action: 'TournamentTableWindowRefreshResponse', ...tableChange } },
  })
}

/** Closes tables with an old result, because the player has entered the tournament again. */
function closeTablesWithOldResults({ boardId }: ActiveTableModel) {
  for (const table of getOtherTournamentTables(boardId)) {
    if (!table.result) continue
    table.disconnectSocket(table.boardId)
    closeTable(table.boardId)
  }
}

/**
 * On desktop, sends the table to the window of the tournament's old table, because only that window knows whether the
 * player had a seat there. Returns whether there is such a window.
 */
function reuseTournamentWindow(table: ActiveTableModel) {
  const oldRecord = StaticKey.ACTIVE_TABLES_DATA.find(
    ({ boardId }) => getTournamentOrTableKey(boardId) === getTournamentOrTableKey(table.boardId),
  )
  if (!oldRecord || !StaticKey.IS_DESKTOP_BROWSER) return false
  const page = findOpenWindow(OpenWindow.tableWindowName(oldRecord))
  if (page) sendToWindow(page, { type: 'seatMoved', record: table })
  else {
    // The old window is closed. Give its record the new table's data, because buttons may still refer to the record.
    removeActiveTable(oldRecord.boardId)
    Object.assign(oldRecord, table)
  }
  return !!page
}

/** Opens the tournament tables where the player has a seat or an unread result. */
export function openTournamentTable(lobby: LobbySession, { tableDetails }: PlayedTournamentTables) {
  openTablesWithHeldSeats(getNonNullValues(tableDetails).map(toPlayedTournamentTableRecord), (table) => {
    if (StaticKey.IS_DESKTOP_BROWSER) return reopenOrOfferTable(table)
    processValues.DEEPLINK_DATA = undefined
    showTableLoader()
    changeActiveTableModelData(lobby, table)
  })
}

/** Opens the player's table when a tournament starts, even if the player isn't in the lobby. */
export function tournamentStartResponse(lobby: LobbySession, start: TournamentStart) {
  const table = toStartedTableRecord(start)
  // Other tables couldn't open either, because of the table limit. Request them all, so that one message names them
  // all.
  if (checkTableLimit(table) === TableOpenResult.LIMIT_REACHED && hasTableWithAutoOpenBlock('no room'))
    return void sendUserPlayedTableRequest(lobby)
  // On desktop, don't call `changeActiveTableModelData`. It would clear the table's `AutoOpenBlock`, even if the
  // browser then blocks the new window.
  const open = StaticKey.IS_DESKTOP_BROWSER ? openTableWindow : () => changeActiveTableModelData(lobby, table)
  openTablesWithHeldSeats([table], open, showWatchedTable)
}

/**
 * Shows a table that the player was watching before registering. Does nothing while the player is at a table, because
 * the table strip already shows this one.
 */
function showWatchedTable(table: ActiveTableModel) {
  if (!isAtTable()) openOrFocusTable(table)
}

/** Clears the cards and timers in the table strip after a reconnect, because they are out of date. */
export function updateActiveTableTimerStatus() {
  for (const table of StaticKey.ACTIVE_TABLES_DATA) {
    // Skip tables with their own connection: it keeps them up to date, even while the lobby's updates are paused.
    if (tableSessions.get(table.boardId)?.boardModel.players.length) continue
    table.timerActive = false
    table.cards = []
  }
  emitAllTileUpdates()
}
