import { log } from '#shared/log'
import { shell, type ShellWindow } from './shell'

type Listener = (message: unknown) => void

/** Finds the shell's windows by their names, acts on them and talks to them. */
export class DesktopShellCommunicationBridge {
  private listeners = new Map<string, Listener>()

  addGameWindow = (win: number, key: string) =>
    shell().desktopShellIpc.invoke('communicateToWindow', { type: 'add', key, win })

  async removeWindow(key: string) {
    try {
      await shell().desktopShellIpc.invoke('communicateToWindow', { type: 'remove', key })
    } catch (error) {
      log('DESKTOP', 'a closed window keeps its name', error) // the next look tries again
    }
  }

  /** Names and ids. A name whose window has gone unannounced would keep it from being opened again. */
  async getAllWindows(): Promise<[name: string, id: number][]> {
    const answer = await shell().desktopShellIpc.invoke('communicateToWindow', { type: 'getAll' })
    const named = Object.entries((answer ?? {}) as Record<string, number>)
    for (const [name, id] of named) if (!this.getWindowById(id)) void this.removeWindow(name)
    return named.filter(([, id]) => this.getWindowById(id))
  }

  getWindowById = (id: number): ShellWindow | undefined =>
    shell()
      .desktopShell.ShellWindow.getAllWindows()
      .find((one) => one.id === id)

  windowAction(id: number, action: 'focus' | 'close') {
    const page = this.getWindowById(id)
    if (action === 'focus' && page?.isMinimized()) page.restore()
    page?.[action]()
  }

  winToWinCommunication = (id: number, type: string, message: unknown) => this.getWindowById(id)?.send(type, message)

  /** One listener for each kind of message: a later one takes the place of the one before. */
  enableCommunicationListener(type: string, listener: Listener) {
    const { desktopShellIpc } = shell()
    const end = () => {
      const known = this.listeners.get(type)
      if (known) desktopShellIpc.off(type, known)
      this.listeners.delete(type)
    }
    end()
    this.listeners.set(type, listener)
    desktopShellIpc.on(type, listener)
    return end
  }
}

export const desktopShellCommunicationBridge = new DesktopShellCommunicationBridge()
