/** A window of the desktop shell, the native app that can contain the desktop version. */
export type ShellWindow = {
  readonly id: number
  isMinimized(): boolean
  restore(): void
  focus(): void
  /** Closes the window without asking the player for confirmation. */
  close(): void
  getBounds(): ShellBounds
  /** `bounds` must be in whole pixels. */
  setBounds(bounds: ShellBounds, animate: boolean): void
  loadURL(address: string): Promise<void>
  /** Sends a message to the page's listeners for this channel. */
  send(channel: string, message: unknown): void
}
export type ShellBounds = { x: number; y: number; width: number; height: number }

export type ShellWindowOptions = {
  contentWidth: number
  contentHeight: number
  backgroundColor: string
  /** Hides the menu bar until the player opens it. */
  autoHideMenuBar: boolean
  resizable: boolean
  fullscreenable: boolean
  /** Gives the page the shell's interface, but no other access to the computer. Embedded pages get no access at all. */
  hasShellInterface: boolean
  hasDeveloperTools: boolean
}

/** The interface that the shell provides to each page of the app. */
type DesktopShell = {
  ShellWindow: { new (options: ShellWindowOptions): ShellWindow; getAllWindows(): ShellWindow[] }
  /** The area of the main screen that is available for windows. */
  workArea: ShellBounds
  currentWindow: ShellWindow
}

/** Requests to the shell's registry, which stores the name and id of each window. */
export type RegistryRequest =
  { type: 'add'; key: string; win: number } | { type: 'getAll' } | { type: 'remove'; key: string }
type DesktopShellIpc = {
  invoke(channel: 'communicateToWindow', request: RegistryRequest): Promise<unknown>
  on(channel: string, listener: (message: unknown) => void): void
  off(channel: string, listener: (message: unknown) => void): void
}

type ShellGlobals = { desktopShell: DesktopShell; desktopShellIpc: DesktopShellIpc }

/** Returns the global object, which contains the shell's interface only if `windows.isInDesktopShell()` is true. */
export const getShellGlobals = () => globalThis as unknown as ShellGlobals
