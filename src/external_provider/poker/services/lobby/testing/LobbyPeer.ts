import { createServer, type Server as HttpServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { Server, type Socket } from 'socket.io'
import type { LobbyAnswers, LobbyPush, LobbyRequestType } from '#poker/services/protocol/lobbyMessages'

type Asked = { type: LobbyRequestType; classObj: Record<string, unknown> }
type Answers = { [Type in LobbyRequestType]?: LobbyAnswers[Type] | 'refuse' | 'keep silent' }

/** The other end of the lobby's connection: it says what a test gives it and remembers what it was asked. */
export class LobbyPeer {
  asked: Asked[] = []
  cookies: unknown[] = []
  private http: HttpServer = createServer()
  private io = new Server(this.http, { transports: ['websocket'] })
  private sockets = new Set<Socket>()
  /** From now on nobody is let in. */
  isSessionOver = false

  constructor(public answers: Answers) {
    const lobby = this.io.of('/ws/mainLobby')
    lobby.use((_socket, next) => next(this.isSessionOver ? new Error('unknown session') : undefined))
    lobby.on('connection', (socket) => {
      this.sockets.add(socket)
      this.cookies.push(socket.handshake.query.cookie)
      socket.on('disconnect', () => this.sockets.delete(socket))
      socket.on('request', (request: Asked, acknowledge: (err: unknown, data: unknown) => void) => {
        this.asked.push(request)
        const answer = this.answers[request.type]
        if (answer === 'keep silent') return
        if (answer === 'refuse') acknowledge('refused', {})
        else acknowledge(null, answer ? { classObj: answer } : '')
      })
    })
  }

  async start() {
    await new Promise<void>((ready) => this.http.listen(0, '127.0.0.1', ready))
    return (this.http.address() as AddressInfo).port
  }

  push(message: LobbyPush) {
    for (const socket of this.sockets) socket.emit('response', { classObj: message, timestamp: 0 })
  }

  /** Breaks the line, as a tunnel does; the client comes back by itself. */
  drop() {
    for (const socket of this.sockets) socket.conn.close()
  }

  /** Ends the connections for good, or so a client must think. */
  throwOut() {
    for (const socket of this.sockets) socket.disconnect()
  }

  get connections() {
    return this.sockets.size
  }

  types = () => this.asked.map(({ type }) => type)

  stop = () => this.io.close()
}
