import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { isFilled } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { ownSeat } from '#poker/services/table/players'
import type { Chance } from '#server/engine/deck'
import { askNonsense } from './trouble'

type World = {
  /** He closes the table and opens it again. */
  leave: () => void
  /** The server ends his connection. */
  throwOut: () => void
  /** Everybody goes home. */
  isOver: () => boolean
}

/** Sits at one table and does what a hand on the screen could do, without sense. */
export class RandomPlayer {
  /** He has tapped a seat or bought in, and waits for the answer. */
  private isBusy = false

  constructor(
    private readonly table: GameDataService,
    private readonly chance: Chance,
    private readonly world: World,
  ) {
    table.on(PokerEventNames.BOARD_RESPONSE_UPDATE, (_board, action: string) =>
      queueMicrotask(() => this.react(action)),
    )
  }

  private react(action: string) {
    const { table } = this
    const { boardModel: board } = table
    if (action === 'InitResponse') this.isBusy = false
    if (!isFilled(board) || this.world.isOver()) return
    if (this.chance(500) === 0) return this.loseConnection()
    if (this.chance(50) === 0) this.fidget()
    const { actionModel, advanceModel } = board.userActions
    if (actionModel.show) return this.act()
    if (!ownSeat(board) || board.buyInInfo.active) return this.sit()
    if (advanceModel.show && this.chance(20) === 0)
      void table.sendAdvancedCheckboxRequest(board.roomId, this.chance(8) - 1, advanceModel.callAmount)
    if (action === 'ResetResponse') this.betweenHands()
  }

  private act() {
    const { table } = this
    const { roomId, userActions, raiseModel } = table.boardModel
    const { check, call, raise } = userActions.actionModel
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
    const { buyInInfo, players, waitingTable, roomId } = table.boardModel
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
    else if (waitingTable.active && !waitingTable.selected)
      void this.wait(table.sendJoinWaitingTableRequest(true, roomId))
  }

  private async wait(answer: Promise<unknown>) {
    this.isBusy = true
    await answer
    this.isBusy = false
  }

  private betweenHands() {
    const { table } = this
    const { roomId, sitoutStatus } = table.boardModel
    if (sitoutStatus) return this.chance(2) ? void table.sitOutRequest(false, roomId) : undefined
    switch (this.chance(40)) {
      case 0:
        return void table.sitOutRequest(true, roomId)
      case 1:
        return void table.connection.leaveSeat(roomId)
      case 2:
        return this.world.leave()
      case 3:
        return void table.sendTopupRequest(roomId, 1 + this.chance(50))
    }
  }

  /** In the middle of anything. */
  private loseConnection() {
    const { engine } = this.table.connectionManager.socketIOService.socket!.io
    switch (this.chance(4)) {
      case 0:
        return this.world.throwOut()
      case 1:
        engine.close()
        return this.world.leave()
      default:
        return void engine.close()
    }
  }

  /** What players do besides playing, at any moment. */
  private fidget() {
    const { table, chance } = this
    const { roomId, players } = table.boardModel
    const { tableIndex, userId, userName } = players[chance(players.length)]!
    const deeds: (() => unknown)[] = [
      () => askNonsense(table, chance),
      () => table.sitOutRequest(chance(2) === 0, roomId),
      () => table.sendAutoBbRequest({ roomId, status: chance(2) }),
      () => table.connection.leaveSeat(roomId),
      () => table.reserveSeatRequest(true, tableIndex),
      () => table.foldRequest(roomId),
      () => table.sendTopupRequest(roomId, chance(100)),
      () => table.topupLoadRequest(roomId),
      () => table.sendChatMsg('Nice hand', roomId),
      () => table.loadAllChats({ roomId, userId }),
      () => table.sendPlayerNotesRequest({ roomId, userName, color: '#BB4562', message: 'bluffs' }),
      () => table.sendThrowableEmojiRequest(0, tableIndex, 1),
      () => table.sendEmojiRequest(3),
      () => table.sendShowCardRequest(roomId, [1 + chance(6)]),
      () => table.sendUserStatsRequest(userId),
      () => table.handHistoryRequest(roomId, 1),
      () => table.themeEngineRequest(StaticKey.THEME_ENGINE_OBJECT),
      () => table.shuffleSeats(),
      // Another table comes to the front, or this one comes back.
      () => table.gameDomUpdateHandler.onChangeActiveStatus(chance(2) === 0, table.boardModel),
    ]
    void deeds[chance(deeds.length)]!()
  }
}
