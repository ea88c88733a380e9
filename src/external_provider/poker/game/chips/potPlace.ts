import type { Point } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import type { BoardModel } from '#poker/services/table/boardModel'
import { isOwn } from '#poker/services/table/self'
import { getChipWidthForDisplay } from '../layout/amounts'
import { boardSize } from '../layout/boardGeometry'
import { roomForPots } from '../layout/roomForPots'
import { type Money, unitsOf } from './amountText'
import type { Pot } from './SplitPotsController'
import { hasSecondBoard } from './useRoomForSecondBoard'

/** Where each pot lies in the row, and how wide it is. Each gets as much room as the widest. */
export function calculateChipPositions(pots: Pot[], money: Money, board: BoardModel) {
  const { chipPositions, widthOption = {} } = StaticKey.CHIP_MERGE_POSITION
  const widths = pots.map(({ chipValue }) => getChipWidthForDisplay(unitsOf(chipValue, money), widthOption, money))
  const widest = Math.max(...widths)
  const isTwice = hasSecondBoard(board)
  const cards = Math.max(...board.players.map(({ playerCardModel }) => playerCardModel.cards.length))
  const room = roomForPots(board.players.length, cards, isTwice)
  return widths.map((width, pot) => ({
    ...(chipPositions?.(pots.length, pot, widest, room, isTwice) ?? { x: 0, y: 0 }),
    width,
  }))
}

export type PotPlace = ReturnType<typeof calculateChipPositions>[number]

const rowOf = (isTwice: boolean): Point => StaticKey.CHIP_MERGE_POSITION[isTwice ? 'rit' : 'normal'] ?? { x: 0, y: 0 }

/** From a pot's place to the middle of the row, where pots come together. */
export const toMiddle = ({ x, y, width }: PotPlace, isTwice: boolean): Point => ({
  x: (boardSize().width - width) / 2 - rowOf(isTwice).x - x,
  y: -y,
})

/** From a pot's place to the seat of its winner. */
export function toWinner({ x, y }: PotPlace, winner: number, { players, boardCardsInfo }: BoardModel): Point {
  const isTwice = boardCardsInfo.runItTwice
  const row = rowOf(isTwice)
  const seat = StaticKey.BOARD_PLAYER_POSITION[players.length]?.[winner]
  const offset = StaticKey.WINNING_PLAYERS_CHIP_POSITIONS[players.length]
  // Without a winner at the table the chips stay in the middle.
  if (!seat || !offset) return { x: 0, y: 0 }
  const isOwnSeat = winner === 0 && isOwn(players[0]?.userId)
  const own = isTwice ? offset.yLoggedInUserRIT : offset.yLoggedInUser
  const other = isTwice ? offset.yRIT : offset.y
  return { x: seat.x - offset.x - row.x - x, y: seat.y + (isOwnSeat ? own : other) - row.y - y }
}
