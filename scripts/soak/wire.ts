import { Agent, type Server } from 'node:http'
import { Duplex } from 'node:stream'

/** One end of a line between app and server. */
class End extends Duplex {
  far!: End

  private tell(data: Buffer | null) {
    setImmediate(() => this.far.destroyed || this.far.push(data))
  }

  override _read() {}

  override _write(data: Buffer, _encoding: BufferEncoding, done: () => void) {
    this.tell(data)
    done()
  }

  override _final(done: () => void) {
    this.tell(null)
    done()
  }

  override _destroy(error: Error | null, done: (error: Error | null) => void) {
    if (!this.writableFinished) this.tell(null)
    done(error)
  }
}

/**
 * Whoever calls the server gets a line that runs within this process. Nothing on it waits for the machine, so that one
 * evening is like the other, however busy it is.
 */
export function connectWithin(server: Server) {
  const createConnection = () => {
    const [near, far] = [new End(), new End()]
    near.far = far
    far.far = near
    server.emit('connection', far)
    return near
  }
  Object.assign(Agent.prototype, { createConnection })
}
