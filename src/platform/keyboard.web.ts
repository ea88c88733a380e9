import { useEffect, useState } from 'react'

/**
 * Returns the height in points that the on-screen keyboard covers. `scale` excludes what is only hidden by zooming. Old
 * browsers have no `visualViewport`.
 */
function getKeyboardHeight() {
  const view = window.visualViewport
  return view ? Math.max(0, window.innerHeight - view.height * view.scale) : 0
}

/** Returns by how many points content must move up, because a browser doesn't move it above the on-screen keyboard. */
export function useKeyboardOffset() {
  const [shift, setShift] = useState(getKeyboardHeight)
  useEffect(() => {
    const view = window.visualViewport
    const update = () => setShift(getKeyboardHeight())
    view?.addEventListener('resize', update)
    view?.addEventListener('scroll', update)
    return () => {
      view?.removeEventListener('resize', update)
      view?.removeEventListener('scroll', update)
    }
  }, [])
  return shift
}

/** Returns whether the on-screen keyboard is open. Tolerates the rounding errors that zooming causes. */
export const isKeyboardOpen = () => getKeyboardHeight() > 50
