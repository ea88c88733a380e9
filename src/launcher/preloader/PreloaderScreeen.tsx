import { useEffect, useEffectEvent } from 'react'
import { sinceOpening } from '#platform/opening'

/** From the opening of the app: while its program and the settings arrive, the player is waiting already. */
const LOGO_TIME = 3000

/** Draws nothing itself: the logo stands in the background, and this is how long the start takes at least. */
export function PreloaderScreeen({ onLoadingCompleted }: { onLoadingCompleted: () => void }) {
  const report = useEffectEvent(onLoadingCompleted)
  useEffect(() => {
    const timer = setTimeout(() => report(), Math.max(0, LOGO_TIME - sinceOpening()))
    return () => clearTimeout(timer)
  }, [])
  return null
}
