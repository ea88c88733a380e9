import { useEffect, useState } from 'react'

/**
 * Whether something has stood long enough to be meant: a finger on its way to "Check" must not call. Another `meaning`
 * begins anew.
 */
export function useSettled(isShown = true, meaning: string | number = 0, settlingMs = 300) {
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
