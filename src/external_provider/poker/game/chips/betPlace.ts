import type { ViewStyle } from 'react-native'
import type { Point } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import { MoveAnimationType } from '#poker/core/TableEnums'
import { getChipWidthForDisplay } from '../layout/amounts'
import { boardSize } from '../layout/boardGeometry'
import { ChipPositions } from '../layout/ChipPositions'
import { type Money, unitsOf } from './amountText'

export type Seat = { seats: number; seat: number }

const { TOP, BOTTOM, LEFT_TOP, LEFT_BOTTOM } = MoveAnimationType

/** The side of the table from which the seat's chips come. */
const sideOf = ({ seats, seat }: Seat) =>
  ChipPositions()[seats - 2]?.[StaticKey.ORIENTATION_TYPE === 'l' ? 'l' : 'p'][seat]?.animationType

const widthOf = (amount: number, money: Money) =>
  getChipWidthForDisplay(unitsOf(amount, money), StaticKey.PLAYER_CHIP_DIMENSIONS, money)

/** Where a bet lies in the board area. */
export function betBox(place: Seat, amount: number, money: Money): ViewStyle {
  const anchor = StaticKey.BOARD_CHIP_POSITION[place.seats]?.[place.seat]
  const side = sideOf(place)
  const width = widthOf(amount, money)
  const box: ViewStyle = {
    position: 'absolute',
    top: anchor?.y,
    width,
    height: StaticKey.PLAYER_CHIP_CONSTANTS.chipHeight,
  }
  if (side === TOP || side === BOTTOM) return { ...box, right: (boardSize().width - width) / 2 }
  return side === LEFT_TOP || side === LEFT_BOTTOM ? { ...box, right: anchor?.x } : { ...box, left: anchor?.x }
}

/** From the chip's place: the way to its seat, to the far end of its plate, and to the pots. */
export function betWays(place: Seat, amount: number, money: Money) {
  const { chipIconWidth = 0, chipValuePadding = 0 } = StaticKey.PLAYER_CHIP_CONSTANTS
  const seat = StaticKey.BOARD_CHIP_MOVING_POSITION[place.seats]?.[place.seat] ?? { x: 0, y: 0 }
  const anchor = StaticKey.BOARD_CHIP_POSITION[place.seats]?.[place.seat]
  const side = sideOf(place)
  const width = widthOf(amount, money)
  // Such an anchor is the right end of the plate, and the chip lies at its left one.
  const isRightEnd = side === TOP || side === LEFT_TOP || side === LEFT_BOTTOM
  const toRightEnd = width + chipIconWidth - chipValuePadding
  const potX = (anchor?.potChipPosition ?? 0) + (isRightEnd ? toRightEnd : chipIconWidth)
  return {
    seat: { x: seat.x + (isRightEnd ? toRightEnd : 0), y: seat.y },
    farEnd: { x: width - chipIconWidth, y: 0 },
    pots: { x: potX, y: anchor?.endPosition.y ?? 0 },
    secondRow: { x: potX, y: anchor?.endPosition.ritY ?? 0 },
  } satisfies Record<string, Point>
}
