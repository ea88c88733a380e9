import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { Server } from 'socket.io'
import { Accounts } from './accounts'
import { AgentService } from './agent/AgentService'
import { createAgentHandler } from './agent/agentHandler'
import type { RandomInt } from './engine/deck'
import { limitMessagesBeforeSignIn } from './socketRequests'
import { Lobby } from './lobby/Lobby'
import { attachLobbyNamespace } from './lobby/lobbyNamespace'
import { createDefaultTableOptions, type LobbyTableOptions } from './lobby/tableSeeds'
import { createPagesHandler } from './pages/pagesHandler'
import { createPlatformHandler } from './platformSignIn/platformHandler'
import { serveFile } from './staticFiles'
import { attachTableNamespaces } from './tables/tableNamespaces'
import { Tables } from './tables/Tables'
import { attachTournamentNamespaces } from './tournaments/tournamentNamespaces'
import type { TournamentSeed } from './tournaments/seeds'

export type ServerOptions = {
  /** 0 picks any free port. */
  port?: number
  /** Defaults to the loopback address. */
  host?: string
  /** Folder with the built browser app. Without it, the server doesn't serve the app. */
  webRoot?: string
  /** Cash, practice and private tables in the lobby. Defaults to `createDefaultTableOptions()`. */
  tables?: readonly LobbyTableOptions[]
  /** Scales all pauses at the tables; 0 removes them. */
  pace?: number
  /**
   * Maximum number of bots that take or leave a seat per second, while a player is in the lobby. 0 also stops all
   * tournaments.
   */
  changesPerSecond?: number
  /** Defaults to `defaultTournaments`. */
  tournaments?: readonly TournamentSeed[]
  /** Real milliseconds per second of tournament time. Tests shorten it, because levels take minutes. */
  tournamentSecond?: number
  /** Password of the private tables. */
  privatePassword?: string
  /** Random source for cards, bots and seat changes. Tests set a seeded one to make games repeatable. */
  chance?: RandomInt
}

/**
 * The app uses `/health` to check whether it is online. Any origin is allowed, because in development the bundler
 * serves the app from a different one.
 */
const HEALTH_HEADERS = { 'Content-Type': 'text/plain', 'Access-Control-Allow-Origin': '*' }

/** Both ends drop a silent connection after 8 s, which leaves time to reconnect within the turn. */
const PING_SETTINGS = { pingInterval: 3000, pingTimeout: 5000 }

/** Maximum message size in bytes. Players' requests are far smaller; larger messages would slow down all players. */
const MAX_MESSAGE_BYTES = 20_000

/** Handles a request. Returns false to leave the request to the next handler. */
type HttpHandler = (request: IncomingMessage, response: ServerResponse) => boolean

/** Starts the local game server: the operator's accounts, the lobby, live tables and the app itself, on one port. */
export async function startServer({
  port = 0,
  host = '127.0.0.1',
  webRoot,
  tables: tableOptions = createDefaultTableOptions(),
  pace = 1,
  changesPerSecond = 1,
  tournaments,
  tournamentSecond = 1000,
  privatePassword = 'hearth',
  chance: random,
}: ServerOptions = {}) {
  const accounts = new Accounts()
  const httpHandlers: HttpHandler[] = []
  const http = createServer((request, response) => {
    if (request.url === '/health') return void response.writeHead(200, HEALTH_HEADERS).end('ok')
    if (httpHandlers.some((handle) => handle(request, response))) return
    if (webRoot && (request.method === 'GET' || request.method === 'HEAD')) {
      return void serveFile(webRoot, request, response)
    }
    response.writeHead(404, { 'Content-Type': 'text/plain' }).end('Not found')
  })
  // `cleanupEmptyChildNamespaces` removes a table's namespace when its last client disconnects. Otherwise, the
  // namespaces of all past tournament tables would stay in memory.
  const io = new Server(http, {
    ...PING_SETTINGS,
    transports: ['websocket'],
    serveClient: false,
    cleanupEmptyChildNamespaces: true,
    maxHttpBufferSize: MAX_MESSAGE_BYTES,
  })
  io.engine.on('connection', limitMessagesBeforeSignIn)
  // Socket.IO always opens the default namespace. It isn't used here, so it refuses all connections.
  io.use((_socket, next) => next(new Error('No such table')))
  await new Promise<void>((resolve, reject) => {
    http.once('error', reject)
    http.listen(port, host, resolve)
  })
  const address = http.address() as AddressInfo
  const url = `http://localhost:${address.port}`
  const agent = new AgentService(accounts, { ws: 'ws', host: 'localhost', port: address.port })
  httpHandlers.push(createAgentHandler(agent, url), createPlatformHandler(agent))

  const tables = new Tables()
  const serverURL = `localhost:${address.port}`
  const lobby = new Lobby({
    accounts,
    tables,
    serverURL,
    privatePassword,
    changesPerSecond,
    pace,
    tournaments,
    tournamentSecond,
    random,
  })
  for (const table of tableOptions) lobby.openTable({ pace, random, ...table })
  httpHandlers.push(createPagesHandler(agent, lobby))
  attachTableNamespaces(io, tables, accounts, lobby.canEnterTable)
  attachTournamentNamespaces(io, lobby.tournaments, accounts)
  attachLobbyNamespace(io, lobby)

  return {
    io,
    accounts,
    tables,
    lobby,
    port: address.port,
    url,
    async close() {
      lobby.close()
      tables.close()
      await io.close()
      http.closeAllConnections()
    },
  }
}

export type RunningServer = Awaited<ReturnType<typeof startServer>>
