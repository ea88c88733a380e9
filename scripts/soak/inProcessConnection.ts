import { Agent, type Server } from 'node:http'
import { Duplex } from 'node:stream'

/** One end of an in-memory connection between app and server. */
class InMemorySocket extends Duplex {
  peer!: InMemorySocket

  private sendToPeer(data: Buffer | null) {
    setImmediate(() => this.peer.destroyed || this.peer.push(data))
  }

  override _read() {}

  override _write(data: Buffer, _encoding: BufferEncoding, done: () => void) {
    this.sendToPeer(data)
    done()
  }

  override _final(done: () => void) {
    this.sendToPeer(null)
    done()
  }

  override _destroy(error: Error | null, done: (error: Error | null) => void) {
    if (!this.writableFinished) this.sendToPeer(null)
    done(error)
  }
}

/**
 * Connects clients to the server inside this process instead of over the network, so that the same seed gives the same
 * session even on a busy machine.
 */
export function connectInProcess(server: Server) {
  const createConnection = () => {
    const [near, far] = [new InMemorySocket(), new InMemorySocket()]
    near.peer = far
    far.peer = near
    server.emit('connection', far)
    return near
  }
  Object.assign(Agent.prototype, { createConnection })
}
