import type {
  TournamentLobbyAnswers,
  TournamentLobbyRequests,
  TournamentLobbyRequestType,
} from '#poker/services/protocol/tournamentDetails'
import type { DataHandler } from './DataHandler'

export type Fields<Type extends TournamentLobbyRequestType> = Omit<
  TournamentLobbyRequests[Type],
  'sessionId' | 'gameType'
>

/** What registration and watching know of an opened tournament. */
export interface TournamentSession {
  readonly tourId: number
  readonly dataHandler: DataHandler
  isClosed: boolean
  ask<Type extends TournamentLobbyRequestType>(
    type: Type,
    fields: Fields<Type>,
  ): Promise<TournamentLobbyAnswers[Type] | undefined>
}
