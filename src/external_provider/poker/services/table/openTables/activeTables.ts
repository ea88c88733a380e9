import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { tellLobby } from '#poker/desktop/windowMessages'

/** The only place that lengthens or shortens the list of open tables, so that every strip of tables hears of it. */

type Hand = 'active' | 'timerActive' | 'cardThemeIndex' | 'cards' | 'currentPlayerTimer' | 'potAmount'

/** The record of a table that comes to the front and has not said anything yet. */
export const newActiveTable = (table: Omit<ActiveTableModel, Hand>): ActiveTableModel => ({
  active: true,
  timerActive: false,
  cardThemeIndex: 0,
  cards: [],
  currentPlayerTimer: 0,
  potAmount: 0,
  ...table,
})

function tellTheStrips() {
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.ACTIVE_TABLE_CHANGE_EVENT)
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.ON_ACTIVE_TABLE_UPDATE, true)
}

/** Tables that don't open by themselves any more, because he has left them or because they have found no room. */
const setAside = new Map<string, 'left' | 'no room'>()
/** A tournament counts as a whole: it may give its player another table at any time. */
const placeOf = (boardId: string) => boardId.replace(/T.*/, 'T')
export const isSetAside = ({ boardId }: ActiveTableModel) => setAside.has(placeOf(boardId))
export const isLeft = ({ boardId }: ActiveTableModel) => setAside.get(placeOf(boardId)) === 'left'
export const lackRoom = (boardId: string) => void setAside.set(placeOf(boardId), 'no room')

/** The player says goodbye there, or wants to be back. At a desk the lobby has to know, which opens what he holds. */
export function markLeft(boardId: string, isLeft: boolean) {
  if (isLeft) setAside.set(placeOf(boardId), 'left')
  else setAside.delete(placeOf(boardId))
  tellLobby({ type: 'left', boardId, isLeft })
}

/** Puts a table into the list and in front; one that is there already only comes to the front. */
export function addActiveTable(table: ActiveTableModel) {
  const tables = StaticKey.ACTIVE_TABLES_DATA
  const known = tables.some(({ boardId }) => boardId === table.boardId)
  if (!known) {
    setAside.delete(placeOf(table.boardId))
    tables.push(table)
  }
  for (const one of tables) one.active = one.boardId === table.boardId
  if (!known) tellTheStrips()
}

/** Takes a table out; answers with the place it had, or -1. */
export function removeActiveTable(boardId: string) {
  const place = StaticKey.ACTIVE_TABLES_DATA.findIndex((table) => table.boardId === boardId)
  if (place < 0) return place
  StaticKey.ACTIVE_TABLES_DATA.splice(place, 1)
  tellTheStrips()
  return place
}

export function emptyActiveTables() {
  setAside.clear()
  if (!StaticKey.ACTIVE_TABLES_DATA.length) return
  StaticKey.ACTIVE_TABLES_DATA = []
  tellTheStrips()
}
