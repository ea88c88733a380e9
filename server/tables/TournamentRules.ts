import type { TournamentFields } from '#poker/services/protocol/hand'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import type { Account } from '../accounts'
import type { Showdown } from '../engine/showdown'
import type { Play } from './Play'

/** What a tournament decides at one of its tables. A cash table has none of this. */
export type TournamentRules = {
  readonly tournamentId: number
  /** No hand begins during a break, or while the players are still taking their seats. */
  mayDeal: () => boolean
  /** What players win for those whom this hand throws out, by user id; nothing where no bounties are played for. */
  bounties: (play: Play, result: Showdown) => Record<string, number> | undefined
  /** The pots are paid; the winner is still being shown. */
  handSettled: (play: Play, result: Showdown) => void
  /** The cards are cleared away: who is out, who moves, what the next hand costs. */
  betweenHands: () => void
  /** What each deal tells of the tournament, and what the table's whole picture does. */
  dealFields: (account: Account) => TournamentFields
  pictureFields: (account: Account) => Partial<InitResponse>
}
