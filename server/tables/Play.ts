import { playerAt, type Action, type ActionName, type Hand, type HandPlayer } from '../engine/betting'
import type { Card } from '../engine/cards'
import type { Deal } from '../engine/deck'
import type { Cancel, Player } from './Player'

export type Turn = {
  player: HandPlayer
  startedAt: number
  seconds: number
  /** He is using his time bank. */
  isExtraTime: boolean
  /** What he has chosen ahead; he is not asked. */
  chosen: Action | null
  stop: Cancel
}

/** What was done, for hand history and statistics. */
export type LoggedAction = {
  round: number
  seat: number
  userId: number
  action: 'SB' | 'BB' | 'STRADDLE' | 'FOLD' | 'CHECK' | 'CALL' | 'RAISE' | 'ALLIN'
  /** It made the others pay more, whatever it was called. */
  isRaise: boolean
  /** Chips it cost, in cents. */
  amount: number
}

/** One hand at a table. */
export type Play = {
  /** Names the hand in its messages, so that late ones can be told. */
  readonly id: number
  readonly dealtAt: number
  readonly button: number
  readonly hand: Hand
  readonly deal: Deal
  /** Who was dealt in, by seat; somebody who leaves the table is taken out. */
  readonly dealt: Map<number, Player>
  /** Everybody who was dealt in, with the stack he began with. */
  readonly line: readonly { seat: number; player: Player; opening: number }[]
  readonly lastActions: Map<number, ActionName>
  readonly log: LoggedAction[]
  /** Actions laid out for the bots, by seat. */
  readonly script: Record<number, string[]>
  turn: Turn | null
  /** What the dealer does next, while nobody is asked. */
  next: Cancel | null
  /** All in: the hands lie open. */
  isFlipped: boolean
  /** How many cards both boards share, when the hand is run twice. */
  sharedCards: number | null
  /** The pots are paid. */
  isSettled: boolean
}

const CARDS_BY_ROUND = [0, 3, 4, 5]

export const boardOf = ({ deal, hand }: Play): Card[] => deal.board.slice(0, CARDS_BY_ROUND[hand.round])

export const secondBoardOf = ({ deal, sharedCards }: Play): Card[] | null =>
  sharedCards === null ? null : [...deal.board.slice(0, sharedCards), ...deal.secondBoard.slice(sharedCards)]

/** The player's place in the running hand; none when he was not dealt in or the hand is over. */
export function handOf(play: Play | null, player: Player | undefined): HandPlayer | undefined {
  if (!play || play.isSettled || !player || play.dealt.get(player.seat) !== player) return undefined
  return playerAt(play.hand, player.seat)
}

/** The stacks on the seats follow those of the hand. */
export function takeStacks({ dealt, hand }: Play) {
  for (const { seat, stack } of hand.players) {
    const player = dealt.get(seat)
    if (player) player.stack = stack
  }
}
