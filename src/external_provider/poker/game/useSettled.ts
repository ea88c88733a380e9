import { useEffect, useState } from 'react'

/**
 * Whether something has stood long enough to be meant: a finger on its way to "Check" must not call. Another `visit`
 * begins anew.
 */
export function useSettled(isShown = true, settlingMs = 300, visit = 0) {
  const [isSettled, settle] = useState(false)
  useEffect(() => {
    if (!isShown) return
    const timer = setTimeout(() => settle(true), settlingMs)
    return () => {
      clearTimeout(timer)
      settle(false)
    }
  }, [isShown, settlingMs, visit])
  return isSettled
}
