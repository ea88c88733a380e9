import type { PageWindow } from '#platform/windows.types'
import { StaticKey } from '#poker/core/StaticKey'
import { desk } from './desk'
import { gameWindows, isLobbyWindow, isTableWindow, openWindow, getGameScreenCount, tableWindows } from './gameWindows'
import type { WindowKind } from './windowConfig'
import { windowHandlerComponent } from './WindowHandlerComponent'
import {
  type HandOver,
  sendToWindow,
  tellLobby,
  tellOpener,
  type WindowMessage,
  type WindowRecord,
} from './windowMessages'

/** What each window shows that this page has opened or, in the lobby, has heard of: a reloaded page asks once more. */
const shown = new Map<string, { page: PageWindow; record: WindowRecord }>()

const nameOf = (kind: WindowKind, { boardId }: WindowRecord) => (kind === 'game' ? `game?${boardId}` : kind)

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
    // There is one window for tournaments, and it turns to the next one.
    const isAnother = kind === 'tournament_details' && shown.get(name)?.record.roomId !== record.roomId
    const isOpen = OpenWindow.foucsBrowser(name) && !isAnother
    // A browser lets the lobby alone bring forward what another window has opened; in the shell it opens them all.
    if (isOpen || (desk().isShell() && !isLobbyWindow())) {
      tellLobby({ type: 'open', kind, record })
      return true
    }
    const page = windowHandlerComponent.openWindows(kind, name)
    if (!page) return false
    OpenWindow.remember(name, page, record)
    return true
  }

  /** A page of the operator, inside a window of ours. One that is open keeps its page. */
  static openExternalWindow = (page: { link: string; linkKey: string }) => OpenWindow.toNewWindow('external', page)

  static nameOfTable = (record: WindowRecord) => nameOf('game', record)
  static isTableOpen = (record: WindowRecord) => !!openWindow(nameOf('game', record))

  static remember(name: string, page: PageWindow, record: WindowRecord) {
    gameWindows()[name] = page
    shown.set(name, { page, record })
  }

  /** From now on the lobby counts as the opener of every window. It alone may bring all tables forward. */
  static adoptAll() {
    for (const page of Object.values(gameWindows())) page.opener = desk().own() ?? null
    for (const page of tableWindows()) desk().focus(page)
  }

  /** A table that a tournament's window has opened outlives that window, and may be loaded again. */
  static adoptOrphans() {
    for (const page of Object.values(gameWindows())) if (!desk().openerOf(page)) page.opener = desk().own() ?? null
  }

  /** From the window of the table itself; the record has its new key by now. */
  static tellMoved(from: string, record: WindowRecord & { boardId: string }) {
    const own = desk().own()
    if (!own?.lobbyWindow) return
    const name = nameOf('game', record)
    // He may have watched that table in a window of its own.
    const watching = openWindow(name)
    if (watching) desk().close(watching)
    desk().rename(name)
    const message: WindowMessage = { type: 'moved', from, to: record.boardId, record }
    tellOpener(message)
    tellLobby(message)
  }

  /** A tournament has seated its player in another room: the window goes on under that table's name. */
  static moved(page: PageWindow, record: WindowRecord) {
    const before = [...shown].find(([, one]) => one.page === page)?.[0]
    if (before) {
      shown.delete(before)
      delete gameWindows()[before]
    }
    OpenWindow.remember(nameOf('game', record), page, record)
  }

  /** A window of ours has loaded and asks what to show. */
  static answerReady(page: PageWindow) {
    const known = [...shown.values()].find((one) => one.page === page)
    if (known) sendToWindow(page, handOverOf(known.record))
  }

  /** Brings the open window of that name to the front. */
  static foucsBrowser(name: string): PageWindow | undefined {
    const page = openWindow(name)
    if (page) desk().focus(page)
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
    if (settings && gone.some(([name]) => isTableWindow(name)) && !getGameScreenCount()) desk().close(settings)
    return gone.map(([, { record }]) => record)
  }

  /** Every window but the lobby. */
  static closeAllChild() {
    const pages = gameWindows()
    for (const [name, page] of Object.entries(pages)) {
      delete pages[name]
      desk().close(page)
    }
    shown.clear()
  }
}

/** Looks and bet buttons hold for all tables, so they have one window beside them. */
export const openSettingsWindow = () => void OpenWindow.toNewWindow('settings_lobby', {})
