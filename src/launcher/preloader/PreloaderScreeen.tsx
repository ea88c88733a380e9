import { useEffect, useEffectEvent } from 'react'
import { getMsSinceLaunch } from '#platform/launchTime'

/** Minimum time that the logo is shown, counted from the moment the player opened the app. */
const MIN_LOGO_MS = 3000

/** Reports when the logo has been shown long enough. Draws nothing, because the logo is part of the background. */
export function PreloaderScreeen({ onLoadingCompleted }: { onLoadingCompleted: () => void }) {
  const report = useEffectEvent(onLoadingCompleted)
  useEffect(() => {
    const timer = setTimeout(() => report(), Math.max(0, MIN_LOGO_MS - getMsSinceLaunch()))
    return () => clearTimeout(timer)
  }, [])
  return null
}
