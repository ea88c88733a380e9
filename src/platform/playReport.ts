/** Reports each playback of a sound once: when it ends, or as interrupted when the next one starts. */
export function createPlayReporter() {
  let report: ((success: boolean) => void) | undefined
  const reportEnd = (success: boolean) => {
    const callback = report
    report = undefined
    callback?.(success)
  }
  const reportStart = (onEnd?: (success: boolean) => void) => {
    reportEnd(false)
    report = onEnd
  }
  return { reportStart, reportEnd }
}
