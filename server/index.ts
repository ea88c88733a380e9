import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { Server } from 'socket.io'
import { Accounts } from './accounts'
import { AgentService } from './agent/AgentService'
import { agentSide } from './agent/agentSide'
import type { Chance } from './engine/deck'
import { hearKnock } from './door'
import { Lobby } from './lobby/Lobby'
import { attachLobby } from './lobby/lobbyNamespace'
import { usualTables, type LobbyTable } from './lobby/tableSeeds'
import { pagesSide } from './pages/pagesSide'
import { platformSide } from './platformRoad/platformSide'
import { serveFile } from './staticFiles'
import { attachTables } from './tables/tableNamespaces'
import { Tables } from './tables/Tables'
import { attachTournaments } from './tournaments/doors'
import type { TournamentSeed } from './tournaments/seeds'

export type ServerOptions = {
  /** 0 takes any free port. */
  port?: number
  /** The loopback address, unless told otherwise. */
  host?: string
  /** Folder of the built browser app; without it only the game is served. */
  webRoot?: string
  /** What the lobby offers; the usual tables, unless told otherwise. */
  tables?: readonly LobbyTable[]
  /** Scales every pause at the tables; 0 deals as fast as it can. */
  pace?: number
  /** How often a seat is taken or left while somebody is in the lobby; at 0 nothing there moves by itself. */
  changesPerSecond?: number
  /** The usual tournaments, unless told otherwise. */
  tournaments?: readonly TournamentSeed[]
  /** How long a second of a tournament lasts, in milliseconds; their levels take minutes. */
  tournamentSecond?: number
  /** Opens the private tables. */
  privatePassword?: string
  /** Where cards, bots and seat counts get their luck from, when a test wants them to repeat themselves. */
  chance?: Chance
}

/** Every page may ask whether the network is up; the bundler serves the app from an address of its own. */
const HEALTH_HEADERS = { 'Content-Type': 'text/plain', 'Access-Control-Allow-Origin': '*' }

/** A line that falls silent is given up after eight seconds, by both ends: that leaves the rest of a turn to the next one. */
const PINGS = { pingInterval: 3000, pingTimeout: 5000 }

/** No request of a player comes near it; a line with larger ones would hold up all others. */
const LONGEST_MESSAGE = 20_000

/** Answers a request, or gives false and leaves it to the next side. */
type HttpSide = (request: IncomingMessage, response: ServerResponse) => boolean

/** The local game server: the operator's accounts, the lobby, live tables and the app itself, at one address. */
export async function startServer({
  port = 0,
  host = '127.0.0.1',
  webRoot,
  tables: offered = usualTables(),
  pace = 1,
  changesPerSecond = 1,
  tournaments,
  tournamentSecond = 1000,
  privatePassword = 'hearth',
  chance,
}: ServerOptions = {}) {
  const accounts = new Accounts()
  const sides: HttpSide[] = []
  const http = createServer((request, response) => {
    if (request.url === '/health') return void response.writeHead(200, HEALTH_HEADERS).end('ok')
    if (sides.some((side) => side(request, response))) return
    if (webRoot && (request.method === 'GET' || request.method === 'HEAD')) {
      return void serveFile(webRoot, request, response)
    }
    response.writeHead(404, { 'Content-Type': 'text/plain' }).end('Not found')
  })
  // A table's namespace goes with its last visitor: tournaments open new ones all day.
  const io = new Server(http, {
    ...PINGS,
    transports: ['websocket'],
    serveClient: false,
    cleanupEmptyChildNamespaces: true,
    maxHttpBufferSize: LONGEST_MESSAGE,
  })
  io.engine.on('connection', hearKnock)
  // This door stands open by itself, and leads nowhere.
  io.use((_socket, next) => next(new Error('No such table')))
  await new Promise<void>((listening, refused) => {
    http.once('error', refused)
    http.listen(port, host, listening)
  })
  const own = http.address() as AddressInfo
  const url = `http://localhost:${own.port}`
  const agent = new AgentService(accounts, { ws: 'ws', host: 'localhost', port: own.port })
  sides.push(agentSide(agent, url), platformSide(agent))

  const tables = new Tables()
  const serverURL = `localhost:${own.port}`
  const lobby = new Lobby({
    accounts,
    tables,
    serverURL,
    privatePassword,
    changesPerSecond,
    pace,
    tournaments,
    tournamentSecond,
    chance,
  })
  for (const table of offered) lobby.open({ pace, chance, ...table })
  sides.push(pagesSide(agent, lobby))
  attachTables(io, tables, accounts, lobby.mayEnter)
  attachTournaments(io, lobby.tournaments, accounts)
  attachLobby(io, lobby)

  return {
    io,
    accounts,
    tables,
    lobby,
    port: own.port,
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
