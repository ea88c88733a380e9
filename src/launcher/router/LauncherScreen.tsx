import { useEffect } from 'react'
import { launchGame } from '../session/launchGame'

/** Launches the game when mounted; draws nothing itself. */
export function LauncherScreen() {
  useEffect(() => void launchGame(), [])
  return null
}
