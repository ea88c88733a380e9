import type { LobbyTableRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { ViewState } from '#poker/core/ViewState'
import { tell } from '#poker/services/lobby/events'
import { lobbyClient } from '../lobbyClient'
import { openPendingEntries } from './pendingEntries'

export type ListView = {
  /** Missing until the first rows have come; an empty list is something to tell the player. */
  rows?: LobbyTableRow[]
  /** The main category that the rows belong to: it decides what they look like and what a tap does. */
  highlightId: number
  allTabSelected: boolean
}

/** A tap is over by then. */
const HOLD_MS = 600

export class LobbyListController {
  readonly view = new ViewState<ListView>({ highlightId: 0, allTabSelected: false })
  private check: ReturnType<typeof setTimeout> | undefined
  private holdTimer: ReturnType<typeof setTimeout> | undefined
  private next: ListView | undefined

  /** Back from a table, the rows are still there. */
  start = () => {
    const main = StaticKey.LOBBY_MAIN_CATEGORY
    if (main && !StaticKey.SHOW_PRELODER_SHIMMER) {
      lobbyClient()?.updateCategoryHighlightData(main, false)
      tell('LOBBY_SUB_CATEGORY', StaticKey.PROFILE_INFO_DATA?.categories)
    }
    return () => {
      clearTimeout(this.check)
      clearTimeout(this.holdTimer)
    }
  }

  /** Tables change places with every seat that is taken; under a finger they wait, or the tap would open another one. */
  hold = () => {
    clearTimeout(this.holdTimer)
    this.holdTimer = setTimeout(this.release, HOLD_MS)
  }

  private release = () => {
    this.holdTimer = undefined
    if (this.next) this.view.show(this.next)
    this.next = undefined
  }

  onTableList = ({ tableList, isRefreshTable }: { tableList: LobbyTableRow[]; isRefreshTable?: boolean }) => {
    const main = StaticKey.LOBBY_MAIN_CATEGORY
    this.next = {
      rows: tableList,
      highlightId: main?.id ?? 0,
      allTabSelected: !!main?.middleCategories?.[0]?.highlight,
    }
    // What the player has asked for does not wait.
    if (isRefreshTable || !this.holdTimer) this.release()
    tell('LOBBY_BALANCE_BANNER_UPDATE', main)
    tell('LOBBY_TABLE_LOADER', false, true)
    clearTimeout(this.check)
    this.check = setTimeout(openPendingEntries, 1)
  }
}
