import { TableOpenResult, TableOpenValidator } from '#poker/core/TableOpenValidator'
import { splitBoardId } from '#poker/services/table/boardId'
import { findOpenTable } from '#poker/services/table/openTables/tableStrip'
import {
  hideLoader,
  getTableOpeningText,
  getPopupTranslations,
  showMessage,
  showTableLoader,
  emitPokerEvent,
  showTableLimitMessage,
} from '#poker/services/uiEvents'
import { readMessage } from '#poker/services/transport/readMessage'
import type { PopupHost } from './PopupHost'
import type { PopupTable } from './sharedPopups'

/** Opens another table of the tournament for watching, or brings it to the front if it is already open. */
export async function sendObserveTableRequest(host: PopupHost, { table }: PopupTable, boardId: string) {
  const result = TableOpenValidator.getInstance().openTable(boardId)
  host.close('miniDetails')
  if (result === TableOpenResult.LIMIT_REACHED) return showTableLimitMessage()
  const openTable = findOpenTable({ boardId })
  if (openTable) return void emitPokerEvent('ON_ACTIVE_TABLE_CLICK', openTable)
  showTableLoader(getTableOpeningText())
  // The new table hides the loader when it has been drawn.
  const reply = await table.sendObserveTableRequest(splitBoardId(boardId).roomId)
  if (!reply.err && readMessage(reply)) return
  hideLoader()
  showMessage(getPopupTranslations().server_error_txt)
}
