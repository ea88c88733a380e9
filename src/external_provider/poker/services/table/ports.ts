import type { ActiveTableModel } from '#poker/core/ActiveTableModel'

/** One sound that is being played. */
export type PlayingSound = {
  /** Plays once; the promise says whether it came to its end, and never rejects. */
  play(): Promise<boolean>
  setVolume(volume: number): void
  stop(): void
  release(): void
}

/**
 * What the tables need of the device and of the lobby. The app fills these in when it starts; in plain Node they stay
 * as they are and the tables play without them.
 */
export const ports = {
  /** Loads a sound of the app by its file name; nothing when that fails. */
  loadSound: (_fileName: string): Promise<PlayingSound | undefined> => Promise.resolve(undefined),
  /** The platform's name, "web", "android" or "ios". */
  platformName: '',
  /** The lobby puts a table into the list and brings the table screen up. */
  changeActiveTableModelData: (_table: ActiveTableModel): void => undefined,
  /** Windows of the desktop builds; a phone has none. */
  desktop: {
    focusGameWindow: (_name: string): Promise<boolean> => Promise.resolve(false),
    countGameWindows: (): Promise<number> => Promise.resolve(0),
    openGameWindow: (_table: ActiveTableModel): void => undefined,
    openExternalPage: (_address: string): void => undefined,
    tellLogout: (_data: unknown): void => undefined,
    bringToFront: (): void => undefined,
    setTitle: (_title: string): void => undefined,
  },
}
