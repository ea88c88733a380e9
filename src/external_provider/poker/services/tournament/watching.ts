import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import type { ObservedTable } from '#poker/services/protocol/tournament'
import { comeBack } from '#poker/services/table/openTables/exits'
import { observedBoardId } from '#poker/services/table/tournament/observing'
import { hideLoader, openingText, popupTexts, showMessage, tell } from '#poker/services/tell'
import { player } from './registration'
import type { TournamentSession } from './session'

/** From the tournament's page to one of its tables. */

export async function observeTable(tournament: TournamentSession, tableId: number) {
  const answer = await tournament.ask('TournamentObserveTableRequest', { tournamentId: '', tableId, ...player() })
  openTable(tournament, answer, { status: true })
}

export async function joinNow(tournament: TournamentSession, tableId: number) {
  // He is back, even if the answer is lost.
  comeBack(`${tournament.tourId}T`)
  const answer = await tournament.ask('TournamentJoinNowTableRequest', { tournamentId: tableId, ...player() })
  // The server may have heard him: the lobby asks for his tables when he is there again.
  if (!answer) StaticKey.CALL_USER_PLAYED_REQUEST = true
  const boardId = openTable(tournament, answer, {
    status: true,
    showLoaderBgColor: true,
    text: openingText(),
  })
  if (!boardId || StaticKey.IS_DESKTOP_BROWSER) return
  const place = StaticKey.ACTIVE_TABLES_DATA.findIndex((table) => table.boardId === boardId)
  tell('UPDATE_ACTIVE_TABLES', [place], false)
}

function openTable(tournament: TournamentSession, answer: ObservedTable | undefined, loader: object) {
  if (tournament.isClosed) return undefined
  if (!answer) {
    hideLoader()
    showMessage(popupTexts().server_error_txt)
    return undefined
  }
  const boardId = observedBoardId(answer)
  const isOpen = StaticKey.ACTIVE_TABLES_DATA.some((table) => table.boardId === boardId)
  tournament.dataHandler.observeTableResponse(answer)
  if (StaticKey.IS_DESKTOP_BROWSER) return boardId
  // A new table takes the loader down with its first picture; one that was open has had its first picture.
  if (isOpen) hideLoader()
  else tell('LOADER_ANIMATE_EVENT', loader)
  tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.GAME })
  return boardId
}
