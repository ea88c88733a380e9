import { SocketEvents } from '#poker/core/SocketEvents'
import { Polling } from '#poker/services/http/Polling'
import type { Envelope, Reply } from '#poker/services/protocol/envelope'
import { ConnectionManagerService } from '#poker/services/transport/ConnectionManagerService'
import type { ConnectionParams } from '#poker/services/transport/SocketioManager'
import { MockServiceData } from './MockServiceData'
import { samplePushes } from './samples'

/** Returns the response to requests that have no canned response. */
export const createMockRefusal = (): Reply => ({ err: "This isn't available without a server.", data: {} })

export type CannedResponses = Record<string, ((request: Envelope) => Reply | undefined) | undefined>

/** A connection without a server. Connects immediately and returns canned responses by request type. */
export class MockManagerService extends ConnectionManagerService {
  readonly polling = new Polling()
  private isOpen = false
  constructor(private responses: CannedResponses = MockServiceData) {
    super()
  }

  get isConnected() {
    return this.isOpen
  }

  createSocketConnection({ nameSpace }: Pick<ConnectionParams, 'nameSpace'>) {
    this.isOpen = true
    this.emit(SocketEvents.CONNECT_ACTION, { connectName: nameSpace })
  }

  sendServerRequest(request: Envelope): Promise<Reply> {
    const name = `${request.type}Response`
    const createResponse = Object.hasOwn(this.responses, name) ? this.responses[name] : createMockRefusal
    return Promise.resolve(createResponse?.(request) ?? { err: null, data: {} })
  }

  /** Emits a canned push, as if a server had sent it. */
  emitSamplePush = (sample: keyof typeof samplePushes) => this.push(samplePushes[sample]())

  push = (classObj: object) => void this.emit(SocketEvents.RESPONSE, { data: { classObj, timestamp: Date.now() } })

  disconnectSocket() {
    this.isOpen = false
    this.polling.enablePingPongTimer()
  }
}
