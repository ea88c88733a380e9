import type { ViewStyle } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { getWinningsPositionAtBet } from './getWinningsPositionAtBet'
import { parsePercent } from './layoutHelpers'
import { scaleSize } from './landscapeSizes'
import { SplitPotsStyle } from './SplitPotsStyle'
import type { BetPosition, PotRow, TableLayout } from './TableLayout'

/** The board area of a table window, relative to the game area. */
export const DESKTOP_BOARD = { width: '96.354166667%', height: '85.092724679%', top: '2.995720399%' } as const
const SEAT = { width: 0.13513513514, height: 0.29337803856 }

/** Returns the frame of the game area, centred in its window. */
export function getDesktopFrame(): ViewStyle {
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

function getDesktopBoardSize() {
  const { width, height } = StaticKey.GAME_DIMENSION
  return { width: width * parsePercent(DESKTOP_BOARD.width), height: height * parsePercent(DESKTOP_BOARD.height) }
}

/**
 * Returns the factor by which labels are enlarged in relation to the board. It is above 1 in a small window, because
 * text has a minimum size.
 */
const getLabelScale = () => Math.max(1, 724 / getDesktopBoardSize().width)

/** Whether the bets and pots need other positions, because their labels would otherwise overlap. */
const isSmallWindow = () => getLabelScale() >= 1.1

/** Positions in percent of the board area. */
type SeatPlacement = {
  /** The seat's top left corner. */
  left: number
  top: number
  /** The end of the bet's label nearest the seat. With `isRight`, `x` is the distance from the right edge. */
  bet: [x: number, y: number]
  /** Replaces `bet` in a small window. */
  smallWindowBet?: [x: number, y: number]
  /** Replaces `bet` for the winnings label. */
  winnings?: [x: number, y: number]
  isRight?: boolean
  /** Replaces the usual position of the dealer button, in percent of the seat's box. */
  dealerButton?: Pick<ViewStyle, 'left' | 'top'>
}

const mirrorPlacement = (placement: SeatPlacement): SeatPlacement => ({
  ...placement,
  left: 100 - SEAT.width * 100 - placement.left,
  isRight: true,
})

const OWN: SeatPlacement = { left: 43.243243243, top: 68.791946309, bet: [57.027027027, 76.445934619], isRight: true }
// The bet is on the right of the avatar, so the dealer button is on the left.
const TOP: SeatPlacement = { left: 43.243243243, top: 0, bet: [58, 20], dealerButton: { left: '-20%' } }
const lowerLeft: SeatPlacement = { left: 4.5, top: 64.2, bet: [21.7, 66] }
const lowLeft: SeatPlacement = { left: 4, top: 52, bet: [20.6, 60], smallWindowBet: [18.3, 60] }
const left: SeatPlacement = { left: 0, top: 34.7, bet: [14.5, 58] }
const highLeft: SeatPlacement = {
  left: 12.1,
  top: 5.2,
  bet: [26.2, 30],
  // Below the player's name.
  smallWindowBet: [SEAT.width * 100, 32.5],
  // Lower than usual. Otherwise, it would cover the next player's name or the top seat's bet.
  dealerButton: { top: '70%' },
}
const upperLeft: SeatPlacement = { left: 25.7, top: 0, bet: [39.4, 20], winnings: [39.4, 22] }
// The winnings are above those of `upperLeft`, because two long amounts don't fit side by side. In a small window, the
// same applies to the bets.
const upperRight: SeatPlacement = { ...mirrorPlacement(upperLeft), winnings: [39.4, 17.2], smallWindowBet: [39.4, 6] }
const highRight = mirrorPlacement(highLeft)
const right = mirrorPlacement(left)
const lowRight = mirrorPlacement(lowLeft)
const lowerRight = mirrorPlacement(lowerLeft)

/** The seats for two to nine players, clockwise from the player's seat. */
const seatPlacements: SeatPlacement[][] = [
  [OWN, TOP],
  [OWN, highLeft, highRight],
  [OWN, left, TOP, right],
  [OWN, lowLeft, upperLeft, upperRight, lowRight],
  [OWN, lowLeft, highLeft, TOP, highRight, lowRight],
  [OWN, lowerLeft, left, upperLeft, upperRight, right, lowerRight],
  [OWN, lowerLeft, left, highLeft, TOP, highRight, right, lowerRight],
  [OWN, lowerLeft, left, highLeft, upperLeft, upperRight, highRight, right, lowerRight],
]
const getSeatPlacement = (seatCount: number, seatIndex: number) => seatPlacements[seatCount - 2]?.[seatIndex] ?? OWN

function getDesktopSeatBox(seatCount: number, seatIndex: number) {
  const { width, height } = getDesktopBoardSize()
  const { left: x, top: y } = getSeatPlacement(seatCount, seatIndex)
  return { x: (x / 100) * width, y: (y / 100) * height, width: width * SEAT.width, height: height * SEAT.height }
}

function getDesktopBetPosition(seatCount: number, seatIndex: number): BetPosition {
  const { bet, smallWindowBet = bet, isRight } = getSeatPlacement(seatCount, seatIndex)
  return toBetPosition(isSmallWindow() ? smallWindowBet : bet, isRight)
}

function getWinningsPosition(seatCount: number, seatIndex: number): BetPosition {
  const { bet, winnings = bet, isRight } = getSeatPlacement(seatCount, seatIndex)
  return toBetPosition(winnings, isRight)
}

/** Converts a position in percent of the board area to points. */
function toBetPosition([x, y]: [x: number, y: number], isRight = false): BetPosition {
  const { width, height } = getDesktopBoardSize()
  return { x: (x / 100) * width, y: (y / 100) * height, fromRight: isRight, isCentred: false }
}

/**
 * Returns the position and size of one of the player's cards, next to the avatar. Six cards are closer together, so
 * that they end before the next player's seat.
 */
function getOwnCardBox(cardCount: number, cardIndex: number) {
  const { width, height } = getDesktopSeatBox(2, 0)
  return {
    left: width * (1.052 + cardIndex * Math.min(0.236, 0.985 / (cardCount - 1))),
    top: height * 0.06,
    width: width * 0.64,
    height: height * 0.62,
  }
}

/** The layout on desktop, where each table has a window of its own. */
export const desktopLayout: TableLayout = {
  boardSize: getDesktopBoardSize,
  seatBox: getDesktopSeatBox,
  ownBox: { left: 0.016, width: 2.808, height: 1 },
  betPosition: getDesktopBetPosition,
  betLabelSizes() {
    const { width, height } = getDesktopBoardSize()
    const toPoints = (fraction: number) => Math.round(width * getLabelScale() * fraction)
    // Only the text needs more width, so don't scale the space around it.
    const spare = Math.round(width * (getLabelScale() - 1) * 0.03)
    return {
      widths: {
        width: toPoints(0.038378378) - spare,
        dotWidth: toPoints(0.043783784) - spare,
        bbWidth: toPoints(0.055135135) - spare,
        bbDotWidth: toPoints(0.060540541) - spare,
      },
      step: toPoints(0.008648649),
      icon: width * 0.018918919,
      padding: width * 0.005405405,
      height: height * getLabelScale() * 0.025146689,
    }
  },
  get pots(): PotRow {
    const labelScale = getLabelScale()
    const spare = (labelScale - 1) * 0.054
    return {
      // In a small window, the bets on both sides leave room for only two pots in a row.
      maxPerRow: isSmallWindow() ? 2 : 8,
      // The rows are at least one line of text apart.
      rowPitch: Math.max(0.46, 14 / (getDesktopBoardSize().height * parsePercent(SplitPotsStyle.d_container.height))),
      gap: 0.01,
      widths: [
        0.07 * labelScale - spare,
        0.08 * labelScale - spare,
        0.1 * labelScale - spare,
        0.11 * labelScale - spare,
      ],
      step: 0.02 + (labelScale - 1) * 0.01,
      icon: 0.036,
    }
  },
  dealerButtonPosition(seatCount, seatIndex) {
    const { isRight, dealerButton } = getSeatPlacement(seatCount, seatIndex)
    return { top: '46.857142857%', left: isRight ? '-20%' : '104%', ...dealerButton }
  },
  winningsLabelStyle: (seatCount, seatIndex) =>
    getWinningsPositionAtBet(
      getDesktopSeatBox(seatCount, seatIndex),
      getWinningsPosition(seatCount, seatIndex),
      getDesktopBoardSize().width,
    ),
  ownCardBox: getOwnCardBox,
  strengthMeterStyle(cardCount) {
    const first = getOwnCardBox(cardCount, 0)
    const last = getOwnCardBox(cardCount, cardCount - 1)
    const middle = (first.left + last.left + last.width) / 2
    const { width, height } = getDesktopSeatBox(2, 0)
    return { left: middle - width * 0.424, width: width * 0.816, bottom: height * 0.13, height: height * 0.185 }
  },
  openCardPitch: 0.192,
  seatTextSize: ({ l }) => Math.max(scaleSize(l), 11),
}
