import { PlayerCardState } from '#poker/core/PokerEnums'
import { ChipState } from '#poker/core/TableEnums'
import { isBetCollected } from '../board/chipModel'
import { getExactSecondsLeft, type PlayerModel } from '../board/playerModel'
import type { BoardModel } from '../boardModel'
import { generatePlayerCards } from '../players'

/** Prepares the board for a redraw without animations. Removes the cards and results of a finished hand. */
export function prepareForRedraw(board: BoardModel) {
  const isOver = board.boardCardsInfo.isWin
  for (const player of board.players) {
    player.playerCardModel.cardStatus = PlayerCardState.INIT
    if (isOver) clearFinishedHand(player)
    endChipAnimation(player)
  }
  if (!isOver) return
  board.handStrength = { show: false, handStrength: '' }
  board.splitPotData = []
  board.boardCardsInfo = { boardCards: [], runItTwice: false, isWin: false }
  board.potData.chipValue = 0
  board.potData.chipState = ChipState.RESET
}

function clearFinishedHand(player: PlayerModel) {
  player.playerCardModel = generatePlayerCards()
  player.winning = []
  player.winningHandStrenth = []
  player.netWinningModel = []
  player.seatModel.isDisableSeat = false
}

/** Treats moving chips as if they had already arrived. */
function endChipAnimation({ chipModel }: PlayerModel) {
  const isCollected = isBetCollected(chipModel)
  chipModel.chipState = isCollected ? ChipState.RESET : ChipState.INIT
  if (isCollected) chipModel.chipValue = 0
}

/**
 * Returns the seconds left in a running turn, or undefined if there is none. Calculated from the start of the turn,
 * because countdowns pause while the app is in the background. The result is never higher than the last count, because
 * the phone's clock may have been set back.
 */
export function getTurnSecondsLeft({ timerModel }: PlayerModel) {
  const { timeCounter } = timerModel
  const left = getExactSecondsLeft(timerModel)
  if (timeCounter <= 0 || left === undefined) return undefined
  return Math.min(timeCounter, Math.max(0, Math.round(left)))
}
