import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import type { LoaderChange } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import type { ObservedTable } from '#poker/services/protocol/tournament'
import { cancelExit } from '#poker/services/table/openTables/tableExits'
import { getObservedBoardId } from '#poker/services/table/tournament/observeTable'
import {
  hideLoader,
  getTableOpeningText,
  getPopupTranslations,
  showMessage,
  emitPokerEvent,
} from '#poker/services/uiEvents'
import { getPlayerFields } from './registration'
import type { TournamentSession } from './session'

/** Opens a tournament's tables from its page. */

export async function observeTable(tournament: TournamentSession, tableId: number) {
  const answer = await tournament.sendRequest('TournamentObserveTableRequest', {
    tournamentId: '',
    tableId,
    ...getPlayerFields(),
  })
  openObservedTable(tournament, answer, { status: true })
}

export async function returnToOwnTable(tournament: TournamentSession, tableId: number) {
  // Cancel a pending exit first. Otherwise, the exit would continue if the response gets lost.
  cancelExit(`${tournament.tourId}T`)
  const answer = await tournament.sendRequest('TournamentJoinNowTableRequest', {
    tournamentId: tableId,
    ...getPlayerFields(),
  })
  // Even without a response, the request may have succeeded. This flag makes the lobby request and open the player's
  // tables after it has received its next table list.
  if (!answer) StaticKey.CALL_USER_PLAYED_REQUEST = true
  const boardId = openObservedTable(tournament, answer, {
    status: true,
    showLoaderBgColor: true,
    text: getTableOpeningText(),
  })
  if (!boardId || StaticKey.IS_DESKTOP_BROWSER) return
  const index = StaticKey.ACTIVE_TABLES_DATA.findIndex((table) => table.boardId === boardId)
  emitPokerEvent('UPDATE_ACTIVE_TABLES', [index], false)
}

function openObservedTable(tournament: TournamentSession, answer: ObservedTable | undefined, loader: LoaderChange) {
  if (tournament.isClosed) return undefined
  if (!answer) {
    hideLoader()
    showMessage(getPopupTranslations().server_error_txt)
    return undefined
  }
  const boardId = getObservedBoardId(answer)
  const isOpen = StaticKey.ACTIVE_TABLES_DATA.some((table) => table.boardId === boardId)
  tournament.dataHandler.observeTableResponse(answer)
  if (StaticKey.IS_DESKTOP_BROWSER) return boardId
  // A new table hides the loader when it starts to connect. For a table that was already open, hide it now.
  if (isOpen) hideLoader()
  else emitPokerEvent('LOADER_ANIMATE_EVENT', loader)
  emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.GAME })
  return boardId
}
