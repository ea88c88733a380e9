import type { ViewStyle } from 'react-native'
import { scaleSize } from './landscapeSizes'
import type { BetPosition, SeatBox } from './TableLayout'

/**
 * Returns the position of a winnings label within the seat's box. The label takes the place of the bet, because a label
 * above the upper seats would be off screen.
 */
export function getWinningsPositionAtBet(
  box: SeatBox,
  { x, y, fromRight, isCentred }: BetPosition,
  boardWidth: number,
): ViewStyle {
  const labelStyle: ViewStyle = { position: 'absolute', top: y - box.y, width: scaleSize(100), height: scaleSize(18) }
  if (isCentred) return { ...labelStyle, left: (box.width - scaleSize(100)) / 2, alignItems: 'center' }
  return fromRight
    ? { ...labelStyle, right: box.x + box.width + x - boardWidth, alignItems: 'flex-end' }
    : { ...labelStyle, left: x - box.x, alignItems: 'flex-start' }
}
