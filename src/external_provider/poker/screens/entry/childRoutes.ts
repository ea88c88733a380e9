import { StaticKey } from '#poker/core/StaticKey'
import { TableOpenValidator } from '#poker/core/TableOpenValidator'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { sendToLobby, type WindowMessageHandlers } from '#poker/desktop/windowMessages'
import type { lobbyRoutes } from '#poker/services/lobby/childWindows'
import { replaceTableAfterMove } from '#poker/services/lobby/tableOpening'
import { tableSessions } from '#poker/services/table/GameDataService'
import { applyPreferences } from '#poker/services/table/preferences'
import { savePreferences } from '#poker/services/table/savePreferences'
import { getTournamentOrTableKey } from '#poker/services/table/openTables/activeTables'
import { resumeExit } from '#poker/services/table/openTables/tableExits'
import { updateWaitingTableNotice } from '#poker/services/table/openTables/waitingTable'
import { applyNotes } from '#poker/services/table/talk/saveNote'
import { showMessage, emitPokerEvent } from '#poker/services/uiEvents'
import { refreshTournaments } from '../pages/refreshBalance'

/** Requires a handler for each message that neither the lobby nor `ChildEntry` handles. */
type ChildRoutes = WindowMessageHandlers & Required<Omit<WindowMessageHandlers, keyof typeof lobbyRoutes | 'startData'>>

/** Message handlers of every desktop window except the lobby's. */
export const childRoutes: ChildRoutes = {
  // A tournament's window can open table windows, which then request their data from it.
  ready: (_message, from) => OpenWindow.sendStartData(from),
  open({ kind, record }) {
    if (!OpenWindow.toNewWindow(kind, record)) sendToLobby({ type: 'windowBlocked', record })
  },
  bringForward: ({ name }) => void OpenWindow.foucsBrowser(name),
  showWaitingTable: ({ record }) => updateWaitingTableNotice(record),
  showMessage: ({ text }) => showMessage(text),
  moved: ({ record }, from) => OpenWindow.renameWindowAfterMove(from, record),
  resumeExit: ({ record }) => resumeExit(record),
  // The lobby only forwards this message if the player is returning to the table. If this window is still leaving the
  // table, reconnect.
  autoOpenBlock({ boardId }) {
    const [record] = StaticKey.ACTIVE_TABLES_DATA
    if (!record || getTournamentOrTableKey(record.boardId) !== getTournamentOrTableKey(boardId)) return
    const connection = tableSessions.get(record.boardId)?.connection
    if (connection?.state.current.kind === 'leaving') connection.reopen(record.boardId, record.serverURL)
  },
  // The player's new table replaces the old one in this window. If the player is only watching a table here, the new
  // table opens in a window of its own.
  seatMoved({ record }) {
    replaceTableAfterMove(record)
    if (!TableOpenValidator.getInstance().checkIfTableIsOpened(record.boardId))
      sendToLobby({ type: 'open', kind: 'game', record })
  },

  logout({ data }) {
    emitPokerEvent('LOGOUT_SCREEN_EVENT')
    emitPokerEvent('SHOW_ERROR_MESSAGE_POPUP', data)
  },
  balance({ realBalance, playMoneyBalance }) {
    const profile = StaticKey.PROFILE_INFO_DATA
    if (!profile) return
    profile.realBalance = realBalance
    profile.practiceBalance = playMoneyBalance
    emitPokerEvent('PLAYER_BALANCE_UPDATE', profile)
    refreshTournaments()
  },
  avatar({ avatar }) {
    // The preferences contain the avatar too, and are always saved as a whole.
    StaticKey.THEME_ENGINE_OBJECT.avatarImage = avatar
    if (StaticKey.PROFILE_INFO_DATA) StaticKey.PROFILE_INFO_DATA.avatar = avatar
    emitPokerEvent('AVATAR_UPDATE', avatar)
  },
  themeEngineObjectUpdate({ themeObject }) {
    for (const table of tableSessions.values()) void savePreferences(table, () => themeObject)
  },
  themeEngineChange: ({ themeObject }) => applyPreferences(themeObject, [...tableSessions.values()]),
  notes: ({ players }) => applyNotes(players),
}
