import { StaticKey } from '#poker/core/StaticKey'
import { getButtonsData } from '#poker/game/controls/footer/preActions'
import { TableActions } from '#poker/game/controls/TableActions'
import { openTableData } from '#poker/services/lobby/openTableData'
import { hasSnapshot } from '#poker/services/table/boardModel'
import { type GameDataService, tableSessions } from '#poker/services/table/GameDataService'
import { findOwnSeat } from '#poker/services/table/players'
import { emitPokerEvent } from '#poker/services/uiEvents'
import type { RandomInt } from '#server/engine/deck'

const SECOND = 1000
/** Thinking time in seconds that is longer than any turn, so that the player times out. */
const MISSED_TURN_SECONDS = 90

/**
 * A simulated player who sits down, thinks and bets, and randomly does other things, such as chatting or topping up.
 */
export class SimulatedPlayer {
  /** Seconds until the player acts, by table. */
  private readonly secondsToAct = new Map<GameDataService, number>()

  constructor(
    private readonly randomInt: RandomInt,
    /** Average number of seconds between two random actions at a table, besides betting. */
    private readonly actionInterval: number,
    private readonly log: (description: string) => void = () => {},
    /** Taps the button with that name. Does nothing by default, for phones whose screen isn't rendered. */
    private readonly pressButton: (name: RegExp) => void = () => {},
  ) {}

  /** Called once per second. */
  playOneSecond() {
    const { randomInt } = this
    const [row] = StaticKey.LOBBY_TABLE_MODAL_DATA
    if (row && !StaticKey.ACTIVE_TABLES_DATA.length && randomInt(10) === 0) void openTableData(row)
    for (const table of tableSessions.values()) this.playAt(table)
  }

  private playAt(table: GameDataService) {
    const { randomInt } = this
    const { boardModel: board } = table
    if (table.result) return randomInt(15) ? undefined : this.exitTable(table)
    if (!hasSnapshot(board) || table.connection.state.current.kind !== 'live') return
    if (board.userActions.actionModel.show) return this.thinkThenTakeTurn(table)
    this.secondsToAct.delete(table)
    const ownSeat = findOwnSeat(board)
    if (board.buyInInfo.active) return randomInt(6) ? undefined : this.buyInOrReleaseSeat(table)
    if (!ownSeat) return randomInt(6) ? undefined : this.takeSeatOrToggleWaitingList(table)
    if (ownSeat.timerModel.rebuyTimer)
      return randomInt(8) ? undefined : void table.sendRebuyRequest(randomInt(2), board.roomId)
    if (board.sitoutStatus && randomInt(8) === 0) return void table.sitOutRequest(false, board.roomId)
    if (randomInt(this.actionInterval) === 0) this.doRandomAction(table)
  }

  private exitTable(table: GameDataService) {
    this.log('exits the table')
    void table.sendExitTableRequest(table.boardModel.roomId, table.boardId)
  }

  private thinkThenTakeTurn(table: GameDataService) {
    const { randomInt, secondsToAct } = this
    const secondsLeft =
      secondsToAct.get(table) ?? (randomInt(25) ? randomInt(randomInt(4) ? 3 : 12) : MISSED_TURN_SECONDS)
    secondsToAct.set(table, secondsLeft - 1)
    if (secondsLeft > 0) return
    secondsToAct.delete(table)
    this.takeTurn(table)
  }

  private takeTurn(table: GameDataService) {
    const { randomInt } = this
    const { roomId, userActions, raiseModel, lobbyId } = table.boardModel
    const { check, call, raise } = userActions.actionModel
    const choice = randomInt(20)
    const isWaitingForAction = ({ boardModel }: GameDataService) => boardModel.userActions.actionModel.show
    // Sometimes open the raise bar first, but only if no other table is waiting. Otherwise, `pressButton` could press
    // the button of that table.
    if (raise && randomInt(3) === 0 && [...tableSessions.values()].filter(isWaitingForAction).length === 1)
      this.pressButton(/^(Raise|Bet)/)
    if (raise && choice < (lobbyId === 1 ? 4 : 10)) {
      const { scrollMinValue: minRaise, scrollMaxValue: maxRaise, roundBetAmount } = raiseModel
      const target = choice === 0 || choice > 3 ? maxRaise : Math.min(maxRaise, minRaise + randomInt(4) * minRaise)
      void table.raiseRequest(roomId, Math.round((target - roundBetAmount) * 100) / 100)
    } else if (check) void table.checkRequest(roomId)
    else if (call && choice < 15) void table.callRequest(roomId)
    else void table.foldRequest(roomId)
  }

  private takeSeatOrToggleWaitingList(table: GameDataService) {
    const { players, waitingTable, roomId } = table.boardModel
    const freeSeats = players.filter(({ seatModel }) => seatModel.isTakeSeat)
    const seat = freeSeats[this.randomInt(freeSeats.length || 1)]
    if (seat) void table.reserveSeatRequest(true, seat.tableIndex)
    else if (waitingTable.active && this.randomInt(5) === 0)
      void table.sendJoinWaitingTableRequest(!waitingTable.selected, roomId)
  }

  private buyInOrReleaseSeat(table: GameDataService) {
    const { minBuyIn, maxBuyIn, tableIndex } = table.boardModel.buyInInfo
    if (this.randomInt(6) === 0) return void table.reserveSeatRequest(false, tableIndex)
    const buyIn = minBuyIn + this.randomInt(maxBuyIn - minBuyIn + 1)
    void table.joinTableRequest({ buyIn, tableIndex, autoTopup: this.randomInt(2) === 0 })
  }

  private dropConnection(table: GameDataService) {
    const { socket } = table.connectionManager.socketIOService
    socket?.disconnect()
    setTimeout(() => socket?.connect(), (1 + this.randomInt(20)) * SECOND)
  }

  private preselectAction(table: GameDataService) {
    const record = StaticKey.ACTIVE_TABLES_DATA.find(({ boardId }) => boardId === table.boardId)
    const checkboxes = getButtonsData(table.boardModel.userActions.advanceModel)
    const checkbox = checkboxes[this.randomInt(checkboxes.length || 1)]
    if (!record || !checkbox || checkbox.isTicked) return
    const { checkKey, label, amount, selection } = checkbox
    void new TableActions(table, record).onAdvanceButtonPress(checkKey, label, true, amount, selection)
  }

  private doRandomAction(table: GameDataService) {
    const { randomInt } = this
    const { roomId, players, lobbyId } = table.boardModel
    const { tableIndex } = findOwnSeat(table.boardModel)!
    const otherPlayer = players[randomInt(players.length)]!
    const actions: Record<string, () => unknown> = {
      'sits out': () => table.sitOutRequest(true, roomId),
      'switches to this table': () => emitPokerEvent('ON_ACTIVE_TABLE_CLICK', { boardId: table.boardId }),
      'leaves the seat': () => table.connection.leaveSeat(roomId),
      'exits the table': () => lobbyId === 1 && table.sendExitTableRequest(roomId, table.boardId),
      'tops up': () => table.sendTopupRequest(roomId, 1 + randomInt(60)),
      'loses the connection': () => this.dropConnection(table),
      chats: () => table.sendChatMsg('Nice hand', roomId),
      throws: () => table.sendThrowableEmojiRequest(tableIndex, otherPlayer.tableIndex, 1),
      smiles: () => table.sendEmojiRequest(3),
      'shows a card': () => table.sendShowCardRequest(roomId, [1 + randomInt(2)]),
      'waits for the big blind': () => table.sendAutoBbRequest({ roomId, status: randomInt(2) }),
      'pre-selects an action': () => this.preselectAction(table),
    }
    const names = Object.keys(actions)
    const name = names[randomInt(names.length)]!
    this.log(name)
    void actions[name]!()
  }
}
