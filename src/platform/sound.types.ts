export type Sound = {
  /** Plays once from the start; the report says whether it was heard to its end. */
  play: (onEnd?: (success: boolean) => void) => void
  setVolume: (volume: number) => void
  stop: () => void
  /** Frees the player; a released sound stays silent. */
  release: () => void
}

/** How a sound is loaded: by the name of its file, which may lack the ending. */
export type LoadSound = (fileName: string, onLoad?: (error: Error | null) => void) => Sound
