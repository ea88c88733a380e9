import { useEffect, useState } from 'react'

/**
 * Returns the height in points that the on-screen keyboard covers. Multiplies by `scale`, because zooming also makes
 * the viewport smaller. Old browsers have no `visualViewport`.
 */
function getKeyboardHeight() {
  const viewport = window.visualViewport
  return viewport ? Math.max(0, window.innerHeight - viewport.height * viewport.scale) : 0
}

/** Returns how many points the content must move up, because a browser doesn't keep it above the on-screen keyboard. */
export function useKeyboardOffset() {
  const [offset, setOffset] = useState(getKeyboardHeight)
  useEffect(() => {
    const viewport = window.visualViewport
    const update = () => setOffset(getKeyboardHeight())
    viewport?.addEventListener('resize', update)
    viewport?.addEventListener('scroll', update)
    return () => {
      viewport?.removeEventListener('resize', update)
      viewport?.removeEventListener('scroll', update)
    }
  }, [])
  return offset
}

/** Returns whether the on-screen keyboard is open. Tolerates the rounding errors that zooming causes. */
export const isKeyboardOpen = () => getKeyboardHeight() > 50
