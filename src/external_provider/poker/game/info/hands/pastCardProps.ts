import { getCardFaceProps } from '../../cards/cardImages'

const CARD_PATTERN = /^(?:(?:club|diamond|heart|spade)_(?:[1-9]|1[0-4])|back_card|card_back|rabbit_card)$/

/** Returns the image and spoken name of a past hand's card, or an empty object if the text isn't a card. */
export const getPastCardProps = (card: string) => (CARD_PATTERN.test(card) ? getCardFaceProps(card) : {})
