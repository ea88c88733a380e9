import type { LobbyCategory, LobbyRow } from '#poker/core/lobbyModel'
import type { Reply } from '#poker/services/protocol/envelope'
import type { LobbyAnswers, LobbyRequests, LobbyRequestType } from '#poker/services/protocol/lobbyMessages'

export type Answer<Type extends LobbyRequestType> = Reply & {
  /** Missing when the request has failed. */
  answer?: Exclude<LobbyAnswers[Type], ''>
}

/** What the modules of the lobby know of its connection. */
export interface LobbySession {
  /** The main category whose rows are held. */
  shownCategory?: LobbyCategory
  /** Those of them that tab, chip and filters let through. */
  shownRows: LobbyRow[]
  /** The category picked before the lobby opened counts for the first profile only. */
  isHintUsed: boolean
  ask<Type extends LobbyRequestType>(type: Type, classObj: LobbyRequests[Type]): Promise<Answer<Type>>
  stopRefreshes(lobbyId: number | undefined): void
  getLobbyTables(main: LobbyCategory): Promise<void>
  updateCategoryHighlightData(main: LobbyCategory, announce?: boolean, isReload?: boolean): void
}
