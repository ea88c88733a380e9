import type { LobbyCategory, LobbyRow } from '#poker/core/lobbyModel'
import type { Reply } from '#poker/services/protocol/envelope'
import type { LobbyResponses, LobbyRequests, LobbyRequestType } from '#poker/services/protocol/lobbyMessages'

export type LobbyReply<Type extends LobbyRequestType> = Reply & {
  /** Missing if the request failed or the response is empty. */
  answer?: Exclude<LobbyResponses[Type], ''>
}

/** The part of `DataService` that the other lobby modules use. */
export interface LobbySession {
  /** The main category whose rows are loaded. */
  loadedCategory?: LobbyCategory
  /** The loaded rows that match the selected tab, filter chip and filters. */
  shownRows: LobbyRow[]
  /** Whether the lobby has already switched to the category that the player picked in the launcher. */
  isLauncherCategoryApplied: boolean
  sendRequest<Type extends LobbyRequestType>(type: Type, classObj: LobbyRequests[Type]): Promise<LobbyReply<Type>>
  stopLiveUpdates(lobbyId: number | undefined): void
  getLobbyTables(main: LobbyCategory): Promise<void>
  updateCategoryHighlightData(main: LobbyCategory, shouldNotify?: boolean, isReload?: boolean): void
}
