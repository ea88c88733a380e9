import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { UserButtonActionResponse } from '#poker/services/protocol/hand'
import { isOwn } from './self'
import type { BuyInClock, TableSession, TurnClock } from './session'
import { showQuestion } from './openTables/strip'

/** Counts a player's turn down; the strip of open tables shows the own turn of every table. */
export function updateCurrentRunningTimer(table: TableSession, { timeCounter, tableIndex }: TurnClock, extra: object) {
  const show = () => {
    table.pushUpdatesToCore('CurrentPlayerTimerResponse', extra)
    showQuestion(table)
  }
  // A line that has died without breaking would leave him waiting for somebody else while he is asked.
  table.coreGameHandler.updateTimer(table.boardModel, timeCounter, tableIndex, show, table.reconnect)
}

/** Counts the time that the own reservation is held. */
export function updateBuyInTimer(table: TableSession, { userId, buyInTimer }: BuyInClock) {
  table.coreGameHandler.updateBuyInTimer(table.boardModel, userId, buyInTimer, (board) => {
    showQuestion(table)
    table.emit(PokerEventNames.BUY_IN_TIMER_UPDATE, board.buyInInfo.timer)
  })
}

/** The own player has acted in his time bank: what is left of it stays as the server says. */
export function updatingRemainExtraTimer(
  table: TableSession,
  { userId, availableExtraTime }: UserButtonActionResponse,
) {
  const own = table.boardModel.players[0]
  if (!own?.timerModel.extraTime || !isOwn(userId)) return
  own.timerModel.reminingExtraTime = availableExtraTime
  table.emit(PokerEventNames.STOP_EXTRA_TIMER)
}
