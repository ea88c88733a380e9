import { createServer, type Server as HttpServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { Server, type Socket } from 'socket.io'
import type { LobbyResponses, LobbyPush, LobbyRequestType } from '#poker/services/protocol/lobbyMessages'

type ReceivedRequest = { type: LobbyRequestType; classObj: Record<string, unknown> }
type FakeResponses = { [Type in LobbyRequestType]?: LobbyResponses[Type] | 'refuse' | 'keep silent' }

/** A lobby server for tests. Returns predefined responses and records all requests. */
export class FakeLobbyServer {
  receivedRequests: ReceivedRequest[] = []
  cookies: unknown[] = []
  /** Cookies of all connections, including those without a namespace. */
  handshakeCookies: unknown[] = []
  private http: HttpServer = createServer()
  private io = new Server(this.http, { transports: ['websocket'] })
  private sockets = new Set<Socket>()
  /** Whether all new connections are refused. */
  isSessionOver = false

  constructor(public responses: FakeResponses) {
    this.io.engine.on('connection', ({ request }: Socket['conn']) =>
      this.handshakeCookies.push(new URL(request.url ?? '', 'ws://localhost').searchParams.get('cookie')),
    )
    const lobby = this.io.of('/ws/mainLobby')
    lobby.use((_socket, next) => next(this.isSessionOver ? new Error('unknown session') : undefined))
    lobby.on('connection', (socket) => {
      this.sockets.add(socket)
      this.cookies.push(socket.handshake.query.cookie)
      socket.on('disconnect', () => this.sockets.delete(socket))
      socket.on('request', (request: ReceivedRequest, acknowledge: (err: unknown, data: unknown) => void) => {
        this.receivedRequests.push(request)
        const answer = this.responses[request.type]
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

  /** Breaks the connections, as a network outage does. Clients reconnect automatically. */
  breakConnections() {
    for (const socket of this.sockets) socket.conn.close()
  }

  /** Closes the connections from the server's side. Socket.IO doesn't reconnect automatically after that. */
  closeConnections() {
    for (const socket of this.sockets) socket.disconnect()
  }

  get connectionCount() {
    return this.sockets.size
  }

  /** Number of connections, including those without a namespace. */
  get rawConnectionCount() {
    return this.io.engine.clientsCount
  }

  requestTypes = () => this.receivedRequests.map(({ type }) => type)

  stop = () => this.io.close()
}
