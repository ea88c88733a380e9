import { StaticKey } from '#poker/core/StaticKey'
import { isTableWindow, findOpenWindow } from '#poker/desktop/gameWindows'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { type WaitingReason, sendToWindow } from '#poker/desktop/windowMessages'
import { findFirstBlockedTable } from '#poker/services/table/openTables/tableWindow'
import { showMessage } from '#poker/services/uiEvents'

/** Why each table window needs the player: a turn or a held seat. Keyed by window name, longest wait first. */
const waitingReasons = new Map<string, WaitingReason | undefined>()
/** The window that the player is using. While it is the player's turn there, no other window comes forward. */
let activeWindow = ''
/** Windows that the player has left on purpose. They stay in the background until any table's turn or seat changes. */
const windowsLeftByPlayer = new Set<string>()

/**
 * Delays before a window comes forward, in ms: after a click, and after typing or while a seat is held. Keep them below
 * 5 s, because browsers ignore older clicks.
 */
const [CLICK_DELAY_MS, TYPING_DELAY_MS] = [300, 3000]
/** While this timer runs, no other window comes forward, so that the player doesn't click or type in the wrong one. */
let pauseTimer: ReturnType<typeof setTimeout> | undefined

const getWaitingReason = (windowName: string) => findOpenWindow(windowName) && waitingReasons.get(windowName)

/**
 * Brings the next waiting window forward, as soon as any pause after a click or key press is over. Call this after each
 * change to the player's tables.
 */
export function scheduleNextWindow() {
  showNextTableSoon()
  pauseTimer ??= setTimeout(bringNextWindowForward)
}

/**
 * Records what a table is waiting for, and schedules the next window to come forward. Set `isNew` for a new turn or
 * seat, which moves the table to the end of the queue. After a reconnect, the table keeps its position.
 */
export function setWaitingReason(windowName: string, reason?: WaitingReason, isNew = false) {
  if (isNew) waitingReasons.delete(windowName)
  waitingReasons.set(windowName, reason)
  windowsLeftByPlayer.clear()
  scheduleNextWindow()
  if (windowName !== activeWindow) return
  // Focus the window again, because the player may have switched to another program.
  if (isNew) OpenWindow.foucsBrowser(windowName)
  onWindowUsed(windowName)
}

/**
 * Records the window that the player is using. For a moment, no other window comes forward. Call this when a window gets
 * the focus, and on each click and key press in it.
 */
export function onWindowUsed(windowName: string, isTyping = false) {
  if (windowName !== activeWindow) {
    // A player who leaves a window while its pause timer runs probably does so by accident. If it's their turn there,
    // the window comes forward again. But don't cover a settings or tournament page: the player opened it on purpose,
    // and it shows the waiting table.
    const isPage = findOpenWindow(windowName) && !isTableWindow(windowName)
    if (!pauseTimer || isPage || getWaitingReason(activeWindow) === 'seat') windowsLeftByPlayer.add(activeWindow)
    const previousWindow = findOpenWindow(activeWindow)
    if (previousWindow) sendToWindow(previousWindow, { type: 'showWaitingTable' })
    activeWindow = windowName
    showNextTableSoon()
  }
  clearTimeout(pauseTimer)
  pauseTimer = setTimeout(
    bringNextWindowForward,
    isTyping || getWaitingReason(windowName) === 'seat' ? TYPING_DELAY_MS : CLICK_DELAY_MS,
  )
}

/** Shows a message in the lobby and in the window that the player is using. */
export function showInLobbyAndActiveWindow(text: string) {
  showMessage(text)
  const activePage = findOpenWindow(activeWindow)
  if (activePage) sendToWindow(activePage, { type: 'showMessage', text })
}

/** Updates the name of the active window after a tournament has moved the player to another table. */
export function onWindowRenamed(oldName: string, newName: string) {
  if (activeWindow === oldName) activeWindow = newName
}

/**
 * Returns the window that has waited longest. Turns take priority over held seats, which only count while the current
 * window isn't waiting itself.
 */
function findNextWaitingWindow(windowNames: string[], currentWindow = activeWindow) {
  const turn = windowNames.find((name) => getWaitingReason(name) === 'turn')
  return turn ?? (getWaitingReason(currentWindow) ? undefined : windowNames.find(getWaitingReason))
}

/**
 * Shows the next table once the pause after a click is over, even if the player is still clicking or typing. Before
 * that, its window may come forward by itself. A table whose window was blocked can't, so it is shown immediately.
 */
function showNextTableSoon() {
  setTimeout(() => {
    if (findFirstBlockedTable()) showNextTable()
  })
  setTimeout(showNextTable, CLICK_DELAY_MS)
}

/** Shows the table that the player should go to next in the window that they are using. */
function showNextTable() {
  // Notify the operator's page too, because it doesn't report when the player uses it.
  for (const windowName of [activeWindow, 'external']) {
    const page = findOpenWindow(windowName)
    if (page)
      sendToWindow(page, {
        type: 'showWaitingTable',
        record: findFirstBlockedTable() ?? findNextTable(windowName, [...waitingReasons.keys()]),
      })
  }
}

function bringNextWindowForward() {
  pauseTimer = undefined
  const lastClickedWindow = findOpenWindow(activeWindow)
  showNextTable()
  const next = findNextWaitingWindow([...waitingReasons.keys()].filter((name) => !windowsLeftByPlayer.has(name)))
  if (!next || getWaitingReason(activeWindow) === 'turn') return
  OpenWindow.foucsBrowser(next)
  // Also ask the last clicked window, because browsers only let a clicked page bring another window forward.
  if (lastClickedWindow) sendToWindow(lastClickedWindow, { type: 'bringForward', name: next })
}

/** Returns the table that the player should go to next, or undefined if they should stay in the given window. */
function findNextTable(windowName: string, windowNames: string[]) {
  const longestWaiting = findNextWaitingWindow(windowNames, windowName)
  return longestWaiting === windowName
    ? undefined
    : StaticKey.ACTIVE_TABLES_DATA.find((table) => OpenWindow.tableWindowName(table) === longestWaiting)
}
