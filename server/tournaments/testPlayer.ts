import type { Socket } from 'socket.io-client'
import type { TimerFields } from '#poker/services/protocol/hand'
import type { TableMessage } from '#poker/services/protocol/tableMessages'
import type { TournamentMessageResponse } from '#poker/services/protocol/tournament'
import type {
  TournamentLobbyResponses,
  TournamentLobbyPush,
  TournamentLobbyRequests,
} from '#poker/services/protocol/tournamentDetails'
import { startServer, type RunningServer, type ServerOptions } from '../index'
import { enterLobby, type LobbyTestPlayer } from '../lobby/testClient'
import { TestPlayer, openTestSocket } from '../tables/testTable'
import { countChipsInPlay } from './play'
import type { TournamentSeed } from './seeds'
import type { Tournament } from './Tournament'

/** How a player bets: `bold` goes all in whenever possible, `timid` checks or folds. */
export type BettingStyle = 'bold' | 'timid'
/** The message with a player's place and prize. */
type Result = TournamentMessageResponse & { rank: number; prizeAmount: number }
const RESULT_MESSAGE_ID = 308

/** A test player in a tournament, with a real socket each for the main lobby, the tournament's lobby and the tables. */
export class TournamentTestPlayer {
  readonly received: TournamentLobbyPush[] = []
  /** All tables that the player has opened, the latest one last. */
  readonly tables: TestPlayer[] = []
  readonly sentRequests: { type: string; classObj: object; answer: object }[] = []
  private style: () => BettingStyle | null = () => null
  /** How often the player was moved to another table. */
  moveCount = 0
  private readonly sockets: Socket[]

  constructor(
    private readonly server: RunningServer,
    readonly lobby: LobbyTestPlayer,
    readonly socket: Socket,
  ) {
    this.sockets = [socket, lobby.socket]
    socket.on('response', ({ classObj }: { classObj: TournamentLobbyPush }) => this.received.push(classObj))
  }

  get table() {
    return this.tables.at(-1)
  }
  get account() {
    return this.lobby.account
  }
  /** Returns all states of the registration button so far. */
  getRegisterTypes = () => this.received.flatMap((push) => ('registerType' in push ? [push.registerType] : []))

  send = <Type extends keyof TournamentLobbyRequests>(
    type: Type,
    classObj: Partial<TournamentLobbyRequests[Type]> = {},
  ) =>
    new Promise<TournamentLobbyResponses[Type]>((resolve) =>
      this.socket.emit(
        'request',
        { type, classObj },
        (_err: unknown, { classObj: answer }: { classObj: TournamentLobbyResponses[Type] }) => {
          this.sentRequests.push({ type, classObj, answer })
          resolve(answer)
        },
      ),
    )
  register = async () => (await this.send('ScheduledTournmentRegRequest', { action: 'REGISTER' })).message
  unregister = async () => (await this.send('ScheduledTournmentRegRequest', { action: 'UNREGISTER' })).message

  /**
   * Plays until the player receives their result, and opens each table that they are moved to. With style null, all
   * turns time out.
   */
  async play(style: BettingStyle | (() => BettingStyle | null)) {
    this.style = typeof style === 'string' ? () => style : style
    const { tournamentId, id } = await this.lobby.waitFor('TournamentTableStartResponse')
    return new Promise<Result>((resolve) => void this.openTable(tournamentId, id, resolve))
  }

  async openTable(tournamentId: number, roomId: number, onResult: (result: Result) => void = () => {}) {
    this.table?.socket.disconnect()
    const table = new TestPlayer(
      this.account.userId,
      connectToTournament(this.server, `${tournamentId}T${roomId}`, this.account.userId),
    )
    this.tables.push(table)
    this.sockets.push(table.socket)
    table.socket.on('response', ({ classObj: message }: { classObj: TableMessage }) => {
      if (message.action === 'TournamentMessageResponse' && message.messageId === RESULT_MESSAGE_ID)
        onResult(message as Result)
      if (message.action === 'TournamentTableWindowRefreshResponse') {
        this.moveCount += 1
        void this.openTable(tournamentId, message.newTableId, onResult)
      }
      if (message.action === 'TimeRemainResponse') this.takeTurn(table, message)
    })
    const { answer } = await table.send('InitRequest')
    const turn = answer?.action === 'InitResponse' ? answer.timerResponse : undefined
    // It may already be the player's turn.
    if (turn) this.takeTurn(table, turn)
    return table
  }

  private takeTurn(table: TestPlayer, { userId, showList }: TimerFields) {
    const style = this.style()
    if (userId !== this.account.userId || !style) return
    // Any amount above the stack is an all-in.
    if (style === 'bold' && showList.raised) {
      void table.send('RaiseRequest', { betAmount: showList.scrollMaxVal + 1000 })
    } else if (showList.check) void table.send('CheckRequest')
    else void table.send(style === 'bold' ? 'CallRequest' : 'FoldRequest')
  }

  disconnect() {
    for (const socket of this.sockets) socket.disconnect()
  }
}

const connectToTournament = ({ port }: RunningServer, path: string, userId: number) =>
  openTestSocket(port, `1:${path}`, `authToken=s${userId}`)

/**
 * Starts a server with a single kind of tournament. By default, one second of tournament time takes two milliseconds.
 */
export async function openTestTournament(seed: Partial<TournamentSeed>, options: ServerOptions = {}) {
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
  const tournament = tournaments.sharedContext.getTournaments()[0]!
  const players: TournamentTestPlayer[] = []
  const { operatorAccount, tournamentBots } = tournaments.sharedContext
  const errors: string[] = []
  const chipCheck = startChipCheck(tournament, errors)
  return {
    server,
    tournament,
    errors,
    connectPlayer: async (userId: number, realBalance = 1000) => {
      const lobby = await enterLobby(server, userId, `s${userId}`, { realBalance })
      const player = new TournamentTestPlayer(server, lobby, connectToTournament(server, `${tournament.id}TD`, userId))
      player.received.push(await player.send('TournamentDetailsRequest'))
      players.push(player)
      return player
    },
    /** Returns all money in balances and running tournaments, in cents. */
    getTotalMoney: () =>
      [operatorAccount, ...tournamentBots, ...players.map(({ account }) => account)].reduce(
        (sum, account) => sum + account.getBalance('realBalance'),
        tournaments.sharedContext
          .getTournaments()
          .reduce((sum, { prizes, collected, bounties }) => sum + bounties + (prizes ? 0 : collected), 0),
      ),
    async close() {
      clearInterval(chipCheck)
      for (const player of players) player.disconnect()
      await server.close()
    },
  }
}

/** Keeps checking that no chips are lost or created, and records every difference. */
function startChipCheck(tournament: Tournament, errors: string[]) {
  return setInterval(() => {
    if (!tournament.isRunning) return
    const { entries, rebuys, addOns, chips } = tournament
    const expected = (entries + rebuys + addOns) * chips
    const foundChips = countChipsInPlay(tournament)
    if (foundChips !== expected) errors.push(`${foundChips} chips instead of ${expected}`)
  }, 1)
}
