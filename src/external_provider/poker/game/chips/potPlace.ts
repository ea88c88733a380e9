import type { Point } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import type { BoardModel } from '#poker/services/table/boardModel'
import { isOwn } from '#poker/services/table/self'
import { getChipAmount, getChipDigitLength, getChipWidthForDisplay, LONGEST_LABEL } from '../layout/amounts'
import { boardSize } from '../layout/boardGeometry'
import { type Money, unitsOf } from './amountText'
import type { Pot } from './SplitPotsController'

/** The length of the longest amount; every pot of a row gets as much room. */
const findLongestDigit = (pots: Pot[], money: Money) =>
  Math.max(1, ...pots.map(({ chipValue }) => getChipDigitLength(unitsOf(chipValue, money), money)))

/** Where each pot lies in the row, and how wide it is. */
export function calculateChipPositions(pots: Pot[], money: Money) {
  const { chipPositions = {}, widthOption = {} } = StaticKey.CHIP_MERGE_POSITION
  const length = Math.min(findLongestDigit(pots, money), LONGEST_LABEL)
  return pots.map(({ chipValue }, place) => {
    const units = unitsOf(chipValue, money)
    const cell = chipPositions[pots.length]?.[place]?.[length]
    const hasPoint = getChipAmount(units).includes('.')
    const [plain, pointed] = money.isBB
      ? [cell?.bbPosition, cell?.bbDotPosition]
      : [cell?.normalPosition, cell?.normalDotPosition]
    const { x, y } = (hasPoint ? pointed : plain) ?? { x: 0, y: 0 }
    return { x, y, width: getChipWidthForDisplay(units, widthOption, money) }
  })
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
