import { createContext, type ReactNode, useContext, useEffect, useState } from 'react'
import { LauncherSound } from './LauncherSound'

const AudioContext = createContext<LauncherSound | null>(null)

/** Provides all screens of the launcher with one shared sound, and releases it when the launcher unmounts. */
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
