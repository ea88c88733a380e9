/*
 * Stress tests a running server with real socket clients. The first test floods tables, lobby and
 * tournaments with partly valid random requests and checks after each round that the total money
 * and the tournament chips are unchanged. The others check how single connections are treated: one
 * that stops reading, one without a proper namespace, one with an oversized message, one that
 * sends too much before signing in, and one that signs in late. Server and clients run in the same
 * process, so the tests can read the server's state directly.
 */
import { io, Manager, type Socket } from 'socket.io-client'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { createSeededRandom } from './engine/seededRandom'
import { startServer, type RunningServer } from './index'
import { enterLobby } from './lobby/testClient'
import type { LobbyTableOptions } from './lobby/tableSeeds'
import type { Tournament } from './tournaments/Tournament'
import type { TournamentSeed } from './tournaments/seeds'
import { TEST_TABLE } from './tables/testTableOptions'
import { openTestSocket } from './tables/testTable'

jest.setTimeout(60_000)

/**
 * The last two aren't requests but names that every plain object inherits, in case a handler is
 * looked up by type.
 */
const REQUESTS =
  'InitRequest ReservedRequest JoinTableRequest SitoutRequest StandRequest QuitTableRequest WaitingListRequest waitBBStateRequest CallRequest CheckRequest FoldRequest RaiseRequest AdvancedCheckUpdateAction StraddleRequest AutoMuckRequest ChatMessageRequest ChatManageRequest PlayerNotesRequest SmilyRequest ThrowObjectRequest ShowCardRequest PlayerStatsRequest HandHistoryRequest TopupLoadRequest TopupRequest ThemeEngineRequest DealRequest DealProcessRequest RebuyRequest RebuyAutoButtonRequest AddonRequest AutoRebuyTargetRequest AutoAddonTargetRequest TournamentDetailsRequest TournamentObserveTableRequest ScheduledTournmentRegRequest PlayerInfoRequest TableRequest PrivateTableRequest userPlayedTableRequest __proto__ constructor'.split(
    ' ',
  )
const FIELDS =
  'tableIndex reserve tempBalance autoBuyIn sitOut add status betAmount checkKey straddle message userId buttonType MuteTime userName color toSeatIndex objectId showCardNo1 handIndex topupAmount themeEngineObject dealAccept doubleRebuy finalRebuy rebuyTarget addonTarget tableId lobbyId roomId action password aliasName'.split(
    ' ',
  )
/**
 * The last object can't be converted to a string or number: neither method is callable, so trying
 * it throws a TypeError.
 */
const VALUES: unknown[] = [null, '', 'x', '1e3', '__proto__', 'UNREGISTER', [], {}, { valueOf: 1, toString: 1 }]
// Includes a negative amount, a fraction of a cent and a number far beyond exact integers.
VALUES.push(-5, 0, 0.001, 1, 2, 3, 1e300, true, false)
const MOVES = ['RaiseRequest', 'RaiseRequest', 'CallRequest', 'CheckRequest', 'FoldRequest']
/** Valid values, so that some of the requests are accepted. */
const VALID_FIELDS = {
  reserve: true,
  tempBalance: 100,
  betAmount: 4,
  topupAmount: 20,
  action: 'REGISTER',
  finalRebuy: true,
}

const TABLE: LobbyTableOptions = {
  ...TEST_TABLE,
  roomId: 1,
  bots: 2,
  straddle: true,
}
/**
 * Bounties, re-entries, rebuys, add-ons and deals are all enabled, so that the random requests can
 * reach each way of moving money.
 */
const CUP: TournamentSeed = {
  name: 'Lantern Cup',
  kind: 1,
  seats: 4,
  room: 9,
  price: [10, 1],
  bounty: [5, 0.5],
  begins: { in: 1, every: 1 },
  chips: 500,
  levelMinutes: 1,
  lateUntil: 3,
  reEntry: true,
  rebuys: { until: 5, each: 3 },
  addOn: true,
  deals: true,
}

/** Returns the money that a tournament holds for its players, in cents. */
function getHeldMoney({ phase, prizes, collected, bounties, eliminatedEntrants }: Tournament) {
  // By now the prizes have been paid into accounts, so counting them here would count them twice.
  if (phase === TournamentStatusCode.FINISHED) return bounties
  // Until the prizes are fixed, the money is still in the collected sum.
  if (!prizes) return bounties + collected
  // Prizes of eliminated players are already in their accounts. With bounties of 20, prizes of 100
  // and 30 of them paid, the tournament still holds 20 + 100 - 30 = 90.
  const paid = eliminatedEntrants.reduce((sum, { prize }) => sum + prize, 0)
  return bounties + prizes.reduce((sum, prize) => sum + prize, 0) - paid
}

let server: RunningServer
const sockets: Socket[] = []
afterEach(async () => {
  // The list also keeps sockets from earlier tests; disconnecting them again has no effect.
  for (const socket of sockets) socket.disconnect()
  await server.close()
})

test('random requests cause no errors, and no money or chips are lost or created', async () => {
  // The server draws from the same generator as the test. The seed fixes the sequence of numbers,
  // but network timing decides who gets which.
  const random = createSeededRandom(5)
  const pick = <Item>(list: readonly Item[]) => list[random(list.length)]!
  // Collects the errors silently; they are checked at the end.
  const errors = jest.spyOn(console, 'error').mockImplementation(() => {})
  server = await startServer({ tables: [TABLE], tournaments: [CUP], pace: 0, changesPerSecond: 0, chance: random })
  const { accounts, tables, lobby } = server
  const { sharedContext } = lobby.tournaments
  // Adds up every place where money can be: the accounts of the operator, bots and players, the
  // chips on the cash table and what the tournaments hold. Anything left out would look like a
  // loss as soon as money moved there.
  const getTotalMoney = () => {
    const owners = [
      sharedContext.operatorAccount,
      ...sharedContext.tournamentBots,
      ...accounts.getAccounts(),
      ...tables.getTables()[0]!.botAccounts,
    ]
    const balances = owners.reduce(
      (sum, account) => sum + account.getBalance('realBalance'),
      tables.getTables()[0]!.chips,
    )
    return sharedContext.getTournaments().reduce((sum, tournament) => sum + getHeldMoney(tournament), balances)
  }
  // The players must have their accounts before the first total is taken, because new accounts
  // bring new money.
  const players = await Promise.all([1, 2, 3, 4].map((userId) => enterLobby(server, userId)))
  const before = getTotalMoney()
  lobby.tournaments.setClocksRunning(true)

  // The four lobby sockets take the first places in the list, which the loop below relies on.
  sockets.push(...players.map(({ socket }) => socket))
  const openTable = (userId: number) => {
    const tournament = pick(sharedContext.getTournaments())
    const table = tournament.findEntrant(userId)?.table
    // The cash table, the tournament's own path, and the player's table in it. Without such a
    // table, "01" is tried, which resembles the cash table's "1".
    const paths = ['1', `1:${tournament.id}TD`, table ? `1:${tournament.id}T${table.roomId}` : '01']
    const socket = openTestSocket(server.port, pick(paths), `authToken=s${userId}`)
    sockets.push(socket)
    const classObj = { ...VALID_FIELDS, tableIndex: random(6) }
    // Valid requests to take a seat, so that hands are really played between the random ones.
    for (const type of ['InitRequest', 'ReservedRequest', 'JoinTableRequest'])
      socket.emit('request', { type, classObj })
    // If an action isn't allowed, the server sends the turn again, and the player tries another action.
    socket.on('response', ({ classObj: { action, userId: turn } }: { classObj: Record<string, unknown> }) => {
      // Every client sees everyone's turns, so it only reacts to those of its own player.
      if (action !== 'TimeRemainResponse' || turn !== userId) return
      socket.emit('request', { type: pick(MOVES), classObj: { betAmount: 500 } })
    })
  }
  // Keeps each field with a chance of one half, as random(2) is 0 or 1, and gives it an arbitrary
  // value.
  const fields = () => Object.fromEntries(FIELDS.filter(() => random(2)).map((name) => [name, pick(VALUES)]))
  for (let round = 0; round < 800; round++) {
    if (round % 10 === 0) openTable(1 + random(4))
    // Removes one of the places 4 to 19, so the lobby sockets at 0 to 3 stay connected.
    if (sockets.length > 20) sockets.splice(4 + random(16), 1)[0]!.disconnect()
    for (let sent = 0; sent < 10; sent++) {
      // Half of the requests get valid values over the random ones. Otherwise random(2) is 0, and
      // spreading 0 adds nothing.
      const classObj = { ...fields(), ...(random(2) && { ...VALID_FIELDS, tableIndex: random(6) }) }
      // About one message in 50 isn't a request object at all, but a bare value.
      pick(sockets).emit('request', random(50) ? { type: pick(REQUESTS), classObj } : pick(VALUES))
    }
    if (round % 2 === 0) lobby.advanceTournaments()
    // Gives the event loop time to deliver the messages, since the server runs in this process.
    await new Promise((resolve) => setTimeout(resolve, 1))
    for (const { isRunning, entries, rebuys, addOns, chips, tables: openTables } of sharedContext.getTournaments()) {
      // Tables count hundredths of chips. 4 entries, 2 rebuys and 1 add-on must give 7 * 500 =
      // 3,500 chips.
      const chipsInPlay = openTables.reduce((sum, table) => sum + table.chips, 0) / 100
      if (isRunning) expect(chipsInPlay).toBe((entries + rebuys + addOns) * chips)
    }
    expect(getTotalMoney()).toBe(before)
  }

  expect(errors.mock.calls).toEqual([])
  // Shows that play really took place; if all requests had been refused, the checks above would
  // prove little.
  expect(tables.getTables()[0]!.handsPlayed).toBeGreaterThan(10)
  expect(sharedContext.getTournaments().length).toBeGreaterThan(2)
  errors.mockRestore()
})

test('a client that never reads the responses is disconnected, and does not slow down other clients', async () => {
  server = await startServer({ tables: [TABLE], pace: 0, changesPerSecond: 0 })
  server.accounts.signIn('deaf', { userId: 1, userName: 'Deaf', realBalance: 100, practiceBalance: 0 })
  const socket = openTestSocket(server.port, '1', 'authToken=deaf')
  sockets.push(socket)
  await new Promise<void>((resolve) => socket.on('connect', resolve))
  const message = 'x'.repeat(500)
  for (let note = 0; note < 100; note++)
    socket.emit('request', {
      type: 'PlayerNotesRequest',
      classObj: { userName: `Player ${note}`, color: '1', message },
    })
  // Only one client is connected to this table, so this is its counterpart on the server.
  const [serverSide] = await server.io.of('/ws/1').fetchSockets()
  // Simulate a client that keeps the connection open but no longer reads from it.
  const { transport } = socket.io.engine as unknown as { transport: { ws: { _socket: { pause: () => void } } } }
  // Pauses the underlying network socket, so unread responses pile up on the server's side. The
  // client wouldn't notice being disconnected either, which is why isDisconnected asks the server.
  transport.ws._socket.pause()

  const isDisconnected = () => !server.io.of('/ws/1').sockets.has(serverSide!.id)
  const before = process.memoryUsage().rss
  const responseTimes: number[] = []
  // Stops as soon as the server gives up on the client, after 100 rounds of 90 requests at the
  // latest.
  for (let round = 0; round < 100 && !isDisconnected(); round++) {
    for (let requestCount = 0; requestCount < 90; requestCount++)
      socket.emit('request', { type: 'InitRequest', classObj: { roomId: 1 } }, () => {})
    const start = Date.now()
    // Stands for another client, whose waiting time shows whether the backlog blocks the server.
    await fetch(`${server.url}/health`)
    responseTimes.push(Date.now() - start)
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  expect(isDisconnected()).toBe(true)
  // The median, because a slow machine can delay individual responses.
  expect(responseTimes.sort((a, b) => a - b)[responseTimes.length >> 1]).toBeLessThan(1000)
  expect(process.memoryUsage().rss - before).toBeLessThan(200_000_000)
})

test('the default namespace refuses connections, and an oversized message disconnects its sender', async () => {
  server = await startServer({ tables: [TABLE], changesPerSecond: 0 })
  const { socket } = await enterLobby(server, 1)
  const unusedConnection = io(server.url, { transports: ['websocket'], reconnection: false })
  sockets.push(unusedConnection, socket)
  // If the connection were accepted, this would never resolve and the test would time out.
  await new Promise((resolve) => unusedConnection.on('connect_error', resolve))
  socket.emit('anything', 'x'.repeat(100_000))
  await new Promise((resolve) => socket.on('disconnect', resolve))
})

test('a client that sends a second message before it is signed in is disconnected', async () => {
  server = await startServer({ tables: [TABLE], changesPerSecond: 0 })
  const manager = new Manager(server.url, { transports: ['websocket'], reconnection: false })
  const closeReason = new Promise((resolve) => manager.once('close', resolve))
  // One manager carries all three namespaces over a single connection, so the second message
  // arrives before the first sign-in is complete.
  for (const path of ['/ws/1', '/ws/2', '/ws/mainLobby']) sockets.push(manager.socket(path).connect())
  // The client reports this reason when the other side has closed the connection.
  expect(await closeReason).toBe('transport close')
})

test('a client can sign in on a connection that has been open for several pings', async () => {
  server = await startServer({ tables: [TABLE], changesPerSecond: 0 })
  // Applies to connections opened from now on, so several pings take milliseconds.
  Object.assign(server.io.engine.opts, { pingInterval: 10 })
  sockets.push((await enterLobby(server, 1, 's1')).socket)
  const options = { transports: ['websocket'], reconnection: false, query: { cookie: 'authToken=s1' } }
  const manager = new Manager(server.url, options)
  // The manager opens the connection by itself, without joining a namespace, so nobody is signed
  // in during these pings.
  for (let ping = 0; ping < 3; ping++) await new Promise<void>((resolve) => manager.once('ping', resolve))
  const socket = manager.socket('/ws/1')
  sockets.push(socket)
  // Rejecting on a disconnect makes the test fail at once, not only after the timeout.
  await new Promise<void>((resolve, reject) => socket.on('connect', resolve).on('disconnect', reject))
})
