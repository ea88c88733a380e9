import type { ViewStyle } from 'react-native'
import type { Point } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import { getChipWidthForDisplay } from '../layout/amounts'
import { getBoardSize } from '../layout/boardGeometry'
import { getTableLayout } from '../layout/layouts'
import { type MoneyFormat, toDisplayUnits } from './formatAmount'

/** A seat's index, and the number of seats at its table. */
export type SeatPosition = { seatCount: number; seatIndex: number }

const getBetLabelWidth = (amount: number, money: MoneyFormat) =>
  getChipWidthForDisplay(toDisplayUnits(amount, money), StaticKey.PLAYER_CHIP_DIMENSIONS, money)

/** Returns the position and size of a bet's label in the board area. */
export function getBetBoxStyle(position: SeatPosition, amount: number, money: MoneyFormat): ViewStyle {
  const anchor = StaticKey.BOARD_CHIP_POSITION[position.seatCount]?.[position.seatIndex]
  const { fromRight, isCentred } = getTableLayout().betPosition(position.seatCount, position.seatIndex)
  const width = getBetLabelWidth(amount, money)
  const box: ViewStyle = {
    position: 'absolute',
    top: anchor?.y,
    width,
    height: StaticKey.PLAYER_CHIP_CONSTANTS.chipHeight,
  }
  if (isCentred) return { ...box, right: (getBoardSize().width - width) / 2 }
  return fromRight ? { ...box, right: anchor?.x } : { ...box, left: anchor?.x }
}

/**
 * Returns the offsets from a bet's chip to its seat, to the far end of its label and to the pots. `shiftedPots`
 * replaces `pots` while there is a second board.
 */
export function getBetChipOffsets(position: SeatPosition, amount: number, money: MoneyFormat) {
  const { chipIconWidth = 0, chipValuePadding = 0 } = StaticKey.PLAYER_CHIP_CONSTANTS
  const seat = StaticKey.BOARD_CHIP_MOVING_POSITION[position.seatCount]?.[position.seatIndex] ?? { x: 0, y: 0 }
  const anchor = StaticKey.BOARD_CHIP_POSITION[position.seatCount]?.[position.seatIndex]
  const { fromRight } = getTableLayout().betPosition(position.seatCount, position.seatIndex)
  const width = getBetLabelWidth(amount, money)
  // With `fromRight`, the stored offsets start at the label's right end. The chip is at the left end, so add the
  // distance between the two.
  const toRightEnd = width + chipIconWidth - chipValuePadding
  const potX = (anchor?.potChipPosition ?? 0) + (fromRight ? toRightEnd : chipIconWidth)
  return {
    seat: { x: seat.x + (fromRight ? toRightEnd : 0), y: seat.y },
    farEnd: { x: width - chipIconWidth, y: 0 },
    pots: { x: potX, y: anchor?.endPosition.y ?? 0 },
    shiftedPots: { x: potX, y: anchor?.endPosition.ritY ?? 0 },
  } satisfies Record<string, Point>
}
