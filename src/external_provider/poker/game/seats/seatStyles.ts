import type { ViewStyle } from 'react-native'
import type { PhoneSizes } from '#poker/core/responsive'
import { styleOf } from '#poker/core/styleOf'
import { boardSize } from '../layout/boardGeometry'
import { tableLayout } from '../layout/layouts'
import { share } from '../layout/shares'

/** A text at a seat, by its design size upright and in points on its side. */
export const seatFontSize = (sizes: PhoneSizes) => tableLayout().seatText(sizes)

type Place = Partial<Record<'left' | 'top' | 'right' | 'bottom' | 'width' | 'height', `${number}%`>>
const place = (box: Place): ViewStyle & Place => ({
  position: 'absolute',
  alignItems: 'center',
  justifyContent: 'center',
  ...box,
})

/** The own seat, in percent of its box, which is wider than the others by the room for the own cards. */
const SelfSeatStyle = {
  p_avatar: place({ left: '0%', top: '0%', width: '40.32258%', height: '62.85714%' }),
  p_playerInfo: place({ left: '0%', top: '52.57143%', width: '40.32258%', height: '34.28571%' }),
  /** The last action, and before it the blind. */
  p_blindInfo: place({ left: '25.80645%', top: '41.14286%', width: '14.51613%', height: '11.42857%' }),
  l_blindInfo: place({ left: '23%', top: '39%', width: '19%', height: '14%' }),
  p_dealerInfo: place({ left: '-6.45161%', top: '0%', width: '6.45161%', height: '11.42857%' }),
  p_patchInfo: place({ left: '2.5641%', bottom: '0%', width: '35%', height: '12%' }),
  p_winAmount: place({ left: '-6%', top: '-7%', width: '52.32258%', height: '20%' }),
  l_winAmount: place({ left: '-5%', top: '23%', width: '50%', height: '16%' }),
  p_handName: place({ left: '0%', bottom: '0%', width: '40.32258%', height: '12%' }),
  l_handName: place({ left: '-5%', bottom: '0%', width: '50%', height: '14%' }),
  p_bounty: place({ left: '-10%', bottom: '13%', width: '60%', height: '33%' }),
  p_chat: place({ left: '-5%', top: '0%', width: '50%', height: '40%' }),
  d_avatar: place({ left: '0%', top: '0%', width: '35.612535613%', height: '62.857142857%' }),
  d_playerInfo: place({ left: '0%', top: '52.571428571%', width: '35.612535613%', height: '34.285714286%' }),
  // In a small window a word needs more than its share.
  d_blindInfo: {
    ...place({ right: '63%', top: '40%', height: '13.5%' }),
    minWidth: '16%',
    minHeight: 16,
    paddingHorizontal: 2,
  } as const,
  d_dealerInfo: place({ left: '-8.547008547%', top: '46.857142857%', width: '5.698005698%', height: '11.428571429%' }),
  // The raise bar begins at its right.
  d_patchInfo: place({ left: '-4%', bottom: '0%', width: '34.5%', height: '12%' }),
  d_winAmount: place({ left: '-7%', top: '23%', width: '50%', height: '16%' }),
  d_handName: { ...place({ left: '-7.2%', bottom: '0%', width: '50%', height: '13%' }), minHeight: 16 } as const,
  d_chat: place({ left: '-24%', top: '0%', width: '50%', height: '40%' }),
}

const OpponentSeatStyle = {
  p_avatar: place({ left: '6.07477%', top: '0%', width: '87.85047%', height: '62.66667%' }),
  p_playerInfo: place({ left: '0%', top: '52.66667%', width: '100%', height: '34%' }),
  l_playerInfo: place({ left: '-3%', top: '52.66667%', width: '106%', height: '36%' }),
  p_blindInfo: place({ left: '60%', top: '41%', width: '43%', height: '11.66667%' }),
  l_blindInfo: place({ left: '56%', top: '38%', width: '52%', height: '15.5%' }),
  p_dealerInfo: place({ width: '18.69159%', height: '13.33333%' }),
  p_patchInfo: place({ left: '0%', bottom: '0%', width: '100%', height: '12%' }),
  l_patchInfo: place({ left: '-15%', bottom: '0%', width: '130%', height: '12%' }),
  p_winAmount: place({ left: '-12%', top: '-7%', width: '124%', height: '20%' }),
  p_handName: place({ left: '-8%', bottom: '0%', width: '116%', height: '12%' }),
  l_handName: place({ left: '-15%', bottom: '0%', width: '130%', height: '14%' }),
  p_bounty: place({ left: '0%', bottom: '7%', width: '100%', height: '45%' }),
  l_bounty: place({ left: '-15%', bottom: '7%', width: '130%', height: '45%' }),
  p_chat: place({ left: '-10%', top: '0%', width: '130%', height: '40%' }),
  d_avatar: place({ left: '0%', top: '0%', width: '100%', height: '62.857142857%' }),
  d_playerInfo: place({ left: '0%', top: '52.571428571%', width: '100%', height: '34.285714286%' }),
  d_blindInfo: {
    ...place({ right: '-3%', top: '40%', height: '13.5%' }),
    minWidth: '45%',
    minHeight: 16,
    paddingHorizontal: 2,
  } as const,
  d_dealerInfo: place({ width: '16%', height: '11.428571429%' }),
}

type SeatPart =
  'avatar' | 'playerInfo' | 'blindInfo' | 'dealerInfo' | 'patchInfo' | 'winAmount' | 'handName' | 'bounty' | 'chat'

/** Where a part lies in the box of its seat. */
export const seatStyle = (isOwn: boolean, part: SeatPart) => styleOf(isOwn ? SelfSeatStyle : OpponentSeatStyle, part)

/** Where the amount stands that a player has won. */
export const wonAmountPlace = (isOwn: boolean, seats: number, seat: number) =>
  (!isOwn && tableLayout().wonAmount?.(seats, seat)) || seatStyle(isOwn, 'winAmount')

/** Where a player's words stand: over him, and never beyond the edge of the table. */
export function chatPlace(isOwn: boolean, seats: number, seat: number) {
  const place = seatStyle(isOwn, 'chat')
  if (isOwn) return place
  const box = tableLayout().seat(seats, seat)
  const width = box.width * share(place.width ?? '100%')
  const left = Math.min(box.x + box.width * share(place.left ?? '0%'), boardSize().width - width)
  return { ...place, width, left: Math.max(left, 0) - box.x }
}

/** The box of a seat in the board area. The own one begins at the same height and has room for its cards. */
export function seatBox(seats: number, seat: number, isOwn = false): ViewStyle {
  const { x, y, width, height, zIndex = 0 } = tableLayout().seat(seats, seat)
  const own = tableLayout().ownBox
  const box: ViewStyle = { position: 'absolute', left: x, top: y, width, height, zIndex }
  return isOwn ? { ...box, left: x + width * own.left, width: width * own.width, height: height * own.height } : box
}
