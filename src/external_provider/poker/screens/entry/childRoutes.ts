import { StaticKey } from '#poker/core/StaticKey'
import { TableOpenValidator } from '#poker/core/TableOpenValidator'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { tellLobby, type WindowRoutes } from '#poker/desktop/windowMessages'
import { followMove } from '#poker/services/lobby/opening'
import { sessions } from '#poker/services/table/GameDataService'
import { takeTheme } from '#poker/services/table/preferences'
import { savePreferences } from '#poker/services/table/savePreferences'
import { placeOf } from '#poker/services/table/openTables/activeTables'
import { goOnLeaving } from '#poker/services/table/openTables/exits'
import { bringForward, nameWaiting } from '#poker/services/table/openTables/waitingTable'
import { takeNotes } from '#poker/services/table/talk/saveNote'
import { showMessage, tell } from '#poker/services/tell'
import { refreshTournaments } from '../pages/refreshBalance'

/** What a window beside the lobby learns from the others. */
export const childRoutes: WindowRoutes = {
  // A tournament's window opens tables too.
  ready: (_message, from) => OpenWindow.answerReady(from),
  open({ kind, record }) {
    if (!OpenWindow.toNewWindow(kind, record)) tellLobby({ type: 'refused', record })
  },
  bringForward: ({ name }) => void bringForward(name),
  waiting: ({ record }) => nameWaiting(record),
  told: ({ text }) => showMessage(text),
  moved: ({ record }, from) => OpenWindow.moved(from, record),
  exit: ({ record }) => goOnLeaving(record),
  // He wants to be back at a table that he may be leaving here.
  aside({ boardId }) {
    const [record] = StaticKey.ACTIVE_TABLES_DATA
    if (!record || placeOf(record.boardId) !== placeOf(boardId)) return
    const connection = sessions.get(record.boardId)?.connection
    if (connection?.state.current.kind === 'leaving') connection.reopen(record.boardId, record.serverURL)
  },
  // Whoever only watches here needs another window for his own table.
  called({ record }) {
    followMove(record)
    if (!TableOpenValidator.getInstance().checkIfTableIsOpened(record.boardId))
      tellLobby({ type: 'open', kind: 'game', record })
  },

  logout({ data }) {
    tell('LOGOUT_SCREEN_EVENT')
    tell('SHOW_ERROR_MESSAGE_POPUP', data)
  },
  balance({ realBalance, playMoneyBalance }) {
    const profile = StaticKey.PROFILE_INFO_DATA
    if (!profile) return
    profile.realBalance = realBalance
    profile.practiceBalance = playMoneyBalance
    tell('PLAYER_BALANCE_UPDATE', profile)
    refreshTournaments()
  },
  themeEngineObjectUpdate({ themeObject }) {
    for (const table of sessions.values()) void savePreferences(table, () => themeObject)
  },
  themeEngineChange: ({ themeObject }) => takeTheme(themeObject, [...sessions.values()]),
  notes: ({ players }) => takeNotes(players),
}
