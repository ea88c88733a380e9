import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { ViewState } from '#shared/ViewState'

/** On desktop, the table that is waiting for the player, unless it is in this window. It may not have a window yet. */
export const waitingTable = new ViewState<ActiveTableModel | undefined>(undefined)

/**
 * The delay before the notice about a waiting table appears. The notice isn't needed if the browser brings the table's
 * window to the front in the meantime.
 */
const NOTICE_DELAY_MS = 500
let noticeTimer: ReturnType<typeof setTimeout> | undefined
/** The table in the notice, also during the delay. */
let announcedTable: ActiveTableModel | undefined

export function updateWaitingTableNotice(table?: ActiveTableModel) {
  // Don't restart the delay for the same table, because the lobby sends it again after each click.
  if (table && table.boardId === announcedTable?.boardId) return
  announcedTable = table
  clearTimeout(noticeTimer)
  if (table) noticeTimer = setTimeout(() => waitingTable.show(table), NOTICE_DELAY_MS)
  else waitingTable.show(undefined)
}

/**
 * Brings the waiting table's window to the front, or opens it. Only call this in a click handler, because browsers
 * block it elsewhere.
 */
export const goToWaitingTable = (table: ActiveTableModel) => OpenWindow.toNewWindow('game', table)
