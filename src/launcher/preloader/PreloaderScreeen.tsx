import { useEffect, useEffectEvent } from 'react'
import { fetchPokerLayer } from '../router/PokerLayer'

const LOGO_TIME = 3000

/** Draws nothing itself: the logo stands in the background, and this is how long it is seen at least. */
export function PreloaderScreeen({ onLoadingCompleted }: { onLoadingCompleted: () => void }) {
  const report = useEffectEvent(onLoadingCompleted)
  // The slowest phones stand still while the tables arrive; here nobody taps anything.
  useEffect(() => void fetchPokerLayer(), [])
  useEffect(() => {
    const timer = setTimeout(() => report(), LOGO_TIME)
    return () => clearTimeout(timer)
  }, [])
  return null
}
