import { rect, group, PALETTE, text, type Suit } from './draw'
import { drawMiniCard } from './cards'
import { createPicture } from './render'

type Card = [Suit, number]

const [S, H, D, C] = ['spade', 'heart', 'diamond', 'club'] as const

/** The hand rankings from best to worst. The first `counts` cards make the hand, the others are kickers. */
const HAND_RANKINGS: { name: string; counts: number; cards: Card[] }[] = [
  {
    name: 'Royal flush',
    counts: 5,
    cards: [
      [S, 1],
      [S, 13],
      [S, 12],
      [S, 11],
      [S, 10],
    ],
  },
  {
    name: 'Straight flush',
    counts: 5,
    cards: [
      [H, 9],
      [H, 8],
      [H, 7],
      [H, 6],
      [H, 5],
    ],
  },
  {
    name: 'Four of a kind',
    counts: 4,
    cards: [
      [S, 12],
      [H, 12],
      [D, 12],
      [C, 12],
      [H, 4],
    ],
  },
  {
    name: 'Full house',
    counts: 5,
    cards: [
      [C, 10],
      [H, 10],
      [D, 10],
      [S, 7],
      [C, 7],
    ],
  },
  {
    name: 'Flush',
    counts: 5,
    cards: [
      [C, 1],
      [C, 11],
      [C, 8],
      [C, 6],
      [C, 3],
    ],
  },
  {
    name: 'Straight',
    counts: 5,
    cards: [
      [D, 10],
      [S, 9],
      [H, 8],
      [C, 7],
      [S, 6],
    ],
  },
  {
    name: 'Three of a kind',
    counts: 3,
    cards: [
      [S, 8],
      [D, 8],
      [C, 8],
      [H, 13],
      [S, 5],
    ],
  },
  {
    name: 'Two pair',
    counts: 4,
    cards: [
      [H, 1],
      [S, 1],
      [D, 9],
      [C, 9],
      [S, 4],
    ],
  },
  {
    name: 'One pair',
    counts: 2,
    cards: [
      [D, 13],
      [C, 13],
      [S, 10],
      [H, 6],
      [D, 2],
    ],
  },
  {
    name: 'High card',
    counts: 1,
    cards: [
      [S, 1],
      [D, 11],
      [C, 8],
      [H, 5],
      [S, 3],
    ],
  },
]

const ROW_HEIGHT = 52

/** Draws the image of the "Hand Rankings" popup. */
export const drawHandRankings = () =>
  createPicture(
    1125,
    1587,
    HAND_RANKINGS.map(({ name, counts, cards }, index) => {
      const hand = cards.map(
        ([suit, rank], nth) =>
          `<g transform="translate(${172 + nth * 35.5} 3.5) scale(0.352)" opacity="${nth < counts ? 1 : 0.38}">${drawMiniCard(0, suit, rank)}</g>`,
      )
      return group(
        `translate(0 ${4 + index * ROW_HEIGHT})`,
        text(32, 31, String(index + 1), { size: 12, weight: 400, colour: PALETTE.lilac }) +
          text(50, 31.3, name, { size: 14, anchor: 'start' }) +
          hand.join('') +
          (index < HAND_RANKINGS.length - 1 ? rect(20, ROW_HEIGHT - 0.8, 335, 0.6, 0, `fill="${PALETTE.border}"`) : ''),
      )
    }).join(''),
    '0 0 375 529',
  )
