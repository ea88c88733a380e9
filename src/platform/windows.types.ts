/** A window of this app, as its other windows see it. */
export type PageWindow = {
  name: string
  readonly closed: boolean
  /** Who opened it, and whom it asks what to show. */
  opener: PageWindow | null
  /** The lobby, once a window has found it. */
  lobbyWindow?: PageWindow
  /** One of our windows closes this one: it asks nobody first. */
  isClosing?: boolean
  /** The next change of its size is one of ours, and meant as it is. */
  keepSize?: boolean
  /** On the lobby's page alone: every window that belongs to it, by name. */
  gameWindows?: Record<string, PageWindow>
}

/** The part of the screen that the system leaves to windows. */
export type ScreenArea = { widthInfo: number; heightInfo: number; x: number; y: number }

/** The player is about to close the page or to load it anew; whoever prevents it lets the browser ask him. */
export type LeaveEvent = { preventDefault(): void; returnValue: unknown }

export type WindowSize = { width: number; height: number }
export type WindowPlace = WindowSize & { left: number; top: number }
