import { StaticKey } from '#poker/core/StaticKey'
import { tableSessions } from '#poker/services/table/GameDataService'
import { retryLostConnections } from '#poker/services/transport/SocketioManager'
import type { Account } from '#server/accounts'
import type { RandomInt } from '#server/engine/deck'
import { createSeededRandom } from '#server/engine/seededRandom'
import type { RunningServer } from '#server/index'
import { GroupedTournaments } from '#server/lobby/tournamentGroups'
import type { VirtualClock } from './VirtualClock'
import { RandomUser } from './RandomUser'
import { UnreliableNetwork, type ConnectionKind } from './UnreliableNetwork'
import { SimulatedPhone } from './SimulatedPhone'
import { InvariantChecker } from './InvariantChecker'
import { varyEncoding } from './encodings'

const SECOND = 1000
/** Possible lengths of an outage in seconds. Some are shorter and some longer than each timeout of app and server. */
const OUTAGE_SECONDS = [1, 3, 7, 12, 25, 50, 65, 100, 200, 400]
/** Possible pauses after a round, in seconds. During the longest one, finished tournaments disappear from the lobby. */
const PAUSE_SECONDS = [0, 0, 70, 140, 400]
/** Seconds without outages before each check, because the app can take 30 s to reconnect to the lobby. */
const STABLE_SECONDS = 45
const ROUNDS = 4
const ACTIONS_PER_ROUND = 14

/**
 * Simulates a session of one player whose connections keep failing. After each round, the connections are stable for a
 * while. Then the app must agree with the server, for example about the player's seats.
 */
export class SimulatedSession {
  readonly events: string[] = []
  readonly errors: string[] = []
  private readonly account: Account
  private readonly phone: SimulatedPhone
  private readonly user: RandomUser
  private readonly checker: InvariantChecker
  private readonly network: UnreliableNetwork
  private readonly randomInt: RandomInt
  private readonly startTime: number
  /** The kinds of connections that are interrupted, each with the timer that restores them. */
  private readonly activeOutages = new Map<ConnectionKind, ReturnType<typeof setTimeout>>()
  /** Whether the whole phone is offline, which the app can detect. */
  private isOffline = false

  constructor(
    private readonly server: RunningServer,
    private readonly clock: VirtualClock,
    seed: number,
  ) {
    this.randomInt = createSeededRandom(seed)
    this.startTime = clock.now
    const player = { userId: 42, userName: 'Ada', realBalance: 50_000, practiceBalance: 0 }
    this.account = server.accounts.signIn('outages', player)
    this.network = new UnreliableNetwork(server.io)
    varyEncoding(server.io, seed)
    this.phone = new SimulatedPhone('outages', server.port, this.log)
    this.user = new RandomUser(server, this.phone, this.account, this.randomInt, this.log)
    this.checker = new InvariantChecker(server, this.account, this.phone, this.user)
    // App and server log their errors and continue, so collect the errors here.
    console.warn = console.error = (...parts: unknown[]) => void this.errors.push(parts.join(' '))
  }

  private log = (description: string) =>
    void this.events.push(`${((this.clock.now - this.startTime) / SECOND).toFixed(1).padStart(7)} s  ${description}`)

  async play() {
    this.phone.start()
    await this.clock.advance(5 * SECOND)
    for (let round = 0; round < ROUNDS && !this.errors.length; round++) {
      for (let action = 0; action < ACTIONS_PER_ROUND; action++) {
        this.maybeStartOutage()
        if (this.randomInt(80) === 0) this.endSession()
        this.user.doRandomAction()
        await this.clock.advance((0.2 + this.randomInt(120) / 10) * SECOND)
      }
      await this.clock.advance(PAUSE_SECONDS[this.randomInt(PAUSE_SECONDS.length)]! * SECOND)
      await this.waitUntilStable()
      this.errors.push(...this.checker.findErrors())
    }
    return this
  }

  private endSession() {
    const { accounts, lobby } = this.server
    const signsInElsewhere = this.randomInt(2) === 0
    this.log(signsInElsewhere ? '-- signs in on another phone' : '-- the server ends the session')
    if (!signsInElsewhere) return accounts.signOut(this.phone.session)
    const grouped = new GroupedTournaments()
    const otherClient = {
      account: this.account,
      session: 'another',
      watchedCategory: null,
      sentHands: new Map(),
      grouped,
      send() {},
    }
    lobby.addClient(otherClient)
    lobby.removeClient(otherClient)
  }

  private maybeStartOutage() {
    if (this.randomInt(4)) return
    const combinations: ConnectionKind[][] = [['lobby'], ['tables'], ['lobby', 'tables']]
    const seconds = OUTAGE_SECONDS[this.randomInt(OUTAGE_SECONDS.length)]!
    const isCut = this.randomInt(2) === 0
    const kinds = combinations[this.randomInt(3)]!
    this.isOffline ||= isCut && kinds.length === 2 && !this.activeOutages.size
    for (const kind of kinds) {
      if (this.activeOutages.has(kind)) continue
      this.log(`-- ${kind}: ${isCut ? 'cut' : 'silent'} for ${seconds} s`)
      if (isCut) this.network.closeConnections(kind)
      else this.network.silenceConnections(kind)
      this.activeOutages.set(
        kind,
        setTimeout(() => this.endOutage(kind), seconds * SECOND),
      )
    }
  }

  private endOutage(kind: ConnectionKind) {
    const timer = this.activeOutages.get(kind)
    if (!timer) return
    clearTimeout(timer)
    this.activeOutages.delete(kind)
    const isDataLost = this.randomInt(2) === 0
    this.log(`-- ${kind}: back${isDataLost ? ', messages on their way are lost' : ''}`)
    this.network.restoreConnections(kind, isDataLost)
    // After the last outage has ended, the phone detects that it is online again.
    if (this.isOffline && !this.activeOutages.size) {
      this.isOffline = false
      retryLostConnections()
    }
  }

  private async waitUntilStable() {
    for (const kind of this.activeOutages.keys()) this.endOutage(kind)
    this.log('-- no more outages')
    for (let second = 0; second < STABLE_SECONDS; second++) {
      await this.clock.advance(SECOND)
      if (second % 20 === 10) this.unblockApp()
    }
  }

  /**
   * Does what only the player can do to continue: restarts the app after the end of a session, closes results and
   * presses "Try again".
   */
  private unblockApp() {
    if (this.phone.sessionEndReason !== undefined) this.user.restartApp()
    for (const record of StaticKey.ACTIVE_TABLES_DATA.slice()) {
      const { boardId, serverURL } = record
      const table = tableSessions.get(boardId)
      if (table?.result) {
        this.user.exitFinishedTournament(table, record)
        continue
      }
      const state = table?.connection.state.current
      if (state?.kind !== 'failed') continue
      this.log(`presses "Try again" at ${boardId}: ${state.message}`)
      table!.connection.reopen(boardId, serverURL)
    }
  }
}
