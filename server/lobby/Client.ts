import type { LobbyPush } from '#poker/services/protocol/lobbyMessages'
import type { Account } from '../accounts'
import type { GroupedTournaments } from './tournamentGroups'

/** Somebody who has the lobby open. */
export type Client = {
  readonly account: Account
  readonly session: string
  /** The lobby whose refreshes he gets. */
  watches: number | null
  /** What he was last told of his hands, by room: the strip of open tables shows it in the lobby. */
  readonly strip: Map<number, { playerCards: string; timerRun: boolean }>
  /** Tournaments as he has them on screen, when he sees groups. */
  readonly grouped: GroupedTournaments
  push: (message: LobbyPush) => void
}
