import { windows } from '#platform/windows'
import type { PageWindow, ScreenArea, WindowBounds, WindowSize } from '#platform/windows.types'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { desktopShellCommunicationBridge as bridge } from './DesktopShellCommunicationBridge'
import { getShellGlobals, type ShellBounds } from './desktopShell'

/** Key of the lobby's window in the shell's registry. */
const LOBBY_KEY = 'parent'
const MESSAGE_CHANNEL = 'windowMessage'
const POLL_INTERVAL_MS = 1000

type SentWindowMessage = { from: string; message: unknown }

/** Refers to another window by its id, because pages in the shell can't hold references to each other. */
class ShellPageWindow implements PageWindow {
  opener = null
  gameWindows = knownWindows
  constructor(
    public name: string,
    readonly id: number,
  ) {}
  get closed() {
    return !bridge.getWindowById(this.id)
  }
}

/** The app's windows, by name, except the lobby's. Closed ones may still be listed. */
const knownWindows: Record<string, PageWindow> = {}
const ownWindow: PageWindow = { name: '', closed: false, opener: null, gameWindows: knownWindows }
let lobby: ShellPageWindow | undefined
let ownWindowKey = ''

async function refreshKnownWindows() {
  for (const [name, id] of await bridge.getAllWindows()) {
    if (id === getShellGlobals().desktopShell.currentWindow.id) ownWindowKey = ownWindow.name = name
    if (name === LOBBY_KEY) lobby ??= new ShellPageWindow('lobby', id)
    else if (getWindowId(knownWindows[name]) !== id) {
      // If the window was renamed, remove its entry under the old name.
      for (const previousName of Object.keys(knownWindows))
        if (getWindowId(knownWindows[previousName]) === id) delete knownWindows[previousName]
      knownWindows[name] = new ShellPageWindow(name, id)
    }
  }
}

const getWindowId = (page: PageWindow | undefined) =>
  page === ownWindow ? getShellGlobals().desktopShell.currentWindow.id : page instanceof ShellPageWindow ? page.id : -1
const getShellWindow = (page: PageWindow) => bridge.getWindowById(getWindowId(page))

function changeWindowBounds(page: PageWindow, change: Partial<ShellBounds>) {
  const target = getShellWindow(page)
  if (!target) return
  if (target.isMinimized()) target.restore()
  const { x, y, width, height } = { ...target.getBounds(), ...change }
  const roundedBounds = { x: Math.round(x), y: Math.round(y), width: Math.round(width), height: Math.round(height) }
  target.setBounds(roundedBounds, true)
}

/** The window functions of the desktop shell, with the same interface as those of the browser. */
export const shellWindows: typeof windows = {
  ...windows,
  getThisWindow: () => ownWindow,
  setName(name) {
    void bridge.removeWindow(ownWindowKey)
    void bridge.addGameWindow(getShellGlobals().desktopShell.currentWindow.id, name)
    ownWindowKey = ownWindow.name = name
  },
  getOpener: (page) => (page === lobby ? undefined : lobby),

  getScreenArea(): ScreenArea {
    const { x, y, width, height } = getShellGlobals().desktopShell.workArea
    return { widthInfo: width, heightInfo: height, x, y }
  },

  /** If the window is already open, reloads its page, so that the tournament window can show another tournament. */
  open(module: string, name: string, { width, height }: WindowBounds) {
    const address = windows.getWindowUrl(module)
    const existingWindow = knownWindows[name]
    if (existingWindow && !existingWindow.closed) {
      void getShellWindow(existingWindow)?.loadURL(address)
      return existingWindow
    }
    const opened = new (getShellGlobals().desktopShell.ShellWindow)({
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
    return new ShellPageWindow(name, opened.id)
  },

  bringForward: (page) => bridge.windowAction(getWindowId(page), 'focus'),
  close(page) {
    bridge.windowAction(getWindowId(page), 'close')
    void bridge.removeWindow(page.name)
  },

  getOuterSize: (): WindowSize => getShellGlobals().desktopShell.currentWindow.getBounds(),
  resize(page, { width, height }) {
    page.keepSize = true
    changeWindowBounds(page, { width, height })
  },
  move: (page, left, top) => changeWindowBounds(page, { x: left, y: top }),

  sendMessage: (page, message) =>
    bridge.winToWinCommunication(getWindowId(page), MESSAGE_CHANNEL, {
      from: ownWindowKey,
      message,
    } satisfies SentWindowMessage),
  /** Also polls the shell's windows, because the shell sends no event when a window opens or closes. */
  onMessage(onReceived) {
    void refreshKnownWindows()
    const pollTimer = setInterval(() => void refreshKnownWindows(), POLL_INTERVAL_MS)
    const removeListener = bridge.enableCommunicationListener(MESSAGE_CHANNEL, (data) => {
      const { from, message } = data as SentWindowMessage
      const page = from === LOBBY_KEY ? lobby : knownWindows[from]
      if (page) onReceived(message, page)
    })
    return () => {
      clearInterval(pollTimer)
      removeListener()
    }
  },
}
