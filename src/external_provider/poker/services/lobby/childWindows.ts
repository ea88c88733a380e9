import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { becomeLobbyWindow } from '#poker/desktop/gameWindows'
import { OpenWindow, type WindowRecord } from '#poker/desktop/OpenWindow'
import { hearWindows } from '#poker/desktop/windowMessages'
import { addActiveTable, removeActiveTable } from '#poker/services/table/activeTables'
import { isDesktopLayer } from '#shared/settings'

const LOOK_EVERY_MS = 1000

const isTable = (record: WindowRecord): record is ActiveTableModel => 'boardId' in record

/** The lobby's part for the windows around it: it answers them, and its list of tables follows them. */
export function hostChildWindows() {
  if (!isDesktopLayer()) return () => {}
  const endLobby = becomeLobbyWindow(() => OpenWindow.closeAllChild())
  const endMessages = hearWindows((message, from) => {
    if (message.type === 'ready') OpenWindow.answerReady(from)
    if (message.type !== 'opened') return
    // A tournament's window opens tables too.
    OpenWindow.remember(from.name, from, message.record)
    if (isTable(message.record)) addActiveTable(message.record)
  })
  const looking = setInterval(dropClosedTables, LOOK_EVERY_MS)
  return () => {
    OpenWindow.closeAllChild()
    clearInterval(looking)
    endMessages()
    endLobby()
  }
}

function dropClosedTables() {
  for (const record of OpenWindow.takeClosed()) if (isTable(record)) removeActiveTable(record.boardId)
}
