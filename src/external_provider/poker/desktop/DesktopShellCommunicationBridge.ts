import { logWarning } from '#shared/log'
import { getShellGlobals, type ShellWindow } from './desktopShell'

type Listener = (message: unknown) => void

/**
 * Registers the windows of the desktop shell by name, finds and controls them by id, and exchanges messages with them.
 */
export class DesktopShellCommunicationBridge {
  private listeners = new Map<string, Listener>()

  addGameWindow = (win: number, key: string) =>
    getShellGlobals().desktopShellIpc.invoke('communicateToWindow', { type: 'add', key, win })

  async removeWindow(key: string) {
    try {
      await getShellGlobals().desktopShellIpc.invoke('communicateToWindow', { type: 'remove', key })
    } catch (error) {
      logWarning('DESKTOP', 'a closed window keeps its name', error) // `getAllWindows` retries this
    }
  }

  /** Returns the names and ids of open windows. Unregisters closed windows, so that their names can be reused. */
  async getAllWindows(): Promise<[name: string, id: number][]> {
    const registry = await getShellGlobals().desktopShellIpc.invoke('communicateToWindow', { type: 'getAll' })
    const registeredWindows = Object.entries((registry ?? {}) as Record<string, number>)
    for (const [name, id] of registeredWindows) if (!this.getWindowById(id)) void this.removeWindow(name)
    return registeredWindows.filter(([, id]) => this.getWindowById(id))
  }

  getWindowById = (id: number): ShellWindow | undefined =>
    getShellGlobals()
      .desktopShell.ShellWindow.getAllWindows()
      .find((shellWindow) => shellWindow.id === id)

  windowAction(id: number, action: 'focus' | 'close') {
    const page = this.getWindowById(id)
    if (action === 'focus' && page?.isMinimized()) page.restore()
    page?.[action]()
  }

  winToWinCommunication = (id: number, type: string, message: unknown) => this.getWindowById(id)?.send(type, message)

  /** Sets the listener for a message type, replacing the previous one. Returns a function that removes the listener. */
  enableCommunicationListener(type: string, listener: Listener) {
    const { desktopShellIpc } = getShellGlobals()
    const removeListener = () => {
      const previousListener = this.listeners.get(type)
      if (previousListener) desktopShellIpc.off(type, previousListener)
      this.listeners.delete(type)
    }
    removeListener()
    this.listeners.set(type, listener)
    desktopShellIpc.on(type, listener)
    return removeListener
  }
}

export const desktopShellCommunicationBridge = new DesktopShellCommunicationBridge()
