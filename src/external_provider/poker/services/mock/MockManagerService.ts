import { SocketEvents } from '#poker/core/SocketEvents'
import { Polling } from '#poker/services/http/Polling'
import type { Envelope, Reply } from '#poker/services/protocol/envelope'
import { ConnectionManagerService } from '#poker/services/transport/ConnectionManagerService'
import type { ConnectionParams } from '#poker/services/transport/SocketioManager'
import { MockServiceData } from './MockServiceData'
import { samples } from './samples'

/** What has no canned answer. */
export const refusal = (): Reply => ({ err: 'This needs a server.', data: {} })

export type Answers = Record<string, ((request: Envelope) => Reply | undefined) | undefined>

/** A connection without a server: it is there at once and gives canned answers, each by the request's type. */
export class MockManagerService extends ConnectionManagerService {
  readonly polling = new Polling()
  private isOpen = false
  constructor(private answers: Answers = MockServiceData) {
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
    const answer = Object.hasOwn(this.answers, name) ? this.answers[name] : refusal
    return Promise.resolve(answer?.(request) ?? { err: null, data: {} })
  }

  /** Sends one of the canned pushes, as a server would. */
  deliver = (sample: keyof typeof samples) => this.push(samples[sample]())

  push = (classObj: object) => void this.emit(SocketEvents.RESPONSE, { data: { classObj, timestamp: Date.now() } })

  disconnectSocket() {
    this.isOpen = false
    this.polling.enablePingPongTimer()
  }
}
