import type { Account } from '../accounts'
import type { BotCharacter } from './bots'

export type Cancel = () => void

/** Somebody on a seat, from the reservation until he stands up. Amounts are in cents. */
export type Player = {
  readonly seat: number
  readonly account: Account
  readonly bot: BotCharacter | null
  stack: number
  /** Holds the seat while he buys in; null once he has chips. */
  reservation: Cancel | null
  /** When that ends, in milliseconds since 1970. */
  reservedUntil: number
  isSitOut: boolean
  sitsOutNext: boolean
  standsUpNext: boolean
  /** He has left the table, and only his hand is still in play. */
  hasLeft: boolean
  isConnected: boolean
  /** Sits out this many deals while his connection is lost. */
  dealsAway: number
  turnsMissed: number
  /** Seconds left in his time bank. */
  timeBank: number
  /** Buys in again by himself when his chips are gone. */
  autoBuyIn: boolean
  buyIn: number
  /** Chips bought during a hand; they reach the stack when it is over. */
  topUp: number
  /** He sat out while others paid their blinds: back again, he waits for his own or pays one at once. */
  hasMissedDeal: boolean
  waitsForBigBlind: boolean
  postsBigBlind: boolean
  /** Puts a straddle in whenever it is his turn to. */
  straddles: boolean
  /** What he has chosen ahead of his turn, and the price he saw. */
  chosen: { key: number; amount: number } | null
  /** When something new was last asked of him, by a deal, a street or his turn; in milliseconds since 1970. */
  askedAt: number
  /** Positions, from 1, of the hole cards he wants to show. */
  shownCards: number[]
  session: SessionCounts
}

/** His own game at this table, since he sat down. Amounts are in cents. */
type SessionCounts = {
  boughtIn: number
  bet: number
  played: number
  won: number
  flopsSeen: number
  profit: number
}

export const newPlayer = (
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
  chosen: null,
  askedAt: 0,
  shownCards: [],
  session: { boughtIn: 0, bet: 0, played: 0, won: 0, flopsSeen: 0, profit: 0 },
})

/** Chips come to the table. */
export function buyChips(player: Player, cents: number) {
  player.stack += cents
  player.session.boughtIn += cents
}

/** The offer to play the next hand, for whoever would wait for the big blind. */
export const entryOffer = ({ waitsForBigBlind, postsBigBlind }: Player) => ({
  autoPostBB: waitsForBigBlind || postsBigBlind ? 1 : 0,
  autoPostBBButtonClicked: postsBigBlind,
})

/** The one number in which a seat says that its player has no line, or waits for the big blind. */
export const statusOf = ({ isConnected, waitsForBigBlind }: Player) => (!isConnected ? 2 : waitsForBigBlind ? 1 : 0)
