import { appControl } from '#platform/appControl'

const STEP_MS = 1000

/**
 * Calls a function once the app has been in the foreground for the given time. Time in the background doesn't count,
 * because a browser then doesn't update the layout, locate the player or show prompts, and a phone stops its timers.
 * Returns the function that cancels the timer.
 */
export function startForegroundTimer(milliseconds: number, callback: () => void) {
  let remainingMs = milliseconds
  const timer = setInterval(() => {
    if (appControl.isInFront()) remainingMs -= STEP_MS
    if (remainingMs > 0) return
    clearInterval(timer)
    callback()
  }, STEP_MS)
  return () => clearInterval(timer)
}
