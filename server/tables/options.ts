import type { Chance } from '../engine/deck'
import type { TournamentRules } from './TournamentRules'

/** The variants by their number on the wire. */
export const VARIANTS = {
  1: { name: "Hold'em", holeCards: 2, potLimit: false },
  2: { name: 'Omaha', holeCards: 4, potLimit: true },
  17: { name: 'Omaha 5', holeCards: 5, potLimit: true },
  20: { name: 'Omaha 6', holeCards: 6, potLimit: true },
} as const
export type GameId = keyof typeof VARIANTS

/** A hand laid out beforehand, for tests and demonstrations; what is left out is left to chance. */
export type FixedHand = {
  /** By seat number, "spade_14,heart_14". */
  holeCards?: Record<number, string>
  board?: string
  secondBoard?: string
  /** What bots do in turn, by seat number: "fold", "check", "call", "raise 6", "allin". Then they check or call. */
  actions?: Record<number, string[]>
}

/** Amounts are in money, 0.5 for fifty cents. */
export type TableOptions = {
  roomId: number
  name: string
  /** The lobby it belongs to: 1 cash, 2 tournaments, 4 practice, 7 private. */
  lobbyId: 1 | 2 | 4 | 7
  gameId: GameId
  maxPlayers: number
  smallBlind: number
  bigBlind: number
  minBuyIn: number
  maxBuyIn: number
  runItTwice?: boolean
  /** Whoever is next to the big blind may put in twice as much before the cards, and acts last. */
  straddle?: boolean
  /** Nobody learns who the others are. */
  anonymous?: boolean
  /** Whoever takes a seat has to say where he is. */
  asksForPlace?: boolean
  /** Short turns; the lobby says so. */
  turbo?: boolean
  /** How many seats the house fills with players of its own. */
  bots?: number
  /** Scales every pause of the dealer and the bots; 0 deals as fast as it can. */
  pace?: number
  turnSeconds?: number
  timeBankSeconds?: number
  reservationSeconds?: number
  /** Whoever comes back so soon brings the chips he has left with, so that nobody carries his winnings away. */
  antiBankingMinutes?: number
  /** Makes it a table of a tournament. */
  tournament?: TournamentRules
  /** Played in order; then chance takes over. */
  hands?: FixedHand[]
  /** Where cards and bots get their luck from, when a test wants hands that repeat themselves. */
  chance?: Chance
}

/** The dealer's pauses in milliseconds. */
export const PAUSE = {
  DEAL_TO_TURN: 1500,
  LAST_BET_TO_ROUND: 500,
  ROUND: 1200,
  SECOND_BOARD_TO_WINNER: 3500,
  /** Longer than the app shows a winner (`winnerTimes.ts`). */
  WINNER_TO_RESET: 9500,
  /** Nothing is turned up when all others fold, so there is less to look at. */
  FOLDED_TO_RESET: 4500,
  RESET_TO_DEAL: 1000,
  CHOSEN_AHEAD: 300,
  BOT_SHORTEST: 800,
  BOT_LONGEST: 2000,
} as const
