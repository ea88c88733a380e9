import type { ObservedTable } from '#poker/services/protocol/tournament'
import { observeTableResponse } from '#poker/services/table/tournament/observing'
import { readDetails } from '#poker/services/table/tournament/readDetails'
import { type BuiltDetails, detailsModel, isComplete } from './detailsModel'
import type { DetailsRecord } from './detailsRecord'
import { inLocalTime } from './times'

export type TournamentDetailsModel = BuiltDetails & {
  /** The tab in front, 0 to 4: the one that hears of news first. */
  activeTabContainerTab: number
}

/** Turns what the server says into the one tournament on screen. */
export class DataHandler {
  /**
   * Changed in place and never replaced: whoever holds it sees the last build. Before the first one it has only its tab,
   * and the screen shows its loader.
   */
  static readonly tournamentDetailsObject = { activeTabContainerTab: 0 } as TournamentDetailsModel

  /** Nothing when the record cannot be read; the model then stays as it was. */
  createTournamentDetailsDataModel(record: Partial<DetailsRecord>) {
    if (!isComplete(record)) return undefined
    const read = readDetails(record)
    const details = inLocalTime(read.details)
    // Plainly assigned, all long lists would be made at once, although no tab draws them.
    const built = Object.getOwnPropertyDescriptors(detailsModel({ ...read, details }))
    return Object.defineProperties(DataHandler.tournamentDetailsObject, built)
  }

  observeTableResponse = (answer: ObservedTable) => observeTableResponse(answer)
}
