import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { TournamentRecord } from '#poker/core/lobbyModel'
import { IN_APP_SCREEN_EVENT_NAMES } from '#poker/core/PokerConstants'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { findOpenWindow, registerLobbyWindow, getGameScreenCount, getTableWindows } from '#poker/desktop/gameWindows'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import {
  subscribeToWindowMessages,
  sendToWindow,
  sendToOtherWindows,
  type WindowRecord,
  type WindowMessageHandlers,
} from '#poker/desktop/windowMessages'
import {
  addActiveTable,
  removeActiveTable,
  setAutoOpenBlock,
  getAutoOpenBlock,
} from '#poker/services/table/openTables/activeTables'
import { cancelExit, resumeExit } from '#poker/services/table/openTables/tableExits'
import { applyPreferences } from '#poker/services/table/preferences'
import { findOpenTable, emitAllTileUpdates } from '#poker/services/table/openTables/tableStrip'
import { openTableWindow, offerTableWindow, onTableWindowOpened } from '#poker/services/table/openTables/tableWindow'
import { offerTournamentWindow, openTournamentWindow } from '#poker/services/tournament/tournamentWindow'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { isDesktopLayer } from '#shared/settings'
import { getLobbyClient } from './DataService'
import { sendUserPlayedTableRequest } from './tableOpening'
import { onRegistrationChanged } from './roomRefresh'
import { scheduleNextWindow, onWindowRenamed, setWaitingReason, onWindowUsed } from './windowFocus'

const isTableRecord = (windowRecord: WindowRecord): windowRecord is ActiveTableModel => 'boardId' in windowRecord

/** How the lobby handles messages from the other windows. */
export const lobbyRoutes = {
  ready: (_message, from) => OpenWindow.sendStartData(from),
  windowUsed: ({ isTyping }, from) => onWindowUsed(from.name, isTyping),
  tableWaiting({ boardId, reason, isNew }, from) {
    const table = findOpenTable({ boardId })
    if (table) Object.assign(table, { timerActive: !!reason, isSeatHeld: reason === 'seat' })
    emitAllTileUpdates()
    setWaitingReason(from.name, reason, isNew)
  },
  'focus-child': () => OpenWindow.adoptAllWindows(),

  open({ kind, record: windowRecord }) {
    if (isTableRecord(windowRecord)) openTableWindow(windowRecord)
    else OpenWindow.toNewWindow(kind, windowRecord)
  },
  windowBlocked({ record: windowRecord }) {
    if (!isTableRecord(windowRecord)) return
    offerTableWindow(windowRecord)
    scheduleNextWindow()
  },
  // Register the window here, because a tournament's window may have opened it instead of the lobby.
  opened({ record: windowRecord }, from) {
    OpenWindow.registerWindow(from.name, from, windowRecord)
    // A newly opened page of the operator has to show the waiting table, too. `scheduleNextWindow` sends it.
    if (!isTableRecord(windowRecord)) return scheduleNextWindow()
    addActiveTable(windowRecord)
    onTableWindowOpened(windowRecord)
    // Mark the table as not waiting, because a reloaded window hasn't received the current turn yet.
    setWaitingReason(from.name)
    if (getAutoOpenBlock(windowRecord) === 'leaving') sendToWindow(from, { type: 'resumeExit', record: windowRecord })
    // Request the held seats, because the server then also sends the player's cards, which the new table tile doesn't
    // show yet.
    requestHeldSeats()
  },
  autoOpenBlock(message, from) {
    const { boardId, reason } = message
    if (reason) return setAutoOpenBlock(boardId, reason)
    cancelExit(boardId)
    // Don't notify the sender, because the player may be leaving the table there again by now.
    sendToOtherWindows(message, from)
  },
  moved({ from: oldBoardId, record: windowRecord }, from) {
    OpenWindow.renameWindowAfterMove(from, windowRecord)
    onWindowRenamed(OpenWindow.tableWindowName({ boardId: oldBoardId }), OpenWindow.tableWindowName(windowRecord))
    removeActiveTable(oldBoardId)
    if (isTableRecord(windowRecord)) addActiveTable(windowRecord)
  },

  registration({ tournamentId, isRegistered }) {
    const lobby = getLobbyClient()
    if (lobby) onRegistrationChanged(lobby, tournamentId, isRegistered)
  },
  open_tournament_lobby({ tournamentId }) {
    const record = findTournamentRecord(tournamentId)
    if (!record) return
    // An open window may have to switch to this tournament. Without one, offer a button: the browser would block a new
    // window, because the player hasn't clicked in this one.
    if (findOpenWindow('tournament_details')) openTournamentWindow(record)
    else offerTournamentWindow(record)
  },
  Leaderboard() {
    const { navigateType, navigateLink } = IN_APP_SCREEN_EVENT_NAMES
    ExternalBroadcaster.communicateToOperator(navigateType.open, navigateLink.leaderBoard)
  },

  themeEngineObjectUpdate(message) {
    const [table] = getTableWindows()
    if (table) sendToWindow(table, message)
  },
  themeEngineChange(message, from) {
    applyPreferences(message.themeObject, [])
    sendToOtherWindows(message, from)
  },
  notes: sendToOtherWindows,
} satisfies WindowMessageHandlers

/** Returns the tournament's lobby row. If it isn't listed, returns a record created from its open table. */
function findTournamentRecord(tournamentId: number): TournamentRecord | undefined {
  const row = StaticKey.LOBBY_TABLE_MODAL_DATA.find((lobbyRow) => lobbyRow.tournamentId === tournamentId)
  const table = StaticKey.ACTIVE_TABLES_DATA.find((openTable) => openTable.tournamentId === tournamentId)
  if (row || !table) return row
  // Don't copy the board id. With it, the lobby would treat the tournament's window as the table's.
  const { serverURL, tournamentName } = table
  return { tournamentId, roomId: tournamentId, serverURL, tournamentName }
}

/**
 * On desktop, manages the other windows and the list of open tables. Returns a function that stops this and closes the
 * other windows.
 */
export function manageChildWindows() {
  if (!isDesktopLayer()) return () => {}
  const closeOthers = () => OpenWindow.closeAllChild()
  const removeLobbyListeners = registerLobbyWindow({
    closeOthers,
    checkWindows: handleClosedWindows,
    onPlayerActivity(isTyping) {
      onWindowUsed('lobby', isTyping)
      handleClosedWindows()
    },
    onLeave: (event) => {
      if (getGameScreenCount()) event.preventDefault()
    },
  })
  const unsubscribe = subscribeToWindowMessages(lobbyRoutes)
  StaticKey.GLOBAL_EMITTER.on(PokerEventNames.ACTIVE_TABLE_CHANGE_EVENT, scheduleNextWindow)
  return () => {
    StaticKey.GLOBAL_EMITTER.off(PokerEventNames.ACTIVE_TABLE_CHANGE_EVENT, scheduleNextWindow)
    closeOthers()
    unsubscribe()
    removeLobbyListeners()
  }
}

function requestHeldSeats() {
  const lobby = getLobbyClient()
  if (lobby) void sendUserPlayedTableRequest(lobby)
}

function handleClosedWindows() {
  const closed = OpenWindow.removeClosedWindows().filter(isTableRecord)
  for (const record of closed) {
    removeActiveTable(record.boardId)
    setWaitingReason(OpenWindow.tableWindowName(record))
    const block = getAutoOpenBlock(record)
    if (block === 'leaving') resumeExit(record)
    else if (!block) setAutoOpenBlock(record.boardId, 'closed')
  }
  // Closing a window doesn't give up the seat. Request the held seats, to offer the player these tables again.
  if (closed.length) requestHeldSeats()
  OpenWindow.adoptOrphanedWindows()
}
