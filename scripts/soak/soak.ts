import type { ProfileInfo } from '#poker/core/lobbyModel'
import { GAME_IDS } from '#poker/core/pokerVariants'
import { SocketEvents } from '#poker/core/SocketEvents'
import { StaticKey } from '#poker/core/StaticKey'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import type { TableMessage } from '#poker/services/protocol/tableMessages'
import { GameDataService, tableSessions } from '#poker/services/table/GameDataService'
import { eventDispatchers } from '#poker/services/table/view/GameDomDataHandler'
import { readMessage } from '#poker/services/transport/readMessage'
import { startServer, type RunningServer } from '#server/index'
import { settings } from '#shared/settings'
import { until } from '#shared/testing/until'
import type { Account } from '#server/accounts'
import type { CashTable } from '#server/tables/CashTable'
import { createTableSnapshot } from '#server/tables/snapshot'
import { setSittingOut } from '#server/tables/seating'
import { createSeededRandom } from '#server/engine/seededRandom'
import { RandomPlayer } from './RandomPlayer'
import { findBoardDifferences } from './boardDifferences'
import { FaultInjector } from './FaultInjector'
import { varyEncoding } from './encodings'

const INITIAL_BALANCE = 1_000_000
const CENTS_PER_UNIT = 100
/** Milliseconds without a finished hand after which the game counts as stuck. */
const STUCK_AFTER_MS = 20_000

/** The state of the table on the server when a message was sent. */
type ServerView = { hand: number; tableSnapshot: InitResponse; lostCents: number; seats: (string | undefined)[] }
/** A message with the id of its `ServerView`, so that the client's table can be compared when the message arrives. */
type MessageWithView = TableMessage & { serverViewId?: number }

const formatSeat = (userId: number, stack: number) => (userId ? `${userId}: ${stack}` : undefined)

/** Number of bots at each table. The third table is full, so that the player has to wait for a seat. */
const BOT_COUNTS = [3, 5, 6, 2]

const createTableOptions = (seed: number) =>
  GAME_IDS.map((gameId, index) => ({
    roomId: index + 1,
    name: `Soak ${gameId}`,
    lobbyId: 1 as const,
    gameId,
    maxPlayers: 6,
    smallBlind: 1,
    bigBlind: 2,
    minBuyIn: 40,
    maxBuyIn: 200,
    runItTwice: (seed + index) % 2 === 0,
    bots: BOT_COUNTS[index % BOT_COUNTS.length]!,
    pace: 0,
    turnSeconds: 1,
    timeBankSeconds: 0,
    random: createSeededRandom(seed + index),
  }))

/**
 * Plays at a table of each poker variant, with lost connections and corrupt messages. Compares the client's tables with
 * the server's after each hand.
 */
class SoakTest {
  passed = 0
  readonly failures: string[] = []
  private readonly openedTables: GameDataService[] = []
  /** Tables that the player is leaving or has left, each with a promise that resolves when the exit is complete. */
  private readonly exits = new Map<GameDataService, Promise<void>>()
  private readonly serverViews = new Map<number, ServerView>()
  private lastViewId = 0
  private readonly account: Account
  private finish!: () => void
  private readonly finished = new Promise<void>((resolve) => (this.finish = resolve))
  private giveUp!: () => void
  private readonly stuck = new Promise<void>((giveUp) => (this.giveUp = giveUp))
  private isOver = false
  private handTimeout?: ReturnType<typeof setTimeout>

  constructor(
    private readonly server: RunningServer,
    private readonly handCount: number,
    private readonly seed: number,
  ) {
    const player = { userId: 42, userName: 'Ada', realBalance: INITIAL_BALANCE, practiceBalance: 0 }
    this.account = server.accounts.signIn('soak', player)
    StaticKey.sockConClientParams = { sessionId: 'soak' }
    StaticKey.PROFILE_INFO_DATA = { userId: 42, username: 'Ada', realBalance: INITIAL_BALANCE } as ProfileInfo
    StaticKey.GAME_SERVER_CONFIG = {
      params: { transports: ['websocket'], multiplex: false, reconnectionDelay: 1, reconnectionDelayMax: 5 },
    }
  }

  async play() {
    for (const table of this.server.tables.getTables()) {
      this.attachServerViews(table)
      this.openTable(table)
    }
    this.restartHandTimeout()
    await Promise.race([this.finished.then(() => this.leaveAllTables()), this.stuck])
    clearTimeout(this.handTimeout)
    // If the game is stuck, the tables are still open, so disconnect them.
    for (const [boardId, table] of tableSessions) table.disconnectSocket(boardId)
  }

  private addFailure = (failure: string) => void this.failures.push(`seed ${this.seed}, ${failure}`)

  private restartHandTimeout() {
    clearTimeout(this.handTimeout)
    this.handTimeout = setTimeout(() => {
      this.addFailure(`no hand has ended for ${STUCK_AFTER_MS / 1000} s`)
      this.giveUp()
    }, STUCK_AFTER_MS)
  }

  /** Stores a `ServerView` for each turn, each street and the end of a hand, and adds its id to the message. */
  private attachServerViews(table: CashTable) {
    const broadcast = table.broadcast.bind(table)
    const sendToEach = table.sendToEach.bind(table)
    const addServerView = (message: TableMessage): MessageWithView => {
      if (!table.viewers.has(this.account.userId)) return message
      this.serverViews.set(++this.lastViewId, {
        hand: table.handsPlayed,
        tableSnapshot: createTableSnapshot(table, this.account),
        lostCents: this.countMissingCents(),
        seats: table.seats.map((player) => player && formatSeat(player.account.userId, player.stack / CENTS_PER_UNIT)),
      })
      return { ...message, serverViewId: this.lastViewId }
    }
    const isChecked = ({ action }: TableMessage) => action === 'ResetResponse' || action === 'RoundResponse'
    table.broadcast = (message, except) => broadcast(isChecked(message) ? addServerView(message) : message, except)
    table.sendToEach = (build) =>
      sendToEach((account) => {
        const message = build(account)
        return message.action === 'TimeRemainResponse' && account === this.account ? addServerView(message) : message
      })
  }

  /** Returns how many cents have disappeared: the initial money minus all balances and all chips on the tables. */
  private countMissingCents() {
    const accounts = this.server.tables.getTables().flatMap((table) => table.botAccounts)
    const balances = [this.account, ...accounts].reduce((sum, account) => sum + account.getBalance('realBalance'), 0)
    const chips = this.server.tables.getTables().reduce((sum, table) => sum + table.chips, 0)
    return (accounts.length + 1) * INITIAL_BALANCE * CENTS_PER_UNIT - balances - chips
  }

  private openTable(cashTable: CashTable) {
    const { roomId } = cashTable
    const table = GameDataService.getInstance(`${roomId}`)
    const randomInt = createSeededRandom(this.seed * 31 + this.openedTables.push(table))
    const faultInjector = new FaultInjector(table, randomInt, (failure) =>
      this.addFailure(`table ${roomId}, ${failure}`),
    )
    const handlePush = table.responseAccumulator
    table.responseAccumulator = (push) => {
      handlePush(push)
      const { serverViewId: viewId = 0 } = readMessage<MessageWithView>(push) ?? {}
      const serverView = this.serverViews.get(viewId)
      this.serverViews.delete(viewId)
      if (serverView && !this.exits.has(table)) this.compareWithServer(table, serverView, faultInjector.isHandClean)
    }
    const reopenTable = () => {
      if (!this.exits.has(table)) void this.leaveTable(table).then(() => this.openTable(cashTable))
    }
    const closeConnection = () => cashTable.viewers.get(this.account.userId)?.disconnect()
    new RandomPlayer(table, randomInt, { reopenTable, closeConnection, isOver: () => this.isOver })
    table.connectToSocket(`${roomId}`, `localhost:${this.server.port}`)
    // After this event, the client no longer reconnects automatically, unless it is leaving the table. So open the
    // table again.
    table.connectionManager.on(SocketEvents.RECONNECT_FAILED, reopenTable)
    return table
  }

  private compareWithServer({ boardId, boardModel }: GameDataService, serverView: ServerView, isHandClean: boolean) {
    const { hand, tableSnapshot, lostCents, seats } = serverView
    const isHandOver = !tableSnapshot.playGroupId
    if (this.isDone || !(isHandOver || isHandClean)) return
    const differences = findBoardDifferences(boardModel, tableSnapshot)
    const shownPlayers = boardModel.players.toSorted((one, other) => one.tableIndex - other.tableIndex)
    seats.forEach((seat, index) => {
      const shownSeat = formatSeat(shownPlayers[index]!.userId, shownPlayers[index]!.tempBetBalance)
      if (shownSeat !== seat) differences.push(`seat ${index} shows ${shownSeat} instead of ${seat}`)
    })
    if (lostCents) differences.push(`${lostCents} cents are missing`)
    if (differences.length) this.addFailure(`table ${boardId}, hand ${hand}: ${differences.join('; ')}`)
    else if (isHandOver) this.passed += 1
    if (isHandOver) this.restartHandTimeout()
    if (this.isDone) this.finish()
  }

  private get isDone() {
    return this.passed + this.failures.length >= this.handCount
  }

  private leaveTable(table: GameDataService) {
    const exit = new Promise<void>((resolve) =>
      table.on('boardResponseUpdate', (_board, action) => action === 'QuitTableResponse' && resolve()),
    )
    this.exits.set(table, exit)
    void table.sendExitTableRequest(table.boardId, table.boardId)
    return exit
  }

  /**
   * Makes the player sit out, and waits until their hand is over. Otherwise, the app would receive the final balance
   * from the lobby, which this test doesn't have.
   */
  private sitOutAfterHand(cashTable: CashTable) {
    const findPlayer = () => cashTable.findPlayer(this.account.userId)
    const player = findPlayer()
    if (player && !player.reservation) setSittingOut(cashTable, player, true)
    return until(() => !findPlayer() || findPlayer()!.reservation || findPlayer()!.isSitOut)
  }

  /**
   * Leaves all tables, one at a time so that the final balance arrives last. Then checks that the app shows this
   * balance and that no tables, connections or listeners are left.
   */
  private async leaveAllTables() {
    this.isOver = true
    for (const cashTable of this.server.tables.getTables()) {
      const boardId = `${cashTable.roomId}`
      this.restartHandTimeout()
      do {
        // After an exit by the random player, the table opens again, so wait for that first.
        await Promise.all(this.exits.values())
        await this.sitOutAfterHand(cashTable)
        await this.leaveTable(tableSessions.get(boardId) ?? this.openTable(cashTable))
        // If the server closes the connection first, the exit request is lost and the player still has a seat, so try
        // again.
      } while (tableSessions.has(boardId) || cashTable.findPlayer(this.account.userId))
    }
    const shownBalance = StaticKey.PROFILE_INFO_DATA?.realBalance
    const actualBalance = this.account.realBalance
    if (shownBalance !== actualBalance) this.addFailure(`the balance shows ${shownBalance} instead of ${actualBalance}`)
    if (tableSessions.size + eventDispatchers.size) this.addFailure('some tables are still open')
    for (const { connectionManager } of this.openedTables) {
      const { socketIOService } = connectionManager
      const listeners = connectionManager.listenerCount() + socketIOService.listenerCount()
      if (listeners || socketIOService.socket?.connected)
        this.addFailure('a closed table is still connected or listening')
    }
  }
}

/** Returns the type of each timer and socket that keeps the process alive. */
const getActiveResources = () =>
  process.getActiveResourcesInfo().filter((name) => /^(Timeout|Immediate|TCP(Socket|Server)Wrap)$/.test(name))

export async function runSoakTest(handCount: number, seed: number) {
  // Don't log corrupt messages, because they are sent on purpose. If the client ignores a valid message, the comparison
  // fails.
  settings.logToConsole = false
  const before = getActiveResources().length
  const server = await startServer({ tables: createTableOptions(seed), changesPerSecond: 0 })
  varyEncoding(server.io, seed)
  const soakTest = new SoakTest(server, handCount, seed)
  await soakTest.play()
  await server.close()
  // Sockets need a moment to close.
  for (let tries = 0; tries < 20 && getActiveResources().length > before; tries++)
    await new Promise((resolve) => setTimeout(resolve, 25))
  if (getActiveResources().length > before)
    soakTest.failures.push(`seed ${seed}, still running: ${getActiveResources().join(', ')}`)
  return { passed: soakTest.passed, failures: soakTest.failures }
}
