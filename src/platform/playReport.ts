/**
 * Reports the end of each playback of a sound exactly once: true if the sound has played to its end, false if it was
 * stopped or started again.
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
