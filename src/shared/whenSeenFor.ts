import { appControl } from '#platform/appControl'

const STEP = 1000

/**
 * Acts once the player has looked for so long. Behind his back a browser lays nothing out, finds nobody and shows no
 * question, and a phone's timers stand still: that time counts for nothing. Gives the function that ends it.
 */
export function whenSeenFor(milliseconds: number, act: () => void) {
  let left = milliseconds
  const timer = setInterval(() => {
    if (appControl.isInFront()) left -= STEP
    if (left > 0) return
    clearInterval(timer)
    act()
  }, STEP)
  return () => clearInterval(timer)
}
