import { arrange, type ArrangementKind } from './arrangement'
import { desk } from './desk'
import { tableWindows } from './gameWindows'
import { getWindowSize, placeWindow } from './screenRecord'
import { tellOpener } from './windowMessages'

/** From a table by way of a tournament to the lobby; a longer chain leads nowhere. */
const LONGEST_WAY = 10

/** Arranges the tables' windows, and finds the lobby among the windows. */
export class TileCascadeComponent {
  /** Brings every table to the front and then puts it into its place. */
  startWindowsOrdering(kind: ArrangementKind) {
    const tables = tableWindows()
    for (const page of tables) desk().focus(page)
    if (tables.length) tellOpener('focus-child')
    const places = arrange(kind, tables.length, getWindowSize(), desk().isShell())
    tables.forEach((page, index) => places[index] && placeWindow(page, places[index]))
  }

  /** Looks for the lobby among the windows that have led to this one. */
  setOpener() {
    const own = desk().own()
    if (!own || own.lobbyWindow) return
    let steps = 0
    let page = desk().openerOf(own)
    while (page && page.name !== 'lobby' && steps < LONGEST_WAY) {
      if (page.name !== 'tournament_details') steps++
      page = desk().openerOf(page)
    }
    if (page?.name !== 'lobby') return
    own.lobbyWindow = page
    own.opener = page
  }
}

export const tileCascadeComponent = new TileCascadeComponent()
