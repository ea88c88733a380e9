import { CARD_AREA, createCardFrontDrawing, SUITS } from './cards'
import { fill, rect, type Suit } from './draw'
import { toStandaloneSvg } from './render'

/**
 * The card's shadow, from the outside to the inside: how far each layer extends beyond the card, and its opacity.
 * Together, the layers look like the blurred shadow of the PNG images.
 */
const SHADOW_LAYERS = [
  [13.5, 0.03],
  [10.5, 0.03],
  [7.5, 0.05],
  [4.5, 0.07],
  [1.5, 0.09],
  [-1.5, 0.1],
  [-4.5, 0.11],
  [-7.5, 0.1],
] as const

const shadow = SHADOW_LAYERS.map(([extent, opacity]) =>
  rect(
    CARD_AREA.x - extent,
    CARD_AREA.y + 8 - extent,
    CARD_AREA.width + 2 * extent,
    CARD_AREA.height + 2 * extent,
    CARD_AREA.radius + extent,
    fill('#000', opacity),
  ),
).join('')

/** Draws a card without the blurred shadow, because browsers would blur it again in each frame in which a card moves. */
function drawVectorCard(design: number, suit: Suit, rank: number) {
  const picture = createCardFrontDrawing(design, suit, rank)()
  const svg = picture.svg.replace(/<defs><filter id="shadow".*?<\/defs>/, '').replace(' filter="url(#shadow)"', '')
  return toStandaloneSvg({ ...picture, svg }).replace('<path', `${shadow}<path`)
}

function createVectorDeck(design: number) {
  const cards = SUITS.flatMap((suit) => Array.from({ length: 13 }, (_, index) => ({ suit, rank: index + 1 })))
  return Object.fromEntries(cards.map(({ suit, rank }) => [`${suit}_${rank}`, drawVectorCard(design, suit, rank)]))
}

/** Creates a file for each deck with the SVG images of its 52 cards, for browsers. */
export const createVectorDecks = () =>
  [0, 1, 2, 3].map((design) => ({
    file: `images/vectorDecks/deck_${design}.json`,
    bytes: Buffer.from(JSON.stringify(createVectorDeck(design))),
  }))
