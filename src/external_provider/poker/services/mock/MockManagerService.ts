import { SocketEvents } from '#poker/core/SocketEvents'
import { Polling } from '#poker/services/http/Polling'
import type { Envelope, Reply } from '#poker/services/protocol/envelope'
import { ConnectionManagerService } from '#poker/services/transport/ConnectionManagerService'
import type { ConnectionParams } from '#poker/services/transport/SocketioManager'
import { MockServiceData } from './MockServiceData'
import { samples } from './samples'

export type Answers = Record<string, ((request: Envelope) => Reply | undefined) | undefined>

/** The lobby waits for it as for a silent server. */
const silence = () => new Promise<Reply>(() => {})

/** A connection without a server: it is there at once and gives canned answers, each by the request's type. */
export class MockManagerService extends ConnectionManagerService {
  readonly polling = new Polling()
  private isOpen = false
  constructor(
    private answers: Answers = MockServiceData,
    /** What has no canned answer. */
    private otherwise: () => Promise<Reply> = silence,
  ) {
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
    const answer = Object.hasOwn(this.answers, name) ? this.answers[name] : undefined
    return answer ? Promise.resolve(answer(request) ?? { err: null, data: {} }) : this.otherwise()
  }

  /** Sends one of the canned pushes, as a server would. */
  deliver = (sample: keyof typeof samples) => this.push(samples[sample]())

  push = (classObj: object) => void this.emit(SocketEvents.RESPONSE, { data: { classObj, timestamp: Date.now() } })

  disconnectSocket() {
    this.isOpen = false
    this.polling.enablePingPongTimer()
  }
}
