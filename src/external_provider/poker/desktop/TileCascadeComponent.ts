import { windows } from '#platform/windows'

/** From a table by way of a tournament to the lobby; a longer chain leads nowhere. */
const LONGEST_WAY = 10

/** Finds the other windows of the desktop form. */
export class TileCascadeComponent {
  /** Looks for the lobby among the windows that have led to this one. */
  setOpener() {
    const own = windows.own()
    if (!own || own.lobbyWindow) return
    let steps = 0
    let page = windows.openerOf(own)
    while (page && page.name !== 'lobby' && steps < LONGEST_WAY) {
      if (page.name !== 'tournament_details') steps++
      page = windows.openerOf(page)
    }
    if (page?.name !== 'lobby') return
    own.lobbyWindow = page
    own.opener = page
  }
}

export const tileCascadeComponent = new TileCascadeComponent()
