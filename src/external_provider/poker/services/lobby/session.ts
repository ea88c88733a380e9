import type { LobbyCategory, LobbyRow } from '#poker/core/lobbyModel'
import type { Reply } from '#poker/services/protocol/envelope'
import type { LobbyResponses, LobbyRequests, LobbyRequestType } from '#poker/services/protocol/lobbyMessages'

export type LobbyReply<Type extends LobbyRequestType> = Reply & {
  /** Missing if the request failed or the response contains no message. */
  answer?: Exclude<LobbyResponses[Type], ''>
}

/** The part of `DataService` that is passed to the functions in this folder. */
export interface LobbySession {
  /** The main category whose rows are loaded. */
  loadedCategory?: LobbyCategory
  latestListRequest?: Promise<unknown>
  /** The loaded rows that matched the tab, filter chip and filters when these were last applied. */
  shownRows: LobbyRow[]
  /** Whether the category chosen by the launcher, if any, has already been selected. */
  isLauncherCategoryApplied: boolean
  /** Whether the profile has been loaded since the last connect. */
  isProfileCurrent: boolean
  requestMissingTablesLater(delayMs: number): void
  sendRequest<Type extends LobbyRequestType>(type: Type, classObj: LobbyRequests[Type]): Promise<LobbyReply<Type>>
  stopLiveUpdates(lobbyId: number | undefined): void
  getLobbyTables(main: LobbyCategory): Promise<void>
  updateCategoryHighlightData(main: LobbyCategory, shouldNotify?: boolean, isReload?: boolean): void
}
