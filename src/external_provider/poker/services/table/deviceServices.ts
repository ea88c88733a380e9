export type LoadedSound = {
  /** Plays the sound once. Resolves to whether it has played to the end, and never rejects. */
  play(): Promise<boolean>
  setVolume(volume: number): void
  stop(): void
  release(): void
}

/**
 * Device functions that the services need. The app replaces these defaults when it starts. In plain Node, the defaults
 * remain in place, so the services also work without a device.
 */
export const deviceServices = {
  /** Loads one of the app's sounds by file name; resolves to undefined if that fails. */
  loadSound: (_fileName: string): Promise<LoadedSound | undefined> => Promise.resolve(undefined),
  /** Runs `work` and renders all resulting changes in one pass. */
  batchUpdates: (work: () => void) => work(),
  /** Returns the device id that is sent to the operator's platform. */
  uniqueId: () => '',
}
