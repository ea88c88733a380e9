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
  opts: { allowRequest: (request: IncomingMessage, answer: (refusal: string | null, isLetIn: boolean) => void) => void }
}

/** Interrupts the connections between app and server on demand. */
export class UnreliableNetwork {
  private readonly outages: Partial<Record<ConnectionKind, OutageKind>> = {}
  private readonly silencedRequests = new Set<IncomingMessage>()
  private readonly engine: Engine

  constructor(io: Server) {
    connectInProcess(io.httpServer as HttpServer)
    this.engine = io.engine as unknown as Engine
    this.engine.opts.allowRequest = (request, answer) => {
      const trouble = this.outages[getConnectionKind(request)]
      if (trouble === 'cut') request.socket.destroy()
      // The connection attempt never gets a response.
      else if (trouble === 'silent') this.silencedRequests.add(request)
      else answer(null, true)
    }
  }

  private getOpenRequests = (side: ConnectionKind) =>
    Object.values(this.engine.clients).flatMap(({ request }) => (getConnectionKind(request) === side ? [request] : []))

  /** Closes all connections of one kind. Both ends notice at once. */
  closeConnections(side: ConnectionKind) {
    this.outages[side] = 'cut'
    for (const { socket } of this.getOpenRequests(side)) socket.destroy()
  }

  /** Holds back all data on the connections of one kind. Neither end notices. */
  silenceConnections(side: ConnectionKind) {
    this.outages[side] = 'silent'
    for (const request of this.getOpenRequests(side)) {
      this.silencedRequests.add(request)
      request.socket.pause()
      request.socket.cork()
    }
  }

  /**
   * Ends the outage. Delivers the data that was held back or, with `isLost`, drops the data and closes the connections.
   */
  restoreConnections(side: ConnectionKind, isLost: boolean) {
    delete this.outages[side]
    const calls = new Set(this.getOpenRequests(side))
    for (const request of this.silencedRequests) {
      if (getConnectionKind(request) !== side) continue
      this.silencedRequests.delete(request)
      if (isLost || !calls.has(request)) request.socket.destroy()
      else {
        request.socket.uncork()
        request.socket.resume()
      }
    }
  }
}
