import { PlayerCardState } from '#poker/core/PokerEnums'
import { ChipState } from '#poker/core/TableEnums'
import { isCollected } from '../board/chipModel'
import type { PlayerModel } from '../board/playerModel'
import type { BoardModel } from '../boardModel'
import { generatePlayerCards } from '../players'

/** Brings the board to rest, so that it can be drawn as it stands: nothing moves, and a finished hand is gone. */
export function settle(board: BoardModel) {
  const isOver = board.boardCardsInfo.isWin
  for (const player of board.players) {
    player.playerCardModel.cardStatus = PlayerCardState.INIT
    if (isOver) forgetHand(player)
    settleChips(player)
  }
  if (!isOver) return
  board.handStrength = { show: false, handStrength: '' }
  board.splitPotData = []
  board.boardCardsInfo = { boardCards: [], runItTwice: false, isWin: false }
  board.potData.chipValue = 0
  board.potData.chipState = ChipState.RESET
}

function forgetHand(player: PlayerModel) {
  player.playerCardModel = generatePlayerCards()
  player.winning = []
  player.winningHandStrenth = []
  player.netWinningModel = []
  player.seatModel.isDisableSeat = false
}

/** Chips that were on their way have arrived. */
function settleChips({ chipModel }: PlayerModel) {
  const moved = isCollected(chipModel)
  chipModel.chipState = moved ? ChipState.RESET : ChipState.INIT
  if (moved) chipModel.chipValue = 0
}

/**
 * The seconds left of a running turn, counted from its start: nobody counted while the app slept. It may be over. There are
 * never more than at the last count, though the phone's clock may have been set back meanwhile.
 */
export function secondsLeft({ timerModel }: PlayerModel) {
  const { timeCounter, timeCounterStarted, totalTimerValue } = timerModel
  if (timeCounter <= 0 || !timeCounterStarted) return undefined
  const left = Math.round(totalTimerValue - (Date.now() - timeCounterStarted) / 1000)
  return Math.min(timeCounter, Math.max(0, left))
}
