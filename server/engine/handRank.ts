import { HAND_NAMES, type HandName } from '#poker/core/HAND_NAMES'
import { getRank, getSuit, type Card } from './cards'

export type BestHand = { score: number; cards: Card[] }

const RANK_BITS = 13
const WHEEL = 0b1000000001111 // ace, deuce to five
const ROYAL_TOP = 12

/** Returns the rank of the highest card if the bits in `rankBits` are a straight, otherwise -1. */
function getStraightTopRank(rankBits: number): number {
  if (rankBits === WHEEL) return 3
  const top = 31 - Math.clz32(rankBits)
  return rankBits === 0b11111 << (top - 4) ? top : -1
}

const packScore = (handRank: number, mainRanks: number, kickers = 0) =>
  (handRank << (2 * RANK_BITS)) | (mainRanks << RANK_BITS) | kickers

/**
 * Returns the score of a five-card hand. The higher score wins; equal scores split the pot. A score contains the hand
 * rank, then the ranks that decide between two such hands, then the kickers. Except in straights, ranks are stored as
 * bits, so that comparing two scores compares the highest cards first.
 */
export function scoreFiveCards(a: Card, b: Card, c: Card, d: Card, e: Card): number {
  let once = 0
  let twice = 0
  let thrice = 0
  let fours = 0
  for (const card of [a, b, c, d, e]) {
    const bit = 1 << getRank(card)
    if (thrice & bit) fours |= bit
    else if (twice & bit) thrice |= bit
    else if (once & bit) twice |= bit
    once |= bit
  }
  if (fours) return packScore(7, fours, once ^ fours)
  if (thrice) return twice === thrice ? packScore(3, thrice, once ^ thrice) : packScore(6, thrice, twice ^ thrice)
  if (twice) return packScore(twice & (twice - 1) ? 2 : 1, twice, once ^ twice)

  const suit = getSuit(a)
  const flush = getSuit(b) === suit && getSuit(c) === suit && getSuit(d) === suit && getSuit(e) === suit
  const top = getStraightTopRank(once)
  if (top >= 0) return packScore(!flush ? 4 : top === ROYAL_TOP ? 9 : 8, top)
  return packScore(flush ? 5 : 0, once)
}

export const getHandName = (handScore: number): HandName => HAND_NAMES[handScore >> (2 * RANK_BITS)] ?? 'High card'

/** Returns all ways to choose `count` of the given indexes. */
function getCombinations(indexes: readonly number[], count: number): number[][] {
  if (count === 0) return [[]]
  return indexes.flatMap((first, position) =>
    getCombinations(indexes.slice(position + 1), count - 1).map((others) => [first, ...others]),
  )
}

const cachedCombinations: number[][][] = []

/** Returns all legal combinations of five cards, as indexes into the hole cards followed by the board. */
function getLegalCombinations(holeCount: number, boardCount: number): number[][] {
  const indexes = Array.from({ length: holeCount + boardCount }, (_, index) => index)
  if (holeCount === 2) return getCombinations(indexes, 5)
  const boards = getCombinations(indexes.slice(holeCount), 3)
  return getCombinations(indexes.slice(0, holeCount), 2).flatMap((pair) => boards.map((three) => [...pair, ...three]))
}

/**
 * Returns the best five-card hand. With two hole cards (Hold'em), any five cards can be combined. With more (Omaha), a
 * hand consists of exactly two hole cards and three board cards. The board must have at least three cards.
 */
export function findBestHand(hole: readonly Card[], board: readonly Card[]): BestHand {
  const cards = [...hole, ...board]
  // Cached, because bots call this many times for each decision.
  const combinations = (cachedCombinations[hole.length * 8 + board.length] ??= getLegalCombinations(
    hole.length,
    board.length,
  ))
  let bestScore = -1
  let bestIndexes: number[] = []
  for (const indexes of combinations) {
    const score = scoreFiveCards(
      cards[indexes[0]!]!,
      cards[indexes[1]!]!,
      cards[indexes[2]!]!,
      cards[indexes[3]!]!,
      cards[indexes[4]!]!,
    )
    if (score > bestScore) [bestScore, bestIndexes] = [score, indexes]
  }
  return { score: bestScore, cards: bestIndexes.map((index) => cards[index]!) }
}

/** Returns the name of a player's current hand. Before the flop, that is "One pair" or "High card". */
export function getCurrentHandName(hole: readonly Card[], board: readonly Card[]): HandName {
  if (board.length >= 3) return getHandName(findBestHand(hole, board).score)
  return new Set(hole.map(getRank)).size < hole.length ? 'One pair' : 'High card'
}
