import { getPhoneBetLabelSizes, OWN_BOX, PHONE_POTS } from './phoneSizes'
import { getWinningsPositionAtBet } from './getWinningsPositionAtBet'
import { getLandscapeBoardSize, scaleSize } from './landscapeSizes'
import type { BetPosition, SeatBox, TableLayout } from './TableLayout'

/** A seat's row, and its position in that row, from 0 at the left end to 1 at the right end. */
type SeatPlacement = { rowPosition: number; row: 'upper' | 'middle' | 'lower' }

const createUpperRow = (...rowPositions: number[]) =>
  rowPositions.map((rowPosition): SeatPlacement => ({ rowPosition, row: 'upper' }))
const left: SeatPlacement = { rowPosition: 0, row: 'middle' }
const right: SeatPlacement = { rowPosition: 1, row: 'middle' }
const lowerLeft: SeatPlacement = { rowPosition: 0.02, row: 'lower' }
const lowerRight: SeatPlacement = { rowPosition: 0.98, row: 'lower' }

/** The opponents' seats for two to nine players, clockwise from the player's seat. */
const opponentPlacements: SeatPlacement[][] = [
  createUpperRow(0.5),
  createUpperRow(0.2, 0.8),
  [left, ...createUpperRow(0.5), right],
  [left, ...createUpperRow(0.25, 0.75), right],
  [left, ...createUpperRow(0.15, 0.5, 0.85), right],
  [lowerLeft, left, ...createUpperRow(0.27, 0.73), right, lowerRight],
  [lowerLeft, left, ...createUpperRow(0.12, 0.5, 0.88), right, lowerRight],
  [lowerLeft, left, ...createUpperRow(0.07, 0.357, 0.643, 0.93), right, lowerRight],
]
const getSeatPlacement = (seatCount: number, seatIndex: number) => opponentPlacements[seatCount - 2]?.[seatIndex - 1]

const SEAT = { width: 68.6, height: 96 }
const EDGE = 6
const ROW_TOPS = { upper: 8, middle: 142, lower: 276 }

function getLandscapeSeatBox(seatCount: number, seatIndex: number): SeatBox {
  const board = getLandscapeBoardSize()
  const size = { width: scaleSize(SEAT.width), height: scaleSize(SEAT.height) }
  const placement = getSeatPlacement(seatCount, seatIndex)
  // Only the player's own seat has no placement. Centre it together with the cards next to it.
  if (!placement) return { ...size, x: board.width / 2 - scaleSize(94), y: scaleSize(260) }
  return {
    ...size,
    x: scaleSize(EDGE) + placement.rowPosition * (board.width - size.width - scaleSize(2 * EDGE)),
    y: scaleSize(ROW_TOPS[placement.row]),
  }
}

/**
 * Returns a bet's position on the side of the seat that faces the middle of the table. Depending on the row, that is
 * below, beside or above the seat.
 */
function getLandscapeBetPosition(seatCount: number, seatIndex: number): BetPosition {
  const board = getLandscapeBoardSize()
  const { x, y, width } = getLandscapeSeatBox(seatCount, seatIndex)
  const { rowPosition = 0, row = 'lower' } = getSeatPlacement(seatCount, seatIndex) ?? {}
  const isCentred = rowPosition === 0.5
  const fromRight = rowPosition > 0.5
  const edge = isCentred ? board.width / 2 - scaleSize(20) : fromRight ? board.width - x - width : x
  if (row === 'upper') return { x: edge, y: scaleSize(104), fromRight, isCentred }
  // Below the height of the first row of pots, because a row of four can reach this far.
  if (row === 'middle') return { x: edge + width + scaleSize(8), y: scaleSize(228), fromRight, isCentred }
  // On a small phone, the player's bet is above their cards. Above their avatar, it could touch the next player's bet.
  if (seatIndex === 0 && board.width < scaleSize(510))
    return { x: board.width / 2 + scaleSize(12), y: scaleSize(249), fromRight, isCentred }
  return { x: edge, y: y - scaleSize(25), fromRight, isCentred }
}

export const landscapeLayout: TableLayout = {
  boardSize: getLandscapeBoardSize,
  seatBox: getLandscapeSeatBox,
  ownBox: OWN_BOX,
  betPosition: getLandscapeBetPosition,
  // Makes a bet's label 16 design units high.
  betLabelSizes: () => getPhoneBetLabelSizes(scaleSize(420), scaleSize(16 / 0.022)),
  // The pots are below a single board, so limit their height to keep them off the player's cards.
  pots: { ...PHONE_POTS, maxTotalHeight: 58 / 66, isAboveTwoBoards: true },
  dealerButtonPosition(seatCount, seatIndex) {
    const { rowPosition = 0, row } = getSeatPlacement(seatCount, seatIndex) ?? {}
    if (row === 'lower') return { top: '0%', left: rowPosition < 0.5 ? '98%' : '-16%' }
    return { top: '46%', left: rowPosition < 0.5 ? '104%' : '-23%' }
  },
  winningsLabelStyle: (seatCount, seatIndex) =>
    getWinningsPositionAtBet(
      getLandscapeSeatBox(seatCount, seatIndex),
      getLandscapeBetPosition(seatCount, seatIndex),
      getLandscapeBoardSize().width,
    ),
  ownCardBox: (cardCount, cardIndex) => ({
    left: scaleSize(89 + cardIndex * Math.min(46, 85 / (cardCount - 1))),
    top: scaleSize(4),
    width: scaleSize(55),
    height: scaleSize(75),
  }),
  openCardPitch: 0.192,
  seatTextSize: ({ l }) => scaleSize(l),
}
