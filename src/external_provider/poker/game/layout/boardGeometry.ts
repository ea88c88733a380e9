import type { ChipGridCell, ChipWidths } from '#poker/core/BoardGeometry'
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

const MOST_POTS = 20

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

  const cell = (count: number, pot: number, chipWidth: number) => {
    const row = Math.floor(pot / pots.inRow)
    const inRow = Math.min(count - row * pots.inRow, pots.inRow)
    const left = (width - (chipWidth * inRow + gap * (inRow - 1))) / 2
    return { x: left + (pot % pots.inRow) * (chipWidth + gap), y: row * height * pots.rowPitch }
  }
  const cells = (count: number, pot: number, chip: ChipWidths): ChipGridCell => ({
    normalPosition: cell(count, pot, chip.width),
    normalDotPosition: cell(count, pot, chip.dotWidth),
    bbPosition: cell(count, pot, chip.bbWidth),
    bbDotPosition: cell(count, pot, chip.bbDotWidth),
  })
  const [plain, dot, bb, bbDot] = pots.widths
  const widthOption = widthTable(
    { width: width * plain, dotWidth: width * dot, bbWidth: width * bb, bbDotWidth: width * bbDot },
    width * pots.step,
  )
  const byLength = (count: number, pot: number) =>
    Object.fromEntries(Object.entries(widthOption).map(([length, chip]) => [length, cells(count, pot, chip)]))

  StaticKey.SPLIT_CHIP_DIMENSIONS = widthOption
  StaticKey.CHIP_MERGE_POSITION = {
    width,
    normal: { x, y: share(styleOf(SplitPotsStyle, 'split_pot_top_normal').top) * board.height },
    rit: { x, y: share(styleOf(SplitPotsStyle, 'split_pot_top_rit').top) * board.height },
    widthOption,
    chipPositions: numbered(MOST_POTS, (count) => numbered(count, (pot) => byLength(count, pot)), 1),
    chipIconWidth: width * pots.icon,
  }
}
