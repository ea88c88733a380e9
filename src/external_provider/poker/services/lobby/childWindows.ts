import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { IN_APP_SCREEN_EVENT_NAMES } from '#poker/core/PokerConstants'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { becomeLobbyWindow, getGameScreenCount, tableWindows } from '#poker/desktop/gameWindows'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import {
  hearWindows,
  sendToWindow,
  tellChildren,
  type WindowRecord,
  type WindowRoutes,
} from '#poker/desktop/windowMessages'
import { addActiveTable, removeActiveTable, setAside, whyAside } from '#poker/services/table/openTables/activeTables'
import { comeBack, goOnLeaving } from '#poker/services/table/openTables/exits'
import { takeTheme } from '#poker/services/table/preferences'
import { recordAt, tellOpenTables } from '#poker/services/table/openTables/strip'
import { openTableWindow, putOff, takeOpened } from '#poker/services/table/openTables/tableWindow'
import type { TournamentRecord } from '#poker/services/tournament/linked'
import { offerTournamentWindow } from '#poker/services/tournament/tournamentWindow'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { isDesktopLayer } from '#shared/settings'
import { lobbyClient } from './DataService'
import { sendUserPlayedTableRequest } from './opening'
import { takeRegistration } from './roomRefresh'
import { lookAround, takeMove, takeQuestion, takeVisit } from './turnWindows'

const isTable = (record: WindowRecord): record is ActiveTableModel => 'boardId' in record

/** What the lobby does for the windows around it. */
const lobbyRoutes: WindowRoutes = {
  ready: (_message, from) => OpenWindow.answerReady(from),
  visited: ({ isTyping }, from) => takeVisit(from.name, isTyping),
  asking({ boardId, question, isNew }, from) {
    const table = recordAt({ boardId })
    if (table) Object.assign(table, { timerActive: !!question, isSeatHeld: question === 'seat' })
    tellOpenTables()
    takeQuestion(from.name, question, isNew)
  },
  'focus-child': () => OpenWindow.adoptAll(),

  open({ kind, record }) {
    if (isTable(record)) openTableWindow(record)
    else OpenWindow.toNewWindow(kind, record)
  },
  refused({ record }) {
    if (!isTable(record)) return
    putOff(record)
    lookAround()
  },
  // A tournament's window opens tables too.
  opened({ record }, from) {
    OpenWindow.remember(from.name, from, record)
    // A page of the operator has yet to hear which table waits.
    if (!isTable(record)) return lookAround()
    addActiveTable(record)
    takeOpened(record)
    // A page that was loaded anew has yet to hear whose turn it is.
    takeQuestion(from.name)
    if (whyAside(record) === 'leaving') sendToWindow(from, { type: 'exit', record })
    // His hand may be running there, and the new tile has yet to hear of it.
    askForSeats()
  },
  aside(message, from) {
    const { boardId, why } = message
    if (why) return setAside(boardId, why)
    comeBack(boardId)
    // A window that has said so itself may be leaving again by now.
    tellChildren(message, from)
  },
  moved({ from: before, record }, from) {
    OpenWindow.moved(from, record)
    takeMove(OpenWindow.nameOfTable({ boardId: before }), OpenWindow.nameOfTable(record))
    removeActiveTable(before)
    if (isTable(record)) addActiveTable(record)
  },

  registration({ tournamentId, isRegistered }) {
    const lobby = lobbyClient()
    if (lobby) takeRegistration(lobby, tournamentId, isRegistered)
  },
  open_tournament_lobby({ tournamentId }) {
    const record = tournamentOf(tournamentId)
    // Nobody has tapped here, so the browser would refuse a new window.
    if (record && !OpenWindow.foucsBrowser('tournament_details')) offerTournamentWindow(record)
  },
  Leaderboard() {
    const { navigateType, navigateLink } = IN_APP_SCREEN_EVENT_NAMES
    ExternalBroadcaster.communicateToOperator(navigateType.open, navigateLink.leaderBoard)
  },

  themeEngineObjectUpdate(message) {
    const [table] = tableWindows()
    if (table) sendToWindow(table, message)
  },
  themeEngineChange(message, from) {
    takeTheme(message.themeObject, [])
    tellChildren(message, from)
  },
  notes: tellChildren,
}

/** From the list when it is there, else from the table at which the player sits. */
function tournamentOf(tournamentId: number): TournamentRecord | undefined {
  const row = StaticKey.LOBBY_TABLE_MODAL_DATA.find((one) => one.tournamentId === tournamentId)
  const table = StaticKey.ACTIVE_TABLES_DATA.find((one) => one.tournamentId === tournamentId)
  return row ?? (table && { ...table, tournamentId, roomId: tournamentId })
}

/** The lobby's part for the windows around it: it answers them, and its list of tables follows them. */
export function hostChildWindows() {
  if (!isDesktopLayer()) return () => {}
  const closeOthers = () => OpenWindow.closeAllChild()
  const endLobby = becomeLobbyWindow({
    closeOthers,
    lookAfter,
    onVisit(isTyping) {
      takeVisit('lobby', isTyping)
      lookAfter()
    },
    onLeave: (event) => {
      if (getGameScreenCount()) event.preventDefault()
    },
  })
  const endMessages = hearWindows(lobbyRoutes)
  StaticKey.GLOBAL_EMITTER.on(PokerEventNames.ACTIVE_TABLE_CHANGE_EVENT, lookAround)
  return () => {
    StaticKey.GLOBAL_EMITTER.off(PokerEventNames.ACTIVE_TABLE_CHANGE_EVENT, lookAround)
    closeOthers()
    endMessages()
    endLobby()
  }
}

function askForSeats() {
  const lobby = lobbyClient()
  if (lobby) void sendUserPlayedTableRequest(lobby)
}

function lookAfter() {
  const closed = OpenWindow.takeClosed().filter(isTable)
  for (const record of closed) {
    removeActiveTable(record.boardId)
    takeQuestion(OpenWindow.nameOfTable(record))
    const why = whyAside(record)
    if (why === 'leaving') goOnLeaving(record)
    else if (!why) setAside(record.boardId, 'closed')
  }
  // Whoever has only closed the window still has his seat.
  if (closed.length) askForSeats()
  OpenWindow.adoptOrphans()
}
