import { SocketEvents } from '#poker/core/SocketEvents'
import type { Envelope, Reply } from '#poker/services/protocol/envelope'
import { EventEmitter } from '#shared/EventEmitter'
import { logWarning } from '#shared/log'
import { SocketioManager, type ConnectionParams } from './SocketioManager'

const FORWARDED_EVENTS = [
  SocketEvents.CONNECT_ACTION,
  SocketEvents.DISCONNECT,
  SocketEvents.RECONNECT,
  SocketEvents.RECONNECT_FAILED,
]
/** Errors that are forwarded only until the first connect. After that, "reconnect_failed" reports failures. */
const FORWARDED_UNTIL_CONNECTED = [SocketEvents.ERROR, SocketEvents.CONNECT_ERROR]

/** Runs a message handler and logs its errors, because an uncaught error would crash the phone app. */
function runAndLogErrors(label: string, handler: () => void) {
  try {
    handler()
  } catch (error) {
    logWarning('SOCKET', label, error instanceof Error ? error.message : '')
  }
}

/**
 * A service's connection to its server. Emits events, sends requests and returns the responses. A closed connection
 * can't be reopened: create a new one.
 */
export class ConnectionManagerService extends EventEmitter {
  socketIOService = new SocketioManager()

  get isConnected() {
    return this.socketIOService.socket?.connected ?? false
  }

  createSocketConnection(params: ConnectionParams) {
    const manager = this.socketIOService
    for (const name of FORWARDED_EVENTS) manager.on(name, (event) => this.emit(name, event))
    const { RESPONSE } = SocketEvents
    manager.on(RESPONSE, (push) => runAndLogErrors('push', () => this.emit(RESPONSE, push)))
    for (const name of FORWARDED_UNTIL_CONNECTED)
      manager.on(name, (event) => {
        if (manager.firstConnect) this.emit(name, event)
      })
    manager.createSocket(params, false)
  }

  /**
   * Sends a request. The promise never rejects: if the request fails, `err` is set, for example to `NOT_CONNECTED`. To
   * handle the response before the next server push, pass `onReply`, because code that awaits the promise may run
   * later.
   */
  sendServerRequest(envelope: Envelope, onReply?: (reply: Reply) => void): Promise<Reply> {
    return new Promise((resolve) => {
      this.socketIOService.sendRequest(envelope, (err, data) => {
        const reply = { err, data: err ? {} : data }
        if (onReply) runAndLogErrors(envelope.type, () => onReply(reply))
        resolve(reply)
      })
    })
  }

  retry() {
    this.socketIOService.retry()
  }

  /** Reconnects after `delayMs`, by default after Socket.IO's reconnection delay. */
  retryLater(delayMs?: number) {
    this.socketIOService.retryLater(delayMs)
  }

  yieldReconnect(isYielding: boolean) {
    this.socketIOService.yieldReconnect(isYielding)
  }

  disconnectSocket() {
    this.socketIOService.dispose()
    this.socketIOService.removeAllListeners()
  }

  destroy() {
    this.disconnectSocket()
  }
}
