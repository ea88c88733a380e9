import { PokerEventNames } from '#poker/core/PokerEventNames'
import { isFilled } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { ownSeat } from '#poker/services/table/players'
import type { Chance } from '#server/engine/deck'

/** Sits at one table and does what a hand on the screen could do, without sense. */
export class RandomPlayer {
  /** He has tapped a seat or bought in, and waits for the answer. */
  private isBusy = false

  constructor(
    private readonly table: GameDataService,
    private readonly chance: Chance,
    private readonly leave: () => void,
  ) {
    table.on(PokerEventNames.BOARD_RESPONSE_UPDATE, (_board, action: string) =>
      queueMicrotask(() => this.react(action)),
    )
  }

  private react(action: string) {
    const { table } = this
    const { boardModel: board } = table
    if (action === 'InitResponse') this.isBusy = false
    if (!isFilled(board)) return
    const { actionModel, advanceModel } = board.userActions
    if (actionModel.show) return this.act()
    if (!ownSeat(board) || board.buyInInfo.active) return this.sit()
    if (advanceModel.show && this.chance(20) === 0)
      void table.sendAdvancedCheckboxRequest(board.roomId, 1 + this.chance(6), advanceModel.callAmount)
    if (action === 'ResetResponse') this.betweenHands()
  }

  private act() {
    const { table } = this
    const { roomId, userActions, raiseModel } = table.boardModel
    const { check, call, raise } = userActions.actionModel
    userActions.actionModel.show = false
    const mood = this.chance(10)
    if (raise && mood < 3) {
      const { scrollMinValue: from, scrollMaxValue: to, roundBetAmount } = raiseModel
      const target = mood === 0 ? to : from + (this.chance(101) / 100) * (to - from)
      void table.raiseRequest(roomId, Math.round((target - roundBetAmount) * 100) / 100)
    } else if (check) void table.checkRequest(roomId)
    else if (call && mood < 8) void table.callRequest(roomId)
    else void table.foldRequest(roomId)
  }

  private sit() {
    const { table } = this
    const { buyInInfo, players } = table.boardModel
    if (this.isBusy) return
    if (buyInInfo.active) {
      const { minBuyIn, maxBuyIn, tableIndex } = buyInInfo
      buyInInfo.active = false
      if (this.chance(10) === 0) return void this.wait(table.reserveSeatRequest(false, tableIndex))
      const buyIn = minBuyIn + this.chance(maxBuyIn - minBuyIn + 1)
      return void this.wait(table.joinTableRequest({ buyIn, tableIndex, autoTopup: this.chance(2) === 0 }))
    }
    const free = players.filter(({ seatModel }) => seatModel.isTakeSeat)
    const seat = free[this.chance(free.length || 1)]
    if (seat) void this.wait(table.reserveSeatRequest(true, seat.tableIndex))
  }

  private async wait(answer: Promise<unknown>) {
    this.isBusy = true
    await answer
    this.isBusy = false
  }

  private betweenHands() {
    const { table } = this
    const { roomId, sitoutStatus } = table.boardModel
    if (sitoutStatus) return void table.sitOutRequest(false, roomId)
    const tableIndex = ownSeat(table.boardModel)!.tableIndex
    switch (this.chance(60)) {
      case 0:
        return void table.sitOutRequest(true, roomId)
      case 1:
        return void table.sendLeaveSeatRequest({ tableIndex, isButtonTrigger: 1, roomId })
      case 2:
        return this.leave()
      case 3:
        return void table.sendTopupRequest(roomId, 1 + this.chance(50))
      case 4:
        return void table.sendChatMsg('Nice hand', roomId)
      case 5:
      case 6:
        return void table.connectionManager.socketIOService.socket?.io.engine.close()
    }
  }
}
