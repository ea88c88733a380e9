import { createContext, type ReactNode, useContext, useEffect, useState } from 'react'
import { LauncherSound } from './LauncherSound'

const AudioContext = createContext<LauncherSound | null>(null)

/** Gives every screen of the launcher the one sound, which ends with the launcher. */
export function AudioProvider({ children }: { children?: ReactNode }) {
  const [sound] = useState(() => new LauncherSound())
  useEffect(() => sound.release, [sound])
  return <AudioContext value={sound}>{children}</AudioContext>
}

export function useAudio() {
  const sound = useContext(AudioContext)
  if (!sound) throw new Error('useAudio must be used within an AudioProvider')
  return sound
}
