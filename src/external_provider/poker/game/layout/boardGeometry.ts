import type { ChipMerge, ChipWidths } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { invalidateResponsiveSheets } from '#shared/createResponsiveSheet'
import { MAX_LABEL_LENGTH } from './amounts'
import { BoardCardSlots } from './BoardCardSlots'
import { BoardCardsStyle } from './BoardCardsStyle'
import { getTableLayout } from './layouts'
import { createIndexedRecord, parsePercent } from './layoutHelpers'
import { SplitPotsStyle } from './SplitPotsStyle'

/** Returns the size of the board area in points, or 0 x 0 before the first layout. */
export const getBoardSize = () => ({ width: 0, height: 0, ...StaticKey.BOARD_DIMENSION })

export function updateBoardDimensions(force = false) {
  if (StaticKey.BOARD_DIMENSION.width && !force) return
  Object.assign(StaticKey.BOARD_DIMENSION, getTableLayout().boardSize())
  // Rebuild all style sheets, because some may have been built with the old board size after the phone was rotated.
  invalidateResponsiveSheets()
}

/** Computes the distance of each card slot from the first slot, where flop cards start to slide. */
export function updateBoardCardDimensions(force = false) {
  if (StaticKey.BOARD_CARD_POSITIONS[1] && !force) return
  const { width } = getBoardSize()
  const row = parsePercent(getLayoutStyle(BoardCardsStyle, 'container').width) * width
  const slots = getLayoutStyle(BoardCardSlots, 'boardCard')
  // If the second board is indented, subtract the indent, so that its flop cards start near their own first slot.
  const getIndent = (slot: number) => (slot > 5 && slots[6]?.x ? width * 0.072951807 : 0)
  StaticKey.BOARD_CARD_POSITIONS = createIndexedRecord(
    10,
    (slot) => ({ x: ((slots[slot]?.x ?? 0) / 100) * row - getIndent(slot) }),
    1,
  )
}

/** Returns the label widths by number of characters. Each further character adds `step`. */
export const createLabelWidths = ({ width, dotWidth, bbWidth, bbDotWidth }: ChipWidths, step: number) =>
  createIndexedRecord(
    MAX_LABEL_LENGTH,
    (length) => {
      const extraWidth = (length - 1) * step
      return {
        width: width + extraWidth,
        dotWidth: dotWidth + extraWidth,
        bbWidth: bbWidth + extraWidth,
        bbDotWidth: bbDotWidth + extraWidth,
      }
    },
    1,
  )

/** Computes the positions of the main pot and the side pots, in centred rows. */
export function updateSplitPotPixelPosition(force = false) {
  if (StaticKey.CHIP_MERGE_POSITION.width && !force) return
  const board = getBoardSize()
  const container = getLayoutStyle(SplitPotsStyle, 'container')
  const width = parsePercent(container.width) * board.width
  const height = parsePercent(container.height) * board.height
  const pots = getTableLayout().pots
  const gap = width * pots.gap
  const x = (board.width - width) / 2

  const chipPositions: ChipMerge['chipPositions'] = (count, potIndex, widest, maxWidth, hasSecondBoard) => {
    const isAboveBoards = hasSecondBoard && pots.isAboveTwoBoards
    const fittingCount = Math.max(1, Math.floor(((isAboveBoards ? board.width : maxWidth) + gap) / (widest + gap)))
    // Above two boards, make the rows equally long, as far as the number of pots allows.
    const potsPerRow = isAboveBoards
      ? Math.ceil(count / Math.ceil(count / fittingCount))
      : Math.min(fittingCount, pots.maxPerRow)
    const row = Math.floor(potIndex / potsPerRow)
    const rows = Math.ceil(count / potsPerRow)
    const rowsAbove = isAboveBoards ? rows - 1 : 0
    const pitch = Math.min(pots.rowPitch, (pots.maxTotalHeight ?? Infinity) / rows)
    const potsInThisRow = Math.min(count - row * potsPerRow, potsPerRow)
    const left = (width - (widest * potsInThisRow + gap * (potsInThisRow - 1))) / 2
    return { x: left + (potIndex % potsPerRow) * (widest + gap), y: (row - rowsAbove) * height * pitch }
  }
  const [plain, dot, bb, bbDot] = pots.widths
  const widthOption = createLabelWidths(
    { width: width * plain, dotWidth: width * dot, bbWidth: width * bb, bbDotWidth: width * bbDot },
    width * pots.step,
  )
  StaticKey.SPLIT_CHIP_DIMENSIONS = widthOption
  StaticKey.CHIP_MERGE_POSITION = {
    width,
    normal: { x, y: parsePercent(getLayoutStyle(SplitPotsStyle, 'split_pot_top_normal').top) * board.height },
    rit: { x, y: parsePercent(getLayoutStyle(SplitPotsStyle, 'split_pot_top_rit').top) * board.height },
    widthOption,
    chipPositions,
    chipIconWidth: width * pots.icon,
  }
}
