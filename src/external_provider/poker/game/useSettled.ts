import { useEffect, useState } from 'react'

/**
 * Returns whether a control has been visible long enough for a tap to be deliberate. Otherwise, a tap meant for "Check"
 * could hit the "Call" that has just replaced it. The time starts again when `meaning` changes.
 */
export function useIsSettled(isShown = true, meaning: string | number = 0, settlingMs = 300) {
  const [settled, settle] = useState<string | number>()
  useEffect(() => {
    if (!isShown) return
    const timer = setTimeout(() => settle(meaning), settlingMs)
    return () => {
      clearTimeout(timer)
      settle(undefined)
    }
  }, [isShown, meaning, settlingMs])
  return isShown && settled === meaning
}
