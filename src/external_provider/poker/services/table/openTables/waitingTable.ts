import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { desk } from '#poker/desktop/desk'
import { openWindow } from '#poker/desktop/gameWindows'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { ViewState } from '#shared/ViewState'

/** At a desk, the table that waits for him behind this window, or for one of its own. */
export const waitingTable = new ViewState<ActiveTableModel | undefined>(undefined)

/** A window that the browser lets come forward has done so by then, and is not named. */
const COMES_MS = 500
let naming: ReturnType<typeof setTimeout> | undefined

export function nameWaiting(table?: ActiveTableModel) {
  clearTimeout(naming)
  if (table) naming = setTimeout(() => waitingTable.show(table), COMES_MS)
  else waitingTable.show(undefined)
}

export function bringForward(name: string) {
  const page = openWindow(name)
  if (page) desk().bringForward(page)
  return !!page
}

/** By his click, for which the browser has waited. */
export const goToWaiting = (table: ActiveTableModel) =>
  bringForward(OpenWindow.nameOfTable(table)) || OpenWindow.toNewWindow('game', table)
