import { StaticKey } from '#poker/core/StaticKey'
import { getButtonsData } from '#poker/game/controls/footer/advanceButtons'
import { TableActions } from '#poker/game/controls/TableActions'
import { openTableData } from '#poker/services/lobby/openTableData'
import { isFilled } from '#poker/services/table/boardModel'
import { type GameDataService, sessions } from '#poker/services/table/GameDataService'
import { ownSeat } from '#poker/services/table/players'
import { tell } from '#poker/services/tell'
import type { Chance } from '#server/engine/deck'

const SECOND = 1000
/** He has fallen asleep, and his time runs out. */
const ASLEEP = 90

/** Sits down, thinks, bets, and does at random what people do at a table. */
export class Person {
  /** How often he still looks at his cards before he acts, by table. */
  private readonly thinks = new Map<GameDataService, number>()

  constructor(
    private readonly chance: Chance,
    /** Seconds for which he mostly only plays. */
    private readonly calm: number,
    private readonly log: (what: string) => void = () => {},
    /** Taps the button of that name, on a phone that is drawn. */
    private readonly press: (name: RegExp) => void = () => {},
  ) {}

  /** Every second or so. */
  live() {
    const { chance } = this
    const [row] = StaticKey.LOBBY_TABLE_MODAL_DATA
    if (row && !StaticKey.ACTIVE_TABLES_DATA.length && chance(10) === 0) void openTableData(row)
    for (const table of sessions.values()) this.liveAt(table)
  }

  private liveAt(table: GameDataService) {
    const { chance } = this
    const { boardModel: board } = table
    if (table.result) return chance(15) ? undefined : this.exit(table)
    if (!isFilled(board) || table.connection.state.current.kind !== 'live') return
    if (board.userActions.actionModel.show) return this.think(table)
    this.thinks.delete(table)
    const own = ownSeat(board)
    if (board.buyInInfo.active) return chance(6) ? undefined : this.buyIn(table)
    if (!own) return chance(6) ? undefined : this.sit(table)
    if (own.timerModel.rebuyTimer) return chance(8) ? undefined : void table.sendRebuyRequest(chance(2), board.roomId)
    if (board.sitoutStatus && chance(8) === 0) return void table.sitOutRequest(false, board.roomId)
    if (chance(this.calm) === 0) this.fidget(table)
  }

  private exit(table: GameDataService) {
    this.log('exits the table')
    void table.sendExitTableRequest(table.boardModel.roomId, table.boardId)
  }

  private think(table: GameDataService) {
    const { chance, thinks } = this
    const looks = thinks.get(table) ?? (chance(25) ? chance(chance(4) ? 3 : 12) : ASLEEP)
    thinks.set(table, looks - 1)
    if (looks > 0) return
    thinks.delete(table)
    this.bet(table)
  }

  private bet(table: GameDataService) {
    const { chance } = this
    const { roomId, userActions, raiseModel, lobbyId } = table.boardModel
    const { check, call, raise } = userActions.actionModel
    const mood = chance(20)
    const isAsked = ({ boardModel }: GameDataService) => boardModel.userActions.actionModel.show
    // Some open the bar and then think better of it. The button could be another table's.
    if (raise && chance(3) === 0 && [...sessions.values()].filter(isAsked).length === 1) this.press(/^(Raise|Bet)/)
    if (raise && mood < (lobbyId === 1 ? 4 : 10)) {
      const { scrollMinValue: from, scrollMaxValue: to, roundBetAmount } = raiseModel
      const target = mood === 0 || mood > 3 ? to : Math.min(to, from + chance(4) * from)
      void table.raiseRequest(roomId, Math.round((target - roundBetAmount) * 100) / 100)
    } else if (check) void table.checkRequest(roomId)
    else if (call && mood < 15) void table.callRequest(roomId)
    else void table.foldRequest(roomId)
  }

  private sit(table: GameDataService) {
    const { players, waitingTable, roomId } = table.boardModel
    const free = players.filter(({ seatModel }) => seatModel.isTakeSeat)
    const seat = free[this.chance(free.length || 1)]
    if (seat) void table.reserveSeatRequest(true, seat.tableIndex)
    else if (waitingTable.active && this.chance(5) === 0)
      void table.sendJoinWaitingTableRequest(!waitingTable.selected, roomId)
  }

  private buyIn(table: GameDataService) {
    const { minBuyIn, maxBuyIn, tableIndex } = table.boardModel.buyInInfo
    if (this.chance(6) === 0) return void table.reserveSeatRequest(false, tableIndex)
    const buyIn = minBuyIn + this.chance(maxBuyIn - minBuyIn + 1)
    void table.joinTableRequest({ buyIn, tableIndex, autoTopup: this.chance(2) === 0 })
  }

  private loseLine(table: GameDataService) {
    const { socket } = table.connectionManager.socketIOService
    socket?.disconnect()
    setTimeout(() => socket?.connect(), (1 + this.chance(20)) * SECOND)
  }

  private chooseAhead(table: GameDataService) {
    const record = StaticKey.ACTIVE_TABLES_DATA.find(({ boardId }) => boardId === table.boardId)
    const boxes = getButtonsData(table.boardModel.userActions.advanceModel)
    const box = boxes[this.chance(boxes.length || 1)]
    if (!record || !box || box.isTicked) return
    const { checkKey, label, amount, selection } = box
    void new TableActions(table, record).onAdvanceButtonPress(checkKey, label, true, amount, selection)
  }

  private fidget(table: GameDataService) {
    const { chance } = this
    const { roomId, players, lobbyId } = table.boardModel
    const { tableIndex } = ownSeat(table.boardModel)!
    const other = players[chance(players.length)]!
    const deeds: Record<string, () => unknown> = {
      'sits out': () => table.sitOutRequest(true, roomId),
      'turns to this table': () => tell('ON_ACTIVE_TABLE_CLICK', { boardId: table.boardId }),
      'gets up': () => table.connection.leaveSeat(roomId),
      'exits the table': () => lobbyId === 1 && table.sendExitTableRequest(roomId, table.boardId),
      'tops up': () => table.sendTopupRequest(roomId, 1 + chance(60)),
      'loses his line': () => this.loseLine(table),
      chats: () => table.sendChatMsg('Nice hand', roomId),
      throws: () => table.sendThrowableEmojiRequest(tableIndex, other.tableIndex, 1),
      smiles: () => table.sendEmojiRequest(3),
      'shows a card': () => table.sendShowCardRequest(roomId, [1 + chance(2)]),
      'waits for the big blind': () => table.sendAutoBbRequest({ roomId, status: chance(2) }),
      'chooses ahead': () => this.chooseAhead(table),
    }
    const names = Object.keys(deeds)
    const name = names[chance(names.length)]!
    this.log(name)
    void deeds[name]!()
  }
}
