import { io, type Socket } from 'socket.io-client'
import type {
  TournamentLobbyAnswers,
  TournamentLobbyDetails,
  TournamentLobbyPush,
  TournamentLobbyRequests,
} from '#poker/services/protocol/tournamentDetails'
import { startServer, type RunningServer, type ServerOptions } from '../index'
import { enterLobby, type LobbyGuest } from '../lobby/testClient'
import { Guest } from '../tables/testTable'
import { chipsInPlay } from './play'
import type { TournamentSeed } from './seeds'
import type { Tournament } from './Tournament'

/** How a player bets: all he has, or only what he must. */
export type Style = 'bold' | 'timid'

/** One player of a tournament: in the lobby, in the tournament's own and at his table, each at a real socket. */
export class TournamentPlayer {
  readonly told: TournamentLobbyPush[] = []
  table: Guest | undefined
  private readonly sockets: Socket[]

  constructor(
    private readonly server: RunningServer,
    readonly lobby: LobbyGuest,
    readonly socket: Socket,
  ) {
    this.sockets = [socket, lobby.socket]
    socket.on('response', ({ classObj }: { classObj: TournamentLobbyPush }) => this.told.push(classObj))
  }

  get account() {
    return this.lobby.account
  }
  get details() {
    return this.told.findLast(({ action }) => action === 'TournamentDetailsResponse') as TournamentLobbyDetails
  }

  ask = <Type extends keyof TournamentLobbyRequests>(
    type: Type,
    classObj: Partial<TournamentLobbyRequests[Type]> = {},
  ) =>
    new Promise<TournamentLobbyAnswers[Type]>((answered) =>
      this.socket.emit(
        'request',
        { type, classObj },
        (_err: unknown, data: { classObj: TournamentLobbyAnswers[Type] }) => answered(data.classObj),
      ),
    )
  register = async () => (await this.ask('ScheduledTournmentRegRequest', { action: 'REGISTER' })).message
  unregister = async () => (await this.ask('ScheduledTournmentRegRequest', { action: 'UNREGISTER' })).message

  /** Follows the call to the table, and from table to table. */
  async play(style: Style) {
    const start = await this.lobby.next('TournamentTableStartResponse')
    await this.open(start.tournamentId, start.id, style)
  }

  async open(tournamentId: number, roomId: number, style?: Style) {
    const socket = connect(this.server, `${tournamentId}T${roomId}`, this.account.userId)
    const before = this.table
    const table = new Guest(this.account.userId, socket)
    this.table = table
    this.sockets.push(socket)
    if (before) {
      table.heard.push(...before.heard)
      before.socket.disconnect()
    }
    socket.on('response', ({ classObj: message }: { classObj: Guest['heard'][number] }) => {
      if (message.action === 'TournamentTableWindowRefreshResponse')
        void this.open(tournamentId, message.newTableId, style)
      if (message.action !== 'TimeRemainResponse' || message.userId !== this.account.userId || !style) return
      const { showList } = message
      const all = { betAmount: showList.scrollMaxVal - showList.roundBetAmount + 1000 }
      if (style === 'timid') void table.ask(showList.check ? 'CheckRequest' : 'FoldRequest')
      else if (showList.raised) void table.ask('RaiseRequest', all)
      else void table.ask(showList.check ? 'CheckRequest' : 'CallRequest')
    })
    await table.ask('InitRequest')
    return table
  }

  /** His place and prize, once he is out. */
  result = () => this.table!.next('TournamentMessageResponse', ({ messageId }) => messageId === 308)

  leave() {
    for (const socket of this.sockets) socket.disconnect()
  }
}

const connect = ({ port }: RunningServer, path: string, userId: number) =>
  io(`http://127.0.0.1:${port}/ws/1:${path}`, {
    transports: ['websocket'],
    multiplex: false,
    reconnection: false,
    query: { cookie: `authToken=s${userId}` },
  })

/** A server with this one tournament, in which a second lasts a few milliseconds. */
export async function openTournament(seed: Partial<TournamentSeed>, options: ServerOptions = {}) {
  const server = await startServer({
    tables: [],
    pace: 0,
    tournamentSecond: 2,
    tournaments: [
      { name: 'Lantern Cup', kind: 1, seats: 6, room: 6, price: [10, 1], begins: 'full', ...seed } as TournamentSeed,
    ],
    ...options,
  })
  const { tournaments } = server.lobby
  const tournament = tournaments.around.all()[0]!
  const players: TournamentPlayer[] = []
  const { house, regulars } = tournaments.around
  const faults: string[] = []
  const chips = watchChips(tournament, faults)
  return {
    server,
    tournament,
    faults,
    async player(userId: number, realBalance = 1000) {
      const lobby = await enterLobby(server, userId, `s${userId}`, { realBalance })
      const player = new TournamentPlayer(server, lobby, connect(server, `${tournament.id}TD`, userId))
      await player.ask('TournamentDetailsRequest')
      players.push(player)
      return player
    },
    /** All money there is, in the balances and in tournaments that still run; in cents. */
    money: () =>
      [house, ...regulars, ...players.map(({ account }) => account)].reduce(
        (sum, account) => sum + account.balance('realBalance'),
        tournaments.around
          .all()
          .reduce((sum, { prizes, collected, bounties }) => sum + bounties + (prizes ? 0 : collected), 0),
      ),
    async close() {
      clearInterval(chips)
      for (const player of players) player.leave()
      await server.close()
    },
  }
}

/** Whatever is played, moved or bought: no chip is lost, and none comes from nowhere. */
function watchChips(tournament: Tournament, faults: string[]) {
  return setInterval(() => {
    if (!tournament.isRunning) return
    const { entries, rebuys, addOns, chips } = tournament
    const expected = (entries + rebuys + addOns) * chips
    const found = chipsInPlay(tournament)
    if (found !== expected) faults.push(`${found} chips instead of ${expected}`)
  }, 1)
}
