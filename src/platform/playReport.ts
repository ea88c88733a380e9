/** Each play of a sound is reported once: at its end, or as cut short when the next one begins. */
export function playReport() {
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
