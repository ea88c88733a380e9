import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { UserButtonActionResponse } from '#poker/services/protocol/hand'
import { isOwnUserId } from './ownUser'
import type { BuyInCountdown, TableSession, TurnCountdown } from './session'
import { updateTileCountdown } from './openTables/tableStrip'

/**
 * Counts down a player's turn at their seat. If it is the signed-in player's turn, the table's tile shows the
 * countdown, too. The views receive `extra` with every update.
 */
export function updateCurrentRunningTimer(
  table: TableSession,
  { timeCounter, tableIndex }: TurnCountdown,
  extra: object,
) {
  const emitUpdate = () => {
    table.pushUpdatesToCore('CurrentPlayerTimerResponse', extra)
    updateTileCountdown(table)
  }
  // Reconnect if the server stops responding. Otherwise, the player could miss their turn.
  table.coreGameHandler.updateTimer(table.boardModel, timeCounter, tableIndex, emitUpdate, table.reconnect)
}

/** Counts down the signed-in player's seat reservation. */
export function updateBuyInTimer(table: TableSession, { userId, buyInTimer }: BuyInCountdown) {
  table.coreGameHandler.updateBuyInTimer(table.boardModel, userId, buyInTimer, (board) => {
    updateTileCountdown(table)
    table.emit(PokerEventNames.BUY_IN_TIMER_UPDATE, board.buyInInfo.timer)
  })
}

/** Stops the time bank's countdown after the player has acted, and stores the time left in the time bank. */
export function updatingRemainExtraTimer(
  table: TableSession,
  { userId, availableExtraTime }: UserButtonActionResponse,
) {
  const ownSeat = table.boardModel.players[0]
  if (!ownSeat?.timerModel.extraTime || !isOwnUserId(userId)) return
  ownSeat.timerModel.reminingExtraTime = availableExtraTime
  table.emit(PokerEventNames.STOP_EXTRA_TIMER)
}
