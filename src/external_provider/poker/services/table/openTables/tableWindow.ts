import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import {
  closeOwnWindow,
  focusLobby,
  gameWindows,
  getGameScreenCount,
  isLobbyWindow,
  findOpenWindow,
} from '#poker/desktop/gameWindows'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { getWindowApi } from '#poker/desktop/windowApi'
import { callMainLobby } from '#poker/desktop/windowCommands'
import { sendToWindow } from '#poker/desktop/windowMessages'
import { showActionPrompt, showTableLimitMessage } from '#poker/services/uiEvents'
import { addActiveTable, clearAutoOpenBlock, getAutoOpenBlock } from './activeTables'

/** Tables that need a click to open, because the browser opens only one window per click and none without a click. */
let tablesToOffer: ActiveTableModel[] = []
/** Withdraws the current offer to open a table. */
let withdrawOffer = () => {}

/**
 * Opens a table's window on desktop, or brings it to the front if it is already open. If the browser blocks the window,
 * offers to open it.
 */
export function openTableWindow(table: ActiveTableModel) {
  if (OpenWindow.isTableOpen(table)) return void OpenWindow.toNewWindow('game', table)
  if (getGameScreenCount() >= StaticKey.MAXIMUM_TABLES_DESKTOP) return showTableLimitMessage()
  // Only the lobby lists all open tables. The list in any other window contains just that window's table.
  if (isLobbyWindow()) addActiveTable(table)
  if (OpenWindow.toNewWindow('game', table)) return
  // Let the tournament window open the table. The browser allows this if the player has just clicked "Register" there.
  // While that window is loading, it would miss the message.
  const tournaments = isLobbyWindow() && findOpenWindow('tournament_details')
  if (tournaments && getWindowApi().hasFoundLobby(tournaments))
    sendToWindow(tournaments, { type: 'open', kind: 'game', record: table })
  else offerTableWindow(table)
}

/** Opens a table where the player still has a seat. If the player has closed its window, only offers to open it. */
export function reopenOrOfferTable(table: ActiveTableModel) {
  if (getAutoOpenBlock(table) !== 'closed') return openTableWindow(table)
  addActiveTable(table)
  offerTableWindow(table)
}

/** Offers to open a table with a click, because the browser doesn't open its window without one. */
export function offerTableWindow(table: ActiveTableModel) {
  tablesToOffer = [...tablesToOffer.filter(({ boardId }) => boardId !== table.boardId), table]
  offerNextTable()
}

/** Whether the table still needs a click: the player may have opened or left it in the meantime. */
const needsClickToOpen = (table: ActiveTableModel) => {
  const wasLeft = isLobbyWindow() && !StaticKey.ACTIVE_TABLES_DATA.some(({ boardId }) => boardId === table.boardId)
  return !wasLeft && !OpenWindow.isTableOpen(table)
}

/**
 * Returns the first table whose window was blocked by the browser. Ignores tables that the player has closed or left.
 */
export const findFirstBlockedTable = () =>
  // If `gameWindows` still contains a table's window, the browser didn't block it. The player closed the window while
  // it was loading.
  tablesToOffer.find(
    (table) =>
      needsClickToOpen(table) && !getAutoOpenBlock(table) && !(OpenWindow.tableWindowName(table) in gameWindows()),
  )

/** Called when a table's window has opened. Withdraws its offer and lets the table open automatically again. */
export function onTableWindowOpened(table: ActiveTableModel) {
  if (getAutoOpenBlock(table) === 'closed') clearAutoOpenBlock(table.boardId)
  if (tablesToOffer[0]?.boardId === table.boardId) offerNextTable()
}

/**
 * Offers the tables one at a time. If the player chooses "Later", the table stays in the lobby's list of open tables.
 */
function offerNextTable() {
  tablesToOffer = tablesToOffer.filter(needsClickToOpen)
  const [table] = tablesToOffer
  withdrawOffer()
  if (!table) return
  const createChoiceHandler = (shouldOpen: boolean) => () => {
    tablesToOffer = tablesToOffer.filter((other) => other !== table)
    if (shouldOpen) OpenWindow.toNewWindow('game', table)
    offerNextTable()
  }
  const message = `Your table "${table.tournamentName}" is waiting for you.`
  withdrawOffer = showActionPrompt(message, 'Open table', createChoiceHandler(true), createChoiceHandler(false))
}

/**
 * Brings the lobby to the front, or the tournament window if this window shows a tournament table. If this window shows
 * no table, closes it.
 */
export function goToLobby() {
  const [table] = StaticKey.ACTIVE_TABLES_DATA
  if (!table) closeOwnWindow()
  else if (table.lobbyId === StaticKey.LOBBY_TOURNAMENT_ID) callMainLobby('open_tournament_lobby', table.tournamentId)
  else focusLobby()
}
