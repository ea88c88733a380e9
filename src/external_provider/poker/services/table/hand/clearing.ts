import { ChipAction, ChipState } from '#poker/core/TableEnums'
import { freshChips } from '../board/chipModel'
import type { PlayerModel } from '../board/playerModel'
import { isFilled, type BoardModel } from '../boardModel'
import { generatePlayerCards } from '../players'
import type { Outcome } from '../routes'
import type { TableSession } from '../session'

/** What the next step of a hand takes away. */

export function clearBlindMarks({ seatModel }: PlayerModel) {
  seatModel.isSmallBlind = false
  seatModel.isBigBlind = false
}

/** The time bank stays, the clock goes; that of a rebuy runs through the others' hands. */
export function endTurn({ timerModel }: PlayerModel) {
  if (timerModel.rebuyTimer) return
  timerModel.extraTime = false
  timerModel.disconnectTimer = false
  timerModel.timeCounter = 0
  timerModel.totalTimerValue = 0
  timerModel.timeCounterStarted = undefined
}

/** Neither the buttons nor the boxes ask for anything. */
export function hideActions({ userActions }: BoardModel) {
  userActions.actionModel.show = false
  userActions.advanceModel.show = false
}

/** Cards, bets and pots go; the players stay with their stacks. */
export function resetTheTable({ boardModel: board, coreGameHandler }: TableSession): Outcome {
  if (!isFilled(board)) return false
  coreGameHandler.endHand()
  board.players.forEach(clearSeat)

  board.handStrength = { show: false, handStrength: '' }
  board.potData = { ...freshChips(), chipState: ChipState.RESET }
  board.splitPotData = []
  board.boardCardsInfo = { boardCards: [], runItTwice: false, isWin: false }
  // Between hands every message counts.
  board.boardInfo.playGroupId = 0
  board.isSelfTurnTimer = false
  board.isAllInRespReceived = false
  hideActions(board)
  return { extra: {} }
}

function clearSeat(player: PlayerModel) {
  const { seatModel, chipModel } = player
  clearBlindMarks(player)
  endTurn(player)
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
