import type { ObservedTable } from '#poker/services/protocol/tournament'
import { observeTableResponse } from '#poker/services/table/tournament/observeTable'
import { normalizeTournamentDetails } from '#poker/services/table/tournament/normalizeTournamentDetails'
import { type BuiltDetails, buildDetailsModel, isCompleteRecord } from './detailsModel'
import type { DetailsRecord } from './detailsRecord'
import { convertTimesToLocal } from './times'

export type TournamentDetailsModel = BuiltDetails & {
  /** Index of the active tab, 0 to 4. Only the active tab is notified of updates. */
  activeTabContainerTab: number
}

/** Builds the model of the tournament on screen from the server's messages. */
export class DataHandler {
  /**
   * Updated in place and never replaced, so that all references stay valid. Until the first details arrive, it contains
   * only the active tab, and the screen shows a loader.
   */
  static readonly tournamentDetailsObject = { activeTabContainerTab: 0 } as TournamentDetailsModel

  /** Updates the model. If the record is incomplete, changes nothing and returns undefined. */
  createTournamentDetailsDataModel(record: Partial<DetailsRecord>) {
    if (!isCompleteRecord(record)) return undefined
    const normalized = normalizeTournamentDetails(record)
    const details = convertTimesToLocal(normalized.details)
    // Copy the getters, because `Object.assign` would read them and so build all long lists, even those not on screen.
    const newProperties = Object.getOwnPropertyDescriptors(buildDetailsModel({ ...normalized, details }))
    return Object.defineProperties(DataHandler.tournamentDetailsObject, newProperties)
  }

  observeTableResponse = (answer: ObservedTable) => observeTableResponse(answer)
}
