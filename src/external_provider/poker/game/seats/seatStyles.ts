import type { ViewStyle } from 'react-native'
import type { OrientationSizes } from '#poker/core/responsive'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { getBoardSize } from '../layout/boardGeometry'
import { getTableLayout } from '../layout/layouts'
import { parsePercent } from '../layout/layoutHelpers'

/** Returns the font size for text at a seat, from the design sizes for portrait and landscape. */
export const getSeatFontSize = (sizes: OrientationSizes) => getTableLayout().seatTextSize(sizes)

type PartPosition = Partial<Record<'left' | 'top' | 'right' | 'bottom' | 'width' | 'height', `${number}%`>>
const createPartStyle = (box: PartPosition): ViewStyle & PartPosition => ({
  position: 'absolute',
  alignItems: 'center',
  justifyContent: 'center',
  ...box,
})

/**
 * Positions in the signed-in player's seat, in percent of its box. This box is wider than those of opponents, because
 * it includes the cards.
 */
const SelfSeatStyle = {
  p_avatar: createPartStyle({ left: '0%', top: '0%', width: '40.32258%', height: '62.85714%' }),
  p_playerInfo: createPartStyle({ left: '0%', top: '52.57143%', width: '40.32258%', height: '34.28571%' }),
  /** The label that shows the blind until the player acts, then the last action. */
  p_blindInfo: createPartStyle({ left: '25.80645%', top: '41.14286%', width: '14.51613%', height: '11.42857%' }),
  l_blindInfo: createPartStyle({ left: '23%', top: '39%', width: '19%', height: '14%' }),
  p_dealerInfo: createPartStyle({ left: '-6.45161%', top: '0%', width: '6.45161%', height: '11.42857%' }),
  p_patchInfo: createPartStyle({ left: '2.5641%', bottom: '0%', width: '35%', height: '12%' }),
  p_winAmount: createPartStyle({ left: '-6%', top: '-7%', width: '52.32258%', height: '20%' }),
  l_winAmount: createPartStyle({ left: '-5%', top: '23%', width: '50%', height: '16%' }),
  p_handName: createPartStyle({ left: '0%', bottom: '0%', width: '40.32258%', height: '12%' }),
  l_handName: createPartStyle({ left: '-5%', bottom: '0%', width: '50%', height: '14%' }),
  p_bounty: createPartStyle({ left: '-10%', bottom: '13%', width: '60%', height: '33%' }),
  p_chat: createPartStyle({ left: '-5%', top: '0%', width: '50%', height: '40%' }),
  d_avatar: createPartStyle({ left: '0%', top: '0%', width: '35.612535613%', height: '62.857142857%' }),
  d_playerInfo: createPartStyle({ left: '0%', top: '52.571428571%', width: '35.612535613%', height: '34.285714286%' }),
  // In a small window the label needs a minimum size, because its text doesn't get any smaller.
  d_blindInfo: {
    ...createPartStyle({ right: '63%', top: '40%', height: '13.5%' }),
    minWidth: '16%',
    minHeight: 16,
    paddingHorizontal: 2,
  } as const,
  d_dealerInfo: createPartStyle({
    left: '-8.547008547%',
    top: '46.857142857%',
    width: '5.698005698%',
    height: '11.428571429%',
  }),
  // Keep this label narrow, because the raise slider begins to the right of it.
  d_patchInfo: createPartStyle({ left: '-4%', bottom: '0%', width: '34.5%', height: '12%' }),
  d_winAmount: createPartStyle({ left: '-7%', top: '23%', width: '50%', height: '16%' }),
  d_handName: {
    ...createPartStyle({ left: '-7.2%', bottom: '0%', width: '50%', height: '13%' }),
    minHeight: 16,
  } as const,
  d_chat: createPartStyle({ left: '-24%', top: '0%', width: '50%', height: '40%' }),
}

const OpponentSeatStyle = {
  p_avatar: createPartStyle({ left: '6.07477%', top: '0%', width: '87.85047%', height: '62.66667%' }),
  p_playerInfo: createPartStyle({ left: '0%', top: '52.66667%', width: '100%', height: '34%' }),
  l_playerInfo: createPartStyle({ left: '-3%', top: '52.66667%', width: '106%', height: '36%' }),
  p_blindInfo: createPartStyle({ left: '60%', top: '41%', width: '43%', height: '11.66667%' }),
  l_blindInfo: createPartStyle({ left: '56%', top: '38%', width: '52%', height: '15.5%' }),
  p_dealerInfo: createPartStyle({ width: '18.69159%', height: '13.33333%' }),
  p_patchInfo: createPartStyle({ left: '0%', bottom: '0%', width: '100%', height: '12%' }),
  l_patchInfo: createPartStyle({ left: '-15%', bottom: '0%', width: '130%', height: '12%' }),
  p_winAmount: createPartStyle({ left: '-25%', top: '-7%', width: '150%', height: '20%' }),
  p_handName: createPartStyle({ left: '-8%', bottom: '0%', width: '116%', height: '12%' }),
  l_handName: createPartStyle({ left: '-15%', bottom: '0%', width: '130%', height: '14%' }),
  p_bounty: createPartStyle({ left: '0%', bottom: '7%', width: '100%', height: '45%' }),
  l_bounty: createPartStyle({ left: '-23%', bottom: '10%', width: '146%', height: '45%' }),
  // Narrower than in landscape, because the outer seats are at the edge of a small window.
  d_bounty: createPartStyle({ left: '-15%', bottom: '7%', width: '130%', height: '45%' }),
  p_chat: createPartStyle({ left: '-10%', top: '0%', width: '130%', height: '40%' }),
  d_avatar: createPartStyle({ left: '0%', top: '0%', width: '100%', height: '62.857142857%' }),
  d_playerInfo: createPartStyle({ left: '0%', top: '52.571428571%', width: '100%', height: '34.285714286%' }),
  d_blindInfo: {
    ...createPartStyle({ right: '-3%', top: '40%', height: '13.5%' }),
    minWidth: '45%',
    minHeight: 16,
    paddingHorizontal: 2,
  } as const,
  d_dealerInfo: createPartStyle({ width: '16%', height: '11.428571429%' }),
}

type SeatPart =
  'avatar' | 'playerInfo' | 'blindInfo' | 'dealerInfo' | 'patchInfo' | 'winAmount' | 'handName' | 'bounty' | 'chat'

/** Returns the position of a component in the box of its seat. */
export const getSeatPartStyle = (isOwn: boolean, part: SeatPart) =>
  getLayoutStyle(isOwn ? SelfSeatStyle : OpponentSeatStyle, part)

/** Returns the position of the winnings label at a seat. */
export const getWonAmountPosition = (isOwn: boolean, seatCount: number, seatIndex: number) =>
  (!isOwn && getTableLayout().winningsLabelStyle?.(seatCount, seatIndex)) || getSeatPartStyle(isOwn, 'winAmount')

/** Returns the position of a player's chat bubble, which covers the top of the seat and stays within the table. */
export function getChatBubblePosition(isOwn: boolean, seatCount: number, seatIndex: number) {
  const partStyle = getSeatPartStyle(isOwn, 'chat')
  if (isOwn) return partStyle
  const box = getTableLayout().seatBox(seatCount, seatIndex)
  const width = box.width * parsePercent(partStyle.width ?? '100%')
  const left = Math.min(box.x + box.width * parsePercent(partStyle.left ?? '0%'), getBoardSize().width - width)
  return { ...partStyle, width, left: Math.max(left, 0) - box.x }
}

/** Returns the position and size of a seat on the board. With `isOwn`, it includes the signed-in player's cards. */
export function getSeatBox(seatCount: number, seatIndex: number, isOwn = false): ViewStyle {
  const { x, y, width, height, zIndex = 0 } = getTableLayout().seatBox(seatCount, seatIndex)
  const ownBox = getTableLayout().ownBox
  const box: ViewStyle = { position: 'absolute', left: x, top: y, width, height, zIndex }
  return isOwn
    ? { ...box, left: x + width * ownBox.left, width: width * ownBox.width, height: height * ownBox.height }
    : box
}
