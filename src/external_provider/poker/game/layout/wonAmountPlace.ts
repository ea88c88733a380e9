import type { ViewStyle } from 'react-native'
import { u } from './sideways'
import type { BetPlace, SeatBox } from './TableLayout'

/** Above the upper row a won amount would be off the screen: it stands where the bet lay, in the box of its seat. */
export function wonAmountPlace(box: SeatBox, { x, y, fromRight, isCentred }: BetPlace, boardWidth: number): ViewStyle {
  const place: ViewStyle = { position: 'absolute', top: y - box.y, width: u(100), height: u(18) }
  if (isCentred) return { ...place, left: (box.width - u(100)) / 2, alignItems: 'center' }
  return fromRight
    ? { ...place, right: box.x + box.width + x - boardWidth, alignItems: 'flex-end' }
    : { ...place, left: x - box.x, alignItems: 'flex-start' }
}
