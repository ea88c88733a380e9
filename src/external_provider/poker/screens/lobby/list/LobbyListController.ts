import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { getLobbyClient } from '#poker/services/lobby/DataService'
import { prepareTableConnection } from '#poker/services/lobby/prepareConnections'
import type { LobbySession } from '#poker/services/lobby/session'
import { isSelectedCategoryLoaded, sortRowsAgain } from '#poker/services/lobby/tableList'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { ViewState } from '#shared/ViewState'
import { openRequestedTables } from './requestedTables'
import { type ListedRows, toListedRows, updateListedRows } from './listedRows'

export type ListView = {
  /** Undefined until the first rows arrive. If the list is empty, the player sees a message. */
  list?: ListedRows
  /** Id of the rows' main category, which determines what the rows look like and what a tap does. */
  highlightId: number
  tabId: number
}
type PendingList = Omit<ListView, 'list'> & { rows: LobbyRow[]; allTabSelected: boolean }

/** Minimum time between two refreshes, because seats change many times a second in a busy lobby. */
const MIN_REFRESH_INTERVAL_MS = 150
/**
 * Time after the last touch or mouse contact before the rows may be reordered, so that the player doesn't tap the wrong
 * row.
 */
const SORT_AFTER_IDLE_MS = 3000

export class LobbyListController {
  readonly view = new ViewState<ListView>({ highlightId: 0, tabId: 0 })
  private requestedTablesTimer: ReturnType<typeof setTimeout> | undefined
  private refreshTimer: ReturnType<typeof setTimeout> | undefined
  private pendingList: PendingList | undefined
  /**
   * How the player is using the list. The rows aren't reordered while any of these values is true. `hasKeyboardFocus`
   * is a function, because no event reports that a focused row was removed.
   */
  private activeInputs = { isTouched: false, isMouseOver: false, hasKeyboardFocus: () => false }
  private sortTimer: ReturnType<typeof setTimeout> | undefined

  constructor(private getLobby: () => LobbySession | undefined = getLobbyClient) {}

  /**
   * Called when the list appears. If the rows are already loaded, because the player has returned from another screen,
   * shows them at once. Returns the cleanup function.
   */
  start = () => {
    const lobby = this.getLobby()
    const main = StaticKey.LOBBY_MAIN_CATEGORY
    if (main && lobby && isSelectedCategoryLoaded(lobby)) {
      lobby.updateCategoryHighlightData(main, false)
      emitPokerEvent('LOBBY_SUB_CATEGORY', StaticKey.PROFILE_INFO_DATA?.categories)
    }
    this.onInteraction()
    return () => {
      clearTimeout(this.sortTimer)
      clearTimeout(this.requestedTablesTimer)
      clearTimeout(this.refreshTimer)
    }
  }

  /** Keeps the rows in place while the player uses the list by touch, mouse or keyboard, and for a while afterwards. */
  onInteraction = (changedInputs: Partial<typeof this.activeInputs> = {}) => {
    Object.assign(this.activeInputs, changedInputs)
    const lobby = this.getLobby()
    if (changedInputs.isTouched && lobby) prepareTableConnection(lobby)
    clearTimeout(this.sortTimer)
    if (!this.activeInputs.isTouched && !this.activeInputs.isMouseOver)
      this.sortTimer = setTimeout(this.sortWhenIdle, SORT_AFTER_IDLE_MS)
  }

  private sortWhenIdle = () => {
    const lobby = this.getLobby()
    if (lobby && !this.activeInputs.hasKeyboardFocus()) sortRowsAgain(lobby)
    this.onInteraction()
  }

  private showPendingList(canReorder = false) {
    if (this.pendingList) {
      const { rows, allTabSelected, ...view } = this.pendingList
      const { list } = this.view.current
      this.view.show({
        ...view,
        list: list && !canReorder ? updateListedRows(list, rows) : toListedRows(rows, allTabSelected),
      })
    }
    this.pendingList = undefined
    clearTimeout(this.refreshTimer)
    this.refreshTimer = setTimeout(() => {
      this.refreshTimer = undefined
      if (this.pendingList) this.showPendingList()
    }, MIN_REFRESH_INTERVAL_MS)
  }

  onTableList = ({ tableList, isRefreshTable }: { tableList: LobbyRow[]; isRefreshTable?: boolean }) => {
    const { LOBBY_MAIN_CATEGORY: main, LOBBY_MIDDLE_CATEGORY: tab } = StaticKey
    this.pendingList = {
      rows: tableList,
      highlightId: main?.id ?? 0,
      allTabSelected: !!tab && tab.id === main?.middleCategories?.[0]?.id,
      tabId: tab?.id ?? 0,
    }
    // Show a new selection or a new order immediately. Other changes wait until `MIN_REFRESH_INTERVAL_MS` has passed.
    if (isRefreshTable || !this.refreshTimer) this.showPendingList(isRefreshTable)
    emitPokerEvent('LOBBY_BALANCE_BANNER_UPDATE', main)
    emitPokerEvent('LOBBY_TABLE_LOADER', false, true)
    clearTimeout(this.requestedTablesTimer)
    this.requestedTablesTimer = setTimeout(openRequestedTables, 1)
  }
}
