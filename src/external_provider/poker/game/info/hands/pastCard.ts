import { faceOf } from '../../cards/cardImages'

const CARD = /^(?:(?:club|diamond|heart|spade)_(?:[1-9]|1[0-4])|back_card|card_back|rabbit_card)$/

/** A card of a past hand in the player's deck; what names no card leaves its place empty. */
export const pastCard = (card: string) => (CARD.test(card) ? faceOf(card) : {})
