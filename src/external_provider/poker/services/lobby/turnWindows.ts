import { StaticKey } from '#poker/core/StaticKey'
import { OpenWindow } from '#poker/desktop/OpenWindow'

/** Tables whose turn has begun while the player had to act at another one, by the names of their windows. */
let waiting: string[] = []

/** A table that he has put off has no window, and holds no other back. */
const actingTables = () =>
  StaticKey.ACTIVE_TABLES_DATA.filter((table) => table.timerActive && OpenWindow.isTableOpen(table)).map(
    OpenWindow.nameOfTable,
  )

/** The window whose turn it is comes forward, but never between the player's hand and a button that he is about to press. */
export function bringTurnForward(name: string) {
  if (actingTables().some((acting) => acting !== name)) waiting.push(name)
  else OpenWindow.foucsBrowser(name)
}

/** The player may have acted: then the table that has waited longest comes forward. */
export function bringNextTurn() {
  const acting = actingTables()
  waiting = waiting.filter((name) => acting.includes(name))
  if (acting.every((name) => waiting.includes(name))) OpenWindow.foucsBrowser(waiting.shift() ?? '')
}
