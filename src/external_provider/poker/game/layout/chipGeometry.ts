import { StaticKey } from '#poker/core/StaticKey'
import { boardSize, widthTable } from './boardGeometry'
import { ChipPositions } from './ChipPositions'
import { seatPixels } from './seatGeometry'
import { numbered, share } from './shares'

const roundedShare = (width: number, part: number) => Math.round(width * part)

/** Labels and icons of the bets in front of the seats. */
export function calculatePlayerChipsDimensions() {
  const board = boardSize()
  // Chips are as large on a table that lies on its side.
  const width = Math.min(board.width, board.height)
  const height = Math.max(board.width, board.height)
  StaticKey.PLAYER_CHIP_DIMENSIONS = widthTable(
    {
      width: roundedShare(width, 0.0684),
      dotWidth: roundedShare(width, 0.07),
      bbWidth: roundedShare(width, 0.088),
      bbDotWidth: roundedShare(width, 0.096),
    },
    roundedShare(width, 0.016),
  )
  StaticKey.PLAYER_CHIP_CONSTANTS = {
    chipIconWidth: width * 0.036,
    chipIconHeight: height * 0.036,
    chipValuePadding: width * 0.006,
    chipMarginLeft: width * 0.036,
    chipHeight: height * 0.022,
  }
}

function anchorOf(seats: number, seat: number) {
  const { width, height } = boardSize()
  const layout = ChipPositions()[seats - 2]
  const anchor = layout?.[StaticKey.ORIENTATION_TYPE === 'l' ? 'l' : 'p'][seat]
  const side = anchor?.animationType
  return {
    x: share(anchor?.x ?? '0') * width,
    y: share(anchor?.y ?? '0') * height,
    /** Such an anchor counts from the right edge. */
    fromRight: side === 'Top' || side === 'LeftTop' || side === 'LeftBottom',
  }
}

/** From the anchor back to the player, where a bet starts. */
export function updateChipInitialMovingPosition(seats: number) {
  const { width } = boardSize()
  StaticKey.BOARD_CHIP_MOVING_RANGE.chipRotateDegree = '120deg'
  StaticKey.BOARD_CHIP_MOVING_POSITION[seats] ??= numbered(seats, (seat) => {
    const anchor = anchorOf(seats, seat)
    const box = seatPixels(seats, seat)
    const middle = box.x + box.width / 2
    return {
      x: anchor.fromRight ? anchor.x - width + width * 0.021 + middle : middle - anchor.x,
      y: box.y + box.height - anchor.y - width * 0.035205365,
    }
  })
}

/** Where a bet lies, and from there the way to the pot. */
export function updateChipPixelPosition(seats: number) {
  const { width, height } = boardSize()
  StaticKey.BOARD_CHIP_POSITION[seats] ??= numbered(seats, (seat) => {
    const { x, y, fromRight } = anchorOf(seats, seat)
    return {
      x,
      y,
      potChipPosition: fromRight ? x - width / 2 : width / 2 - x,
      endPosition: { y: height * 0.454937938 - y, ritY: height * 0.550458716 - y },
    }
  })
}

/** What a won pot corrects on its way to the seat. */
export function winningPlayersChipPositions(seats: number) {
  const { height } = StaticKey.GAME_DIMENSION
  StaticKey.WINNING_PLAYERS_CHIP_POSITIONS[seats] ??= {
    x: -boardSize().width * 0.024,
    y: height * 0.08,
    yRIT: height * 0.06,
    yLoggedInUser: height * 0.13,
    yLoggedInUserRIT: height * 0.06,
  }
}
