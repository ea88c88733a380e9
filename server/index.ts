import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { Server } from 'socket.io'
import { Accounts } from './accounts'
import { AgentService } from './agent/AgentService'
import { agentSide } from './agent/agentSide'
import { serveFile } from './staticFiles'

export type ServerOptions = {
  /** 0 takes any free port. */
  port?: number
  /** The loopback address, unless told otherwise. */
  host?: string
  /** Folder of the built browser app; without it only the game is served. */
  webRoot?: string
}

/** Answers a request, or gives false and leaves it to the next side. */
type HttpSide = (request: IncomingMessage, response: ServerResponse) => boolean

/** The local game server: the operator's accounts, the lobby, live tables and the app itself, at one address. */
export async function startServer({ port = 0, host = '127.0.0.1', webRoot }: ServerOptions = {}) {
  const accounts = new Accounts()
  const sides: HttpSide[] = []
  const http = createServer((request, response) => {
    if (request.url === '/health') return void response.writeHead(200, { 'Content-Type': 'text/plain' }).end('ok')
    if (sides.some((side) => side(request, response))) return
    if (webRoot && (request.method === 'GET' || request.method === 'HEAD')) {
      return void serveFile(webRoot, request, response)
    }
    response.writeHead(404, { 'Content-Type': 'text/plain' }).end('Not found')
  })
  const io = new Server(http, { transports: ['websocket'], serveClient: false })
  await new Promise<void>((listening, refused) => {
    http.once('error', refused)
    http.listen(port, host, listening)
  })
  const own = http.address() as AddressInfo
  const url = `http://localhost:${own.port}`
  sides.push(agentSide(new AgentService(accounts, { ws: 'ws', host: 'localhost', port: own.port }), () => url))
  return {
    io,
    accounts,
    port: own.port,
    url,
    async close() {
      await io.close()
      http.closeAllConnections()
    },
  }
}

export type RunningServer = Awaited<ReturnType<typeof startServer>>
