import { toNumber, type NumberLike } from '#poker/core/toNumber'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SocketEvents } from '#poker/core/SocketEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { getCurrentTexts } from '#poker/core/texts/currentTexts'
import type { Envelope, Reply } from '#poker/services/protocol/envelope'
import {
  hideLoader,
  getPopupTranslations,
  showMessage,
  emitPokerEvent,
  showTableNotice,
  showErrorOnCurrentScreen,
  showSessionExpiredMessage,
} from '#poker/services/uiEvents'
import { ConnectionManagerService } from '#poker/services/transport/ConnectionManagerService'
import { recordRoundTrip } from '#poker/services/transport/roundTrip'
import { type ConnectionFailure, NO_RESPONSE, NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { ViewState } from '#shared/ViewState'
import { splitBoardId } from './boardId'
import { createEmptyBoard, hasSnapshot } from './boardModel'
import { getTableConnectionParams } from './connectionParams'
import { clearAutoOpenBlock, closeTable, setAutoOpenBlock } from './openTables/activeTables'
import {
  findOpenTable,
  updateTileCountdown,
  getTableInFront,
  emitAllTileUpdates,
  updateActiveTable,
} from './openTables/tableStrip'
import { findOwnSeat } from './players'
import { deviceServices } from './deviceServices'
import { balanceRefreshRequest } from './requests/account'
import { awaitUrgentResponse } from './requests/awaitUrgentResponse'
import { reserveSeatRequest, sendLeaveSeatRequest } from './requests/seats'
import { createUnsentReply, type ResponseHandler, type TableSession } from './session'
import { getErrorMessage } from './toast'

/** A table that takes longer to load counts as failed. */
const LOAD_TIMEOUT_MS = 15_000
/**
 * How often connecting restarts the timeout of a table that hasn't loaded. Without a limit, a connection that keeps
 * dropping would never let the player try again.
 */
const MAX_TIMEOUT_RESTARTS = 2
const BALANCE_TIMEOUT_MS = 1000
/**
 * How long to wait before showing an error after the server has closed the connection. In the meantime, the lobby may
 * receive the reason, such as a logout.
 */
const CLOSE_REASON_TIMEOUT_MS = 5000
/** How long the server may take to confirm an exit. After that, the player is told, and the request is repeated. */
const EXIT_TIMEOUT_MS = 60_000

/**
 * The server's number for the player's seat, or null for a watcher. Undefined while it is unknown: before the first
 * snapshot, and on the waiting list, because the player may get a seat at any moment.
 */
type OwnSeatNumber = number | null | undefined
type PendingExit = { roomId: NumberLike; boardId: string; seat: OwnSeatNumber }

/** The state of a table's connection. Views read it, but only `TableConnection` changes it. */
export type ConnectionState =
  | { kind: 'closed' }
  /** The table has been opened or reopened, and hasn't loaded yet. */
  | { kind: 'opening' }
  | { kind: 'live' }
  /** The connection dropped, and no new snapshot has arrived since. */
  | { kind: 'lost' }
  /** The table couldn't be loaded. It still opens if a snapshot arrives later. */
  | { kind: 'failed'; message: string }
  /**
   * The player is leaving the table. If the server doesn't confirm the exit, the connection stays in this state even
   * after the table has disappeared from the screen. Without a connection, the exit is sent after reconnecting, instead
   * of the "InitRequest".
   */
  | { kind: 'leaving'; exit: PendingExit; isUnconfirmed?: boolean }

/** Manages one table's connection: connects, reconnects, reports failures and leaves the table. */
export class TableConnection {
  readonly state = new ViewState<ConnectionState>({ kind: 'closed' })
  manager = new ConnectionManagerService()
  private address = ''
  /** Whether an "InitRequest" is waiting for its response. */
  private isSnapshotRequested = false
  /** The timeout of the current state, if it has one. */
  private stateTimer?: ReturnType<typeof setTimeout>
  /** How often the table has connected since it was opened or since it dropped after loading. */
  private connectCount = 0
  /** The player's seat when the connection dropped. */
  private lastKnownSeat: OwnSeatNumber
  /** Sends the request to give up the player's seat. Kept so that it can be repeated after reconnecting. */
  private pendingSeatRelease?: () => Promise<Reply>

  constructor(private readonly table: TableSession) {}

  private setConnectionState(state: ConnectionState, timeoutMs = 0, onTimeout?: () => void) {
    clearTimeout(this.stateTimer)
    if (onTimeout) this.stateTimer = setTimeout(onTimeout, timeoutMs)
    this.state.show(state)
  }

  /** Changes the state, except while the player is leaving the table. */
  private setStateUnlessLeaving: typeof this.setConnectionState = (...next) => {
    if (this.state.current.kind !== 'leaving') this.setConnectionState(...next)
  }

  /** Connects to a table. Does nothing if it is already connected or connecting; tries again after a failure. */
  open(boardId: string, serverURL: string) {
    // Hide the app-wide loader, because the table shows its own loading state. Do this even if it is already connecting.
    hideLoader()
    const { kind } = this.state.current
    const params = getTableConnectionParams(boardId, serverURL)
    const address = params ? `${params.url}${params.nameSpace}` : ''
    if (address && address === this.address && kind !== 'failed') return
    this.close()
    if (!params) return this.setFailedState()

    this.address = address
    this.connectCount = 0
    this.manager = new ConnectionManagerService()
    this.manager
      .on(SocketEvents.CONNECT_ACTION, () => this.onConnected(boardId))
      .on(SocketEvents.DISCONNECT, () => this.onDisconnected())
      .on(SocketEvents.ERROR, this.onConnectionFailed)
      .on(SocketEvents.RECONNECT_FAILED, this.onConnectionFailed)
      .on(SocketEvents.RESPONSE, (push: Reply) =>
        deviceServices.batchUpdates(() => this.table.responseAccumulator(push)),
      )
    this.setConnectionState({ kind: 'opening' }, LOAD_TIMEOUT_MS, this.onLoadTimeout)
    this.manager.createSocketConnection(params)
  }

  close() {
    this.address = ''
    this.manager.removeAllListeners()
    this.manager.disconnectSocket()
    this.setConnectionState({ kind: 'closed' })
  }

  send = (envelope: Envelope, onReply?: ResponseHandler) => {
    const sentAt = performance.now()
    return this.manager.sendServerRequest(envelope, (reply) => {
      if (reply.err !== NOT_CONNECTED && reply.err !== NO_RESPONSE) recordRoundTrip(performance.now() - sentAt)
      onReply?.(reply)
    })
  }

  private onConnected(boardId: string) {
    const state = this.state.current
    if (state.kind === 'leaving') return void this.sendExitAndCloseTable(state.exit)
    this.connectCount += 1
    if (this.connectCount <= MAX_TIMEOUT_RESTARTS) {
      // Restart the timeout of a table that is opening, because connecting can take most of the time on a slow network.
      const nextState = state.kind === 'opening' ? state : ({ kind: 'lost' } as const)
      this.setConnectionState(nextState, LOAD_TIMEOUT_MS, this.onLoadTimeout)
    }
    // Don't wait for the response, because the snapshot requested next shows the result.
    if (this.pendingSeatRelease) void this.sendUntilResponse(this.pendingSeatRelease)
    this.getInitResponse(boardId)
  }

  /** Requests the table's snapshot, unless the connection is `live`. */
  getInitResponse(boardId: string) {
    if (this.state.current.kind !== 'live') this.requestSnapshot(boardId)
  }

  /** Requests a new snapshot if the table is connected. */
  refresh() {
    if (this.manager.isConnected) this.requestSnapshot(this.table.boardId)
  }

  /** Replaces a connection that has stopped responding. Does nothing if the table is already waiting for a snapshot. */
  reconnect() {
    if (hasSnapshot(this.table.boardModel)) this.manager.retry()
  }

  /** Does nothing while an earlier request is pending. */
  private requestSnapshot(boardId: string) {
    if (this.isSnapshotRequested) return
    this.isSnapshotRequested = true
    void this.table.send(
      'InitRequest',
      { messageId: -1, roomId: splitBoardId(boardId).roomId },
      this.onSnapshotResponse,
    )
  }

  private onSnapshotResponse = (reply: Reply) => {
    this.isSnapshotRequested = false
    // Ignore this error, because the snapshot is requested again after reconnecting.
    if (reply.err === NOT_CONNECTED) return
    this.table.responseAccumulator(reply)
    if (!hasSnapshot(this.table.boardModel)) this.setFailedState(getErrorMessage(reply))
    else this.setStateUnlessLeaving({ kind: 'live' })
  }

  private onDisconnected() {
    const { table } = this
    // There is nothing to clear if the connection dropped before a snapshot arrived.
    if (!hasSnapshot(table.boardModel)) {
      // Stop the timeout while reconnecting, unless connecting won't restart it.
      if (this.state.current.kind === 'lost' && this.connectCount < MAX_TIMEOUT_RESTARTS)
        this.setConnectionState({ kind: 'lost' })
      return
    }
    this.connectCount = 0
    this.lastKnownSeat = this.ownSeat
    table.coreGameHandler.dispose()
    updateActiveTable(table, {}, true)
    emitAllTileUpdates()
    // Keep the turn, because it may continue after reconnecting.
    table.boardModel = { ...createEmptyBoard(), turn: table.boardModel.turn }
    // Stop the countdown on the table's tile, because the player can't act now.
    updateTileCountdown(table)
    table.emit(PokerEventNames.OWN_ACTIONS_UPDATE)
    const { CLOSE_ALL_POPUPS } = StaticKey.GAME_POPUP_TYPE
    table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, CLOSE_ALL_POPUPS)
    // App-wide popups belong to the table in front, so only close them if this is that table.
    if (getTableInFront()?.boardId === table.boardId) emitPokerEvent('SHOW_GAME_COMMON_POPUP', CLOSE_ALL_POPUPS, {})
    this.setStateUnlessLeaving({ kind: 'lost' })
  }

  private onLoadTimeout = () => this.setFailedState()

  private setFailedState(message = getPopupTranslations().server_error_txt) {
    this.setStateUnlessLeaving({ kind: 'failed', message })
  }

  private onConnectionFailed = ({ kind }: ConnectionFailure) => {
    if (kind === 'session') this.onSessionExpired()
    else if (kind === 'missing') this.onTableNotFound()
    else if (kind !== 'closed') this.setFailedState()
    // The server may have closed the connection before it received the exit, so try again.
    else if (this.state.current.kind === 'leaving') this.manager.retryLater()
    else this.setConnectionState({ kind: 'lost' }, CLOSE_REASON_TIMEOUT_MS, this.onLoadTimeout)
  }

  /** Closes the connection before showing the message, so that the table offers no "Try again". */
  private onSessionExpired() {
    this.close()
    showSessionExpiredMessage()
  }

  private onTableNotFound() {
    const { table } = this
    const record = findOpenTable(table)
    // The exit was never confirmed, so the player may still have a seat. Allow the table to open automatically again.
    if (this.state.current.kind === 'leaving') clearAutoOpenBlock(table.boardId)
    this.close()
    // Keep the table open while the player's tournament result is shown. It closes when the player dismisses the
    // result.
    if (table.result) return
    const message = record && `Your table "${record.tournamentName}" has closed.`
    // On desktop, the message is shown in the table's window, which has to stay open until the player has read it.
    if (message && StaticKey.IS_DESKTOP_BROWSER) return showMessage(message, () => this.finishExit(table.boardId))
    this.finishExit(table.boardId)
    if (message) showMessage(message)
  }

  /** Releases a reserved seat when the player doesn't buy in. */
  releaseReservedSeat(tableIndex: number) {
    this.table.boardModel.buyInInfo.active = false
    return this.sendUntilResponse(() => reserveSeatRequest(this.table, false, tableIndex))
  }

  /** Gives up the player's seat. The player stays at the table as a watcher. */
  async leaveSeat(roomId: NumberLike) {
    const tableIndex = this.ownSeat
    if (typeof tableIndex !== 'number') return
    if (!this.manager.isConnected) showTableNotice(getCurrentTexts().GAME_TEXT.still_seated)
    await this.sendUntilResponse(() => sendLeaveSeatRequest(this.table, { tableIndex, isButtonTrigger: 1, roomId }))
  }

  /** Sends a request to give up the seat, and repeats it after each reconnect until the server responds. */
  private async sendUntilResponse(sendRequest: () => Promise<Reply>) {
    this.pendingSeatRelease = sendRequest
    if (!this.manager.isConnected) this.manager.retry()
    const reply = await sendRequest()
    // If the request has timed out, the connection must be dead.
    if (reply.err === NO_RESPONSE) this.manager.retry()
    if (reply.err === NO_RESPONSE || reply.err === NOT_CONNECTED || this.pendingSeatRelease !== sendRequest) return
    this.pendingSeatRelease = undefined
    if (reply.err) showErrorOnCurrentScreen(getErrorMessage(reply))
  }

  get ownSeat(): OwnSeatNumber {
    const { boardModel } = this.table
    if (!hasSnapshot(boardModel)) return this.lastKnownSeat
    const { active, selected } = boardModel.waitingTable
    return findOwnSeat(boardModel)?.tableIndex ?? (active && selected ? undefined : null)
  }

  /**
   * Leaves the table. If the player may have a seat, repeats the request until the server confirms the exit. Otherwise,
   * the seat would stay taken.
   */
  leaveTable(roomId: NumberLike, boardId: string) {
    const state = this.state.current
    if (state.kind === 'leaving') {
      // The player knows that the exit isn't confirmed and has pressed "Exit" again, so close the table without
      // waiting.
      if (state.isUnconfirmed) closeTable(boardId)
      return createUnsentReply('already leaving')
    }
    // Cancel a pending request to give up the seat. If the player then cancels the exit, they want to keep the seat.
    this.pendingSeatRelease = undefined
    const exit = { roomId, boardId, seat: this.ownSeat }
    const isWatcher = exit.seat === null
    if (!isWatcher) setAutoOpenBlock(boardId, 'leaving')
    this.setConnectionState({ kind: 'leaving', exit }, EXIT_TIMEOUT_MS, () => this.onExitUnconfirmed(exit))
    if (this.manager.isConnected) return this.sendExitAndCloseTable(exit)
    // The server has already removed a watcher who is disconnected.
    if (isWatcher || !this.address) this.finishExit(boardId)
    else this.manager.retry()
    return createUnsentReply(NOT_CONNECTED)
  }

  /** Connects to the table again and cancels an unconfirmed exit. */
  reopen(boardId: string, serverURL: string) {
    clearAutoOpenBlock(boardId)
    this.close()
    this.open(boardId, serverURL)
  }

  private async sendExitAndCloseTable(exit: PendingExit) {
    const reply = await awaitUrgentResponse(this.table, this.table.send('QuitTableRequest', { roomId: exit.roomId }))
    // If the connection dropped, the exit is sent again after reconnecting. This isn't needed for a watcher, because
    // the server has already removed them.
    if (reply.err === NOT_CONNECTED && exit.seat !== null) return reply
    if (reply.err === NO_RESPONSE) this.onExitUnconfirmed(exit)
    else {
      if (exit.seat !== null) setAutoOpenBlock(exit.boardId, 'left')
      // At a cash table, the stack is back in the player's balance now, unless the hand is still running. Request the
      // balance while the table is still connected.
      if (!reply.err && typeof exit.seat === 'number') await this.awaitUpdatedBalance(exit, exit.seat)
      // Don't close the table if the player has reopened it in the meantime.
      if (this.state.current.kind === 'leaving') this.finishExit(exit.boardId)
    }
    return reply
  }

  /** Tells the player that the exit isn't confirmed yet, and reconnects every minute. Watchers leave immediately. */
  private onExitUnconfirmed(exit: PendingExit) {
    if (exit.seat === null) return this.finishExit(exit.boardId)
    this.setConnectionState({ kind: 'leaving', exit, isUnconfirmed: true }, EXIT_TIMEOUT_MS, () =>
      this.onExitUnconfirmed(exit),
    )
    this.manager.retry()
  }

  /** Requests the updated balance and waits up to `BALANCE_TIMEOUT_MS` for it. */
  private awaitUpdatedBalance(exit: PendingExit, seat: number) {
    return new Promise<void>((resolve) => {
      this.setConnectionState({ kind: 'leaving', exit }, BALANCE_TIMEOUT_MS, resolve)
      void balanceRefreshRequest(this.table, seat).then(() => resolve())
    })
  }

  private finishExit(boardId: string) {
    const message = { action: 'QuitTableResponse', roomId: toNumber(splitBoardId(boardId).roomId), boardId }
    this.table.responseAccumulator({ data: { classObj: message } })
  }
}
