/** Reports each playback of a sound once: when it ends, or as interrupted when the next one starts. */
export function createPlayReporter() {
  let report: ((success: boolean) => void) | undefined
  const end = (success: boolean) => {
    const told = report
    report = undefined
    told?.(success)
  }
  const begin = (onEnd?: (success: boolean) => void) => {
    end(false)
    report = onEnd
  }
  return { begin, end }
}
