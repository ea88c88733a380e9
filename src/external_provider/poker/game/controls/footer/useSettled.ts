import { useEffect, useState } from 'react'

const SETTLING_MS = 300

/** Whether something has stood long enough to be meant: a finger on its way to "Check" must not call. */
export function useSettled(isShown = true) {
  const [isSettled, settle] = useState(false)
  useEffect(() => {
    if (!isShown) return
    const timer = setTimeout(() => settle(true), SETTLING_MS)
    return () => {
      clearTimeout(timer)
      settle(false)
    }
  }, [isShown])
  return isSettled
}
