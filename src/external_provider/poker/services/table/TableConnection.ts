import { num, type Num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SocketEvents } from '#poker/core/SocketEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { shownTexts } from '#poker/core/texts/shownTexts'
import type { Envelope, Reply } from '#poker/services/protocol/envelope'
import {
  hideLoader,
  popupTexts,
  showMessage,
  tell,
  tellAtTables,
  tellRefusal,
  tellSessionOver,
} from '#poker/services/tell'
import { ConnectionManagerService } from '#poker/services/transport/ConnectionManagerService'
import { type GivenUp, NO_ANSWER, NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { ViewState } from '#shared/ViewState'
import { splitBoardId } from './boardId'
import { emptyBoard, isFilled } from './boardModel'
import { tableConnection } from './connectionParams'
import { closeTable, setAside } from './openTables/activeTables'
import { recordAt, showQuestion, tableInFront, tellOpenTables, updateActiveTable } from './openTables/strip'
import { ownSeat } from './players'
import { ports } from './ports'
import { balanceRefreshRequest } from './requests/account'
import { answerTo } from './requests/answerTo'
import { reserveSeatRequest, sendLeaveSeatRequest } from './requests/seats'
import { notSent, type Read, type TableSession } from './session'
import { reasonOf } from './toast'

/** The player has waited long enough for the table to appear. */
const ANSWER_WITHIN = 15_000
const BALANCE_WITHIN = 1000
/** Whoever ends a line says why elsewhere, and soon. */
const REASON_WITHIN = 5000
/** Offline the exit waits for a connection, but the player has to know. */
const EXIT_WITHIN = 60_000

/**
 * The server's number of the own seat; null for a watcher, and nothing as long as nobody knows: before the table has been
 * seen, and while he waits for a seat, which may be his at any moment.
 */
type OwnSeat = number | null | undefined
type Exit = { roomId: Num; boardId: string; seat: OwnSeat }

/** How one table stands to its server. Views read it, nobody else keeps a mark of his own. */
export type ConnectionState =
  | { kind: 'closed' }
  /** For the first time, or anew after a failure. */
  | { kind: 'opening' }
  | { kind: 'live' }
  /** It was live. The line is tried again; then the table's picture is awaited. */
  | { kind: 'lost' }
  /** No picture has come. While the line is still tried it may come by itself. */
  | { kind: 'failed'; message: string }
  /**
   * The player has said goodbye; without a line his exit goes out in place of the next "InitRequest". That holds until the
   * server has heard it or he wants his table back, however long it takes, and whether or not he still looks at it.
   */
  | { kind: 'leaving'; exit: Exit; isUnheard?: boolean }

/** One table's way to its server: opened, lost, found again, given up, left. */
export class TableConnection {
  readonly state = new ViewState<ConnectionState>({ kind: 'closed' })
  manager = new ConnectionManagerService()
  private address = ''
  /** An "InitRequest" is under way. */
  private isAsking = false
  /** Each state has at most one end that comes by itself. */
  private deadline?: ReturnType<typeof setTimeout>
  /** On the last picture before the connection was lost. */
  private lostSeat: OwnSeat
  /** He does not want his seat any more, and the server has not heard it yet. */
  private unheardWord?: () => Promise<Reply>

  constructor(private readonly table: TableSession) {}

  private enter(state: ConnectionState, within = 0, end?: () => void) {
    clearTimeout(this.deadline)
    if (end) this.deadline = setTimeout(end, within)
    this.state.show(state)
  }

  /** What becomes of the line or the picture changes nothing for a player who is leaving. */
  private enterUnlessLeaving: typeof this.enter = (...next) => {
    if (this.state.current.kind !== 'leaving') this.enter(...next)
  }

  /** Does nothing while the same table is connected or still being tried; after a failure it is a new attempt. */
  open(boardId: string, serverURL: string) {
    const { kind } = this.state.current
    const params = tableConnection(boardId, serverURL)
    const address = params ? `${params.url}${params.nameSpace}` : ''
    if (address && address === this.address && kind !== 'failed') return
    this.close()
    // From here on the table itself says how it stands.
    hideLoader()
    if (!params) return this.failed()

    this.address = address
    this.manager = new ConnectionManagerService()
    this.manager
      .on(SocketEvents.CONNECT_ACTION, () => this.connected(boardId))
      .on(SocketEvents.DISCONNECT, () => this.lost())
      .on(SocketEvents.ERROR, this.givenUp)
      .on(SocketEvents.RECONNECT_FAILED, this.givenUp)
      .on(SocketEvents.RESPONSE, (push: Reply) => ports.drawTogether(() => this.table.responseAccumulator(push)))
    this.enter({ kind: 'opening' }, ANSWER_WITHIN, this.late)
    this.manager.createSocketConnection(params)
  }

  close() {
    this.address = ''
    this.manager.removeAllListeners()
    this.manager.disconnectSocket()
    this.enter({ kind: 'closed' })
  }

  send = (envelope: Envelope, read?: Read) => this.manager.sendServerRequest(envelope, read)

  private connected(boardId: string) {
    const state = this.state.current
    if (state.kind === 'leaving') return void this.sendExit(state.exit)
    if (state.kind !== 'opening') this.enter({ kind: 'lost' }, ANSWER_WITHIN, this.late)
    // The picture that follows shows what has become of it.
    if (this.unheardWord) void this.say(this.unheardWord)
    this.getInitResponse(boardId)
  }

  /** Asks for the whole table, once per connection. */
  getInitResponse(boardId: string) {
    if (this.state.current.kind !== 'live') this.ask(boardId)
  }

  /** Asks again while one is connected. */
  refresh() {
    if (this.manager.isConnected) this.ask(this.table.boardId)
  }

  /** Once for each picture: the next one shows what has become of the last request. */
  reconnect() {
    if (isFilled(this.table.boardModel)) this.manager.retry()
  }

  /** An answer that is under way will do. */
  private ask(boardId: string) {
    if (this.isAsking) return
    this.isAsking = true
    void this.table.send('InitRequest', { messageId: -1, roomId: splitBoardId(boardId).roomId }, this.takePicture)
  }

  private takePicture = (reply: Reply) => {
    this.isAsking = false
    // The next connection asks again.
    if (reply.err === NOT_CONNECTED) return
    this.table.responseAccumulator(reply)
    if (!isFilled(this.table.boardModel)) this.failed(reasonOf(reply))
    else this.enterUnlessLeaving({ kind: 'live' })
  }

  private lost() {
    const { table } = this
    // The line may break again before the table is back.
    if (!isFilled(table.boardModel)) return
    this.lostSeat = this.ownSeat
    table.coreGameHandler.stopTimer()
    updateActiveTable(table, {}, true)
    tellOpenTables()
    // The turn that he was in may go on.
    table.boardModel = { ...emptyBoard(), turn: table.boardModel.turn }
    // Its tile counts no turn that he cannot take.
    showQuestion(table)
    table.emit(PokerEventNames.OWN_ACTIONS_UPDATE)
    StaticKey.IS_INTERRUPTED = true
    const { CLOSE_ALL_POPUPS } = StaticKey.GAME_POPUP_TYPE
    table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, CLOSE_ALL_POPUPS)
    // Shared popups are about the table in front.
    if (tableInFront()?.boardId === table.boardId) tell('SHOW_GAME_COMMON_POPUP', CLOSE_ALL_POPUPS, {})
    this.enterUnlessLeaving({ kind: 'lost' })
  }

  private late = () => this.failed()

  private failed(message = popupTexts().server_error_txt) {
    this.enterUnlessLeaving({ kind: 'failed', message })
  }

  private givenUp = ({ why }: GivenUp) => {
    if (why === 'session') this.sessionIsOver()
    else if (why === 'nothing') this.tableIsGone()
    else if (why !== 'closed') this.failed()
    // His exit may have met a server that was hanging up.
    else if (this.state.current.kind === 'leaving') this.manager.retryLater()
    else this.enter({ kind: 'lost' }, REASON_WITHIN, this.late)
  }

  /** Under the message there is nothing to try. */
  private sessionIsOver() {
    this.close()
    tellSessionOver()
  }

  private tableIsGone() {
    const { table } = this
    const record = recordAt(table)
    // Nobody has heard his exit. Should he still have a seat after all, he has to see it.
    if (this.state.current.kind === 'leaving') setAside(table.boardId)
    this.close()
    // His result lies over the table, and he leaves when he has read it.
    if (table.result) return
    const message = record && `Your table "${record.tournamentName}" is closed.`
    // At a desk the message goes with the table's window.
    if (message && StaticKey.IS_DESKTOP_BROWSER) return showMessage(message, () => this.leave(table.boardId))
    this.leave(table.boardId)
    if (message) showMessage(message)
  }

  /** The seat is only held for him, and he does not buy in. */
  giveSeatBack(tableIndex: number) {
    this.table.boardModel.buyInInfo.active = false
    return this.say(() => reserveSeatRequest(this.table, false, tableIndex))
  }

  /** He gets up and watches on. */
  async leaveSeat(roomId: Num) {
    const tableIndex = this.ownSeat
    if (typeof tableIndex !== 'number') return
    if (!this.manager.isConnected) tellAtTables(shownTexts().GAME_TEXT.still_seated)
    await this.say(() => sendLeaveSeatRequest(this.table, { tableIndex, isButtonTrigger: 1, roomId }))
  }

  /** What he says about his seat goes out first on each new line, until the server has heard it. */
  private async say(word: () => Promise<Reply>) {
    this.unheardWord = word
    if (!this.manager.isConnected) this.manager.retry()
    const reply = await word()
    // A line that is silent for so long carries nothing.
    if (reply.err === NO_ANSWER) this.manager.retry()
    if (reply.err === NO_ANSWER || reply.err === NOT_CONNECTED || this.unheardWord !== word) return
    this.unheardWord = undefined
    if (reply.err) tellRefusal(reasonOf(reply))
  }

  get ownSeat(): OwnSeat {
    const { boardModel } = this.table
    if (!isFilled(boardModel)) return this.lostSeat
    const { active, selected } = boardModel.waitingTable
    return ownSeat(boardModel)?.tableIndex ?? (active && selected ? undefined : null)
  }

  /** Leaves the table for good, so that the seat is not held for a player who has gone. */
  quit(roomId: Num, boardId: string) {
    const state = this.state.current
    if (state.kind === 'leaving') {
      // He has read that it may take long, and need not wait for it.
      if (state.isUnheard) closeTable(boardId)
      return notSent('already leaving')
    }
    // Should he want his table back, he wants his seat there too.
    this.unheardWord = undefined
    const exit = { roomId, boardId, seat: this.ownSeat }
    const isWatcher = exit.seat === null
    if (!isWatcher) setAside(boardId, 'leaving')
    this.enter({ kind: 'leaving', exit }, EXIT_WITHIN, () => this.unheard(exit))
    if (this.manager.isConnected) return this.sendExit(exit)
    // A watcher's place ends with his line.
    if (isWatcher || !this.address) this.leave(boardId)
    else this.manager.retry()
    return notSent(NOT_CONNECTED)
  }

  /** Tries anew. An exit that nobody has heard is taken back. */
  reopen(boardId: string, serverURL: string) {
    setAside(boardId)
    this.close()
    this.open(boardId, serverURL)
  }

  private async sendExit(exit: Exit) {
    const reply = await answerTo(this.table, this.table.send('QuitTableRequest', { roomId: exit.roomId }))
    // With its line gone it goes out again on the next one; a watcher's place has ended with the line.
    if (reply.err === NOT_CONNECTED && exit.seat !== null) return reply
    if (reply.err === NO_ANSWER) this.unheard(exit)
    else {
      if (exit.seat !== null) setAside(exit.boardId, 'left')
      // Unless his hand is still in play, the stack is back in the balance, and this is the last connection that can say so.
      if (!reply.err && typeof exit.seat === 'number') await this.lastBalance(exit, exit.seat)
      // Meanwhile he may have asked for his table again.
      if (this.state.current.kind === 'leaving') this.leave(exit.boardId)
    }
    return reply
  }

  /** Whoever may still have his seat reads it, while each minute another line is tried. */
  private unheard(exit: Exit) {
    if (exit.seat === null) return this.leave(exit.boardId)
    this.enter({ kind: 'leaving', exit, isUnheard: true }, EXIT_WITHIN, () => this.unheard(exit))
    this.manager.retry()
  }

  /** Waits a moment for the balance; closing the table ends that too. */
  private lastBalance(exit: Exit, seat: number) {
    return new Promise<void>((known) => {
      this.enter({ kind: 'leaving', exit }, BALANCE_WITHIN, known)
      void balanceRefreshRequest(this.table, seat).then(() => known())
    })
  }

  private leave(boardId: string) {
    const message = { action: 'QuitTableResponse', roomId: num(splitBoardId(boardId).roomId), boardId }
    this.table.responseAccumulator({ data: { classObj: message } })
  }
}
