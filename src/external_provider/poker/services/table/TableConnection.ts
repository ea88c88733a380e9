import { num, type Num } from '#poker/core/num'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SocketActions } from '#poker/core/SocketActions'
import { SocketEvents } from '#poker/core/SocketEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { hideLoader, popupTexts, showMessage, tell } from '#poker/services/lobby/events'
import type { Envelope, Reply } from '#poker/services/protocol/envelope'
import { ConnectionManagerService } from '#poker/services/transport/ConnectionManagerService'
import { splitBoardId } from './boardId'
import { emptyBoard, isFilled } from './boardModel'
import { tableConnection } from './connectionParams'
import type { GameDataService } from './GameDataService'
import { ownSeat } from './players'

/** The player has waited long enough for the table to appear. */
const ANSWER_WITHIN = 15_000
const BALANCE_WITHIN = 1000

/** Sent after the connection has come back, these would act on another hand or pay twice. */
const NEVER_LATE = new Set<string>([
  SocketActions.CALL_REQUEST,
  SocketActions.CHECK_REQUEST,
  SocketActions.FOLD_REQUEST,
  SocketActions.RAISE_REQUEST,
  SocketActions.ADVANCE_CHECK_BOX_REQUEST,
  SocketActions.JOIN_TABLE_REQUEST,
  SocketActions.TOPUP_REQUEST,
  SocketActions.REBUY_REQUEST,
  SocketActions.REBUY_AUTO_BUTTON_REQUEST,
  SocketActions.ADDON_REQUEST,
])

export const notSent = (err: string): Promise<Reply> => Promise.resolve({ err, data: {} })

/** Takes an answer in its turn among the pushes. */
export type Read = (reply: Reply) => void

type Exit = { roomId: Num; boardId: string; seat?: number }

/** One table's way to its server: opened, lost, found again, given up, left. */
export class TableConnection {
  manager = new ConnectionManagerService()
  /** Nobody tries any more: the server refuses, or it stays away. */
  isGivenUp = false
  private address = ''
  private isAsking = false
  private exit?: Exit
  private answerTimer?: ReturnType<typeof setTimeout>
  private exitTimer?: ReturnType<typeof setTimeout>
  /** The server's number of the own seat on the last picture before the connection was lost. */
  private lostSeat?: number

  constructor(private readonly table: GameDataService) {}

  /** Does nothing while the same table is connected or still being tried. */
  open(boardId: string, serverURL: string) {
    const params = tableConnection(boardId, serverURL)
    const address = params ? `${params.url}${params.nameSpace}` : ''
    if (address && address === this.address && !this.isGivenUp) return
    this.close()
    this.isGivenUp = false
    if (!params) return this.giveUp()

    this.address = address
    this.manager = new ConnectionManagerService()
    this.manager
      .on(SocketEvents.CONNECT_ACTION, ({ reconnect }: { reconnect: boolean }) => this.connected(boardId, reconnect))
      .on(SocketEvents.DISCONNECT, () => this.lost())
      .on(SocketEvents.CONNECT_ERROR, () => (this.manager.hasSentInitRequest = false))
      .on(SocketEvents.ERROR, ({ message }: { message: string }) => this.giveUp(message))
      .on(SocketEvents.RECONNECT_FAILED, () => this.giveUp())
      .on(SocketEvents.RESPONSE, this.table.responseAccumulator)
    this.expectAnswer()
    this.manager.createSocketConnection(params)
  }

  close() {
    clearTimeout(this.answerTimer)
    clearTimeout(this.exitTimer)
    this.exit = undefined
    this.address = ''
    this.manager.removeAllListeners()
    this.manager.disconnectSocket()
  }

  send(envelope: Envelope, read?: Read): Promise<Reply> {
    const isLate = !this.manager.isConnected && NEVER_LATE.has(envelope.type)
    return isLate || !this.address ? notSent('not connected') : this.manager.sendServerRequest(envelope, read)
  }

  private connected(boardId: string, isAgain: boolean) {
    if (this.exit) return void this.sendExit(this.exit)
    if (isAgain) this.expectAnswer()
    this.getInitResponse(boardId)
  }

  /** Asks for the whole table, once per connection. */
  getInitResponse(boardId: string) {
    if (this.manager.hasSentInitRequest) return
    this.manager.hasSentInitRequest = true
    this.isAsking = true
    void this.table.send('InitRequest', { messageId: -1, roomId: splitBoardId(boardId).roomId }, this.takePicture)
  }

  /** Asks again while one is connected; an answer that is under way will do. */
  refresh() {
    if (!this.manager.isConnected || this.isAsking) return
    this.manager.hasSentInitRequest = false
    this.getInitResponse(this.table.boardId)
  }

  private takePicture = (reply: Reply) => {
    this.isAsking = false
    clearTimeout(this.answerTimer)
    this.table.responseAccumulator(reply)
    if (!isFilled(this.table.boardModel)) this.failed(typeof reply.err === 'string' ? reply.err : undefined)
  }

  private expectAnswer() {
    clearTimeout(this.answerTimer)
    this.answerTimer = setTimeout(() => this.failed(), ANSWER_WITHIN)
  }

  private lost() {
    const { table } = this
    // The line may break again before the table is back.
    if (isFilled(table.boardModel)) this.lostSeat = ownSeat(table.boardModel)?.tableIndex
    this.manager.hasSentInitRequest = false
    this.isAsking = false
    table.coreGameHandler.stopTimer()
    table.boardModel = emptyBoard()
    StaticKey.IS_DISCONNECTED = true
    StaticKey.IS_INTERRUPTED = true
    const { CLOSE_ALL_POPUPS } = StaticKey.GAME_POPUP_TYPE
    table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, CLOSE_ALL_POPUPS)
    tell('SHOW_GAME_COMMON_POPUP', CLOSE_ALL_POPUPS, {})
    if (StaticKey.IS_DESKTOP_BROWSER) tell('SHOW_DISCONNECTION_POPUP', true, '')
  }

  private giveUp(message?: string) {
    clearTimeout(this.answerTimer)
    this.isGivenUp = true
    if (this.exit) this.leave(this.exit)
    else this.failed(message)
  }

  /** Takes the loader away and says why the table does not come. It may still come later. */
  private failed(message = popupTexts().server_error_txt) {
    hideLoader()
    if (this.manager.isConnected || this.isGivenUp) hideDisconnection()
    showMessage(message)
  }

  /**
   * Leaves the table for good. Without a connection the wish is kept and goes out in place of the next "InitRequest",
   * so that the seat is not held for a player who has gone.
   */
  quit(roomId: Num, boardId: string) {
    if (this.exit) return notSent('already leaving')
    const { boardModel } = this.table
    const seat = isFilled(boardModel) ? ownSeat(boardModel)?.tableIndex : this.lostSeat
    this.exit = { roomId, boardId, seat }
    if (this.isGivenUp || !this.address) this.leave(this.exit)
    else if (this.manager.isConnected) return this.sendExit(this.exit)
    return notSent('not connected')
  }

  private async sendExit(exit: Exit) {
    clearTimeout(this.exitTimer)
    // A server that stays silent does not hold the player. Offline he waits: his exit goes out with the next connection.
    this.exitTimer = setTimeout(() => this.manager.isConnected && this.leave(exit), ANSWER_WITHIN)
    const reply = await this.table.send('QuitTableRequest', { roomId: exit.roomId })
    // The stack is back in the balance now, and this is the last connection that can say so.
    if (!reply.err && exit.seat !== undefined) await this.lastBalance(exit.seat)
    this.leave(exit)
    return reply
  }

  /** Waits a moment for the balance; closing the table ends that too. */
  private lastBalance(seat: number) {
    clearTimeout(this.exitTimer)
    return new Promise<void>((known) => {
      this.exitTimer = setTimeout(known, BALANCE_WITHIN)
      void this.table.balanceRefreshRequest(seat).then(() => known())
    })
  }

  private leave({ roomId, boardId }: Exit) {
    if (!this.exit) return
    this.exit = undefined
    const message = { action: SocketActions.EXIT_TABLE_RESPONSE, roomId: num(roomId), boardId }
    this.table.responseAccumulator({ data: { classObj: message } })
  }
}

/** The next picture of a table ends "Reconnecting..."; so does the news that none will come. */
export function hideDisconnection() {
  if (StaticKey.IS_DISCONNECTED && StaticKey.CURRENT_SCREEN_NAME === SCREEN_NAMES.GAME)
    tell('SHOW_DISCONNECTION_POPUP', false)
  StaticKey.IS_DISCONNECTED = false
}
