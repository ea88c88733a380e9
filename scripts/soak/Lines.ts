import type { IncomingMessage, Server as HttpServer } from 'node:http'
import type { Server } from 'socket.io'
import { connectWithin } from './wire'

/** The lobby has a line of its own; tables and the pages of tournaments share the other one. */
export type Side = 'lobby' | 'tables'
export type Trouble = 'cut' | 'silent'

const sideOf = ({ url = '' }: IncomingMessage): Side => (url.includes('UserInfo') ? 'lobby' : 'tables')

type Call = { request: IncomingMessage }
type Engine = {
  clients: Record<string, Call>
  opts: { allowRequest: (request: IncomingMessage, answer: (refusal: string | null, isLetIn: boolean) => void) => void }
}

/** The ways between app and server, as bad as one wants them. */
export class Lines {
  private readonly trouble: Partial<Record<Side, Trouble>> = {}
  private readonly silenced = new Set<IncomingMessage>()
  private readonly engine: Engine

  constructor(io: Server) {
    connectWithin(io.httpServer as HttpServer)
    this.engine = io.engine as unknown as Engine
    this.engine.opts.allowRequest = (request, answer) => {
      const trouble = this.trouble[sideOf(request)]
      if (trouble === 'cut') request.socket.destroy()
      // The call is taken, and nobody says anything.
      else if (trouble === 'silent') this.silenced.add(request)
      else answer(null, true)
    }
  }

  private open = (side: Side) =>
    Object.values(this.engine.clients).flatMap(({ request }) => (sideOf(request) === side ? [request] : []))

  /** Both ends know at once that the line is gone. */
  cut(side: Side) {
    this.trouble[side] = 'cut'
    for (const { socket } of this.open(side)) socket.destroy()
  }

  /** What is said stays on its way, and nobody knows. */
  silence(side: Side) {
    this.trouble[side] = 'silent'
    for (const request of this.open(side)) {
      this.silenced.add(request)
      request.socket.pause()
      request.socket.cork()
    }
  }

  /** What was on its way arrives after all, or is lost with its line. */
  restore(side: Side, isLost: boolean) {
    delete this.trouble[side]
    const calls = new Set(this.open(side))
    for (const request of this.silenced) {
      if (sideOf(request) !== side) continue
      this.silenced.delete(request)
      if (isLost || !calls.has(request)) request.socket.destroy()
      else {
        request.socket.uncork()
        request.socket.resume()
      }
    }
  }
}
