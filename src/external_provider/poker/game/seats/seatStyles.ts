import type { ViewStyle } from 'react-native'
import { OWN_SEAT_WIDTH } from '../layout/holeCardGeometry'
import { seatBoxOf } from '../layout/PlayerPositions'
import { seatContent } from '../layout/seatGeometry'

/** Texts keep their size in proportion to the seat when the table lies on its side. */
export const seatFontSize = (points: number) => seatContent(2, 0).height * points * 0.015037

type Box = ViewStyle & { position: 'absolute' }
type Percent = `${number}%`
const place = (box: Partial<Record<'left' | 'top' | 'right' | 'bottom' | 'width' | 'height', Percent>>): Box => ({
  position: 'absolute',
  alignItems: 'center',
  justifyContent: 'center',
  ...box,
})

/** The own seat, in percent of its box, which is wider than the others by the room for the own cards. */
const SelfSeatStyle = {
  avatar: place({ left: '0%', top: '0%', width: '40.32258%', height: '62.85714%' }),
  playerInfo: place({ left: '0%', top: '52.57143%', width: '40.32258%', height: '34.28571%' }),
  /** The last action, and before it the blind. */
  blindInfo: place({ left: '25.80645%', top: '41.14286%', width: '14.51613%', height: '11.42857%' }),
  dealerInfo: place({ left: '-6.45161%', top: '0%', width: '6.45161%', height: '11.42857%' }),
  patchInfo: place({ left: '2.5641%', bottom: '0%', width: '35%', height: '12%' }),
  winAmount: place({ left: '0%', top: '-7%', width: '40.32258%', height: '20%' }),
  handName: place({ left: '0%', bottom: '0%', width: '40.32258%', height: '12%' }),
  bounty: place({ left: '-10%', bottom: '13%', width: '60%', height: '33%' }),
  chat: place({ left: '-5%', top: '0%', width: '50%', height: '40%' }),
}

const OpponentSeatStyle: typeof SelfSeatStyle = {
  avatar: place({ left: '6.07477%', top: '0%', width: '87.85047%', height: '62.66667%' }),
  playerInfo: place({ left: '0%', top: '52.66667%', width: '100%', height: '34%' }),
  blindInfo: place({ left: '64.01869%', top: '41%', width: '35.04673%', height: '11.66667%' }),
  dealerInfo: place({ width: '18.69159%', height: '13.33333%' }),
  patchInfo: place({ left: '0%', bottom: '0%', width: '100%', height: '12%' }),
  winAmount: place({ left: '0%', top: '-7%', width: '100%', height: '20%' }),
  handName: place({ left: '0%', bottom: '0%', width: '100%', height: '12%' }),
  bounty: place({ left: '0%', bottom: '7%', width: '100%', height: '45%' }),
  chat: place({ left: '-10%', top: '0%', width: '130%', height: '40%' }),
}

/** Where a part lies in the box of its seat. */
export const seatStyle = (isOwn: boolean, part: keyof typeof SelfSeatStyle) =>
  (isOwn ? SelfSeatStyle : OpponentSeatStyle)[part]

/** The box of a seat in the board area. The own one begins at the same height and has room for its cards. */
export function seatBox(seats: number, seat: number, isOwn = false): ViewStyle {
  const { x, y, width, height } = seatContent(seats, seat)
  const box: ViewStyle = {
    position: 'absolute',
    left: x,
    top: y,
    width,
    height,
    zIndex: seatBoxOf(seats, seat)?.zIndex,
  }
  return isOwn ? { ...box, left: x - width * 0.08411, width: width * OWN_SEAT_WIDTH, height: height * 1.16667 } : box
}

const BESIDE_LEFT = '-23.36449%'
const BESIDE_RIGHT = '104.6729%'

/** The dealer's button lies on the side of the seat that looks to the middle of the table. */
export function dealerPlace(seats: number, seat: number): Pick<ViewStyle, 'left' | 'top'> {
  if (seat === 0) return { top: '0%', left: '-18.69159%' }
  if (seat === seats / 2) return { top: '63%', left: BESIDE_LEFT }
  return { top: seats === 3 ? '60%' : '46%', left: seat < seats / 2 ? BESIDE_RIGHT : BESIDE_LEFT }
}
