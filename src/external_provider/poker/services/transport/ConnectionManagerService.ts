import { SocketEvents } from '#poker/core/SocketEvents'
import type { Envelope, Reply } from '#poker/services/protocol/envelope'
import { EventEmitter } from '#shared/EventEmitter'
import { log } from '#shared/log'
import { SocketioManager, type ConnectionParams } from './SocketioManager'

const ALWAYS = [
  SocketEvents.CONNECT_ACTION,
  SocketEvents.DISCONNECT,
  SocketEvents.RECONNECT,
  SocketEvents.RECONNECT_FAILED,
]
/** Later ones are the client's own business: it retries until it connects or gives up. */
const BEFORE_FIRST_CONNECT = [SocketEvents.ERROR, SocketEvents.CONNECT_ERROR]

/** A message may be broken in a way that nobody has thought of. It is dropped: on a phone the error would end the app. */
function dropIfBroken(what: string, read: () => void) {
  try {
    read()
  } catch (error) {
    log('SOCKET', what, error instanceof Error ? error.message : '')
  }
}

/**
 * What a service holds of its connection: its events, and requests with their answers. It is opened once and closed
 * once; a service that wants to connect again makes a new one.
 */
export class ConnectionManagerService extends EventEmitter {
  socketIOService = new SocketioManager()

  get isConnected() {
    return this.socketIOService.socket?.connected ?? false
  }

  createSocketConnection(params: ConnectionParams) {
    const manager = this.socketIOService
    for (const name of ALWAYS) manager.on(name, (event) => this.emit(name, event))
    const { RESPONSE } = SocketEvents
    manager.on(RESPONSE, (push) => dropIfBroken('push', () => this.emit(RESPONSE, push)))
    for (const name of BEFORE_FIRST_CONNECT)
      manager.on(name, (event) => {
        if (manager.firstConnect) this.emit(name, event)
      })
    manager.createSocket(params, false)
  }

  /**
   * Never rejects and always ends, if need be with `NOT_CONNECTED` or `NO_ANSWER`. `read` gets the answer at once,
   * before the next push; whoever awaits the promise may get it after that.
   */
  sendServerRequest(envelope: Envelope, read?: (reply: Reply) => void): Promise<Reply> {
    return new Promise((settle) => {
      this.socketIOService.sendRequest(envelope, (err, data) => {
        const reply = { err, data: err ? {} : data }
        if (read) dropIfBroken(envelope.type, () => read(reply))
        settle(reply)
      })
    })
  }

  retry() {
    this.socketIOService.retry()
  }

  /** In a moment, or after so many milliseconds. */
  retryLater(wait?: number) {
    this.socketIOService.retryLater(wait)
  }

  disconnectSocket() {
    this.socketIOService.dispose()
    this.socketIOService.removeAllListeners()
  }

  destroy() {
    this.disconnectSocket()
  }
}
