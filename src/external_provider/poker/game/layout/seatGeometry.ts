import { StaticKey } from '#poker/core/StaticKey'
import { boardSize } from './boardGeometry'
import { seatBoxOf } from './PlayerPositions'
import { numbered, share } from './shares'

/** A seat's box in the board area, in points. */
export function seatPixels(seats: number, seat: number) {
  const board = boardSize()
  const box = seatBoxOf(seats, seat)
  if (!box) return { x: 0, y: 0, width: 0, height: 0 }
  return {
    x: share(box.left) * board.width,
    y: share(box.top) * board.height,
    width: share(box.width) * board.width,
    height: share(box.height) * board.height,
    side: box.animationType,
  }
}

/** A seat is drawn in the proportions of an upright phone, in the middle of its box, however wide that is. */
export function seatContent(seats: number, seat: number) {
  const box = seatPixels(seats, seat)
  const width = Math.min(box.width, box.height * 0.714)
  return { ...box, x: box.x + (box.width - width) / 2, width }
}

export function updatePlayersPosition(seats: number) {
  StaticKey.BOARD_PLAYER_POSITION[seats] ??= numbered(seats, (seat) => {
    const { x, y } = seatPixels(seats, seat)
    return { x, y }
  })
}
