import type { TournamentFields } from '#poker/services/protocol/hand'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import type { Account } from '../accounts'
import type { Showdown } from '../engine/showdown'
import type { Play } from './Play'

/** The tournament that a table belongs to, with the functions that control the table. */
export type TournamentRules = {
  readonly tournamentId: number
  /** Returns whether a hand may begin. Returns false during a break or while players take their seats, for example. */
  canDeal: () => boolean
  /** Returns the bounties won in this hand, by the winner's user id; undefined if there are none. */
  getBounties: (play: Play, result: Showdown) => Record<string, number> | undefined
  /** Called when the pots have been paid, while the winner is still shown. */
  onHandSettled: (play: Play, result: Showdown) => void
  /** Called when the table is cleared. Eliminates and moves players, and sets the next blinds. */
  onTableCleared: () => void
  /** Returns the tournament's fields for the message that starts a hand. */
  getHandStartFields: (account: Account) => TournamentFields
  /** Returns the tournament's fields for the table's snapshot. */
  getSnapshotFields: (account: Account) => Partial<InitResponse>
}
