import { useEffect, useState } from 'react'

const covered = () => Math.max(0, window.innerHeight - (window.visualViewport?.height ?? Infinity))

/** Points that a phone browser's keyboard covers; the browser leaves the page where it is. */
export function useKeyboardShift() {
  const [shift, setShift] = useState(covered)
  useEffect(() => {
    const view = window.visualViewport
    const update = () => setShift(covered())
    view?.addEventListener('resize', update)
    view?.addEventListener('scroll', update)
    return () => {
      view?.removeEventListener('resize', update)
      view?.removeEventListener('scroll', update)
    }
  }, [])
  return shift
}
