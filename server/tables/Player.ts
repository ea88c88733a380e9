import type { Account } from '../accounts'
import type { BotCharacter } from './bots'

export type Cancel = () => void

/** A player or bot at a table, from the reservation of their seat until they leave it. Amounts are in cents. */
export type Player = {
  readonly seat: number
  readonly account: Account
  readonly bot: BotCharacter | null
  stack: number
  /** Cancels the timeout of the reservation; null once the player has bought in. */
  reservation: Cancel | null
  /** When the reservation times out, in milliseconds since 1970. */
  reservedUntil: number
  isSitOut: boolean
  sitsOutNext: boolean
  standsUpNext: boolean
  /** Whether the player has left the table, and only their hand is still in play. */
  hasLeft: boolean
  isConnected: boolean
  /** Number of hands that the player has sat out while disconnected. */
  dealsAway: number
  turnsMissed: number
  /** Seconds left in the time bank. */
  timeBank: number
  /** Whether to buy in again automatically when the player has lost all chips. */
  autoBuyIn: boolean
  /** Amount of the last buy-in, which an automatic buy-in repeats. */
  buyIn: number
  /** Chips bought during a hand. They are added to the stack when the hand is over. */
  topUp: number
  /**
   * Whether the player may have missed the blinds, by sitting out or leaving. Before they play again, they must wait
   * for the big blind or post one.
   */
  hasMissedDeal: boolean
  waitsForBigBlind: boolean
  postsBigBlind: boolean
  /** Whether the player straddles whenever they can. */
  straddles: boolean
  /** The player's pre-action: the key of its checkbox, and the amount to call that the player saw. */
  preAction: { key: number; amount: number } | null
  /**
   * When the player last had something new to decide (a deal, a street or a turn), from `performance.now()`. 0 before
   * their first deal.
   */
  promptedAt: number
  /** When the player's last turn timed out, from `performance.now()`. 0 if none has. */
  timedOutAt: number
  /** Positions (from 1) of the hole cards that the player wants to show. */
  shownCards: number[]
  session: SessionCounts
}

/** A player's results at this table since they sat down. Amounts are in cents. */
type SessionCounts = {
  boughtIn: number
  totalBet: number
  handsPlayed: number
  handsWon: number
  flopsSeen: number
  profit: number
}

export const createPlayer = (
  seat: number,
  account: Account,
  timeBank: number,
  bot: BotCharacter | null = null,
): Player => ({
  seat,
  account,
  bot,
  stack: 0,
  reservation: null,
  reservedUntil: 0,
  isSitOut: false,
  sitsOutNext: false,
  standsUpNext: false,
  hasLeft: false,
  isConnected: true,
  dealsAway: 0,
  turnsMissed: 0,
  timeBank,
  autoBuyIn: false,
  buyIn: 0,
  topUp: 0,
  hasMissedDeal: false,
  waitsForBigBlind: false,
  postsBigBlind: false,
  straddles: false,
  preAction: null,
  promptedAt: 0,
  timedOutAt: 0,
  shownCards: [],
  session: { boughtIn: 0, totalBet: 0, handsPlayed: 0, handsWon: 0, flopsSeen: 0, profit: 0 },
})

/** Adds bought chips to the stack, and to the total buy-in of the session. */
export function addBoughtChips(player: Player, cents: number) {
  player.stack += cents
  player.session.boughtIn += cents
}

/** Returns the fields for the option to post a big blind and play at once, instead of waiting for the big blind. */
export const getPostBigBlindFields = ({ waitsForBigBlind, postsBigBlind }: Player) => ({
  autoPostBB: waitsForBigBlind || postsBigBlind ? 1 : 0,
  autoPostBBButtonClicked: postsBigBlind,
})

/** Returns a seat's status as sent to clients: 2 disconnected, 1 waiting for the big blind, else 0. */
export const getSeatStatus = ({ isConnected, waitsForBigBlind }: Player) =>
  !isConnected ? 2 : waitsForBigBlind ? 1 : 0
