import { windows } from '#platform/windows'
import type { PageWindow, ScreenArea, WindowPlace, WindowSize } from '#platform/windows.types'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { desktopShellCommunicationBridge as bridge } from './DesktopShellCommunicationBridge'
import { shell, type ShellBounds } from './shell'

/** The lobby's name in the shell's registry. */
const PARENT = 'parent'
const MESSAGE = 'windowMessage'
const LOOK_EVERY_MS = 1000

type Sent = { from: string; message: unknown }

/** Another window. Pages of the shell hold nothing of each other, so it is known by its id. */
class ShellPage implements PageWindow {
  opener = null
  gameWindows = pages
  constructor(
    public name: string,
    readonly id: number,
  ) {}
  get closed() {
    return !bridge.getWindowById(this.id)
  }
}

/** Every window but the lobby, as far as this page has heard of it. */
const pages: Record<string, PageWindow> = {}
const own: PageWindow = { name: '', closed: false, opener: null, gameWindows: pages }
let lobby: ShellPage | undefined
let ownKey = ''

async function lookAround() {
  for (const [name, id] of await bridge.getAllWindows()) {
    if (id === shell().desktopShell.currentWindow.id) ownKey = own.name = name
    if (name === PARENT) lobby ??= new ShellPage('lobby', id)
    else if (idOf(pages[name]) !== id) {
      // It may have gone by another name.
      for (const before of Object.keys(pages)) if (idOf(pages[before]) === id) delete pages[before]
      pages[name] = new ShellPage(name, id)
    }
  }
}

const idOf = (page: PageWindow | undefined) =>
  page === own ? shell().desktopShell.currentWindow.id : page instanceof ShellPage ? page.id : -1
const windowOf = (page: PageWindow) => bridge.getWindowById(idOf(page))

function setBounds(page: PageWindow, change: Partial<ShellBounds>) {
  const target = windowOf(page)
  if (!target) return
  if (target.isMinimized()) target.restore()
  const { x, y, width, height } = { ...target.getBounds(), ...change }
  const whole = { x: Math.round(x), y: Math.round(y), width: Math.round(width), height: Math.round(height) }
  target.setBounds(whole, true)
}

/** The windows of the desktop shell, to be used like those of a browser. */
export const shellWindows: typeof windows = {
  ...windows,
  own: () => own,
  rename(name) {
    void bridge.removeWindow(ownKey)
    void bridge.addGameWindow(shell().desktopShell.currentWindow.id, name)
    ownKey = own.name = name
  },
  openerOf: (page) => (page === lobby ? undefined : lobby),

  screenArea(): ScreenArea {
    const { x, y, width, height } = shell().desktopShell.workArea
    return { widthInfo: width, heightInfo: height, x, y }
  },

  /** The window for tournaments stays, and loads its page anew. */
  open(module: string, name: string, { width, height }: WindowPlace) {
    const address = windows.addressOf(module)
    const known = pages[name]
    if (known && !known.closed) {
      void windowOf(known)?.loadURL(address)
      return known
    }
    const opened = new (shell().desktopShell.ShellWindow)({
      contentWidth: width,
      contentHeight: height,
      backgroundColor: ColorPalettesProvider.common.secondary_bg,
      autoHideMenuBar: true,
      resizable: module === 'game' || module === 'external',
      fullscreenable: module === 'external',
      hasShellInterface: true,
      hasDeveloperTools: __DEV__,
    })
    void opened.loadURL(address)
    void bridge.addGameWindow(opened.id, name)
    return new ShellPage(name, opened.id)
  },

  focus: (page) => bridge.windowAction(idOf(page), 'focus'),
  bringForward: (page) => bridge.windowAction(idOf(page), 'focus'),
  close(page) {
    bridge.windowAction(idOf(page), 'close')
    void bridge.removeWindow(page.name)
  },

  outerSize: (): WindowSize => shell().desktopShell.currentWindow.getBounds(),
  resize(page, { width, height }) {
    page.keepSize = true
    setBounds(page, { width, height })
  },
  move: (page, left, top) => setBounds(page, { x: left, y: top }),

  post: (page, message) => bridge.winToWinCommunication(idOf(page), MESSAGE, { from: ownKey, message } satisfies Sent),
  /** The shell tells nobody when a window comes or goes, so whoever listens also looks around. */
  hear(take) {
    void lookAround()
    const looking = setInterval(() => void lookAround(), LOOK_EVERY_MS)
    const end = bridge.enableCommunicationListener(MESSAGE, (sent) => {
      const { from, message } = sent as Sent
      const page = from === PARENT ? lobby : pages[from]
      if (page) take(message, page)
    })
    return () => {
      clearInterval(looking)
      end()
    }
  },
}
