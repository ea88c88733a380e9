import { windows } from '#platform/windows'
import type { PageWindow } from '#platform/windows.types'
import { StaticKey } from '#poker/core/StaticKey'
import { gameWindows, isTableWindow, openWindow, getGameScreenCount } from './gameWindows'
import type { WindowKind } from './windowConfig'
import { windowHandlerComponent } from './WindowHandlerComponent'
import { type HandOver, sendToWindow } from './windowMessages'

/** What a window shows. Of a table the room names its window. */
export type WindowRecord = { roomId?: number }

/** What each window shows that this page has opened or, in the lobby, has heard of: a reloaded page asks once more. */
const shown = new Map<string, { page: PageWindow; record: WindowRecord }>()

const nameOf = (kind: WindowKind, { roomId }: WindowRecord) => (kind === 'game' ? `game?${roomId}` : kind)

/** As things stand now: a page that is loaded again gets the balance of today. */
function handOverOf(record: WindowRecord): HandOver {
  const profile = StaticKey.PROFILE_INFO_DATA && { ...StaticKey.PROFILE_INFO_DATA, categories: [] }
  const { sockConClientParams: clientParams, autoLoginToken, THEME_ENGINE_OBJECT: themeObject } = StaticKey
  return { type: 'handOver', record, profile, clientParams, autoLoginToken, themeObject }
}

/** The windows of the desktop form. A phone has one window: nothing opens and nothing closes. */
export class OpenWindow {
  /** Opens a window, or brings it to the front when it is open. False when the browser refuses. */
  static toNewWindow(kind: WindowKind, record: WindowRecord): boolean {
    const name = nameOf(kind, record)
    if (OpenWindow.foucsBrowser(name)) return true
    const page = windowHandlerComponent.openWindows(kind, name)
    if (!page) return false
    OpenWindow.remember(name, page, record)
    return true
  }

  static isTableOpen = (record: WindowRecord) => !!openWindow(nameOf('game', record))

  static remember(name: string, page: PageWindow, record: WindowRecord) {
    gameWindows()[name] = page
    shown.set(name, { page, record })
  }

  /** A window of ours has loaded and asks what to show. */
  static answerReady(page: PageWindow) {
    const known = [...shown.values()].find((one) => one.page === page)
    if (known) sendToWindow(page, handOverOf(known.record))
  }

  /** Brings the open window of that name to the front. */
  static foucsBrowser(name: string): PageWindow | undefined {
    const page = openWindow(name)
    if (page) windows.focus(page)
    return page
  }

  /**
   * Forgets the windows that are gone and tells what they showed. A page says the same when it is closed and when it is
   * loaded again, so the lobby has to look. The settings go with the last table.
   */
  static takeClosed(): WindowRecord[] {
    const gone = [...shown].filter(([, { page }]) => page.closed)
    for (const [name] of gone) {
      shown.delete(name)
      if (!openWindow(name)) delete gameWindows()[name]
    }
    const settings = openWindow('settings_lobby')
    if (settings && gone.some(([name]) => isTableWindow(name)) && !getGameScreenCount()) windows.close(settings)
    return gone.map(([, { record }]) => record)
  }

  /** Every window but the lobby. */
  static closeAllChild() {
    const pages = gameWindows()
    for (const [name, page] of Object.entries(pages)) {
      delete pages[name]
      windows.close(page)
    }
    shown.clear()
  }
}
