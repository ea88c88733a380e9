import type { PageWindow } from '#platform/windows.types'
import { StaticKey } from '#poker/core/StaticKey'
import { getWindowApi } from './windowApi'
import { gameWindows, isLobbyWindow, isTableWindow, findOpenWindow, getGameScreenCount } from './gameWindows'
import type { WindowKind } from './windowConfig'
import { windowHandlerComponent } from './WindowHandlerComponent'
import {
  type WindowStartData,
  sendToWindow,
  sendToLobby,
  sendToOpener,
  type WindowMessage,
  type WindowRecord,
} from './windowMessages'

/**
 * The other windows and what they show, by window name. A reloaded window requests its record again. In the lobby, this
 * map contains all windows. In any other page, it contains only those that the page has opened.
 */
const windowContents = new Map<string, { page: PageWindow; record: WindowRecord }>()

const getWindowName = (kind: WindowKind, { boardId }: WindowRecord) => (kind === 'game' ? `game?${boardId}` : kind)

/**
 * Returns everything that a window needs to start. Call this for each request, because a reloaded window needs the
 * latest balance.
 */
function createStartData(record: WindowRecord): WindowStartData {
  const profile = StaticKey.PROFILE_INFO_DATA && { ...StaticKey.PROFILE_INFO_DATA, categories: [] }
  const { sockConClientParams: clientParams, autoLoginToken, THEME_ENGINE_OBJECT: themeObject } = StaticKey
  return { type: 'startData', record, profile, clientParams, autoLoginToken, themeObject }
}

/** Opens, finds and closes the windows of the desktop version. Does nothing on a phone, which has only one window. */
export class OpenWindow {
  /** Opens a window, or brings it to the front if it is already open. Returns false if the browser blocks it. */
  static toNewWindow(kind: WindowKind, record: WindowRecord): boolean {
    const name = getWindowName(kind, record)
    // All tournaments share one window, so it may have to switch to another tournament.
    const isOtherTournament = kind === 'tournament_details' && windowContents.get(name)?.record.roomId !== record.roomId
    if (OpenWindow.foucsBrowser(name) && !isOtherTournament) return true
    // In the shell, only the lobby opens windows.
    if (getWindowApi().isInDesktopShell() && !isLobbyWindow()) {
      sendToLobby({ type: 'open', kind, record })
      return true
    }
    const page = windowHandlerComponent.openWindows(kind, name)
    if (!page) return false
    OpenWindow.registerWindow(name, page, record)
    return true
  }

  /**
   * Opens a page of the operator in the window for external pages. If that window is already open, it only comes to the
   * front and doesn't load the new page.
   */
  static openExternalWindow = (page: { link: string; linkKey: string }) => OpenWindow.toNewWindow('external', page)

  static tableWindowName = (record: WindowRecord) => getWindowName('game', record)
  static isTableOpen = (record: WindowRecord) => !!findOpenWindow(getWindowName('game', record))

  static registerWindow(name: string, page: PageWindow, record: WindowRecord) {
    gameWindows()[name] = page
    windowContents.set(name, { page, record })
  }

  /** Makes the lobby the opener of every window, so that the lobby can bring them forward. */
  static adoptAllWindows() {
    for (const page of Object.values(gameWindows())) page.opener = getWindowApi().getThisWindow() ?? null
  }

  /**
   * Makes the lobby the opener of every window whose opener has closed. When a table's window is reloaded, it requests
   * its data from its opener, but the tournament window that opened it may have closed by then.
   */
  static adoptOrphanedWindows() {
    for (const page of Object.values(gameWindows()))
      if (!getWindowApi().getOpener(page)) page.opener = getWindowApi().getThisWindow() ?? null
  }

  /**
   * Renames this table's window after a tournament has moved the player to the table in `record`, and notifies the
   * opener and the lobby.
   */
  static notifyTableMoved(oldBoardId: string, record: WindowRecord & { boardId: string }) {
    const thisWindow = getWindowApi().getThisWindow()
    if (!thisWindow?.lobbyWindow) return
    const name = getWindowName('game', record)
    // If the player was already watching the new table in another window, close that window.
    const watchingWindow = findOpenWindow(name)
    if (watchingWindow) getWindowApi().close(watchingWindow)
    getWindowApi().setName(name)
    const message: WindowMessage = { type: 'moved', from: oldBoardId, to: record.boardId, record }
    sendToOpener(message)
    sendToLobby(message)
  }

  /** Registers a table's window under its new name, after a tournament has moved the player to another table. */
  static renameWindowAfterMove(page: PageWindow, record: WindowRecord) {
    const previousName = [...windowContents].find(([, content]) => content.page === page)?.[0]
    if (previousName) {
      windowContents.delete(previousName)
      delete gameWindows()[previousName]
    }
    OpenWindow.registerWindow(getWindowName('game', record), page, record)
  }

  /** Responds to a window that has loaded and asks what to show. */
  static sendStartData(page: PageWindow) {
    const content = [...windowContents.values()].find((entry) => entry.page === page)
    if (content) sendToWindow(page, createStartData(content.record))
  }

  /** Brings the open window with this name to the front. */
  static foucsBrowser(name: string): PageWindow | undefined {
    const page = findOpenWindow(name)
    if (page) getWindowApi().bringForward(page)
    return page
  }

  /**
   * Unregisters closed windows and returns what they showed. If the last table was closed, also closes the settings
   * window. The lobby has to call this regularly, because pages send the same event when they are closed and when they
   * are reloaded.
   */
  static removeClosedWindows(): WindowRecord[] {
    const closedWindows = [...windowContents].filter(([, { page }]) => page.closed)
    for (const [name] of closedWindows) {
      windowContents.delete(name)
      if (!findOpenWindow(name)) delete gameWindows()[name]
    }
    const settings = findOpenWindow('settings_lobby')
    if (settings && closedWindows.some(([name]) => isTableWindow(name)) && !getGameScreenCount())
      getWindowApi().close(settings)
    return closedWindows.map(([, { record }]) => record)
  }

  /** Closes every window except the lobby. */
  static closeAllChild() {
    const pages = gameWindows()
    for (const [name, page] of Object.entries(pages)) {
      delete pages[name]
      getWindowApi().close(page)
    }
    windowContents.clear()
  }
}

/** Opens the settings window. There is only one, because themes and bet buttons apply to all tables. */
export const openSettingsWindow = () => void OpenWindow.toNewWindow('settings_lobby', {})
