import { StaticKey } from '#poker/core/StaticKey'
import { BoardStyle } from './BoardStyle'
import { ChipPositions } from './ChipPositions'
import { getPhoneBetLabelSizes, OWN_BOX, PHONE_POTS } from './phoneSizes'
import { PlayerPositions } from './PlayerPositions'
import { parsePercent } from './layoutHelpers'
import type { TableLayout } from './TableLayout'

const SEAT = { width: 0.19022222222, height: 0.16189962223 }

function getPortraitBoardSize() {
  const { width, height } = StaticKey.GAME_DIMENSION
  const area = BoardStyle.p_boardContentArea
  return { width: Math.ceil(width * parsePercent(area.width)), height: Math.ceil(height * parsePercent(area.height)) }
}

function getSeatSize() {
  const { width, height } = getPortraitBoardSize()
  return { width: width * SEAT.width, height: height * SEAT.height }
}

const BESIDE_LEFT = '-23.36449%'
const BESIDE_RIGHT = '104.6729%'

export const portraitLayout: TableLayout = {
  boardSize: getPortraitBoardSize,
  seatBox(seatCount, seatIndex) {
    const { width, height } = getPortraitBoardSize()
    const [left, top, side, zIndex] = PlayerPositions[seatCount - 2]?.[seatIndex] ?? [0, 0]
    return { x: (left / 100) * width, y: (top / 100) * height, ...getSeatSize(), side, zIndex }
  },
  ownBox: OWN_BOX,
  betPosition(seatCount, seatIndex) {
    const { width, height } = getPortraitBoardSize()
    const [x, y, side] = ChipPositions[seatCount - 2]?.[seatIndex] ?? [0, 0]
    return {
      x: (x / 100) * width,
      y: (y / 100) * height,
      fromRight: side === 'Top' || side === 'LeftTop' || side === 'LeftBottom',
      isCentred: side === 'Top' || side === 'Bottom',
    }
  },
  betLabelSizes: () => getPhoneBetLabelSizes(getPortraitBoardSize().width, getPortraitBoardSize().height),
  pots: PHONE_POTS,
  dealerButtonPosition(seatCount, seatIndex) {
    if (seatIndex === 0) return { top: '0%', left: '-18.69159%' }
    if (seatIndex === seatCount / 2) return { top: '63%', left: BESIDE_LEFT }
    return { top: seatCount === 3 ? '60%' : '46%', left: seatIndex < seatCount / 2 ? BESIDE_RIGHT : BESIDE_LEFT }
  },
  ownCardBox(_, cardIndex) {
    const { width, height } = getSeatSize()
    return {
      left: width * OWN_BOX.width * (0.430645161 + cardIndex * 0.075806452),
      top: height * 0.25667,
      width: width * 0.5981308,
      height: height * 0.58,
    }
  },
  openCardPitch: 0.219626168,
  seatTextSize: ({ p }) => getSeatSize().height * p * 0.015037,
}
