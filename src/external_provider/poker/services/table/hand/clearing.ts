import type { PlayerModel } from '../board/playerModel'
import type { BoardModel } from '../boardModel'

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
