import type { ChipMerge, ChipWidths } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { gameAreaChanged } from '#shared/responsiveSheet'
import { LONGEST_LABEL } from './amounts'
import { BoardCardSlots } from './BoardCardSlots'
import { BoardCardsStyle } from './BoardCardsStyle'
import { tableLayout } from './layouts'
import { numbered, share } from './shares'
import { SplitPotsStyle } from './SplitPotsStyle'

/** The board area in points; nothing before the game screen has measured it. */
export const boardSize = () => ({ width: 0, height: 0, ...StaticKey.BOARD_DIMENSION })

export function updateBoardDimensions(force = false) {
  if (StaticKey.BOARD_DIMENSION.width && !force) return
  // Changed in place, like the game area it follows.
  Object.assign(StaticKey.BOARD_DIMENSION, tableLayout().board())
  // Style sheets that follow the board may have been built between the turn of the phone and this.
  gameAreaChanged()
}

/** How far the cards of a flop slide from the first slot. */
export function updateBoardCardDimensions(force = false) {
  if (StaticKey.BOARD_CARD_POSITIONS[1] && !force) return
  const { width } = boardSize()
  const row = share(styleOf(BoardCardsStyle, 'container').width) * width
  const slots = styleOf(BoardCardSlots, 'boardCard')
  // Where the second board is indented, it is dealt from a place further left.
  const shift = (slot: number) => (slot > 5 && slots[6]?.x ? width * 0.072951807 : 0)
  StaticKey.BOARD_CARD_POSITIONS = numbered(10, (slot) => ({ x: ((slots[slot]?.x ?? 0) / 100) * row - shift(slot) }), 1)
}

/** Widths for each length of a label, growing by the same step. */
export const widthTable = ({ width, dotWidth, bbWidth, bbDotWidth }: ChipWidths, step: number) =>
  numbered(
    LONGEST_LABEL,
    (length) => {
      const more = (length - 1) * step
      return {
        width: width + more,
        dotWidth: dotWidth + more,
        bbWidth: bbWidth + more,
        bbDotWidth: bbDotWidth + more,
      }
    },
    1,
  )

/** The main pot and the side pots: a few in a row, each row centred. */
export function updateSplitPotPixelPosition(force = false) {
  if (StaticKey.CHIP_MERGE_POSITION.width && !force) return
  const board = boardSize()
  const container = styleOf(SplitPotsStyle, 'container')
  const width = share(container.width) * board.width
  const height = share(container.height) * board.height
  const pots = tableLayout().pots
  const gap = width * pots.gap
  const x = (board.width - width) / 2

  const chipPositions: ChipMerge['chipPositions'] = (count, pot, widest, room, hasSecondBoard) => {
    const goesUp = hasSecondBoard && pots.isAboveTwoBoards
    const fitting = Math.max(1, Math.floor(((goesUp ? board.width : room) + gap) / (widest + gap)))
    // Rows of one length, as far as the count allows.
    const inRow = goesUp ? Math.ceil(count / Math.ceil(count / fitting)) : Math.min(fitting, pots.inRow)
    const row = Math.floor(pot / inRow)
    const rows = Math.ceil(count / inRow)
    const rowsAbove = goesUp ? rows - 1 : 0
    const pitch = Math.min(pots.rowPitch, (pots.highest ?? Infinity) / rows)
    const inThisRow = Math.min(count - row * inRow, inRow)
    const left = (width - (widest * inThisRow + gap * (inThisRow - 1))) / 2
    return { x: left + (pot % inRow) * (widest + gap), y: (row - rowsAbove) * height * pitch }
  }
  const [plain, dot, bb, bbDot] = pots.widths
  const widthOption = widthTable(
    { width: width * plain, dotWidth: width * dot, bbWidth: width * bb, bbDotWidth: width * bbDot },
    width * pots.step,
  )
  StaticKey.SPLIT_CHIP_DIMENSIONS = widthOption
  StaticKey.CHIP_MERGE_POSITION = {
    width,
    normal: { x, y: share(styleOf(SplitPotsStyle, 'split_pot_top_normal').top) * board.height },
    rit: { x, y: share(styleOf(SplitPotsStyle, 'split_pot_top_rit').top) * board.height },
    widthOption,
    chipPositions,
    chipIconWidth: width * pots.icon,
  }
}
