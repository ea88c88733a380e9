import { ChipAction, ChipState } from '#poker/core/TableEnums'
import { createChipModel } from '../board/chipModel'
import type { PlayerModel } from '../board/playerModel'
import { hasSnapshot, type BoardModel } from '../boardModel'
import { generatePlayerCards } from '../players'
import type { HandlerResult } from '../routes'
import type { TableSession } from '../session'

/** Functions that reset parts of the board between the steps of a hand. */

export function clearBlindMarks({ seatModel }: PlayerModel) {
  seatModel.isSmallBlind = false
  seatModel.isBigBlind = false
}

/**
 * Clears the turn countdown, but keeps the time left in the time bank. Does nothing during a rebuy countdown, which
 * continues while others play.
 */
export function clearTurnTimer({ timerModel }: PlayerModel) {
  if (timerModel.rebuyTimer) return
  timerModel.extraTime = false
  timerModel.disconnectTimer = false
  timerModel.timeCounter = 0
  timerModel.totalTimerValue = 0
  timerModel.timeCounterStarted = undefined
}

export function hideActionControls({ userActions }: BoardModel) {
  userActions.actionModel.show = false
  userActions.advanceModel.show = false
}

/** Removes all cards, bets and pots. The players keep their seats and stacks. */
export function resetTheTable({ boardModel: board, coreGameHandler }: TableSession): HandlerResult {
  if (!hasSnapshot(board)) return false
  coreGameHandler.stopHandTimers()
  board.players.forEach(clearPlayerHand)

  board.handStrength = { show: false, handStrength: '' }
  board.potData = { ...createChipModel(), chipState: ChipState.RESET }
  board.splitPotData = []
  board.boardCardsInfo = { boardCards: [], runItTwice: false, isWin: false }
  // 0 means that no hand is running, so messages about the next hand are accepted.
  board.boardInfo.playGroupId = 0
  board.isSelfTurnTimer = false
  board.isAllInRespReceived = false
  hideActionControls(board)
  return { extra: {} }
}

function clearPlayerHand(player: PlayerModel) {
  const { seatModel, chipModel } = player
  clearBlindMarks(player)
  clearTurnTimer(player)
  seatModel.isDealer = false
  chipModel.chipValue = 0
  chipModel.chipAction = ChipAction.NONE
  chipModel.chipState = ChipState.RESET
  player.playerCardModel = generatePlayerCards()
  player.showCardInfo = { userId: player.userId, enabledCardIndexes: [] }
  player.winning = []
  player.winningHandStrenth = []
  player.netWinningModel = []
  player.bountyAmount = 0
}
