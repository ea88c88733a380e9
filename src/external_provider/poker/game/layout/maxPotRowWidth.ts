import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { getBoardSize } from './boardGeometry'
import { getFaceUpCardsExtent } from './holeCardGeometry'
import { getTableLayout } from './layouts'
import { parsePercent } from './layoutHelpers'
import { SplitPotsStyle } from './SplitPotsStyle'

/** How far a winnings label can extend beyond its seat, in seat widths. */
const WINNINGS_OVERHANG = 0.12

/**
 * Returns the maximum width of the pot row, which must fit between the players on both sides and their face-up cards.
 */
export function getMaxPotRowWidth(seatCount: number, cardCount: number, hasSecondBoard: boolean) {
  const board = getBoardSize()
  const top = StaticKey.CHIP_MERGE_POSITION[hasSecondBoard ? 'rit' : 'normal']?.y ?? 0
  const bottom = top + parsePercent(getLayoutStyle(SplitPotsStyle, 'container').height) * board.height
  let half = board.width / 2
  for (let seatIndex = 1; seatIndex < seatCount; seatIndex++) {
    const box = getTableLayout().seatBox(seatCount, seatIndex)
    if (box.y > bottom || box.y + box.height < top) continue
    const { left, fanWidth } = getFaceUpCardsExtent(cardCount, box)
    const from = box.x + box.width * Math.min(left, -WINNINGS_OVERHANG)
    const to = box.x + box.width * Math.max(left + fanWidth, 1 + WINNINGS_OVERHANG)
    half = Math.min(half, Math.max(from - board.width / 2, board.width / 2 - to))
  }
  return 2 * half
}
