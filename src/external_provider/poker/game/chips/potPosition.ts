import type { Point } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import type { BoardModel } from '#poker/services/table/boardModel'
import { isOwnUserId } from '#poker/services/table/ownUser'
import { getChipWidthForDisplay } from '../layout/amounts'
import { getBoardSize } from '../layout/boardGeometry'
import { getMaxPotRowWidth } from '../layout/maxPotRowWidth'
import { type MoneyFormat, toDisplayUnits } from './formatAmount'
import type { Pot } from './SplitPotsController'
import { hasSecondBoard } from './useSecondBoardShift'

/** Returns the position and width of each pot in the row. Every pot gets as much room as the widest one. */
export function calculateChipPositions(pots: Pot[], money: MoneyFormat, board: BoardModel) {
  const { chipPositions, widthOption = {} } = StaticKey.CHIP_MERGE_POSITION
  const widths = pots.map(({ chipValue }) =>
    getChipWidthForDisplay(toDisplayUnits(chipValue, money), widthOption, money),
  )
  const widest = Math.max(...widths)
  const hasTwoBoards = hasSecondBoard(board)
  const cardCount = Math.max(...board.players.map(({ playerCardModel }) => playerCardModel.cards.length))
  const maxWidth = getMaxPotRowWidth(board.players.length, cardCount, hasTwoBoards)
  return widths.map((width, pot) => ({
    ...(chipPositions?.(pots.length, pot, widest, maxWidth, hasTwoBoards) ?? { x: 0, y: 0 }),
    width,
  }))
}

export type PotPosition = ReturnType<typeof calculateChipPositions>[number]

const getPotRowPosition = (isRunTwice: boolean): Point =>
  StaticKey.CHIP_MERGE_POSITION[isRunTwice ? 'rit' : 'normal'] ?? { x: 0, y: 0 }

/** Returns the offset from a pot to the middle of the first row, where pots merge and split up. */
export const getOffsetToMergePosition = ({ x, y, width }: PotPosition, isRunTwice: boolean): Point => ({
  x: (getBoardSize().width - width) / 2 - getPotRowPosition(isRunTwice).x - x,
  y: -y,
})

/** Returns the offset from a pot to the seat of its winner. */
export function getOffsetToWinner(
  { x, y }: PotPosition,
  winnerIndex: number,
  { players, boardCardsInfo }: BoardModel,
): Point {
  const isRunTwice = boardCardsInfo.runItTwice
  const row = getPotRowPosition(isRunTwice)
  const winnerPosition = StaticKey.BOARD_PLAYER_POSITION[players.length]?.[winnerIndex]
  const offset = StaticKey.WINNING_PLAYERS_CHIP_POSITIONS[players.length]
  // If the winner isn't at the table, the chips stay where they are.
  if (!winnerPosition || !offset) return { x: 0, y: 0 }
  const isOwnSeat = winnerIndex === 0 && isOwnUserId(players[0]?.userId)
  const ownOffset = isRunTwice ? offset.yLoggedInUserRIT : offset.yLoggedInUser
  const opponentOffset = isRunTwice ? offset.yRIT : offset.y
  return {
    x: winnerPosition.x - offset.x - row.x - x,
    y: winnerPosition.y + (isOwnSeat ? ownOffset : opponentOffset) - row.y - y,
  }
}
