import { useEffect, useState } from 'react'

/**
 * Returns whether a control has been visible, or a table in front, long enough for a tap to be deliberate. Otherwise, a
 * tap meant for "Check" could hit the "Call" that has just replaced it. `meaning` identifies what a tap would do. When
 * it changes, the time starts again.
 */
export function useIsSettled(isShown = true, meaning: string | number = 0, settlingMs = 300) {
  const [settledMeaning, setSettledMeaning] = useState<string | number>()
  useEffect(() => {
    if (!isShown) return
    const timer = setTimeout(() => setSettledMeaning(meaning), settlingMs)
    return () => {
      clearTimeout(timer)
      setSettledMeaning(undefined)
    }
  }, [isShown, meaning, settlingMs])
  return isShown && settledMeaning === meaning
}
