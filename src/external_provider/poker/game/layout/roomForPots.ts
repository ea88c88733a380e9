import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { boardSize } from './boardGeometry'
import { openHand } from './holeCardGeometry'
import { tableLayout } from './layouts'
import { share } from './shares'
import { SplitPotsStyle } from './SplitPotsStyle'

/** A won amount reaches so far beyond its seat, in widths of it. */
const MARGIN = 0.12

/** How wide the pots' row may be between the players at both sides and their open cards. */
export function roomForPots(seats: number, cards: number, hasSecondBoard: boolean) {
  const board = boardSize()
  const top = StaticKey.CHIP_MERGE_POSITION[hasSecondBoard ? 'rit' : 'normal']?.y ?? 0
  const bottom = top + share(styleOf(SplitPotsStyle, 'container').height) * board.height
  let half = board.width / 2
  for (let seat = 1; seat < seats; seat++) {
    const box = tableLayout().seat(seats, seat)
    if (box.y > bottom || box.y + box.height < top) continue
    const { left, fan } = openHand(cards, box)
    const from = box.x + box.width * Math.min(left, -MARGIN)
    const to = box.x + box.width * Math.max(left + fan, 1 + MARGIN)
    half = Math.min(half, Math.max(from - board.width / 2, board.width / 2 - to))
  }
  return 2 * half
}
