/**
 * Reports the end of each playback of a sound once: true if it has ended, false if it was stopped or the next one has
 * started.
 */
export function createPlayReporter() {
  let report: ((success: boolean) => void) | undefined
  const reportEnd = (success: boolean) => {
    const callback = report
    report = undefined
    callback?.(success)
  }
  const trackPlayback = (onEnd?: (success: boolean) => void) => {
    reportEnd(false)
    report = onEnd
  }
  return { trackPlayback, reportEnd }
}
