/** One sound that is being played. */
export type PlayingSound = {
  /** Plays once; the promise says whether it came to its end, and never rejects. */
  play(): Promise<boolean>
  setVolume(volume: number): void
  stop(): void
  release(): void
}

/**
 * What the tables need of the device. The app fills these in when it starts; in plain Node they stay
 * as they are and the tables play without them.
 */
export const ports = {
  /** Loads a sound of the app by its file name; nothing when that fails. */
  loadSound: (_fileName: string): Promise<PlayingSound | undefined> => Promise.resolve(undefined),
  /** Has the views draw at once all that the work changes. */
  drawTogether: (work: () => void) => work(),
  /** The phone's own id, by which the platform knows it. */
  uniqueId: () => '',
}
