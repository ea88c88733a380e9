import type { ImageSourcePropType } from 'react-native'
import { prefetchImage } from '#platform/prefetchImage'
import { loadVectorDeck } from '#platform/vectorDecks'
import { StaticKey } from '#poker/core/StaticKey'
import rabbitCard from '#poker/customer_build_config/assets/images/core/cards/rabbit_card.png'
import back0 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/back_card_0.png'
import back1 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/back_card_1.png'
import back2 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/back_card_2.png'
import back3 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/back_card_3.png'
import back4 from '#poker/customer_build_config/assets/images/game/theme_engine_popup/back_card_4.png'
import * as set1 from '#poker/customer_build_config/images/cards/set_1'
import * as set2 from '#poker/customer_build_config/images/cards/set_2'
import * as set3 from '#poker/customer_build_config/images/cards/set_3'
import * as set4 from '#poker/customer_build_config/images/cards/set_4'

/** The player's choice is saved as a position, so add new card backs at the end. */
export const cardBacks: ImageSourcePropType[] = [back0, back1, back2, back3, back4]
type Deck = Record<string, ImageSourcePropType>
const firstDeck: Deck = set1
const decks: Deck[] = [firstDeck, set2, set3, set4]

/** Returns the card back that the player has chosen. */
export const getBackCard = () => cardBacks[StaticKey.THEME_ENGINE_OBJECT.backCardType] ?? back0

/** Returns the images of the deck that the player has chosen, by card name. */
const getDeck = () => decks[StaticKey.THEME_ENGINE_OBJECT.frontCardType] ?? firstDeck

const requestedDecks = new Set<number>()

/**
 * Downloads the chosen deck and card back in browsers, so that players on a slow network see their cards before they
 * have to act. Replaces the deck's 52 PNG images with vector images, which are a single small download.
 */
export async function prefetchDeck() {
  const index = decks.indexOf(getDeck())
  if (!requestedDecks.has(index)) {
    requestedDecks.add(index)
    const vectorDeck = await loadVectorDeck(index)
    if (vectorDeck) decks[index] = vectorDeck
  }
  prefetchImage(getBackCard())
}

/**
 * Returns the image of a card such as "heart_11" (an ace is 1 or 14) in the chosen deck. Unknown names get the default
 * back.
 */
export function getCardBasedOnTheme(card: string): ImageSourcePropType {
  if (card === 'back_card' || card === 'card_back') return getBackCard()
  if (card === 'rabbit_card') return rabbitCard
  const deck = getDeck()
  const name = card.replace(/_14$/, '_1')
  return (Object.hasOwn(deck, name) && deck[name]) || back0
}

const HIGH_RANKS: Record<string, string> = { 1: 'ace', 11: 'jack', 12: 'queen', 13: 'king', 14: 'ace' }

/** Returns the spoken name of a card, "jack of hearts" for "heart_11"; undefined for a face-down card. */
export function getSpokenCardName(card: string) {
  const [suit, rank = ''] = card.split('_')
  return /^\d+$/.test(rank) ? `${HIGH_RANKS[rank] ?? rank} of ${suit}s` : undefined
}

/** Returns a card's image and its name for screen readers. */
export const getCardFaceProps = (card: string) => ({
  imageUrl: getCardBasedOnTheme(card),
  name: getSpokenCardName(card),
})
