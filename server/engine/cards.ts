/** A card as a number from 0 to 51: sorted by rank from deuce to ace, with four suits per rank. */
export type Card = number

const SUITS = ['club', 'diamond', 'heart', 'spade'] as const
export const HIDDEN_CARD = 'back_card'
export const FULL_DECK: readonly Card[] = Array.from({ length: 52 }, (_, card) => card)

/** Returns the rank, from 0 for a deuce to 12 for an ace. */
export const getRank = (card: Card) => card >> 2
export const getSuit = (card: Card) => card & 3

export const toCardCode = (card: Card) => `${SUITS[getSuit(card)]}_${getRank(card) + 2}`
export const toCardCodes = (cards: readonly Card[]) => cards.map(toCardCode).join(',')
export const createHiddenCardCodes = (count: number) => Array<string>(count).fill(HIDDEN_CARD).join(',')

/** Parses cards such as "spade_14,heart_11". Throws if a code is unknown, to reveal mistakes in predefined hands. */
export function parseCards(codes: string): Card[] {
  if (codes === '') return []
  return codes.split(',').map((code) => {
    const card = FULL_DECK.find((candidate) => toCardCode(candidate) === code.trim())
    if (card === undefined) throw new Error(`"${code}" is no card`)
    return card
  })
}
