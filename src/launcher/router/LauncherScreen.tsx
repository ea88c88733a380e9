import { useEffect } from 'react'
import { launchGame } from '../session/launchGame'

/** Draws nothing: whoever comes here is on his way to the tables. */
export function LauncherScreen() {
  useEffect(() => void launchGame(), [])
  return null
}
