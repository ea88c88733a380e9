/** Reports each playback of a sound once: when it ends, or as interrupted when the next one starts. */
export function createPlayReporter() {
  let report: ((success: boolean) => void) | undefined
  const end = (success: boolean) => {
    const callback = report
    report = undefined
    callback?.(success)
  }
  const begin = (onEnd?: (success: boolean) => void) => {
    end(false)
    report = onEnd
  }
  return { begin, end }
}
