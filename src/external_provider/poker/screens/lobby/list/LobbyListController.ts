import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { lobbyClient } from '#poker/services/lobby/DataService'
import type { LobbySession } from '#poker/services/lobby/session'
import { sortAnew } from '#poker/services/lobby/tableList'
import { tell } from '#poker/services/tell'
import { ViewState } from '#shared/ViewState'
import { openPendingEntries } from './pendingEntries'
import { type ListedRows, inOrder, inPlace } from './places'

export type ListView = {
  /** Missing until the first rows have come; an empty list is something to tell the player. */
  list?: ListedRows
  /** The main category that the rows belong to: it decides what they look like and what a tap does. */
  highlightId: number
  tabId: number
}
type News = Omit<ListView, 'list'> & { rows: LobbyRow[]; allTabSelected: boolean }

/** Seats change many times a second in a full lobby; nobody reads faster than this. */
const BETWEEN_REFRESHES_MS = 150
/** So long after the finger or the mouse has gone nobody is about to tap a row that moves. */
const LEFT_ALONE_MS = 3000

export class LobbyListController {
  readonly view = new ViewState<ListView>({ highlightId: 0, tabId: 0 })
  private check: ReturnType<typeof setTimeout> | undefined
  private resting: ReturnType<typeof setTimeout> | undefined
  private next: News | undefined
  /** No event tells when the row that the keyboard is on closes: whether it is still there is asked when it counts. */
  private held = { finger: false, mouse: false, keyboard: () => false }
  private order: ReturnType<typeof setTimeout> | undefined

  constructor(private client: () => LobbySession | undefined = lobbyClient) {}

  /** Back from a table, the rows are still there. */
  start = () => {
    const main = StaticKey.LOBBY_MAIN_CATEGORY
    if (main && !StaticKey.SHOW_PRELODER_SHIMMER) {
      lobbyClient()?.updateCategoryHighlightData(main, false)
      tell('LOBBY_SUB_CATEGORY', StaticKey.PROFILE_INFO_DATA?.categories)
    }
    this.touched()
    return () => {
      clearTimeout(this.order)
      clearTimeout(this.check)
      clearTimeout(this.resting)
    }
  }

  /** Rows keep their places under a finger, a resting mouse or the keyboard, and for a while after it. */
  touched = (held: Partial<typeof this.held> = {}) => {
    Object.assign(this.held, held)
    clearTimeout(this.order)
    if (!this.held.finger && !this.held.mouse) this.order = setTimeout(this.putInOrder, LEFT_ALONE_MS)
  }

  private putInOrder = () => {
    const lobby = this.client()
    if (lobby && !this.held.keyboard()) sortAnew(lobby)
    this.touched()
  }

  private showNext(isAskedFor = false) {
    if (this.next) {
      const { rows, allTabSelected, ...next } = this.next
      const { list } = this.view.current
      this.view.show({ ...next, list: list && !isAskedFor ? inPlace(list, rows) : inOrder(rows, allTabSelected) })
    }
    this.next = undefined
    clearTimeout(this.resting)
    this.resting = setTimeout(() => {
      this.resting = undefined
      if (this.next) this.showNext()
    }, BETWEEN_REFRESHES_MS)
  }

  onTableList = ({ tableList, isRefreshTable }: { tableList: LobbyRow[]; isRefreshTable?: boolean }) => {
    const { LOBBY_MAIN_CATEGORY: main, LOBBY_MIDDLE_CATEGORY: tab } = StaticKey
    this.next = {
      rows: tableList,
      highlightId: main?.id ?? 0,
      allTabSelected: !!tab && tab.id === main?.middleCategories?.[0]?.id,
      tabId: tab?.id ?? 0,
    }
    // What the player has asked for does not wait.
    if (isRefreshTable || !this.resting) this.showNext(isRefreshTable)
    tell('LOBBY_BALANCE_BANNER_UPDATE', main)
    tell('LOBBY_TABLE_LOADER', false, true)
    clearTimeout(this.check)
    this.check = setTimeout(openPendingEntries, 1)
  }
}
