import type { ProfileInfo } from '#poker/core/lobbyModel'
import { SocketEvents } from '#poker/core/SocketEvents'
import { StaticKey } from '#poker/core/StaticKey'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import type { TableMessage } from '#poker/services/protocol/tableMessages'
import { GameDataService, sessions } from '#poker/services/table/GameDataService'
import { dispatchers } from '#poker/services/table/view/GameDomDataHandler'
import { readMessage } from '#poker/services/transport/readMessage'
import { startServer, type RunningServer } from '#server/index'
import { settings } from '#shared/settings'
import { until } from '#shared/testing/until'
import type { Account } from '#server/accounts'
import type { CashTable } from '#server/tables/CashTable'
import { initResponse } from '#server/tables/picture'
import { sitOut } from '#server/tables/seating'
import { seeded } from '#server/engine/seeded'
import { RandomPlayer } from './RandomPlayer'
import { misses } from './seenTable'
import { Trouble } from './trouble'
import { writeLike } from './wordings'

/** Hold'em, and Omaha with four, five and six cards. */
const GAMES = [1, 2, 17, 20] as const
const MONEY = 1_000_000
const CENTS = 100
/** A game in which no hand ends for so long has got stuck. */
const STUCK_AFTER = 20_000

/** How the table stood on the server when a message was sent. */
type Truth = { hand: number; picture: InitResponse; missing: number; seats: (string | undefined)[] }
/** The message names its truth, and both are brought together on arrival. */
type Marked = TableMessage & { truth?: number }

const seatText = (userId: number, stack: number) => (userId ? `${userId}: ${stack}` : undefined)

/** House players at the tables; one table is full, so that a guest has to wait. */
const BOTS = [3, 5, 6, 2]

const openTables = (seed: number) =>
  GAMES.map((gameId, place) => ({
    roomId: place + 1,
    name: `Soak ${gameId}`,
    lobbyId: 1 as const,
    gameId,
    maxPlayers: 6,
    smallBlind: 1,
    bigBlind: 2,
    minBuyIn: 40,
    maxBuyIn: 200,
    runItTwice: (seed + place) % 2 === 0,
    bots: BOTS[place]!,
    pace: 0,
    turnSeconds: 1,
    timeBankSeconds: 0,
    chance: seeded(seed + place),
  }))

/** Plays four tables at once, in bad company, and looks after each hand whether everything is right. */
class Soak {
  passed = 0
  readonly failures: string[] = []
  private readonly opened: GameDataService[] = []
  /** The ways out of tables that are being left, or have been. */
  private readonly exits = new Map<GameDataService, Promise<void>>()
  private readonly truths = new Map<number, Truth>()
  private told = 0
  private readonly account: Account
  private end!: () => void
  private readonly ended = new Promise<void>((end) => (this.end = end))
  private giveUp!: () => void
  private readonly stuck = new Promise<void>((giveUp) => (this.giveUp = giveUp))
  private isOver = false
  private patience?: ReturnType<typeof setTimeout>

  constructor(
    private readonly server: RunningServer,
    private readonly hands: number,
    private readonly seed: number,
  ) {
    const player = { userId: 42, userName: 'Ada', realBalance: MONEY, practiceBalance: 0 }
    this.account = server.accounts.signIn('soak', player)
    StaticKey.sockConClientParams = { sessionId: 'soak' }
    StaticKey.PROFILE_INFO_DATA = { userId: 42, username: 'Ada', realBalance: MONEY } as ProfileInfo
    StaticKey.GAME_SERVER_CONFIG = {
      params: { transports: ['websocket'], multiplex: false, reconnectionDelay: 1, reconnectionDelayMax: 5 },
    }
  }

  async play() {
    for (const table of this.server.tables.all()) {
      this.tellTruth(table)
      this.open(table)
    }
    this.waitForHand()
    await Promise.race([this.ended.then(() => this.leaveAll()), this.stuck])
    clearTimeout(this.patience)
    // Nobody goes home from a game that has got stuck.
    for (const [boardId, table] of sessions) table.disconnectSocket(boardId)
  }

  private fail = (what: string) => void this.failures.push(`seed ${this.seed}, ${what}`)

  private waitForHand() {
    clearTimeout(this.patience)
    this.patience = setTimeout(() => {
      this.fail(`no hand has ended for ${STUCK_AFTER / 1000} s`)
      this.giveUp()
    }, STUCK_AFTER)
  }

  /** Turns, streets and the end of each hand are compared with the server's own table. */
  private tellTruth(table: CashTable) {
    const push = table.push.bind(table)
    const tellEach = table.tellEach.bind(table)
    const marked = (message: TableMessage): Marked => {
      if (!table.viewers.has(this.account.userId)) return message
      this.truths.set(++this.told, {
        hand: table.handsPlayed,
        picture: initResponse(table, this.account),
        missing: this.missingCents(),
        seats: table.seats.map((player) => player && seatText(player.account.userId, player.stack / CENTS)),
      })
      return { ...message, truth: this.told }
    }
    const isChecked = ({ action }: TableMessage) => action === 'ResetResponse' || action === 'RoundResponse'
    table.push = (message, except) => push(isChecked(message) ? marked(message) : message, except)
    table.tellEach = (build) =>
      tellEach((account) => {
        const message = build(account)
        return message.action === 'TimeRemainResponse' && account === this.account ? marked(message) : message
      })
  }

  /** What was brought in, less all balances and all chips on the tables. */
  private missingCents() {
    const accounts = this.server.tables.all().flatMap((table) => table.botAccounts)
    const balances = [this.account, ...accounts].reduce((sum, account) => sum + account.balance('realBalance'), 0)
    const chips = this.server.tables.all().reduce((sum, table) => sum + table.chips, 0)
    return (accounts.length + 1) * MONEY * CENTS - balances - chips
  }

  private open(cashTable: CashTable) {
    const { roomId } = cashTable
    const table = GameDataService.getInstance(`${roomId}`)
    const chance = seeded(this.seed * 31 + this.opened.push(table))
    const trouble = new Trouble(table, chance, (what) => this.fail(`table ${roomId}, ${what}`))
    const take = table.responseAccumulator
    table.responseAccumulator = (push) => {
      take(push)
      const { truth: mark = 0 } = readMessage<Marked>(push) ?? {}
      const truth = this.truths.get(mark)
      this.truths.delete(mark)
      if (truth && !this.exits.has(table)) this.check(table, truth, trouble.isHandClean)
    }
    const leave = () => {
      if (!this.exits.has(table)) void this.leave(table).then(() => this.open(cashTable))
    }
    const throwOut = () => cashTable.viewers.get(this.account.userId)?.disconnect()
    new RandomPlayer(table, chance, { leave, throwOut, isOver: () => this.isOver })
    table.connectToSocket(`${roomId}`, `localhost:${this.server.port}`)
    // Nobody comes back by himself after that.
    table.connectionManager.on(SocketEvents.RECONNECT_FAILED, leave)
    return table
  }

  private check({ boardId, boardModel }: GameDataService, truth: Truth, isHandClean: boolean) {
    const { hand, picture, missing, seats } = truth
    const isHandOver = !picture.playGroupId
    if (this.isDone || !(isHandOver || isHandClean)) return
    const wrong = misses(boardModel, picture)
    const seen = boardModel.players.toSorted((one, other) => one.tableIndex - other.tableIndex)
    seats.forEach((seat, place) => {
      const shown = seatText(seen[place]!.userId, seen[place]!.tempBetBalance)
      if (shown !== seat) wrong.push(`seat ${place} shows ${shown} instead of ${seat}`)
    })
    if (missing) wrong.push(`${missing} cents are missing`)
    if (wrong.length) this.fail(`table ${boardId}, hand ${hand}: ${wrong.join('; ')}`)
    else if (isHandOver) this.passed += 1
    if (isHandOver) this.waitForHand()
    if (this.isDone) this.end()
  }

  private get isDone() {
    return this.passed + this.failures.length >= this.hands
  }

  private leave(table: GameDataService) {
    const left = new Promise<void>((gone) =>
      table.on('boardResponseUpdate', (_board, action) => action === 'QuitTableResponse' && gone()),
    )
    this.exits.set(table, left)
    void table.sendExitTableRequest(table.boardId, table.boardId)
    return left
  }

  /** What a hand pays after the exit is told in the lobby, and here is none. */
  private finishHand(cashTable: CashTable) {
    const own = () => cashTable.playerOf(this.account.userId)
    const player = own()
    if (player && !player.reservation) sitOut(cashTable, player, true)
    return until(() => !own() || own()!.reservation || own()!.isSitOut)
  }

  /** Every chip goes home, and nobody listens any more. One table after the other, so that the last balance is told last. */
  private async leaveAll() {
    this.isOver = true
    for (const cashTable of this.server.tables.all()) {
      const boardId = `${cashTable.roomId}`
      this.waitForHand()
      do {
        // A table that is being left is opened once more after that.
        await Promise.all(this.exits.values())
        await this.finishHand(cashTable)
        await this.leave(sessions.get(boardId) ?? this.open(cashTable))
        // Whoever is thrown out cannot say good-bye, and his seat is still held.
      } while (sessions.has(boardId) || cashTable.playerOf(this.account.userId))
    }
    const shown = StaticKey.PROFILE_INFO_DATA?.realBalance
    const owned = this.account.realBalance
    if (shown !== owned) this.fail(`the player sees ${shown} instead of ${owned}`)
    if (sessions.size + dispatchers.size) this.fail('tables are left open')
    for (const { connectionManager } of this.opened) {
      const { socketIOService } = connectionManager
      const listeners = connectionManager.listenerCount() + socketIOService.listenerCount()
      if (listeners || socketIOService.socket?.connected) this.fail('a closed table still listens')
    }
  }
}

/** What keeps a program from ending by itself. */
const running = () =>
  process.getActiveResourcesInfo().filter((name) => /^(Timeout|Immediate|TCP(Socket|Server)Wrap)$/.test(name))

export async function soak(hands: number, seed: number) {
  // Broken messages are sent on purpose; those that ought to be read and are not end as failures.
  settings.logToConsole = false
  const before = running().length
  const server = await startServer({ tables: openTables(seed), changesPerSecond: 0 })
  writeLike(server.io, seed)
  const run = new Soak(server, hands, seed)
  await run.play()
  await server.close()
  // Sockets close a moment after they are told to.
  for (let turn = 0; turn < 20 && running().length > before; turn++) await new Promise((later) => setTimeout(later, 25))
  if (running().length > before) run.failures.push(`seed ${seed}, left over: ${running().join(', ')}`)
  return { passed: run.passed, failures: run.failures }
}
