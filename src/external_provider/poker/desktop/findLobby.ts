import type { PageWindow } from '#platform/windows.types'
import { logError, logWarning } from '#shared/log'

/** Maximum number of windows that the search visits, including the lobby's. Tournament windows aren't counted. */
const MAX_OPENER_STEPS = 10

/**
 * Finds the lobby's window by following the chain of openers. The search stops at a window that it has already visited,
 * because a page that reopens its own window becomes its own opener.
 */
export function findLobby(startWindow: PageWindow, getOpener: (page: PageWindow) => PageWindow | undefined) {
  const visitedWindows = [startWindow]
  let steps = 0
  for (let page = getOpener(startWindow); page && steps < MAX_OPENER_STEPS; page = getOpener(page)) {
    if (page.name === 'lobby') return page
    if (visitedWindows.includes(page)) {
      logError('DESKTOP', "window is one's own opener, can't find lobby!")
      return undefined
    }
    visitedWindows.push(page)
    if (page.name !== 'tournament_details') steps++
  }
  if (steps === MAX_OPENER_STEPS)
    logWarning('DESKTOP', 'Max window opener depth reached without finding target window.')
  return undefined
}
