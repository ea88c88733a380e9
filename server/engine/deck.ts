import { randomInt } from 'node:crypto'
import { FULL_DECK, type Card } from './cards'

/** Returns a random integer from 0 to `limit` - 1. */
export type RandomInt = (limit: number) => number

/** Returns cryptographically secure numbers, so that players can't predict the next cards from the previous ones. */
export const secureRandomInt: RandomInt = (limit) => randomInt(limit)

/** Predefined cards of a hand. All other cards are dealt from the rest of the shuffled deck. */
export type FixedCards = {
  /** Hole cards by seat number. */
  holeCards?: Readonly<Record<number, readonly Card[]>>
  board?: readonly Card[]
  secondBoard?: readonly Card[]
}

export type Deal = {
  /** Hole cards, in the order of the seats that were passed to `dealCards`. */
  holeCards: Card[][]
  board: Card[]
  /**
   * Five cards for the second board, if the hand is run twice. Only the cards for the streets that are still to come
   * are used, because both boards share the earlier ones.
   */
  secondBoard: Card[]
}

/** Shuffles the cards and returns the first `count`, by default all of them. */
export function drawRandomCards(cards: readonly Card[], random: RandomInt, count = cards.length): Card[] {
  const deck = [...cards]
  for (let index = 0; index < count; index++) {
    const otherIndex = index + random(deck.length - index)
    const card = deck[index]!
    deck[index] = deck[otherIndex]!
    deck[otherIndex] = card
  }
  return deck.slice(0, count)
}

export function dealCards(
  seats: readonly number[],
  holeCardCount: number,
  random: RandomInt,
  fixedHand: FixedCards = {},
): Deal {
  const fixedCards = [
    ...Object.values(fixedHand.holeCards ?? {}).flat(),
    ...(fixedHand.board ?? []),
    ...(fixedHand.secondBoard ?? []),
  ]
  const deck = drawRandomCards(
    FULL_DECK.filter((card) => !fixedCards.includes(card)),
    random,
  )
  const addMissingCards = (cards: readonly Card[] = [], count: number) => [
    ...cards,
    ...deck.splice(0, count - cards.length),
  ]
  return {
    holeCards: seats.map((seat) => addMissingCards(fixedHand.holeCards?.[seat], holeCardCount)),
    board: addMissingCards(fixedHand.board, 5),
    secondBoard: addMissingCards(fixedHand.secondBoard, 5),
  }
}
