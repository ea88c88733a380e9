import type {
  TournamentLobbyResponses,
  TournamentLobbyRequests,
  TournamentLobbyRequestType,
} from '#poker/services/protocol/tournamentDetails'
import type { DataHandler } from './DataHandler'

export type TournamentRequestFields<Type extends TournamentLobbyRequestType> = Omit<
  TournamentLobbyRequests[Type],
  'sessionId' | 'gameType'
>

/** The part of `DataService` that `registration.ts` and `enterTable.ts` use. */
export interface TournamentSession {
  readonly tourId: number
  readonly dataHandler: DataHandler
  isClosed: boolean
  sendRequest<Type extends TournamentLobbyRequestType>(
    type: Type,
    fields: TournamentRequestFields<Type>,
  ): Promise<TournamentLobbyResponses[Type] | undefined>
}
