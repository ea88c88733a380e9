import { useEffect, useState } from 'react'

/** An old browser does not tell. A page that is zoomed in shows less of itself without any keyboard. */
function covered() {
  const view = window.visualViewport
  return view ? Math.max(0, window.innerHeight - view.height * view.scale) : 0
}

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

/** A browser that is zoomed in counts parts of a point. */
export const isKeyboardUp = () => covered() > 50
