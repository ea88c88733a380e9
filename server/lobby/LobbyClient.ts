import type { LobbyPush } from '#poker/services/protocol/lobbyMessages'
import type { Account } from '../accounts'
import type { GroupedTournaments } from './tournamentGroups'

/** A player's connection to the lobby. */
export type LobbyClient = {
  readonly account: Account
  readonly session: string
  /** Id of the category for which the client receives updates; null if there is none. */
  watchedCategory: number | null
  /** The player's hands as last sent to the client, by room id. Needed to send only changes. */
  readonly sentHands: Map<number, { playerCards: string; timerRun: boolean }>
  /** The grouped tournaments as last sent to the client. Only used for players with the grouped view. */
  readonly grouped: GroupedTournaments
  send: (message: LobbyPush) => void
}
