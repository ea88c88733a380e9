/** A window of the desktop shell. */
export type ShellWindow = {
  readonly id: number
  isMinimized(): boolean
  restore(): void
  focus(): void
  /** Asks nobody: whoever closes a window from outside has asked already. */
  close(): void
  getBounds(): ShellBounds
  /** Whole pixels. */
  setBounds(bounds: ShellBounds, animate: boolean): void
  loadURL(address: string): Promise<void>
  /** To the listeners of the window's page on that channel. */
  send(channel: string, message: unknown): void
}
export type ShellBounds = { x: number; y: number; width: number; height: number }

export type ShellWindowOptions = {
  contentWidth: number
  contentHeight: number
  backgroundColor: string
  /** Its menu shows only when it is asked for. */
  autoHideMenuBar: boolean
  resizable: boolean
  fullscreenable: boolean
  /** The page itself is given the shell's interface, but nothing of the machine; pages inside it are given neither. */
  hasShellInterface: boolean
  hasDeveloperTools: boolean
}

/** What the shell gives to each of our pages. */
type DesktopShell = {
  ShellWindow: { new (options: ShellWindowOptions): ShellWindow; getAllWindows(): ShellWindow[] }
  /** What the system leaves of the main screen. */
  workArea: ShellBounds
  currentWindow: ShellWindow
}

/** The registry of windows lies with the shell: their names, and the ids of the windows that bear them. */
export type RegistryRequest =
  { type: 'add'; key: string; win: number } | { type: 'getAll' } | { type: 'remove'; key: string }
type DesktopShellIpc = {
  invoke(channel: 'communicateToWindow', request: RegistryRequest): Promise<unknown>
  on(channel: string, listener: (message: unknown) => void): void
  off(channel: string, listener: (message: unknown) => void): void
}

type ShellPage = { desktopShell: DesktopShell; desktopShellIpc: DesktopShellIpc }

/** Only whoever has asked `windows.isShell()` may call this. */
export const shell = () => globalThis as unknown as ShellPage
