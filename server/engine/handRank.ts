import { HAND_NAMES, type HandName } from '#poker/core/HAND_NAMES'
import { rankOf, suitOf, type Card } from './cards'

export type BestHand = { score: number; cards: Card[] }

const RANK_BITS = 13
const WHEEL = 0b1000000001111 // ace, deuce to five
const ROYAL_TOP = 12

/** The highest card of a straight, or -1. */
function straightTop(ranks: number): number {
  if (ranks === WHEEL) return 3
  const top = 31 - Math.clz32(ranks)
  return ranks === 0b11111 << (top - 4) ? top : -1
}

const score = (place: number, main: number, rest = 0) => (place << (2 * RANK_BITS)) | (main << RANK_BITS) | rest

/**
 * The worth of five cards: the higher wins, equal ones share. Ranks are bits, so that comparing two numbers
 * compares the highest card first; those held twice or more come before the rest.
 */
export function scoreFive(a: Card, b: Card, c: Card, d: Card, e: Card): number {
  let once = 0
  let twice = 0
  let thrice = 0
  let fours = 0
  for (const card of [a, b, c, d, e]) {
    const bit = 1 << rankOf(card)
    if (thrice & bit) fours |= bit
    else if (twice & bit) thrice |= bit
    else if (once & bit) twice |= bit
    once |= bit
  }
  if (fours) return score(7, fours, once ^ fours)
  if (thrice) return twice === thrice ? score(3, thrice, once ^ thrice) : score(6, thrice, twice ^ thrice)
  if (twice) return score(twice & (twice - 1) ? 2 : 1, twice, once ^ twice)

  const suit = suitOf(a)
  const flush = suitOf(b) === suit && suitOf(c) === suit && suitOf(d) === suit && suitOf(e) === suit
  const top = straightTop(once)
  if (top >= 0) return score(!flush ? 4 : top === ROYAL_TOP ? 9 : 8, top)
  return score(flush ? 5 : 0, once)
}

export const handName = (handScore: number): HandName => HAND_NAMES[handScore >> (2 * RANK_BITS)] ?? 'High card'

/** Every choice of `count` places. */
function choices(places: readonly number[], count: number): number[][] {
  if (count === 0) return [[]]
  return places.flatMap((place, at) => choices(places.slice(at + 1), count - 1).map((rest) => [place, ...rest]))
}

const known: number[][][] = []

/** Which five cards may be shown, by their places: first those in the hand, then the board's. */
function fives(hole: number, board: number): number[][] {
  const places = Array.from({ length: hole + board }, (_, place) => place)
  if (hole === 2) return choices(places, 5)
  const boards = choices(places.slice(hole), 3)
  return choices(places.slice(0, hole), 2).flatMap((pair) => boards.map((three) => [...pair, ...three]))
}

/**
 * The best five cards a player can show. Two hole cards mean Hold'em: any five of the seven. More mean Omaha:
 * exactly two of the hand and three of the board. The board holds at least three cards.
 */
export function bestHand(hole: readonly Card[], board: readonly Card[]): BestHand {
  const cards = [...hole, ...board]
  // The house's players ask this thousands of times a hand.
  const hands = (known[hole.length * 8 + board.length] ??= fives(hole.length, board.length))
  let score = -1
  let found: number[] = []
  for (const hand of hands) {
    const worth = scoreFive(cards[hand[0]!]!, cards[hand[1]!]!, cards[hand[2]!]!, cards[hand[3]!]!, cards[hand[4]!]!)
    if (worth > score) [score, found] = [worth, hand]
  }
  return { score, cards: found.map((place) => cards[place]!) }
}

/** What the player's hand is called now; before the flop only a pair in the hand counts. */
export function strengthName(hole: readonly Card[], board: readonly Card[]): HandName {
  if (board.length >= 3) return handName(bestHand(hole, board).score)
  return new Set(hole.map(rankOf)).size < hole.length ? 'One pair' : 'High card'
}
