import type { PageWindow } from '#platform/windows.types'
import { log } from '#shared/log'

/** From a table by way of a tournament to the lobby; a longer chain leads nowhere. */
const LONGEST_WAY = 10

/** Looks for the lobby among the windows that have led to this one. A window that a page opens anew is its own opener. */
export function findLobby(own: PageWindow, openerOf: (page: PageWindow) => PageWindow | undefined) {
  const passed = [own]
  let steps = 0
  for (let page = openerOf(own); page && steps < LONGEST_WAY; page = openerOf(page)) {
    if (page.name === 'lobby') return page
    if (passed.includes(page)) {
      log('DESKTOP', "window is one's own opener, can't find lobby!")
      return undefined
    }
    passed.push(page)
    if (page.name !== 'tournament_details') steps++
  }
  if (steps === LONGEST_WAY) log('DESKTOP', 'Max window opener depth reached without finding target window.')
  return undefined
}
