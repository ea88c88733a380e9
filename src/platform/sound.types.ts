export type Sound = {
  /** Plays the sound once from the start. `onEnd` receives true if the sound has played to its end. */
  play: (onEnd?: (success: boolean) => void) => void
  setVolume: (volume: number) => void
  stop: () => void
  /** Stops the sound and frees its audio player for other sounds. Don't use the sound after that. */
  release: () => void
}

/** Loads a sound by its file name, with or without the extension. */
export type LoadSound = (fileName: string, onLoad?: (error: Error | null) => void) => Sound
