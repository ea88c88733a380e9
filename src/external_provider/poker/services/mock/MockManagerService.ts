import { SocketEvents } from '#poker/core/SocketEvents'
import type { Envelope, Reply } from '#poker/services/protocol/envelope'
import { ConnectionManagerService } from '#poker/services/transport/ConnectionManagerService'
import type { ConnectionParams } from '#poker/services/transport/SocketioManager'
import { MockServiceData } from './MockServiceData'

type Answers = Record<string, ((request: Envelope) => Reply | undefined) | undefined>

/** A lobby connection without a server: it is there at once, gives canned answers and never hears a push. */
export class MockManagerService extends ConnectionManagerService {
  private isOpen = false

  get isConnected() {
    return this.isOpen
  }

  createSocketConnection({ nameSpace }: Pick<ConnectionParams, 'nameSpace'>) {
    this.isOpen = true
    this.emit(SocketEvents.CONNECT_ACTION, { connectName: nameSpace })
  }

  /** What has no canned answer stays unanswered, as with a silent server. */
  sendServerRequest(request: Envelope): Promise<Reply> {
    const name = `${request.type}Response`
    const answer = Object.hasOwn(MockServiceData, name) ? (MockServiceData as Answers)[name] : undefined
    if (!answer) return new Promise(() => {})
    return Promise.resolve(answer(request) ?? { err: null, data: {} })
  }

  disconnectSocket() {
    this.isOpen = false
  }
}
