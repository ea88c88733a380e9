import type { Server as HttpServer } from 'node:http'
import { isDeepStrictEqual } from 'node:util'
import { io } from 'socket.io-client'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import type { Account } from '#server/accounts'
import { createSeededRandom } from '#server/engine/seededRandom'
import type { RunningServer } from '#server/index'
import { handleTournamentLobbyRequest } from '#server/tournaments/requests'
import type { VirtualClock } from '../soak/VirtualClock'
import { connectInProcess } from '../soak/inProcessConnection'
import type { CreateApp } from './appFactory'
import { FreshConnection, findServerTable } from './FreshConnection'
import { findOnlyInFirst, describeScreen, removePosition } from './screenDescription'

const SECOND = 1000
const PLAYER_ID = 42
const OPPONENT_NAMES = ['Bert', 'Cleo', 'Dora', 'Emil', 'Fritz']
/**
 * Number of consecutive rounds that must find a difference before it is reported. Dealing a second board or updating
 * the pot on a table tile, for example, can take over two seconds.
 */
const ROUNDS_TO_CONFIRM = 3
const MAX_EVENTS = 14

type TableMessagePush = {
  classObj?: { action?: string; userId?: number; actionPerformed?: string; timeCounter?: number }
}

/** Lets each connection that the app prepares fail, so that `io` opens all connections. */
class FailingManager {
  engine = {}
  on(event: string, handler: () => void) {
    if (event === 'error') handler()
  }
  off() {}
  _close() {}
}

/**
 * Simulates several players at the same tables. Compares the screen of one of them with that of a freshly opened
 * client.
 */
export class DriftCheck {
  /** Number of comparisons of both screens. */
  comparisonCount = 0
  /** The differences found, by the list of messages and player actions that preceded them. */
  readonly foundDifferences = new Map<string[], string[]>()
  private readonly startTime: number
  private readonly players: { account: Account; player: { playOneSecond: () => void } }[] = []
  private readonly longOpenApp
  private readonly longOpenPhone
  private readonly freshApp
  private freshClient?: { view: HTMLElement; close: () => void }
  private readonly freshConnections = new Map<string, FreshConnection>()
  private readonly events: string[] = []
  /**
   * Whether the player has sat down since the fresh client was opened. Sitting down redraws the table without the last
   * winner, so the screens can't be compared.
   */
  private hasSatDown = false
  /**
   * For each difference, the number of consecutive rounds that have found it, and the events before the first of them.
   */
  private readonly unconfirmedDifferences = new Map<string, { times: number; events: string[] }>()

  constructor(
    private readonly server: RunningServer,
    private readonly clock: VirtualClock,
    createApp: CreateApp,
    seed: number,
  ) {
    this.startTime = clock.now
    connectInProcess(server.io.httpServer as HttpServer)
    const signIn = (userName: string, userId: number) =>
      server.accounts.signIn(userName, { userId, userName, realBalance: 50_000, practiceBalance: 0 })

    const account = signIn('Ada', PLAYER_ID)
    this.longOpenApp = createApp({ 'socket.io-client': { io: this.openForwardingSocket, Manager: FailingManager } })
    this.longOpenPhone = new this.longOpenApp.RenderedPhone('Ada', server.port, () => {})
    this.players.push({
      account,
      player: new this.longOpenApp.SimulatedPlayer(
        createSeededRandom(seed),
        20,
        this.recordEvent,
        this.longOpenPhone.pressButton,
      ),
    })
    this.longOpenPhone.start()
    this.freshApp = createApp({
      'socket.io-client': { io: this.openFreshConnection(account), Manager: FailingManager },
    })

    for (const [index, name] of OPPONENT_NAMES.entries()) {
      const { SimulatedPhone, SimulatedPlayer } = createApp()
      this.players.push({
        account: signIn(name, 50 + index),
        player: new SimulatedPlayer(createSeededRandom(seed + 1 + index), 6),
      })
      new SimulatedPhone(name, server.port, () => {}).start()
    }
  }

  private recordEvent = (description: string) => {
    this.events.push(`${((this.clock.now - this.startTime) / SECOND).toFixed(1).padStart(7)} s  ${description}`)
    if (this.events.length > MAX_EVENTS) this.events.shift()
  }

  /** Opens a socket that forwards all table messages, whether pushed or requested, to the freshly opened client. */
  private openForwardingSocket = (address: string, options: object) => {
    const socket = io(address, options)
    const forward = (message?: TableMessagePush) => {
      const { action, userId, actionPerformed, timeCounter } = message?.classObj ?? {}
      if (!action || !findServerTable(this.server, address).table) return
      this.recordEvent([action, userId, actionPerformed, timeCounter].filter((part) => part !== undefined).join(' '))
      this.freshConnections.get(address)?.receive(message)
      if (userId === PLAYER_ID && /^(Join|UserJoin)/.test(action)) this.hasSatDown = true
    }
    socket.onAny((_name, message: TableMessagePush) => forward(message))
    const emitWithin = socket.timeout.bind(socket)
    const timeout = (ms: number) => ({
      emit: (name: string, request: object, callback: (...reply: unknown[]) => void) =>
        emitWithin(ms).emit(name, request, (...reply: unknown[]) => {
          callback(...reply)
          forward(reply[2] as TableMessagePush)
        }),
    })
    return Object.assign(socket, { timeout })
  }

  private openFreshConnection = (account: Account) => (address: string) => {
    const connection = new FreshConnection(this.server, account, address)
    this.freshConnections.set(address, connection)
    return connection
  }

  async run(minutes: number) {
    const end = this.clock.now + minutes * 60 * SECOND
    setInterval(() => {
      for (const { player } of this.players) player.playOneSecond()
      this.enterTournaments()
    }, SECOND)
    await this.clock.advance(0.3 * SECOND)
    // A short run can end before the player has opened a table, so continue until then, but for at most five more
    // minutes.
    const latestEnd = end + 5 * 60 * SECOND
    while (this.clock.now < (this.comparisonCount ? end : latestEnd)) await this.playRound()
  }

  /** Registers all players who aren't playing in a tournament for the next one. */
  private enterTournaments() {
    const tournaments = this.server.lobby.tournaments.sharedContext.getTournaments()
    const nextTournament = tournaments.find(({ phase }) => phase === TournamentStatusCode.REGISTERING)
    for (const { account } of nextTournament ? this.players : []) {
      const isPlaying = tournaments.some(({ findEntrant }) => findEntrant(account.userId)?.table)
      if (!isPlaying)
        handleTournamentLobbyRequest(nextTournament!, account, 'ScheduledTournmentRegRequest', { action: 'REGISTER' })
    }
  }

  /** Compares both screens twice, before and after the messages that the server repeats every second. */
  private async playRound() {
    if (!this.isHandOver) this.replaceFreshClient()
    await this.clock.advance(0.6 * SECOND)
    // First look for what the long-open client lacks, because the messages that the server repeats every second would
    // soon fill the gap.
    const missingItems = this.compareScreens((longOpen, fresh) => findOnlyInFirst(fresh, longOpen)).map(
      (difference) => `fresh client only:     ${difference}`,
    )
    await this.clock.advance(0.9 * SECOND)
    // Only now look for what the fresh client lacks, because it needs time to receive everything.
    const leftoverItems = this.compareScreens((longOpen, fresh) => findOnlyInFirst(longOpen, fresh)).map(
      (difference) => `long-open client only: ${difference}`,
    )
    this.recordDifferences(new Set([...missingItems, ...leftoverItems]))
    // Start the next round sooner if a difference still has to be confirmed.
    await this.clock.advance((this.unconfirmedDifferences.size ? 0.5 : 2.5) * SECOND)
  }

  /**
   * Whether a winner is shown. In that case, keep the previous fresh client, because a new one would receive nothing of
   * that hand.
   */
  private get isHandOver() {
    return this.longOpenApp
      .getOpenTables()
      .some(({ boardId }) => findServerTable(this.server, boardId).table?.play?.isSettled)
  }

  private replaceFreshClient() {
    this.freshClient?.close()
    this.freshConnections.clear()
    this.hasSatDown = false
    const { openTablesJson } = this.longOpenPhone
    this.freshClient = openTablesJson ? this.freshApp.openFreshClient(openTablesJson) : undefined
  }

  private compareScreens(getDifferences: (longOpen: string[], fresh: string[]) => string[]) {
    const { longOpenPhone, longOpenApp, freshClient, freshApp } = this
    // The screens can't be compared if the player has switched tables or was moved to another one.
    if (
      !freshClient ||
      this.hasSatDown ||
      !longOpenPhone.openTablesJson ||
      !isDeepStrictEqual(longOpenApp.getOpenTables(), freshApp.getOpenTables())
    )
      return []
    this.comparisonCount += 1
    const longOpen = describeScreen(longOpenPhone.view)
    const fresh = describeScreen(freshClient.view)
    return longOpenPhone.canDifferInRotation
      ? getDifferences(longOpen.map(removePosition), fresh.map(removePosition))
      : getDifferences(longOpen, fresh)
  }

  private recordDifferences(differences: Set<string>) {
    const { unconfirmedDifferences, foundDifferences } = this
    for (const difference of unconfirmedDifferences.keys())
      if (!differences.has(difference)) unconfirmedDifferences.delete(difference)
    const events = [...this.events]
    for (const difference of differences) {
      const entry = unconfirmedDifferences.get(difference) ?? { times: 0, events }
      unconfirmedDifferences.set(difference, entry)
      entry.times += 1
      if (entry.times === ROUNDS_TO_CONFIRM)
        foundDifferences.set(entry.events, [...(foundDifferences.get(entry.events) ?? []), difference])
    }
  }
}
