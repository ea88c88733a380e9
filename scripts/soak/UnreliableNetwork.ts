import type { IncomingMessage, Server as HttpServer } from 'node:http'
import type { Server } from 'socket.io'
import { connectInProcess } from './inProcessConnection'

/** The lobby has a separate connection. The connections of tables and tournament pages always fail together. */
export type ConnectionKind = 'lobby' | 'tables'
export type OutageKind = 'cut' | 'silent'

const getConnectionKind = ({ url = '' }: IncomingMessage): ConnectionKind =>
  url.includes('UserInfo') ? 'lobby' : 'tables'

type EngineClient = { request: IncomingMessage }
type Engine = {
  clients: Record<string, EngineClient>
  opts: {
    allowRequest: (request: IncomingMessage, callback: (refusal: string | null, isAllowed: boolean) => void) => void
  }
}

/** Interrupts the connections between app and server on demand. */
export class UnreliableNetwork {
  private readonly outages: Partial<Record<ConnectionKind, OutageKind>> = {}
  private readonly silencedRequests = new Set<IncomingMessage>()
  private readonly engine: Engine

  constructor(io: Server) {
    connectInProcess(io.httpServer as HttpServer)
    this.engine = io.engine as unknown as Engine
    this.engine.opts.allowRequest = (request, callback) => {
      const outage = this.outages[getConnectionKind(request)]
      if (outage === 'cut') request.socket.destroy()
      // Never respond to the connection attempt.
      else if (outage === 'silent') this.silencedRequests.add(request)
      else callback(null, true)
    }
  }

  private getOpenRequests = (kind: ConnectionKind) =>
    Object.values(this.engine.clients).flatMap(({ request }) => (getConnectionKind(request) === kind ? [request] : []))

  /** Closes all connections of one kind, and refuses new ones. Both ends notice immediately. */
  closeConnections(kind: ConnectionKind) {
    this.outages[kind] = 'cut'
    for (const { socket } of this.getOpenRequests(kind)) socket.destroy()
  }

  /** Holds back all data on the connections of one kind, without closing them. */
  silenceConnections(kind: ConnectionKind) {
    this.outages[kind] = 'silent'
    for (const request of this.getOpenRequests(kind)) {
      this.silencedRequests.add(request)
      request.socket.pause()
      request.socket.cork()
    }
  }

  /**
   * Ends the outage. Delivers the data that was held back or, with `isDataLost`, drops it and closes the connections.
   */
  restoreConnections(kind: ConnectionKind, isDataLost: boolean) {
    delete this.outages[kind]
    const openRequests = new Set(this.getOpenRequests(kind))
    for (const request of this.silencedRequests) {
      if (getConnectionKind(request) !== kind) continue
      this.silencedRequests.delete(request)
      if (isDataLost || !openRequests.has(request)) request.socket.destroy()
      else {
        request.socket.uncork()
        request.socket.resume()
      }
    }
  }
}
