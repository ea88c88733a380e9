/** A browser window of this app, with the properties that its other windows use. */
export type PageWindow = {
  name: string
  readonly closed: boolean
  /** The window that opened this one, and that tells it what to show. */
  opener: PageWindow | null
  /** The lobby's window, once this one has found it. */
  lobbyWindow?: PageWindow
  /** Set when the app itself closes the window, so that the player isn't asked to confirm. */
  isClosing?: boolean
  /**
   * Set when the app itself resizes the window. The window then keeps the new size instead of correcting its aspect
   * ratio.
   */
  keepSize?: boolean
  /** Only set on the lobby's window: all windows that belong to it, by name. */
  gameWindows?: Record<string, PageWindow>
}

/** The part of the screen that is available to windows, without the taskbar. */
export type ScreenArea = { widthInfo: number; heightInfo: number; x: number; y: number }

/** Sent when the player is about to close or reload the page. `preventDefault` makes the browser ask first. */
export type LeaveEvent = { preventDefault(): void; returnValue: unknown }

export type WindowSize = { width: number; height: number }
export type WindowBounds = WindowSize & { left: number; top: number }
