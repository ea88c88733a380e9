import { createHash } from 'node:crypto'
import { io, type Socket } from 'socket.io-client'
import type { TournamentGroups } from '#poker/services/protocol/lobbyMessages'
import { until } from '#shared/testing/until'
import { startServer, type RunningServer, type ServerOptions } from '../index'
import { connectToLobby, enterLobby, connectToTable as toTable, type LobbyTestPlayer } from './testClient'
import { TEST_TABLE } from '../tables/testTableOptions'

let server: RunningServer
const sockets: Socket[] = []

const open = async (options: ServerOptions = {}) =>
  (server = await startServer({ changesPerSecond: 0, pace: 0.01, ...options }))
async function enter(...args: Parameters<typeof enterLobby> extends [unknown, ...infer Rest] ? Rest : never) {
  const player = await enterLobby(server, ...args)
  sockets.push(player.socket)
  return player
}
async function openTable(userId: number, roomId: number) {
  const player = await toTable(server, userId, roomId)
  sockets.push(player.socket)
  return player
}
afterEach(async () => {
  for (const socket of sockets.splice(0)) socket.disconnect()
  await server.close()
})

const waitForDisconnect = (socket: Socket) =>
  new Promise((resolve) => (socket.connected ? socket.on('disconnect', resolve) : resolve(true)))
const refreshes = ({ received }: LobbyTestPlayer) => received.filter(({ action }) => /RoomRefresh/.test(action))
const ORCHARD = 111
const FRIDAY_NIGHT = 701

test('a client without a session cannot connect to the lobby', async () => {
  await open()
  const client = connectToLobby(server, 'made up')
  sockets.push(client)
  expect(await new Promise((resolve) => client.on('connect_error', resolve))).toMatchObject({
    message: 'Session expired',
  })
})

test('a player without an alias has to choose an unused one, and keeps it in later sessions', async () => {
  await open()
  await enter(2)
  const login = { userName: 'noalias.1' }
  const player = await enter(1, 'first', login)
  const requestName = async (aliasName: string, { send } = player) => {
    const info = await send('PlayerInfoRequest', { aliasName })
    return 'displayUserName' in info ? info.displayUserName : info.errorCode
  }
  expect(await requestName('noalias.1')).toBe(210)
  expect(await requestName('guest 2')).toBe(210)
  expect(await requestName('Ada')).toBe('Ada')
  expect(await requestName('noalias.1', await enter(1, 'second', login))).toBe('Ada')
})

test('when a seat is taken, only clients that have the category of the table open get an update', async () => {
  await open()
  const [cash, practice, inactive] = [await enter(1), await enter(2), await enter(3)]
  await cash.send('TableRequest', { lobbyId: 1 })
  await practice.send('TableRequest', { lobbyId: 1 })
  await practice.send('TableRequest', { lobbyId: 4 })
  await inactive.send('TableRequest', { lobbyId: 1 })
  await inactive.send('LobbyRefreshRemoveRequest', { lobbyId: 1 })

  const player = await openTable(2, ORCHARD)
  await player.send('InitRequest')
  await player.sit(0, 100)
  const refresh = await cash.waitFor('RoomRefreshResponse', ({ roomRefreshList }) =>
    roomRefreshList.some(({ playerRefresh }) => 'Guest 2' in playerRefresh),
  )
  expect([refresh.addDetails, refresh.removeDetails]).toEqual([{}, {}])
  expect(refresh.roomRefreshList).toEqual([
    {
      id: ORCHARD,
      lobbyId: 1,
      gameId: 1,
      maxPlayers: 6,
      currentPlayerCount: 1,
      waitingListUsers: [],
      playerRefresh: { 'Guest 2': 100 },
      anonumousPlayers: null,
    },
  ])
  const { lobbyDetailsMap } = await inactive.send('TableRequest', { lobbyId: 1 })
  expect(lobbyDetailsMap['19']?.find(({ id }) => id === ORCHARD)).toMatchObject({
    currentPlayerCount: 1,
    playersList: [2],
  })
  expect([refreshes(practice), refreshes(inactive)]).toEqual([[], []])
})

test('in the grouped view, similar tables share a row, and the server picks a table with a free seat', async () => {
  const [kestrel, twin, other] = [
    TEST_TABLE,
    { ...TEST_TABLE, roomId: 8 },
    { ...TEST_TABLE, roomId: 9, bigBlind: 4 },
  ].map((table, index) => ({
    ...table,
    maxPlayers: 3,
    bots: [3, 2, 1][index],
    runItTwice: index !== 1,
    lobbyId: 1 as const,
  }))
  await open({ tables: [kestrel!, twin!, other!] })
  const { send, waitFor } = await enter(1, 's1', { userName: 'Grouped.1' })
  expect(await send('PlayerInfoRequest', { aliasName: '' })).toMatchObject({ quickLobbyView: 1 })
  const list = await send('TableRequest', { lobbyId: 1 })
  expect(list.lobbyDetailsMap).toEqual({})
  expect(list.cashGameGroupingDetails['19']).toMatchObject([
    { groupId: 1, playersCount: 5, runItTwiceTable: 0 },
    { groupId: 2, playersCount: 1, runItTwiceTable: 1 },
  ])
  const pick = async () => (await send('CashGameGroupTableOpenRequest', { groupId: 1 })).tableDetails?.id
  expect(await pick()).toBe(8)

  const player = await openTable(1, 8)
  await player.send('InitRequest')
  await player.sit(2, 100)
  const refresh = await waitFor('RoomRefreshResponse')
  expect(refresh).toMatchObject({
    roomRefreshList: [],
    cashGameGroupingRefresh: { 1: [{ groupId: 1, playersCount: 6 }] },
  })
  expect(await send('CashGameGroupTableOpenRequest', { groupId: 77 })).toEqual({})
})

test('in the grouped view a tournament that moves to the next group is removed from the previous one', async () => {
  await open({ tournamentSecond: 1 })
  const { send, received } = await enter(1, 's1', { userName: 'Grouped.1' })
  const groups = (await send('TableRequest', { lobbyId: 2 })).tournamentGroupingDetails['210']!
  const [OPEN, LATE] = [4, 3]
  const tournament = groups[OPEN]!.find(({ tournamentName }) => tournamentName === 'Daily Freeroll')!
  const ids = (groups: unknown, group: number) => ((groups as TournamentGroups)[group] ?? []).map(({ id }) => id)
  const findMove = () =>
    received.find(
      (push) =>
        push.action === 'TournamentRoomRefreshResponse' && ids(push.removeDetails, OPEN).includes(tournament.id),
    )
  for (let second = 0; second < 1200 && !findMove(); second++) {
    server.lobby.advanceTournaments()
    // Wait for a response, which only arrives after the updates.
    if (second % 30 === 0) await send('AllTicketRequest')
  }
  expect(findMove()).toMatchObject({ addDetails: { [LATE]: [{ id: tournament.id, tournamentStatus: 8 }] } })
})

test('a private table only admits players who have entered its password', async () => {
  await open({ privatePassword: 'after eight' })
  const { send } = await enter(1)
  const enterPassword = (password: string) =>
    send('PrivateTableRequest', { password: createHash('md5').update(password).digest('hex'), roomId: FRIDAY_NIGHT })

  expect(await enterPassword('After eight')).toEqual({ status: false })
  const refused = await openTable(1, FRIDAY_NIGHT)
  await waitForDisconnect(refused.socket)

  expect(await enterPassword('after eight')).toEqual({ status: true })
  const admitted = await openTable(1, FRIDAY_NIGHT)
  expect((await admitted.send('InitRequest')).answer).toMatchObject({ action: 'InitResponse', roomId: FRIDAY_NIGHT })
})

test('signing in on another device ends the older session, but a reconnect does not', async () => {
  await open()
  const phone = await enter(1, 'phone')
  const again = await enter(1, 'phone')
  await again.send('PlayerInfoRequest')
  expect([...phone.received, ...again.received]).toEqual([])

  const tablet = await enter(1, 'tablet')
  const logout = { action: 'LogoutResponse', status: 2 }
  expect(await Promise.all([phone, again].map((player) => player.waitFor('LogoutResponse')))).toEqual([logout, logout])
  await Promise.all([waitForDisconnect(phone.socket), waitForDisconnect(again.socket)])
  await expect(enter(1, 'tablet')).resolves.toBeDefined()
  expect(server.accounts.findBySession('phone')).toBeUndefined()
  expect(tablet.received).toEqual([])
})

test('an older session that reconnects does not end the newer one', async () => {
  await open()
  const { account, socket } = await enter(1, 'phone')
  const disconnectPhone = async () => {
    socket.disconnect()
    await until(() => server.lobby.clients.size === 0)
  }
  const reconnectPhone = () =>
    new Promise((resolve) => {
      socket.once('connect', () => resolve('in')).once('connect_error', ({ message }) => resolve(message))
      socket.connect()
    })
  await disconnectPhone()
  // Simulate a player who has signed in on the tablet, where the lobby is still loading.
  server.accounts.signIn('tablet', account)
  expect(await reconnectPhone()).toBe('in')
  expect(server.accounts.findBySession('tablet')).toBe(account)
  await disconnectPhone()
  const tablet = await enter(1, 'tablet')
  expect(await reconnectPhone()).toBe('Session expired')
  expect([tablet.received, tablet.socket.connected]).toEqual([[], true])
})

test('a player who disconnects before the first snapshot of a table counts as disconnected there', async () => {
  await open()
  await enter(1)
  const table = await openTable(1, ORCHARD)
  await table.send('ReservedRequest', { tableIndex: 2, reserve: true })
  await table.send('JoinTableRequest', { tempBalance: '50' })
  const { findPlayer } = server.tables.find(ORCHARD)!
  expect(findPlayer(1)?.isConnected).toBe(true)
  table.socket.disconnect()
  await until(() => findPlayer(1)?.isConnected === false)
})

test('refused connections to tables leave no namespaces behind', async () => {
  await open()
  const countNamespaces = () => server.io._nsps.size
  const before = countNamespaces()
  for (const name of [ORCHARD, `0${ORCHARD}`, `00${ORCHARD}`]) {
    const client = io(`http://127.0.0.1:${server.port}/ws/${name}`, { transports: ['websocket'], multiplex: false })
    sockets.push(client)
    await new Promise((resolve) => client.on('connect_error', resolve))
  }
  expect(countNamespaces()).toBe(before)
})

test('a client that floods the server is disconnected, but other clients are not', async () => {
  await open()
  const [flooder, player] = [await enter(1), await enter(2)]
  for (let sent = 0; sent < 3000; sent++) flooder.socket.emit('request', { type: 'AllTicketRequest', classObj: {} })
  await waitForDisconnect(flooder.socket)
  expect(await player.send('AllTicketRequest')).toHaveProperty('myTicketTournaments')
})

test('in the lobby a player gets updates of their balance, and of their cards and turns at open tables', async () => {
  await open({ tables: [] })
  server.lobby.openTable({
    ...TEST_TABLE,
    roomId: 9,
    maxPlayers: 2,
    bots: 1,
    hands: [{ holeCards: { 1: 'club_6,heart_11' }, actions: { 0: ['call', 'raise 8'] } }],
  })
  const player = await enter(1)
  expect(await player.send('userPlayedTableRequest')).toBe('')
  await player.send('TableRequest', { lobbyId: 1 })
  expect(player.received).toEqual([])

  const table = await openTable(1, 9)
  await table.send('InitRequest')
  await table.sit(1, 150)
  const money = { action: 'BalanceRefreshResponse', realBalance: 1100, playMoneyBalance: 25_000 }
  expect(await player.waitFor('BalanceRefreshResponse')).toEqual(money)

  const ofTable = { gameType: 1, tournamentId: 0, roomId: 9 }
  const cards = { action: 'PlayerTableCardsResponse', ...ofTable, playerCards: 'club_6,heart_11' }
  expect(await player.waitFor('PlayerTableCardsResponse')).toEqual(cards)
  expect(await player.waitFor('PlayerTimerResponse')).toEqual({
    action: 'PlayerTimerResponse',
    ...ofTable,
    timerRun: true,
  })

  // When the client returns to the lobby, the server sends the hands again, because the client receives no updates
  // while a table covers the lobby.
  player.received.length = 0
  await player.send('TableRequest', { lobbyId: 1 })
  expect(await player.waitFor('PlayerTableCardsResponse')).toEqual(cards)

  player.received.length = 0
  await player.send('userPlayedTableRequest')
  expect((await player.waitFor('CashGamePlayedTablesResponse')).tableDetails).toEqual([
    {
      lobbyId: 1,
      gameId: 1,
      ritGame: 0,
      maxPlayers: 2,
      tableId: 9,
      tournamentId: 0,
      tournamentName: 'Harbour',
      smallBlind: 1,
      bigBlind: 2,
      serverURL: `localhost:${server.port}`,
    },
  ])
  // The server sends the hands after the list, because a table that the app has only just opened doesn't have the
  // player's cards yet.
  expect(await player.waitFor('PlayerTableCardsResponse')).toEqual(cards)
  await table.send('FoldRequest')
  expect(await player.waitFor('PlayerTableCardsResponse', ({ playerCards }) => !playerCards)).toBeDefined()
})

test('a table that a player has left during a hand is not reopened, unless they went back to watch', async () => {
  await open({ tables: [{ ...TEST_TABLE, pace: 0.2, bots: 1, hands: [{ actions: { 0: ['allin'] } }] }] })
  const player = await enter(1)
  const table = await openTable(1, TEST_TABLE.roomId)
  await table.send('InitRequest')
  await table.sit(1, 40)
  await table.waitFor('TimeRemainResponse', ({ userId }) => userId === 1)
  await table.send('CallRequest')
  // Cancel the next card, so that the hand keeps running.
  server.tables.find(TEST_TABLE.roomId)!.play!.cancelNextStep!()
  const opensAgain = async () => {
    await player.send('userPlayedTableRequest')
    await player.send('TableRequest', { lobbyId: 1 })
    return player.received.some(({ action }) => action === 'CashGamePlayedTablesResponse')
  }
  await table.send('QuitTableRequest')
  table.socket.disconnect()
  expect(await opensAgain()).toBe(false)
  await (await openTable(1, TEST_TABLE.roomId)).send('InitRequest')
  expect(await opensAgain()).toBe(true)
})

test('after an app restart, a table with chips is in front of a table with only a reservation', async () => {
  await open({ tables: [1, 2, 3].map((roomId) => ({ ...TEST_TABLE, roomId })) })
  const player = await enter(1)
  for (const roomId of [1, 2, 3]) {
    const table = await openTable(1, roomId)
    if (roomId === 2) await table.sit(0, 100)
    else await table.send('ReservedRequest', { tableIndex: 0, reserve: true })
  }
  await player.send('userPlayedTableRequest')
  const { tableDetails } = await player.waitFor('CashGamePlayedTablesResponse')
  expect(Object.values(tableDetails).map(({ tableId }) => tableId)).toEqual([1, 3, 2])
})

test('bots only join and leave tables in an open lobby category, and join a player who sits alone', async () => {
  await open({ changesPerSecond: 200 })
  const initialCounts = server.tables.getTables().map(({ players }) => players.length)
  const player = await enter(1)
  await player.send('TableRequest', { lobbyId: 1 })
  const { roomRefreshList } = await player.waitFor('RoomRefreshResponse')
  expect(roomRefreshList[0]?.lobbyId).toBe(1)
  const practice = server.tables
    .getTables()
    .flatMap(({ options, players }, n) => (options.lobbyId === 4 ? [players.length - initialCounts[n]!] : []))
  expect(practice.every((change) => change === 0)).toBe(true)

  const table = await openTable(1, ORCHARD)
  await table.send('InitRequest')
  await table.sit(2, 100)
  await table.waitFor('UserJoinActionResponse')
  expect(await table.waitFor('StartGameResponse')).toMatchObject({ playing: true })
})

test('closing the server leaves no timers or connections behind', async () => {
  const playSession = async () => {
    await open({ changesPerSecond: 50 })
    const player = await enter(1)
    await player.send('TableRequest', { lobbyId: 1 })
    const table = await openTable(1, 101)
    await table.send('InitRequest')
    const ends = [waitForDisconnect(player.socket), waitForDisconnect(table.socket)]
    await server.close()
    await Promise.all(ends)
  }
  const countResources = () => process.getActiveResourcesInfo().length
  const waitBriefly = () => new Promise((resolve) => setTimeout(resolve, 100))
  await playSession()
  await waitBriefly()
  const before = countResources()
  for (let round = 0; round < 5; round++) await playSession()
  // Wait until the closed resources are released, which takes longer on a slow machine.
  for (let tries = 0; tries < 50 && countResources() > before; tries++) await waitBriefly()
  expect(countResources()).toBeLessThanOrEqual(before)
})

test("a player's new avatar is shown at once at every table where they sit", async () => {
  await open()
  const { account } = await enter(1)
  await enter(2)
  const table = await openTable(1, ORCHARD)
  const spectator = await openTable(2, ORCHARD)
  for (const player of [table, spectator]) await player.send('InitRequest')
  await table.sit(2, 100)
  server.lobby.changeAvatar(account, 11)
  expect(await spectator.waitFor('AvatarResponse')).toMatchObject({ userId: 1, tableIndex: 2, avatarNumber: 11 })
})

test('a ticket is valid until its tournament starts', async () => {
  await open()
  const { myTicketTournaments } = await (await enter(1)).send('AllTicketRequest')
  expect(myTicketTournaments).toHaveLength(3)
  for (const { regEndTime, tournamentStartTime } of myTicketTournaments) expect(regEndTime).toBe(tournamentStartTime)
})
