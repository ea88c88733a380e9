import { betPlate, OWN_BOX, POTS } from './phone'
import { wonAmountPlace } from './wonAmountPlace'
import { sideBoard, u } from './sideways'
import type { BetPlace, SeatBox, TableLayout } from './TableLayout'

/** `along` is the part of the free way that a seat stands away from the left end of its row. */
type Place = { along: number; row: 'upper' | 'middle' | 'lower' }

const upper = (...along: number[]) => along.map((share): Place => ({ along: share, row: 'upper' }))
const left: Place = { along: 0, row: 'middle' }
const right: Place = { along: 1, row: 'middle' }
const lowerLeft: Place = { along: 0.02, row: 'lower' }
const lowerRight: Place = { along: 0.98, row: 'lower' }

/** The other seats of two to nine, clockwise from the own one. */
const rings: Place[][] = [
  upper(0.5),
  upper(0.2, 0.8),
  [left, ...upper(0.5), right],
  [left, ...upper(0.25, 0.75), right],
  [left, ...upper(0.15, 0.5, 0.85), right],
  [lowerLeft, left, ...upper(0.27, 0.73), right, lowerRight],
  [lowerLeft, left, ...upper(0.12, 0.5, 0.88), right, lowerRight],
  [lowerLeft, left, ...upper(0.07, 0.357, 0.643, 0.93), right, lowerRight],
]
const placeOf = (seats: number, seat: number) => rings[seats - 2]?.[seat - 1]

const SEAT = { width: 68.6, height: 96 }
const EDGE = 6
const TOPS = { upper: 8, middle: 142, lower: 276 }

function landscapeSeat(seats: number, seat: number): SeatBox {
  const board = sideBoard()
  const size = { width: u(SEAT.width), height: u(SEAT.height) }
  const place = placeOf(seats, seat)
  // The own cards lie beside the own seat; together they are in the middle.
  if (!place) return { ...size, x: board.width / 2 - u(94), y: u(260) }
  return { ...size, x: u(EDGE) + place.along * (board.width - size.width - u(2 * EDGE)), y: u(TOPS[place.row]) }
}

/** Bets lie between their seats and the middle rows, flush with the outer edge of the seat. */
function landscapeBet(seats: number, seat: number): BetPlace {
  const board = sideBoard()
  const { x, y, width } = landscapeSeat(seats, seat)
  const { along = 0, row = 'lower' } = placeOf(seats, seat) ?? {}
  const isCentred = along === 0.5
  const fromRight = along > 0.5
  const edge = isCentred ? board.width / 2 - u(20) : fromRight ? board.width - x - width : x
  if (row === 'upper') return { x: edge, y: u(104), fromRight, isCentred }
  if (row === 'middle') return { x: edge + width + u(8), y: u(211), fromRight, isCentred }
  return { x: edge, y: y - u(25), fromRight, isCentred }
}

export const landscape: TableLayout = {
  board: sideBoard,
  seat: landscapeSeat,
  ownBox: OWN_BOX,
  bet: landscapeBet,
  // A bet is 16 high.
  betPlate: () => betPlate(u(420), u(16 / 0.022)),
  // Below one board they end at the own cards.
  pots: { ...POTS, highest: 58 / 66, isAboveTwoBoards: true },
  dealerButton(seats, seat) {
    const { along = 0, row } = placeOf(seats, seat) ?? {}
    if (row === 'lower') return { top: '0%', left: along < 0.5 ? '98%' : '-16%' }
    return { top: '46%', left: along < 0.5 ? '104%' : '-23%' }
  },
  wonAmount: (seats, seat) => wonAmountPlace(landscapeSeat(seats, seat), landscapeBet(seats, seat), sideBoard().width),
  ownCard: (cards, card) => ({
    left: u(89 + card * Math.min(46, 85 / (cards - 1))),
    top: u(4),
    width: u(55),
    height: u(75),
  }),
  openCardPitch: 0.192,
  seatText: ({ l }) => u(l),
}
