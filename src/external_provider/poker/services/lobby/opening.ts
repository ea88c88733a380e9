import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { environment } from '#poker/core/environment'
import { valuesOf } from '#poker/core/maps'
import { IN_APP_SCREEN_EVENT_NAMES } from '#poker/core/PokerConstants'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { TableOpenResult, TableOpenValidator } from '#poker/core/TableOpenValidator'
import { shownTexts } from '#poker/core/texts/shownTexts'
import { openWindow } from '#poker/desktop/gameWindows'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { sendToWindow } from '#poker/desktop/windowMessages'
import type {
  CashTablesPlayed,
  GroupTableOpened,
  TournamentStart,
  TournamentTablesPlayed,
} from '#poker/services/protocol/lobbyMessages'
import { splitBoardId } from '#poker/services/table/boardId'
import { sessions } from '#poker/services/table/GameDataService'
import {
  closeTable,
  isAnyAside,
  placeOf,
  removeActiveTable,
  setAside,
  whyAside,
} from '#poker/services/table/openTables/activeTables'
import { comeBack, tablesBeside } from '#poker/services/table/openTables/exits'
import { putInFront } from '#poker/services/table/openTables/putInFront'
import { tellOpenTables } from '#poker/services/table/openTables/strip'
import { bringBack, openTableWindow } from '#poker/services/table/openTables/tableWindow'
import {
  hideLoader,
  isAtTable,
  openingText,
  popupTexts,
  showMessage,
  showTableLoader,
  tell,
  tellFull,
} from '#poker/services/tell'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import { sessionId } from './connection'
import { isGroupedView } from './joinState'
import type { LobbySession } from './session'
import { groupTable, playedCashTable, playedTournamentTable, startedTable } from './tableRecords'
import { tellEverywhere } from './turnWindows'

/** Tables that the player opens from the lobby, and those that the server opens for him. */

export const PRIVATE = 7

export const mayOpen = ({ boardId }: ActiveTableModel) => TableOpenValidator.getInstance().openTable(boardId)

function closeInAppPage() {
  const { navigateType, navigateLink } = IN_APP_SCREEN_EVENT_NAMES
  ExternalBroadcaster.communicateToOperator(navigateType.close, navigateLink.inAppScreen)
}

/** Out of a group the server picks the table, unless the player already has that very one open. */
export function changeActiveTableModelData(lobby: LobbySession, table: ActiveTableModel) {
  const isGrouped = isGroupedView() && !!table.groupId
  if (isGrouped && mayOpen(table) !== TableOpenResult.ALREADY_OPEN) void askForTableOfGroup(lobby, table)
  else bringUp(table)
}

function bringUp(table: ActiveTableModel) {
  if (environment.useMockConnection) {
    hideLoader()
    return showMessage('Tables need a server.')
  }
  if (mayOpen(table) === TableOpenResult.NEW) comeBack(table.boardId)
  if (StaticKey.IS_DESKTOP_BROWSER) return openTableWindow(table)
  putInFront(table)
  if (processValues.hideGame) {
    processValues.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
    return closeInAppPage()
  }
  tell('OPEN_NEW_GAME_TABLE', table.boardId)
  if (isAtTable()) return
  tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.GAME })
  closeInAppPage()
}

async function askForTableOfGroup(lobby: LobbySession, { gameId, groupId, coinType }: ActiveTableModel) {
  const { answer } = await lobby.ask('CashGameGroupTableOpenRequest', {
    lobbyId: StaticKey.PROFILE_INFO_DATA?.categories.find(({ highlight }) => highlight)?.id,
    sessionId: sessionId(),
    gameId,
    groupId: Number(groupId),
    coinType: coinType === undefined ? undefined : Number(coinType),
    userId: StaticKey.PROFILE_INFO_DATA?.userId,
  })
  if (answer?.tableDetails) return openPicked(groupTable(answer.tableDetails, { groupId, coinType }))
  hideLoader()
  showMessage(popupTexts().server_error_txt)
}

/** The same table may come as the answer and as a push; the second time it is open already. */
function openPicked(table: ActiveTableModel) {
  const result = mayOpen(table)
  if (result === TableOpenResult.LIMIT_REACHED) {
    hideLoader()
    tellFull()
  } else if (result === TableOpenResult.NEW && table.lobbyId === PRIVATE) {
    hideLoader()
    tell('OPEN_LOBBY_PASSWORD_MODEL', { status: true, tableData: table })
  } else bringUp(table)
}

export function openGroupTable({ tableDetails }: GroupTableOpened) {
  if (tableDetails) openPicked(groupTable(tableDetails))
}

/** Asked after an entry, and whenever the line was away; the tables come as pushes. */
export async function sendUserPlayedTableRequest(lobby: LobbySession) {
  StaticKey.CALL_USER_PLAYED_REQUEST = false
  const userId = StaticKey.PROFILE_INFO_DATA?.userId
  const { err } = await lobby.ask('userPlayedTableRequest', { gameType: 1, sessionId: sessionId(), userId })
  // The next list asks again.
  if (err) StaticKey.CALL_USER_PLAYED_REQUEST = true
}

type Open = (table: ActiveTableModel) => void

/** The server names tables at which he has a seat: each opens that he neither has open nor has left. */
function takeSeats(tables: ActiveTableModel[], open: Open, comeForward?: Open) {
  const waiting: ActiveTableModel[] = []
  let isNews = false
  for (const table of tables) {
    const why = whyAside(table)
    // Whether or not the server has heard his goodbye: now it only moves his seat.
    if (why === 'leaving' || why === 'left') continue
    followMove(table)
    closeEnded(table)
    const result = mayOpen(table)
    if (result === TableOpenResult.ALREADY_OPEN) comeForward?.(table)
    if (result === TableOpenResult.ALREADY_OPEN || callOldWindow(table)) continue
    const waits = result === TableOpenResult.LIMIT_REACHED
    if (waits !== (why === 'no room')) {
      setAside(table.boardId, waits ? 'no room' : undefined)
      isNews = true
    }
    if (waits) waiting.push(table)
    else open(table)
  }
  if (isNews && waiting.length) tellWaiting(waiting)
}

/** Seats without a place. He reads of them whenever others wait than before. */
function tellWaiting(tables: ActiveTableModel[]) {
  const names = tables.map(({ tournamentName }) => `"${tournamentName}"`).join(' and ')
  const when =
    tables.length > 1
      ? `Your seats at ${names} open as soon as you leave other tables.`
      : `Your seat at ${names} opens as soon as you leave another table.`
  tellEverywhere(`${shownTexts().tournamentDetailsLobby.maxTableReachedMsg}.\n${when}`)
}

/** A table was closed, and there may be one that waits for its place. */
export function takeRoom(lobby: LobbySession) {
  if (isAnyAside('no room')) void sendUserPlayedTableRequest(lobby)
}

/** The player still has seats: he goes on at his tables, the last one in front. */
export function cashGamePlayedTableResponse({ tableDetails }: CashTablesPlayed) {
  const before = StaticKey.ACTIVE_TABLES_DATA.length
  const isDesk = StaticKey.IS_DESKTOP_BROWSER
  takeSeats(valuesOf(tableDetails).map(playedCashTable), isDesk ? bringBack : putInFront)
  // Canned answers keep him in the lobby.
  if (isDesk || StaticKey.ACTIVE_TABLES_DATA.length === before || environment.useMockConnection) return
  // Where he plays comes before a link that he has followed.
  processValues.DEEPLINK_DATA = undefined
  showTableLoader(openingText())
  tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.GAME })
}

/** Whoever was moved while his table had no line goes on there: it becomes the new one, and he has no two to leave. */
export function followMove({ boardId, roomId, tournamentId }: ActiveTableModel) {
  // At a desk a window that only shows how his last entry has ended takes the new one: the browser may refuse another.
  const old = tablesBeside(boardId).find(
    (table) => table.connection.ownSeat !== null || (StaticKey.IS_DESKTOP_BROWSER && table.result),
  )
  if (!old) return
  const shift = { tournamentId, tableId: splitBoardId(old.boardId).roomId, newTableId: roomId }
  old.responseAccumulator({ data: { classObj: { action: 'TournamentTableWindowRefreshResponse', ...shift } } })
}

/** He has entered anew: nobody has to read any more how his last entry has ended. */
function closeEnded({ boardId }: ActiveTableModel) {
  for (const table of tablesBeside(boardId)) {
    if (!table.result) continue
    table.disconnectSocket(table.boardId)
    closeTable(table.boardId)
  }
}

/** At a desk only the window of his old table knows whether he has sat there. */
function callOldWindow(table: ActiveTableModel) {
  const old = StaticKey.ACTIVE_TABLES_DATA.find(({ boardId }) => placeOf(boardId) === placeOf(table.boardId))
  if (!old || !StaticKey.IS_DESKTOP_BROWSER) return false
  const page = openWindow(OpenWindow.nameOfTable(old))
  if (page) sendToWindow(page, { type: 'called', record: table })
  else {
    // It has been closed, and whatever still offers to open it leads to the new one.
    removeActiveTable(old.boardId)
    Object.assign(old, table)
  }
  return !!page
}

export function openTournamentTable(lobby: LobbySession, { tableDetails }: TournamentTablesPlayed) {
  takeSeats(valuesOf(tableDetails).map(playedTournamentTable), (table) => {
    if (StaticKey.IS_DESKTOP_BROWSER) return bringBack(table)
    processValues.DEEPLINK_DATA = undefined
    showTableLoader()
    changeActiveTableModelData(lobby, table)
  })
}

/** A starting tournament takes the player to his table from every screen. */
export function tournamentStartResponse(lobby: LobbySession, start: TournamentStart) {
  const table = startedTable(start)
  // Others wait for a place as well: the server names them all.
  if (mayOpen(table) === TableOpenResult.LIMIT_REACHED && isAnyAside('no room'))
    return void sendUserPlayedTableRequest(lobby)
  // It may only have moved him: a window that he has closed counts as closed until another one stands.
  const open = StaticKey.IS_DESKTOP_BROWSER ? openTableWindow : () => changeActiveTableModelData(lobby, table)
  takeSeats([table], open, comeForward)
}

/** He has watched this very table before he entered. While he plays at another one, its tile leads there. */
function comeForward(table: ActiveTableModel) {
  if (!isAtTable()) bringUp(table)
}

/** What the strip showed of the hands is out of date once the connection was lost. */
export function updateActiveTableTimerStatus() {
  for (const table of StaticKey.ACTIVE_TABLES_DATA) {
    // The table's own line keeps it, and whoever is at the tables by now does not hear the lobby.
    if (sessions.get(table.boardId)?.boardModel.players.length) continue
    table.timerActive = false
    table.cards = []
  }
  tellOpenTables()
}
