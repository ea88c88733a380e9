import type { ViewStyle } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { wonAmountPlace } from './wonAmountPlace'
import { share } from './shares'
import { u } from './sideways'
import { SplitPotsStyle } from './SplitPotsStyle'
import type { BetPlace, PotRow, TableLayout } from './TableLayout'

/** The board area of a table window, in the area of the game. */
export const DESK_BOARD = { width: '96.354166667%', height: '85.092724679%', top: '2.995720399%' } as const
const SEAT = { width: 0.13513513514, height: 0.29337803856 }

/** The game area in its window. */
export function deskFrame(): ViewStyle {
  const { width, height } = StaticKey.GAME_DIMENSION
  const { SCREEN_DIMENSION: screen } = StaticKey
  return {
    position: 'absolute',
    left: (screen.width - width) / 2,
    top: (screen.height - height) / 2,
    width,
    height,
    alignItems: 'center',
  }
}

function board() {
  const { width, height } = StaticKey.GAME_DIMENSION
  return { width: width * share(DESK_BOARD.width), height: height * share(DESK_BOARD.height) }
}

/** In a small window everything shrinks but the smallest texts: their plates need a larger part of the board. */
const plateGrowth = () => Math.max(1, 724 / board().width)

/** In percent of the board area: a seat's left upper corner, and the end of its bet that is next to it. */
type Place = { left: number; top: number; bet: [x: number, y: number]; isRight?: boolean }

const OWN: Place = { left: 43.243243243, top: 68.791946309, bet: [57.027027027, 76.445934619], isRight: true }
const TOP: Place = { left: 43.243243243, top: 0, bet: [58, 20] }
const lowerLeft: Place = { left: 4.5, top: 64.2, bet: [21.7, 66] }
const lowLeft: Place = { left: 4, top: 52, bet: [20.6, 60] }
const left: Place = { left: 0, top: 34.7, bet: [14.5, 58] }
const highLeft: Place = { left: 12.1, top: 5.2, bet: [26.2, 30] }
const upperLeft: Place = { left: 25.7, top: 0, bet: [39.4, 20] }

/** The left half of the ring for two to nine, clockwise from the own seat; the right half is its mirror. */
const halves: Place[][] = [
  [],
  [highLeft],
  [left],
  [lowLeft, upperLeft],
  [lowLeft, highLeft],
  [lowerLeft, left, upperLeft],
  [lowerLeft, left, highLeft],
  [lowerLeft, left, highLeft, upperLeft],
]

const mirrored = (place: Place): Place => ({ ...place, left: 100 - SEAT.width * 100 - place.left, isRight: true })

const rings = halves.map((half, index) => [
  OWN,
  ...half,
  ...(index % 2 ? [] : [TOP]),
  ...half.toReversed().map(mirrored),
])
const placeOf = (seats: number, seat: number) => rings[seats - 2]?.[seat] ?? OWN

function deskSeat(seats: number, seat: number) {
  const { width, height } = board()
  const { left: x, top: y } = placeOf(seats, seat)
  return { x: (x / 100) * width, y: (y / 100) * height, width: width * SEAT.width, height: height * SEAT.height }
}

function deskBet(seats: number, seat: number): BetPlace {
  const { width, height } = board()
  const { bet, isRight = false } = placeOf(seats, seat)
  return { x: (bet[0] / 100) * width, y: (bet[1] / 100) * height, fromRight: isRight, isCentred: false }
}

/** In a small window the plates are too wide to lie beside each other and the pot. */
function betOnTable(seats: number, seat: number): BetPlace {
  const place = deskBet(seats, seat)
  if (plateGrowth() < 1.1) return place
  const { width, height } = board()
  const { top, isRight } = placeOf(seats, seat)
  // Below its player.
  if (top === highLeft.top) return { ...place, x: width * SEAT.width, y: height * 0.325 }
  if (top === lowLeft.top) return { ...place, x: width * 0.183 }
  // Above that of his neighbour.
  return isRight && top === upperLeft.top ? { ...place, y: height * 0.06 } : place
}

/** Next to the avatar. Six of them lie closer together, so that they end before the next player. */
function ownCard(cards: number, card: number) {
  const { width, height } = deskSeat(2, 0)
  return {
    left: width * (1.052 + card * Math.min(0.236, 0.985 / (cards - 1))),
    top: height * 0.06,
    width: width * 0.64,
    height: height * 0.62,
  }
}

/** At a desk the table has a window of its own. */
export const desk: TableLayout = {
  board,
  seat: deskSeat,
  ownBox: { left: 0.016, width: 2.808, height: 1 },
  bet: betOnTable,
  betPlate() {
    const { width, height } = board()
    const part = (fraction: number) => Math.round(width * plateGrowth() * fraction)
    // Only the text needs more, not the room around it.
    const spare = Math.round(width * (plateGrowth() - 1) * 0.03)
    return {
      widths: {
        width: part(0.038378378) - spare,
        dotWidth: part(0.043783784) - spare,
        bbWidth: part(0.055135135) - spare,
        bbDotWidth: part(0.060540541) - spare,
      },
      step: part(0.008648649),
      icon: width * 0.018918919,
      padding: width * 0.005405405,
      height: height * plateGrowth() * 0.025146689,
    }
  },
  get pots(): PotRow {
    const text = plateGrowth()
    const spare = (text - 1) * 0.054
    return {
      // In a small window bets lie at both sides.
      inRow: text < 1.1 ? 8 : 2,
      // A plate is never lower than its text.
      rowPitch: Math.max(0.46, 14 / (board().height * share(SplitPotsStyle.d_container.height))),
      gap: 0.01,
      widths: [0.07 * text - spare, 0.08 * text - spare, 0.1 * text - spare, 0.11 * text - spare],
      step: 0.02 + (text - 1) * 0.01,
      icon: 0.036,
    }
  },
  dealerButton(seats, seat) {
    const place = placeOf(seats, seat)
    // Beside the avatar of the higher seats lie the plate of the next one and the bet from the top.
    const isHigh = place.top === highLeft.top
    return { top: isHigh ? '70%' : '46.857142857%', left: place.isRight || place === TOP ? '-20%' : '104%' }
  },
  wonAmount: (seats, seat) => wonAmountPlace(deskSeat(seats, seat), deskBet(seats, seat), board().width),
  ownCard,
  meter(cards) {
    const first = ownCard(cards, 0)
    const last = ownCard(cards, cards - 1)
    const middle = (first.left + last.left + last.width) / 2
    const { width, height } = deskSeat(2, 0)
    return { left: middle - width * 0.424, width: width * 0.816, bottom: height * 0.13, height: height * 0.185 }
  },
  openCardPitch: 0.192,
  seatText: ({ l }) => Math.max(u(l), 11),
}
