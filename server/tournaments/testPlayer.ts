import type { Socket } from 'socket.io-client'
import type { TimerFields } from '#poker/services/protocol/hand'
import type { TableMessage } from '#poker/services/protocol/tableMessages'
import type { TournamentMessageResponse } from '#poker/services/protocol/tournament'
import type {
  TournamentLobbyAnswers,
  TournamentLobbyPush,
  TournamentLobbyRequests,
} from '#poker/services/protocol/tournamentDetails'
import { startServer, type RunningServer, type ServerOptions } from '../index'
import { enterLobby, type LobbyGuest } from '../lobby/testClient'
import { Guest, openLine } from '../tables/testTable'
import { chipsInPlay } from './play'
import type { TournamentSeed } from './seeds'
import type { Tournament } from './Tournament'

/** How a player bets: all he has, or only what he must. */
export type Style = 'bold' | 'timid'
/** His place and prize. */
type Result = TournamentMessageResponse & { rank: number; prizeAmount: number }
const RESULT = 308

/** One player of a tournament: in the lobby, in the tournament's own and at his table, each at a real socket. */
export class TournamentPlayer {
  readonly told: TournamentLobbyPush[] = []
  /** Those he has had open, the last one last. */
  readonly tables: Guest[] = []
  readonly asked: { type: string; classObj: object; answer: object }[] = []
  private style: () => Style | null = () => null
  /** How often he was led to another table. */
  moves = 0
  private readonly sockets: Socket[]

  constructor(
    private readonly server: RunningServer,
    readonly lobby: LobbyGuest,
    readonly socket: Socket,
  ) {
    this.sockets = [socket, lobby.socket]
    socket.on('response', ({ classObj }: { classObj: TournamentLobbyPush }) => this.told.push(classObj))
  }

  get table() {
    return this.tables.at(-1)
  }
  get account() {
    return this.lobby.account
  }
  /** What his button offered, one after the other. */
  offers = () => this.told.flatMap((push) => ('registerType' in push ? [push.registerType] : []))

  ask = <Type extends keyof TournamentLobbyRequests>(
    type: Type,
    classObj: Partial<TournamentLobbyRequests[Type]> = {},
  ) =>
    new Promise<TournamentLobbyAnswers[Type]>((answered) =>
      this.socket.emit(
        'request',
        { type, classObj },
        (_err: unknown, { classObj: answer }: { classObj: TournamentLobbyAnswers[Type] }) => {
          this.asked.push({ type, classObj, answer })
          answered(answer)
        },
      ),
    )
  register = async () => (await this.ask('ScheduledTournmentRegRequest', { action: 'REGISTER' })).message
  unregister = async () => (await this.ask('ScheduledTournmentRegRequest', { action: 'UNREGISTER' })).message

  /** Follows the call to the table, and from table to table until he is out. Without a style he lets his time pass. */
  async play(style: Style | (() => Style | null)) {
    this.style = typeof style === 'string' ? () => style : style
    const { tournamentId, id } = await this.lobby.next('TournamentTableStartResponse')
    return new Promise<Result>((found) => void this.open(tournamentId, id, found))
  }

  async open(tournamentId: number, roomId: number, out: (result: Result) => void = () => {}) {
    this.table?.socket.disconnect()
    const table = new Guest(this.account.userId, connect(this.server, `${tournamentId}T${roomId}`, this.account.userId))
    this.tables.push(table)
    this.sockets.push(table.socket)
    table.socket.on('response', ({ classObj: message }: { classObj: TableMessage }) => {
      if (message.action === 'TournamentMessageResponse' && message.messageId === RESULT) out(message as Result)
      if (message.action === 'TournamentTableWindowRefreshResponse') {
        this.moves += 1
        void this.open(tournamentId, message.newTableId, out)
      }
      if (message.action === 'TimeRemainResponse') this.bet(table, message)
    })
    const { answer } = await table.ask('InitRequest')
    const turn = answer?.action === 'InitResponse' ? answer.timerResponse : undefined
    // He may come in the middle of his own turn.
    if (turn) this.bet(table, turn)
    return table
  }

  private bet(table: Guest, { userId, showList }: TimerFields) {
    const style = this.style()
    if (userId !== this.account.userId || !style) return
    // More than everything is everything.
    if (style === 'bold' && showList.raised) {
      void table.ask('RaiseRequest', { betAmount: showList.scrollMaxVal + 1000 })
    } else if (showList.check) void table.ask('CheckRequest')
    else void table.ask(style === 'bold' ? 'CallRequest' : 'FoldRequest')
  }

  leave() {
    for (const socket of this.sockets) socket.disconnect()
  }
}

const connect = ({ port }: RunningServer, path: string, userId: number) =>
  openLine(port, `1:${path}`, `authToken=s${userId}`)

/** A server with this one tournament, in which a second lasts a few milliseconds. */
export async function openTournament(seed: Partial<TournamentSeed>, options: ServerOptions = {}) {
  const server = await startServer({
    tables: [],
    pace: 0,
    tournamentSecond: 2,
    tournaments: [
      {
        name: 'Lantern Cup',
        kind: 1,
        seats: 6,
        room: 6,
        price: [10, 1],
        begins: 'full',
        chips: 500,
        levelMinutes: 1,
        ...seed,
      } as TournamentSeed,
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
    player: async (userId: number, realBalance = 1000) => {
      const lobby = await enterLobby(server, userId, `s${userId}`, { realBalance })
      const player = new TournamentPlayer(server, lobby, connect(server, `${tournament.id}TD`, userId))
      player.told.push(await player.ask('TournamentDetailsRequest'))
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
