/** A window of this app, as its other windows see it. */
export type PageWindow = {
  name: string
  readonly closed: boolean
  /** Who opened it, and whom it asks what to show. */
  opener: PageWindow | null
  /** The lobby, once a window has found it. */
  lobbyWindow?: PageWindow
  /** On the lobby's page alone: every window that belongs to it, by name. */
  gameWindows?: Record<string, PageWindow>
}

/** The part of the screen that the system leaves to windows. */
export type ScreenArea = { widthInfo: number; heightInfo: number; x: number; y: number }

export type WindowPlace = { width: number; height: number; left: number; top: number }
