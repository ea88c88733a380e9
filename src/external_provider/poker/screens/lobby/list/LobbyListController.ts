import type { LobbyTableRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { tell } from '#poker/services/tell'
import { ViewState } from '#shared/ViewState'
import { lobbyClient } from '../lobbyClient'
import { openPendingEntries } from './pendingEntries'

export type ListView = {
  /** Missing until the first rows have come; an empty list is something to tell the player. */
  rows?: LobbyTableRow[]
  /** The main category that the rows belong to: it decides what they look like and what a tap does. */
  highlightId: number
  allTabSelected: boolean
}

/** Seats change many times a second in a full lobby; nobody reads faster than this. */
const BETWEEN_REFRESHES_MS = 150

export class LobbyListController {
  readonly view = new ViewState<ListView>({ highlightId: 0, allTabSelected: false })
  private check: ReturnType<typeof setTimeout> | undefined
  private resting: ReturnType<typeof setTimeout> | undefined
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
      clearTimeout(this.resting)
    }
  }

  private showNext() {
    if (this.next) this.view.show(this.next)
    this.next = undefined
    clearTimeout(this.resting)
    this.resting = setTimeout(() => {
      this.resting = undefined
      if (this.next) this.showNext()
    }, BETWEEN_REFRESHES_MS)
  }

  onTableList = ({ tableList, isRefreshTable }: { tableList: LobbyTableRow[]; isRefreshTable?: boolean }) => {
    const main = StaticKey.LOBBY_MAIN_CATEGORY
    this.next = {
      rows: tableList,
      highlightId: main?.id ?? 0,
      allTabSelected: !!main?.middleCategories?.[0]?.highlight,
    }
    // What the player has asked for does not wait.
    if (isRefreshTable || !this.resting) this.showNext()
    tell('LOBBY_BALANCE_BANNER_UPDATE', main)
    tell('LOBBY_TABLE_LOADER', false, true)
    clearTimeout(this.check)
    this.check = setTimeout(openPendingEntries, 1)
  }
}
