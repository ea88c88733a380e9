import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { boardSize, widthTable } from './boardGeometry'
import { tableLayout } from './layouts'
import { numbered, share } from './shares'
import { SplitPotsStyle } from './SplitPotsStyle'

/** Labels and icons of the bets in front of the seats. */
export function calculatePlayerChipsDimensions() {
  const { widths, step, icon, padding, height } = tableLayout().betPlate()
  StaticKey.PLAYER_CHIP_DIMENSIONS = widthTable(widths, step)
  StaticKey.PLAYER_CHIP_CONSTANTS = { chipIconWidth: icon, chipValuePadding: padding, chipHeight: height }
}

/** From the anchor back to the player, where a bet starts. */
export function updateChipInitialMovingPosition(seats: number) {
  const { width, height } = boardSize()
  const short = Math.min(width, height)
  StaticKey.BOARD_CHIP_MOVING_RANGE.chipRotateDegree = '120deg'
  StaticKey.BOARD_CHIP_MOVING_POSITION[seats] ??= numbered(seats, (seat) => {
    const anchor = tableLayout().bet(seats, seat)
    const box = tableLayout().seat(seats, seat)
    const middle = box.x + box.width / 2
    return {
      x: anchor.fromRight ? anchor.x - width + short * 0.021 + middle : middle - anchor.x,
      y: box.y + box.height - anchor.y - short * 0.035205365,
    }
  })
}

/** Where a bet lies, and from there the way to the pot. */
export function updateChipPixelPosition(seats: number) {
  const { width, height } = boardSize()
  const pots = share(styleOf(SplitPotsStyle, 'split_pot_top_normal').top) * height
  const potsOfTwoBoards = share(styleOf(SplitPotsStyle, 'split_pot_top_rit').top) * height
  StaticKey.BOARD_CHIP_POSITION[seats] ??= numbered(seats, (seat) => {
    const { x, y, fromRight } = tableLayout().bet(seats, seat)
    return {
      x,
      y,
      potChipPosition: fromRight ? x - width / 2 : width / 2 - x,
      endPosition: { y: pots - y, ritY: potsOfTwoBoards - y },
    }
  })
}

/** What a won pot corrects on its way to the seat. */
export function winningPlayersChipPositions(seats: number) {
  const { width, height } = StaticKey.GAME_DIMENSION
  const long = Math.max(width, height)
  StaticKey.WINNING_PLAYERS_CHIP_POSITIONS[seats] ??= {
    x: -Math.min(...Object.values(boardSize())) * 0.024,
    y: long * 0.08,
    yRIT: long * 0.06,
    yLoggedInUser: long * 0.13,
    yLoggedInUserRIT: long * 0.06,
  }
}
