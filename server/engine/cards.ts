/** A card is a number from 0 to 51: four suits for each rank, from the deuce up to the ace. */
export type Card = number

const SUITS = ['club', 'diamond', 'heart', 'spade'] as const
export const HIDDEN_CARD = 'back_card'
export const FULL_DECK: readonly Card[] = Array.from({ length: 52 }, (_, card) => card)

/** 0 for a deuce, 12 for an ace. */
export const rankOf = (card: Card) => card >> 2
export const suitOf = (card: Card) => card & 3

export const cardCode = (card: Card) => `${SUITS[suitOf(card)]}_${rankOf(card) + 2}`
export const cardCodes = (cards: readonly Card[]) => cards.map(cardCode).join(',')
export const hiddenCodes = (count: number) => Array<string>(count).fill(HIDDEN_CARD).join(',')

/** Reads "spade_14,heart_11"; a code that names no card is a mistake in a test's or a start option's hand. */
export function readCards(codes: string): Card[] {
  if (codes === '') return []
  return codes.split(',').map((code) => {
    const card = FULL_DECK.find((candidate) => cardCode(candidate) === code.trim())
    if (card === undefined) throw new Error(`"${code}" is no card`)
    return card
  })
}
