import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { getBoardSize, createLabelWidths } from './boardGeometry'
import { getTableLayout } from './layouts'
import { createIndexedRecord, parsePercent } from './layoutHelpers'
import { SplitPotsStyle } from './SplitPotsStyle'

/** Computes and stores the sizes of labels and icons for the bets in front of the seats. */
export function calculatePlayerChipsDimensions() {
  const { widths, step, icon, padding, height } = getTableLayout().betLabelSizes()
  StaticKey.PLAYER_CHIP_DIMENSIONS = createLabelWidths(widths, step)
  StaticKey.PLAYER_CHIP_CONSTANTS = { chipIconWidth: icon, chipValuePadding: padding, chipHeight: height }
}

/** Computes the offset from each bet's position to its player, where the bet's animation starts. */
export function updateChipInitialMovingPosition(seatCount: number) {
  const { width, height } = getBoardSize()
  const shortSide = Math.min(width, height)
  StaticKey.BOARD_CHIP_MOVING_RANGE.chipRotateDegree = '120deg'
  StaticKey.BOARD_CHIP_MOVING_POSITION[seatCount] ??= createIndexedRecord(seatCount, (seatIndex) => {
    const anchor = getTableLayout().betPosition(seatCount, seatIndex)
    const box = getTableLayout().seatBox(seatCount, seatIndex)
    const middle = box.x + box.width / 2
    return {
      x: anchor.fromRight ? anchor.x - width + shortSide * 0.021 + middle : middle - anchor.x,
      y: box.y + box.height - anchor.y - shortSide * 0.035205365,
    }
  })
}

/** Computes the position of each bet, and the offset from there to the pots. */
export function updateChipPixelPosition(seatCount: number) {
  const { width, height } = getBoardSize()
  const pots = parsePercent(getLayoutStyle(SplitPotsStyle, 'split_pot_top_normal').top) * height
  const potsOfTwoBoards = parsePercent(getLayoutStyle(SplitPotsStyle, 'split_pot_top_rit').top) * height
  StaticKey.BOARD_CHIP_POSITION[seatCount] ??= createIndexedRecord(seatCount, (seatIndex) => {
    const { x, y, fromRight } = getTableLayout().betPosition(seatCount, seatIndex)
    return {
      x,
      y,
      potChipPosition: fromRight ? x - width / 2 : width / 2 - x,
      endPosition: { y: pots - y, ritY: potsOfTwoBoards - y },
    }
  })
}

/**
 * Computes and stores the offsets from a winner's seat to the point where the animation of a won pot ends. `x` is
 * measured to the left.
 */
export function winningPlayersChipPositions(seatCount: number) {
  const { width, height } = StaticKey.GAME_DIMENSION
  const longSide = Math.max(width, height)
  StaticKey.WINNING_PLAYERS_CHIP_POSITIONS[seatCount] ??= {
    x: -Math.min(...Object.values(getBoardSize())) * 0.024,
    y: longSide * 0.08,
    yRIT: longSide * 0.06,
    yLoggedInUser: longSide * 0.13,
    yLoggedInUserRIT: longSide * 0.06,
  }
}
