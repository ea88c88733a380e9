import { randomInt } from 'node:crypto'
import { FULL_DECK, type Card } from './cards'

/** Gives a whole number from 0 up to, not including, its limit. */
export type Chance = (limit: number) => number

/** The platform's secure source: nobody can work out the next card from the last ones. */
export const secureChance: Chance = (limit) => randomInt(limit)

/** Cards laid out beforehand; what is left open comes from the shuffled rest of the deck. */
export type FixedCards = {
  /** Hole cards by seat number. */
  holeCards?: Readonly<Record<number, readonly Card[]>>
  board?: readonly Card[]
  secondBoard?: readonly Card[]
}

export type Deal = {
  /** Hole cards in the order of the seats asked for. */
  holeCards: Card[][]
  board: Card[]
  /** Five cards for a second run; those of the streets already dealt are not used. */
  secondBoard: Card[]
}

/** Takes so many cards out of the shuffled ones; all of them, unless told otherwise. */
export function draw(cards: readonly Card[], chance: Chance, count = cards.length): Card[] {
  const deck = [...cards]
  for (let place = 0; place < count; place++) {
    const other = place + chance(deck.length - place)
    const card = deck[place]!
    deck[place] = deck[other]!
    deck[other] = card
  }
  return deck.slice(0, count)
}

export function deal(seats: readonly number[], holeCount: number, chance: Chance, fixed: FixedCards = {}): Deal {
  const laid = [...Object.values(fixed.holeCards ?? {}).flat(), ...(fixed.board ?? []), ...(fixed.secondBoard ?? [])]
  const deck = draw(
    FULL_DECK.filter((card) => !laid.includes(card)),
    chance,
  )
  const fill = (cards: readonly Card[] = [], count: number) => [...cards, ...deck.splice(0, count - cards.length)]
  return {
    holeCards: seats.map((seat) => fill(fixed.holeCards?.[seat], holeCount)),
    board: fill(fixed.board, 5),
    secondBoard: fill(fixed.secondBoard, 5),
  }
}
