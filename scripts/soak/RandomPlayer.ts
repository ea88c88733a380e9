import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { hasSnapshot } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { findOwnSeat } from '#poker/services/table/players'
import type { RandomInt } from '#server/engine/deck'
import { sendInvalidRequest } from './FaultInjector'

type PlayerHooks = {
  /** Closes the table and opens it again. */
  reopenTable: () => void
  /** Makes the server close the player's connection to this table. */
  closeConnection: () => void
  /** Whether the test is ending and the player is leaving all tables. The player must not start anything new then. */
  isOver: () => boolean
}

/** Plays at one table at random. Sometimes sends invalid requests, or valid ones at the wrong moment. */
export class RandomPlayer {
  /** Whether the server hasn't yet responded to a request for a seat, a buy-in or the waiting list. */
  private isRequestPending = false

  constructor(
    private readonly table: GameDataService,
    private readonly randomInt: RandomInt,
    private readonly hooks: PlayerHooks,
  ) {
    table.on(PokerEventNames.BOARD_RESPONSE_UPDATE, (_board, action: string) =>
      queueMicrotask(() => this.handleBoardUpdate(action)),
    )
  }

  private handleBoardUpdate(action: string) {
    const { table } = this
    const { boardModel: board } = table
    if (action === 'InitResponse') this.isRequestPending = false
    if (!hasSnapshot(board) || this.hooks.isOver()) return
    if (this.randomInt(500) === 0) return this.dropConnection()
    if (this.randomInt(50) === 0) this.doRandomAction()
    const { actionModel, advanceModel } = board.userActions
    if (actionModel.show) return this.takeTurn()
    if (!findOwnSeat(board) || board.buyInInfo.active) return this.advanceTowardsSeat()
    if (advanceModel.show && this.randomInt(20) === 0)
      void table.sendAdvancedCheckboxRequest(board.roomId, this.randomInt(8) - 1, advanceModel.callAmount)
    if (action === 'ResetResponse') this.doRandomActionBetweenHands()
  }

  private takeTurn() {
    const { table } = this
    const { roomId, userActions, raiseModel } = table.boardModel
    const { check, call, raise } = userActions.actionModel
    const choice = this.randomInt(10)
    if (raise && choice < 3) {
      const { scrollMinValue: minRaise, scrollMaxValue: maxRaise, roundBetAmount } = raiseModel
      const target = choice === 0 ? maxRaise : minRaise + (this.randomInt(101) / 100) * (maxRaise - minRaise)
      void table.raiseRequest(roomId, Math.round((target - roundBetAmount) * 100) / 100)
    } else if (check) void table.checkRequest(roomId)
    else if (call && choice < 8) void table.callRequest(roomId)
    else void table.foldRequest(roomId)
  }

  /** Takes the next step towards playing: reserves a seat, buys in, or joins the waiting list. */
  private advanceTowardsSeat() {
    const { table } = this
    const { buyInInfo, players, waitingTable, roomId } = table.boardModel
    if (this.isRequestPending) return
    if (buyInInfo.active) {
      const { minBuyIn, maxBuyIn, tableIndex } = buyInInfo
      buyInInfo.active = false
      if (this.randomInt(10) === 0) return void this.waitForResponse(table.reserveSeatRequest(false, tableIndex))
      const buyIn = minBuyIn + this.randomInt(maxBuyIn - minBuyIn + 1)
      return void this.waitForResponse(
        table.joinTableRequest({ buyIn, tableIndex, autoTopup: this.randomInt(2) === 0 }),
      )
    }
    const freeSeats = players.filter(({ seatModel }) => seatModel.isTakeSeat)
    const seat = freeSeats[this.randomInt(freeSeats.length || 1)]
    if (seat) void this.waitForResponse(table.reserveSeatRequest(true, seat.tableIndex))
    else if (waitingTable.active && !waitingTable.selected)
      void this.waitForResponse(table.sendJoinWaitingTableRequest(true, roomId))
  }

  private async waitForResponse(response: Promise<unknown>) {
    this.isRequestPending = true
    await response
    this.isRequestPending = false
  }

  private doRandomActionBetweenHands() {
    const { table } = this
    const { roomId, sitoutStatus } = table.boardModel
    if (sitoutStatus) return this.randomInt(2) ? void table.sitOutRequest(false, roomId) : undefined
    switch (this.randomInt(40)) {
      case 0:
        return void table.sitOutRequest(true, roomId)
      case 1:
        return void table.connection.leaveSeat(roomId)
      case 2:
        return this.hooks.reopenTable()
      case 3:
        return void table.sendTopupRequest(roomId, 1 + this.randomInt(50))
    }
  }

  /** Drops the connection from either end, sometimes while leaving the table. */
  private dropConnection() {
    const { engine } = this.table.connectionManager.socketIOService.socket!.io
    switch (this.randomInt(4)) {
      case 0:
        return this.hooks.closeConnection()
      case 1:
        engine.close()
        return this.hooks.reopenTable()
      default:
        return void engine.close()
    }
  }

  /** Does something random besides betting, such as topping up or chatting, even at the wrong moment. */
  private doRandomAction() {
    const { table, randomInt } = this
    const { roomId, players } = table.boardModel
    const { tableIndex, userId, userName } = players[randomInt(players.length)]!
    const actions: (() => unknown)[] = [
      () => sendInvalidRequest(table, randomInt),
      () => table.sitOutRequest(randomInt(2) === 0, roomId),
      () => table.sendAutoBbRequest({ roomId, status: randomInt(2) }),
      () => table.connection.leaveSeat(roomId),
      () => table.reserveSeatRequest(true, tableIndex),
      () => table.foldRequest(roomId),
      () => table.sendTopupRequest(roomId, randomInt(100)),
      () => table.topupLoadRequest(roomId),
      () => table.sendChatMsg('Nice hand', roomId),
      () => table.loadAllChats({ roomId, userId }),
      () => table.sendPlayerNotesRequest({ roomId, userName, color: '#BB4562', message: 'bluffs' }),
      () => table.sendThrowableEmojiRequest(0, tableIndex, 1),
      () => table.sendEmojiRequest(3),
      () => table.sendShowCardRequest(roomId, [1 + randomInt(6)]),
      () => table.sendUserStatsRequest(userId),
      () => table.handHistoryRequest(roomId, 1),
      () => table.themeEngineRequest(StaticKey.THEME_ENGINE_OBJECT),
      () => table.shuffleSeats(),
      // Hides the table or makes it visible.
      () => table.gameDomUpdateHandler.onChangeActiveStatus(randomInt(2) === 0, table.boardModel),
    ]
    void actions[randomInt(actions.length)]!()
  }
}
