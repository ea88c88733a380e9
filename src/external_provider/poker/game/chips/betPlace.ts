import type { ViewStyle } from 'react-native'
import type { Point } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import { getChipWidthForDisplay } from '../layout/amounts'
import { boardSize } from '../layout/boardGeometry'
import { tableLayout } from '../layout/layouts'
import { type Money, unitsOf } from './amountText'

export type Seat = { seats: number; seat: number }

const widthOf = (amount: number, money: Money) =>
  getChipWidthForDisplay(unitsOf(amount, money), StaticKey.PLAYER_CHIP_DIMENSIONS, money)

/** Where a bet lies in the board area. */
export function betBox(place: Seat, amount: number, money: Money): ViewStyle {
  const anchor = StaticKey.BOARD_CHIP_POSITION[place.seats]?.[place.seat]
  const { fromRight, isCentred } = tableLayout().bet(place.seats, place.seat)
  const width = widthOf(amount, money)
  const box: ViewStyle = {
    position: 'absolute',
    top: anchor?.y,
    width,
    height: StaticKey.PLAYER_CHIP_CONSTANTS.chipHeight,
  }
  if (isCentred) return { ...box, right: (boardSize().width - width) / 2 }
  return fromRight ? { ...box, right: anchor?.x } : { ...box, left: anchor?.x }
}

/** From the chip's place: the way to its seat, to the far end of its plate, and to the pots. */
export function betWays(place: Seat, amount: number, money: Money) {
  const { chipIconWidth = 0, chipValuePadding = 0 } = StaticKey.PLAYER_CHIP_CONSTANTS
  const seat = StaticKey.BOARD_CHIP_MOVING_POSITION[place.seats]?.[place.seat] ?? { x: 0, y: 0 }
  const anchor = StaticKey.BOARD_CHIP_POSITION[place.seats]?.[place.seat]
  const { fromRight } = tableLayout().bet(place.seats, place.seat)
  const width = widthOf(amount, money)
  // Such an anchor is the right end of the plate, and the chip lies at its left one.
  const toRightEnd = width + chipIconWidth - chipValuePadding
  const potX = (anchor?.potChipPosition ?? 0) + (fromRight ? toRightEnd : chipIconWidth)
  return {
    seat: { x: seat.x + (fromRight ? toRightEnd : 0), y: seat.y },
    farEnd: { x: width - chipIconWidth, y: 0 },
    pots: { x: potX, y: anchor?.endPosition.y ?? 0 },
    secondRow: { x: potX, y: anchor?.endPosition.ritY ?? 0 },
  } satisfies Record<string, Point>
}
