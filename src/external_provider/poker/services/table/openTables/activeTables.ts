import type { ActiveTableModel, WhyAside } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { tellLobby } from '#poker/desktop/windowMessages'
import { tell } from '#poker/services/tell'
import { processValues } from '#shared/processValues'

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

/** Pages that lie over the tables name the one that asks him, a turn before a seat that is only held. */
export function tellPages() {
  const asking = StaticKey.ACTIVE_TABLES_DATA.filter(({ timerActive }) => timerActive)
  processValues.askingTable.show(asking.find(({ isSeatHeld }) => !isSeatHeld) ?? asking[0])
}

/** Other tables are open now, or one of them by another key. */
export function tellTheStrips() {
  tellPages()
  tell('ACTIVE_TABLE_CHANGE_EVENT')
  tell('ON_ACTIVE_TABLE_UPDATE', true)
}

/** Tables that don't open by themselves. */
const aside = new Map<string, WhyAside>()
/** A tournament counts as a whole: it may give its player another table at any time. */
export const placeOf = (boardId: string) => boardId.replace(/T.*/, 'T')
export const whyAside = ({ boardId }: ActiveTableModel) => aside.get(placeOf(boardId))
export const isAnyAside = (why: WhyAside) => [...aside.values()].includes(why)

/** Without a reason it opens again. At a desk the lobby has to know, which opens what he holds. */
export function setAside(boardId: string, why?: WhyAside) {
  if (why) aside.set(placeOf(boardId), why)
  else aside.delete(placeOf(boardId))
  tellLobby({ type: 'aside', boardId, why })
}

/** Puts a table into the list and in front; one that is there already only comes to the front. */
export function addActiveTable(table: ActiveTableModel) {
  const tables = StaticKey.ACTIVE_TABLES_DATA
  const known = tables.some(({ boardId }) => boardId === table.boardId)
  if (!known) tables.push(table)
  for (const one of tables) one.active = one.boardId === table.boardId
  if (!known) tellTheStrips()
}

/** Takes a table out of the list; answers with the place it had, or -1. */
export function removeActiveTable(boardId: string) {
  const place = StaticKey.ACTIVE_TABLES_DATA.findIndex((table) => table.boardId === boardId)
  if (place < 0) return place
  StaticKey.ACTIVE_TABLES_DATA.splice(place, 1)
  tellTheStrips()
  return place
}

/** Takes a table out of the player's sight. */
export function closeTable(boardId: string) {
  const place = removeActiveTable(boardId)
  if (place >= 0) tell('ON_TABLE_EXIT', place)
}

export function emptyActiveTables() {
  aside.clear()
  if (!StaticKey.ACTIVE_TABLES_DATA.length) return
  StaticKey.ACTIVE_TABLES_DATA = []
  tellTheStrips()
}
