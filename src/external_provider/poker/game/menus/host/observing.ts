import { TableOpenResult, TableOpenValidator } from '#poker/core/TableOpenValidator'
import { splitBoardId } from '#poker/services/table/boardId'
import { recordAt } from '#poker/services/table/openTables/strip'
import { hideLoader, openingText, popupTexts, showMessage, showTableLoader, tell, tellFull } from '#poker/services/tell'
import { readMessage } from '#poker/services/transport/readMessage'
import type { PopupHost } from './PopupHost'
import type { Where } from './sharedPopups'

/** Opens another table of the tournament to watch it, or brings it to the front. */
export async function sendObserveTableRequest(host: PopupHost, { table }: Where, boardId: string) {
  const result = TableOpenValidator.getInstance().openTable(boardId)
  host.close('miniDetails')
  if (result === TableOpenResult.LIMIT_REACHED) return tellFull()
  if (result === TableOpenResult.ALREADY_OPEN) return void tell('ON_ACTIVE_TABLE_CLICK', recordAt({ boardId }))
  showTableLoader(openingText())
  // The new table takes the loader down once it is drawn.
  const reply = await table.sendObserveTableRequest(splitBoardId(boardId).roomId)
  if (!reply.err && readMessage(reply)) return
  hideLoader()
  showMessage(popupTexts().server_error_txt)
}
