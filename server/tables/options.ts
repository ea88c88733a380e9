import type { GameId } from '#poker/core/pokerVariants'
import type { RandomInt } from '../engine/deck'
import type { TournamentRules } from './TournamentRules'

/** What the server knows about a poker variant. Its number of hole cards is in `HOLE_CARD_COUNTS`. */
export type Variant = { name: string; tabTitle: string; potLimit: boolean }

export const VARIANTS: Record<GameId, Variant> = {
  1: { name: "Hold'em", tabTitle: 'NHLE', potLimit: false },
  2: { name: 'Omaha', tabTitle: 'PLO', potLimit: true },
  17: { name: 'Omaha 5', tabTitle: '5PLO', potLimit: true },
  20: { name: 'Omaha 6', tabTitle: '6PLO', potLimit: true },
}

/** A predefined hand for tests and demos. Missing cards are random, and bots without actions decide for themselves. */
export type FixedHand = {
  /** Hole cards by seat number, such as "spade_14,heart_14". */
  holeCards?: Record<number, string>
  board?: string
  secondBoard?: string
  /**
   * Actions of the bots by seat number: "fold", "check", "call", "raise 6" or "allin". After these, they check or call.
   */
  actions?: Record<number, string[]>
}

/** Amounts are in currency units: 0.5 is fifty cents. */
export type TableOptions = {
  roomId: number
  name: string
  /** The table's category in the lobby: 1 cash, 2 tournaments, 4 practice, 7 private. */
  lobbyId: 1 | 2 | 4 | 7
  gameId: GameId
  maxPlayers: number
  smallBlind: number
  bigBlind: number
  minBuyIn: number
  maxBuyIn: number
  runItTwice?: boolean
  /** The player after the big blind can bet twice the big blind before the deal, and then acts last before the flop. */
  straddle?: boolean
  /** Players don't see who their opponents are. */
  anonymous?: boolean
  /** Players can only take a seat if they send their location, and playing is allowed there. */
  requiresLocation?: boolean
  /** Only marks the table as turbo in the lobby. Set `turnSeconds` too, to shorten the turns. */
  turbo?: boolean
  /** Number of seats that are filled with bots when the table opens. */
  bots?: number
  /** Scales all pauses of the dealer and the bots; 0 removes them. */
  pace?: number
  turnSeconds?: number
  timeBankSeconds?: number
  reservationSeconds?: number
  /**
   * A player who returns within this time can't buy in for less than the stack they left with, so that winnings stay in
   * play.
   */
  antiBankingMinutes?: number
  /** Only set at tournament tables. */
  tournament?: TournamentRules
  /** Predefined hands, played in order; all later hands are random. */
  hands?: FixedHand[]
  /** Random source for cards and bots. Tests pass their own to make hands repeatable. */
  random?: RandomInt
}

/** The dealer's pauses in milliseconds. */
export const PAUSE = {
  DEAL_TO_TURN: 1500,
  LAST_BET_TO_ROUND: 500,
  ROUND: 1200,
  SECOND_BOARD_TO_WINNER: 3500,
  /** Must be longer than the app shows a winner (`winnerTimes.ts`). */
  WINNER_TO_RESET: 9500,
  /** Shorter, because there is no showdown when all others have folded. */
  FOLDED_TO_RESET: 4500,
  RESET_TO_DEAL: 1000,
  PRE_ACTION: 300,
  BOT_SHORTEST: 800,
  BOT_LONGEST: 2000,
} as const
