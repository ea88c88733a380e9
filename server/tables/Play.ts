import { getPlayerAtSeat, type BettingAction, type ActionName, type Hand, type HandPlayer } from '../engine/betting'
import type { Card } from '../engine/cards'
import type { Deal } from '../engine/deck'
import type { Cancel, Player } from './Player'

export type Turn = {
  player: HandPlayer
  /** From `performance.now()`, so that a change of the server's clock doesn't affect the turn. */
  startedAt: number
  seconds: number
  /** Whether the player is using their time bank. */
  isExtraTime: boolean
  /** The player's pre-action, if there is one. The server performs it without waiting for the player. */
  preAction: BettingAction | null
  cancelTimer: Cancel
}

/** An action, as recorded for the hand history and the statistics. */
export type LoggedAction = {
  round: number
  seat: number
  userId: number
  action: 'SB' | 'BB' | 'STRADDLE' | 'FOLD' | 'CHECK' | 'CALL' | 'RAISE' | 'ALLIN'
  /** Whether the action raised the bet, which an all-in can do too. */
  isRaise: boolean
  /** Amount that the player put in, in cents. */
  amount: number
}

/** A running hand at a table. */
export type Play = {
  /** Sent as `playGroupId` in the messages of this hand, so that the client can drop those that arrive too late. */
  readonly id: number
  /** From `performance.now()`. */
  readonly dealtAt: number
  readonly button: number
  readonly hand: Hand
  readonly deal: Deal
  /** The players who were dealt in, by seat. Players who leave their seat during the hand are removed. */
  readonly dealtPlayers: Map<number, Player>
  /** All players who were dealt in, with their stacks at the start of the hand. */
  readonly initialPlayers: readonly { seat: number; player: Player; openingStack: number }[]
  readonly lastActions: Map<number, ActionName>
  readonly log: LoggedAction[]
  /** Predefined actions of the bots, by seat. */
  readonly script: Record<number, string[]>
  turn: Turn | null
  /** Cancels the dealer's next step; null while it is a player's turn. */
  cancelNextStep: Cancel | null
  /** Whether the cards are face up because players are all in and no more betting is possible. */
  isFlipped: boolean
  /** Number of cards that both boards share; null if the hand isn't run twice. */
  sharedCards: number | null
  /** Whether the pots have been paid. */
  isSettled: boolean
}

const CARDS_BY_ROUND = [0, 3, 4, 5]

export const getBoard = ({ deal, hand }: Play): Card[] => deal.board.slice(0, CARDS_BY_ROUND[hand.round])

export const getSecondBoard = ({ deal, sharedCards }: Play): Card[] | null =>
  sharedCards === null ? null : [...deal.board.slice(0, sharedCards), ...deal.secondBoard.slice(sharedCards)]

/** Returns the player's state in the running hand, or undefined if they weren't dealt in or the hand is over. */
export function findHandPlayer(play: Play | null, player: Player | undefined): HandPlayer | undefined {
  if (!play || play.isSettled || !player || play.dealtPlayers.get(player.seat) !== player) return undefined
  return getPlayerAtSeat(play.hand, player.seat)
}

/** Copies the stacks from the running hand to the seated players. */
export function copyStacksToSeats({ dealtPlayers, hand }: Play) {
  for (const { seat, stack } of hand.players) {
    const player = dealtPlayers.get(seat)
    if (player) player.stack = stack
  }
}
