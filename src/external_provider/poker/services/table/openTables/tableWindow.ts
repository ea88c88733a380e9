import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import {
  closeOwnWindow,
  focusLobby,
  gameWindows,
  getGameScreenCount,
  isLobbyWindow,
  openWindow,
} from '#poker/desktop/gameWindows'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { callMainLobby } from '#poker/desktop/windowCommands'
import { sendToWindow } from '#poker/desktop/windowMessages'
import { offer, tellFull } from '#poker/services/tell'
import { addActiveTable, setAside, whyAside } from './activeTables'

/** Tables that wait for a tap: the browser opens one window for each, and none without. */
let waiting: ActiveTableModel[] = []
/** Takes back what the lobby offers of them. */
let takeBack = () => {}

/** The one door to a table at a desk: an open one comes to the front. */
export function openTableWindow(table: ActiveTableModel) {
  if (OpenWindow.isTableOpen(table)) return void OpenWindow.toNewWindow('game', table)
  if (getGameScreenCount() >= StaticKey.MAXIMUM_TABLES_DESKTOP) return tellFull()
  // The list of open tables is the lobby's; in any other window it holds that window's own table.
  if (isLobbyWindow()) addActiveTable(table)
  if (OpenWindow.toNewWindow('game', table)) return
  // Where he has just entered a tournament, his click lets that page open his table.
  const tournaments = isLobbyWindow() && openWindow('tournament_details')
  if (tournaments) sendToWindow(tournaments, { type: 'open', kind: 'game', record: table })
  else putOff(table)
}

/** The server tells of a seat that he still has. A window that he has just closed doesn't come back by itself. */
export function bringBack(table: ActiveTableModel) {
  if (whyAside(table) !== 'closed') return openTableWindow(table)
  addActiveTable(table)
  putOff(table)
}

/** The browser lets no page open it without a tap. */
export function putOff(table: ActiveTableModel) {
  waiting = [...waiting.filter(({ boardId }) => boardId !== table.boardId), table]
  announce()
}

/** Meanwhile he may have opened it himself, or left. */
const isWaiting = (table: ActiveTableModel) => {
  const isLeft = isLobbyWindow() && !StaticKey.ACTIVE_TABLES_DATA.some(({ boardId }) => boardId === table.boardId)
  return !isLeft && !OpenWindow.isTableOpen(table)
}

/** The first table that the browser keeps from him; not one that he has closed himself. */
export const tableWithoutWindow = () =>
  // One that he has closed before it had loaded has left its name.
  waiting.find((one) => isWaiting(one) && !whyAside(one) && !(OpenWindow.nameOfTable(one) in gameWindows()))

/** The table has a window: nobody offers it any more, and it opens by itself again. */
export function takeOpened(table: ActiveTableModel) {
  if (whyAside(table) === 'closed') setAside(table.boardId)
  if (waiting[0]?.boardId !== table.boardId) return
  takeBack()
  announce()
}

/** One table after the other. Whoever says "Later" finds his table among the open ones of the lobby. */
function announce() {
  waiting = waiting.filter(isWaiting)
  const [table] = waiting
  if (!table) return
  const answer = (open: boolean) => () => {
    waiting = waiting.filter((one) => one !== table)
    if (open) OpenWindow.toNewWindow('game', table)
    announce()
  }
  const message = `Your table "${table.tournamentName}" is waiting for you.`
  takeBack = offer(message, 'Open table', answer(true), answer(false))
}

/** The way back of every other window: its table stays open beside the lobby, and without one it has nothing to show. */
export function goToLobby() {
  const [table] = StaticKey.ACTIVE_TABLES_DATA
  if (!table) closeOwnWindow()
  else if (table.lobbyId === StaticKey.LOBBY_TOURNAMENT_ID) callMainLobby('open_tournament_lobby', table.tournamentId)
  else focusLobby()
}
