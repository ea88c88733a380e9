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
  const guest = await enterLobby(server, ...args)
  sockets.push(guest.socket)
  return guest
}
async function goToTable(userId: number, roomId: number) {
  const guest = await toTable(server, userId, roomId)
  sockets.push(guest.socket)
  return guest
}
afterEach(async () => {
  for (const socket of sockets.splice(0)) socket.disconnect()
  await server.close()
})

const ended = (socket: Socket) =>
  new Promise((resolve) => (socket.connected ? socket.on('disconnect', resolve) : resolve(true)))
const refreshes = ({ heard }: LobbyTestPlayer) => heard.filter(({ action }) => /RoomRefresh/.test(action))
const ORCHARD = 111
const FRIDAY_NIGHT = 701

test('a client without a session cannot connect to the lobby', async () => {
  await open()
  const stranger = connectToLobby(server, 'made up')
  sockets.push(stranger)
  expect(await new Promise((resolve) => stranger.on('connect_error', resolve))).toMatchObject({
    message: 'Session expired',
  })
})

test('a player without an alias has to choose an unused one, and keeps it in later sessions', async () => {
  await open()
  await enter(2)
  const login = { userName: 'noalias.1' }
  const guest = await enter(1, 'first', login)
  const nameFor = async (aliasName: string, { ask } = guest) => {
    const info = await ask('PlayerInfoRequest', { aliasName })
    return 'displayUserName' in info ? info.displayUserName : info.errorCode
  }
  expect(await nameFor('noalias.1')).toBe(210)
  expect(await nameFor('guest 2')).toBe(210)
  expect(await nameFor('Ada')).toBe('Ada')
  expect(await nameFor('noalias.1', await enter(1, 'second', login))).toBe('Ada')
})

test('when a seat is taken, only clients that have the category of the table open get an update', async () => {
  await open()
  const [cash, practice, gone] = [await enter(1), await enter(2), await enter(3)]
  await cash.ask('TableRequest', { lobbyId: 1 })
  await practice.ask('TableRequest', { lobbyId: 1 })
  await practice.ask('TableRequest', { lobbyId: 4 })
  await gone.ask('TableRequest', { lobbyId: 1 })
  await gone.ask('LobbyRefreshRemoveRequest', { lobbyId: 1 })

  const player = await goToTable(2, ORCHARD)
  await player.ask('InitRequest')
  await player.sit(0, 100)
  const refresh = await cash.next('RoomRefreshResponse', ({ roomRefreshList }) =>
    roomRefreshList.some(({ playerRefresh }) => 'Guest 2' in playerRefresh),
  )
  expect(refresh).toMatchObject({ addDetails: {}, removeDetails: {} })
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
  const { lobbyDetailsMap } = await gone.ask('TableRequest', { lobbyId: 1 })
  expect(lobbyDetailsMap['19']?.find(({ id }) => id === ORCHARD)).toMatchObject({
    currentPlayerCount: 1,
    playersList: [2],
  })
  expect([refreshes(practice), refreshes(gone)]).toEqual([[], []])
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
  const { ask, next } = await enter(1, 's1', { userName: 'Grouped.1' })
  expect(await ask('PlayerInfoRequest', { aliasName: '' })).toMatchObject({ quickLobbyView: 1 })
  const list = await ask('TableRequest', { lobbyId: 1 })
  expect(list.lobbyDetailsMap).toEqual({})
  expect(list.cashGameGroupingDetails['19']).toMatchObject([
    { groupId: 1, playersCount: 5, runItTwiceTable: 0 },
    { groupId: 2, playersCount: 1, runItTwiceTable: 1 },
  ])
  const pick = async () => (await ask('CashGameGroupTableOpenRequest', { groupId: 1 })).tableDetails?.id
  expect(await pick()).toBe(8)

  const player = await goToTable(1, 8)
  await player.ask('InitRequest')
  await player.sit(2, 100)
  const refresh = await next('RoomRefreshResponse')
  expect(refresh).toMatchObject({
    roomRefreshList: [],
    cashGameGroupingRefresh: { 1: [{ groupId: 1, playersCount: 6 }] },
  })
  expect(await ask('CashGameGroupTableOpenRequest', { groupId: 77 })).toEqual({})
})

test('in the grouped view a tournament that moves to the next group is removed from the previous one', async () => {
  await open({ tournamentSecond: 1 })
  const { ask, heard } = await enter(1, 's1', { userName: 'Grouped.1' })
  const groups = (await ask('TableRequest', { lobbyId: 2 })).tournamentGroupingDetails['210']!
  const [OPEN, LATE] = [4, 3]
  const early = groups[OPEN]!.find(({ tournamentName }) => tournamentName === 'Daily Freeroll')!
  const ids = (part: unknown, group: number) => ((part as TournamentGroups)[group] ?? []).map(({ id }) => id)
  const moveOf = () =>
    heard.find(
      (push) => push.action === 'TournamentRoomRefreshResponse' && ids(push.removeDetails, OPEN).includes(early.id),
    )
  for (let second = 0; second < 1200 && !moveOf(); second++) {
    server.lobby.advanceTournaments()
    // The response arrives after the updates.
    if (second % 30 === 0) await ask('AllTicketRequest')
  }
  expect(moveOf()).toMatchObject({ addDetails: { [LATE]: [{ id: early.id, tournamentStatus: 8 }] } })
})

test('a private table only admits players who have entered its password', async () => {
  await open({ privatePassword: 'after eight' })
  const { ask } = await enter(1)
  const knock = (password: string) =>
    ask('PrivateTableRequest', { password: createHash('md5').update(password).digest('hex'), roomId: FRIDAY_NIGHT })

  expect(await knock('After eight')).toEqual({ status: false })
  const shutOut = await goToTable(1, FRIDAY_NIGHT)
  await ended(shutOut.socket)

  expect(await knock('after eight')).toEqual({ status: true })
  const letIn = await goToTable(1, FRIDAY_NIGHT)
  expect((await letIn.ask('InitRequest')).answer).toMatchObject({ action: 'InitResponse', roomId: FRIDAY_NIGHT })
})

test('signing in on another device ends the older session, but a reconnect does not', async () => {
  await open()
  const phone = await enter(1, 'phone')
  const again = await enter(1, 'phone')
  await again.ask('PlayerInfoRequest')
  expect([...phone.heard, ...again.heard]).toEqual([])

  const tablet = await enter(1, 'tablet')
  const over = { action: 'LogoutResponse', status: 2 }
  expect(await Promise.all([phone, again].map((one) => one.next('LogoutResponse')))).toEqual([over, over])
  await Promise.all([ended(phone.socket), ended(again.socket)])
  await expect(enter(1, 'tablet')).resolves.toBeDefined()
  expect(server.accounts.findBySession('phone')).toBeUndefined()
  expect(tablet.heard).toEqual([])
})

test('an older session that reconnects does not end the newer one', async () => {
  await open()
  const { account, socket } = await enter(1, 'phone')
  const cutOff = async () => {
    socket.disconnect()
    await until(() => server.lobby.clients.size === 0)
  }
  const comeBack = () =>
    new Promise((resolve) => {
      socket.once('connect', () => resolve('in')).once('connect_error', ({ message }) => resolve(message))
      socket.connect()
    })
  await cutOff()
  // The player has signed in on the tablet, where the lobby is still loading.
  server.accounts.signIn('tablet', account)
  expect(await comeBack()).toBe('in')
  expect(server.accounts.findBySession('tablet')).toBe(account)
  await cutOff()
  const tablet = await enter(1, 'tablet')
  expect(await comeBack()).toBe('Session expired')
  expect([tablet.heard, tablet.socket.connected]).toEqual([[], true])
})

test('a player who disconnects before the first snapshot of a table counts as disconnected there', async () => {
  await open()
  await enter(1)
  const table = await goToTable(1, ORCHARD)
  await table.ask('ReservedRequest', { tableIndex: 2, reserve: true })
  await table.ask('JoinTableRequest', { tempBalance: '50' })
  const { findPlayer } = server.tables.find(ORCHARD)!
  expect(findPlayer(1)?.isConnected).toBe(true)
  table.socket.disconnect()
  await until(() => findPlayer(1)?.isConnected === false)
})

test('refused connections to tables leave no namespaces behind', async () => {
  await open()
  const doors = () => server.io._nsps.size
  const before = doors()
  for (const name of [ORCHARD, `0${ORCHARD}`, `00${ORCHARD}`]) {
    const stranger = io(`http://127.0.0.1:${server.port}/ws/${name}`, { transports: ['websocket'], multiplex: false })
    sockets.push(stranger)
    await new Promise((resolve) => stranger.on('connect_error', resolve))
  }
  expect(doors()).toBe(before)
})

test('a client that floods the server is disconnected, but other clients are not', async () => {
  await open()
  const [flooder, player] = [await enter(1), await enter(2)]
  for (let sent = 0; sent < 3000; sent++) flooder.socket.emit('request', { type: 'AllTicketRequest', classObj: {} })
  await ended(flooder.socket)
  expect(await player.ask('AllTicketRequest')).toHaveProperty('myTicketTournaments')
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
  const guest = await enter(1)
  expect(await guest.ask('userPlayedTableRequest')).toBe('')
  await guest.ask('TableRequest', { lobbyId: 1 })
  expect(guest.heard).toEqual([])

  const table = await goToTable(1, 9)
  await table.ask('InitRequest')
  await table.sit(1, 150)
  const money = { action: 'BalanceRefreshResponse', realBalance: 1100, playMoneyBalance: 25_000 }
  expect(await guest.next('BalanceRefreshResponse')).toEqual(money)

  const ofTable = { gameType: 1, tournamentId: 0, roomId: 9 }
  const cards = { action: 'PlayerTableCardsResponse', ...ofTable, playerCards: 'club_6,heart_11' }
  expect(await guest.next('PlayerTableCardsResponse')).toEqual(cards)
  expect(await guest.next('PlayerTimerResponse')).toEqual({ action: 'PlayerTimerResponse', ...ofTable, timerRun: true })

  // Sent again when the client returns to the lobby, because it gets no updates while a table is in front.
  guest.heard.length = 0
  await guest.ask('TableRequest', { lobbyId: 1 })
  expect(await guest.next('PlayerTableCardsResponse')).toEqual(cards)

  guest.heard.length = 0
  await guest.ask('userPlayedTableRequest')
  expect((await guest.next('CashGamePlayedTablesResponse')).tableDetails).toEqual([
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
  // Sent again, because a table that the app has only just opened doesn't have the player's cards yet.
  expect(await guest.next('PlayerTableCardsResponse')).toEqual(cards)
  await table.ask('FoldRequest')
  expect(await guest.next('PlayerTableCardsResponse', ({ playerCards }) => !playerCards)).toBeDefined()
})

test('a table that a player has left during a hand is not reopened, unless they went back to watch', async () => {
  await open({ tables: [{ ...TEST_TABLE, pace: 0.2, bots: 1, hands: [{ actions: { 0: ['allin'] } }] }] })
  const guest = await enter(1)
  const table = await goToTable(1, TEST_TABLE.roomId)
  await table.ask('InitRequest')
  await table.sit(1, 40)
  await table.next('TimeRemainResponse', ({ userId }) => userId === 1)
  await table.ask('CallRequest')
  // Keeps the hand running: the next card is never dealt.
  server.tables.find(TEST_TABLE.roomId)!.play!.cancelNextStep!()
  const opensAgain = async () => {
    await guest.ask('userPlayedTableRequest')
    await guest.ask('TableRequest', { lobbyId: 1 })
    return guest.heard.some(({ action }) => action === 'CashGamePlayedTablesResponse')
  }
  await table.ask('QuitTableRequest')
  table.socket.disconnect()
  expect(await opensAgain()).toBe(false)
  await (await goToTable(1, TEST_TABLE.roomId)).ask('InitRequest')
  expect(await opensAgain()).toBe(true)
})

test('after an app restart, a table with chips is in front of a table with only a reservation', async () => {
  await open({ tables: [1, 2, 3].map((roomId) => ({ ...TEST_TABLE, roomId })) })
  const guest = await enter(1)
  for (const roomId of [1, 2, 3]) {
    const table = await goToTable(1, roomId)
    if (roomId === 2) await table.sit(0, 100)
    else await table.ask('ReservedRequest', { tableIndex: 0, reserve: true })
  }
  await guest.ask('userPlayedTableRequest')
  const { tableDetails } = await guest.next('CashGamePlayedTablesResponse')
  expect(Object.values(tableDetails).map(({ tableId }) => tableId)).toEqual([1, 3, 2])
})

test('bots only join and leave tables in an open lobby category, and join a player who sits alone', async () => {
  await open({ changesPerSecond: 200 })
  const quiet = server.tables.getTables().map(({ players }) => players.length)
  const guest = await enter(1)
  await guest.ask('TableRequest', { lobbyId: 1 })
  const { roomRefreshList } = await guest.next('RoomRefreshResponse')
  expect(roomRefreshList[0]?.lobbyId).toBe(1)
  const practice = server.tables
    .getTables()
    .flatMap(({ options, players }, n) => (options.lobbyId === 4 ? [players.length - quiet[n]!] : []))
  expect(practice.every((change) => change === 0)).toBe(true)

  const table = await goToTable(1, ORCHARD)
  await table.ask('InitRequest')
  await table.sit(2, 100)
  await table.next('UserJoinActionResponse')
  expect(await table.next('StartGameResponse')).toMatchObject({ playing: true })
})

test('closing the server leaves no timers or connections behind', async () => {
  const visit = async () => {
    await open({ changesPerSecond: 50 })
    const guest = await enter(1)
    await guest.ask('TableRequest', { lobbyId: 1 })
    const table = await goToTable(1, 101)
    await table.ask('InitRequest')
    const ends = [ended(guest.socket), ended(table.socket)]
    await server.close()
    await Promise.all(ends)
  }
  const inUse = () => process.getActiveResourcesInfo().length
  const soon = () => new Promise((resolve) => setTimeout(resolve, 100))
  await visit()
  await soon()
  const before = inUse()
  for (let round = 0; round < 5; round++) await visit()
  // Closed resources are released with a short delay, which is longer on a slow machine.
  for (let tries = 0; tries < 50 && inUse() > before; tries++) await soon()
  expect(inUse()).toBeLessThanOrEqual(before)
})

test("a player's new avatar is shown at once at every table where they sit", async () => {
  await open()
  const { account } = await enter(1)
  await enter(2)
  const table = await goToTable(1, ORCHARD)
  const watcher = await goToTable(2, ORCHARD)
  for (const one of [table, watcher]) await one.ask('InitRequest')
  await table.sit(2, 100)
  server.lobby.changeAvatar(account, 11)
  expect(await watcher.next('AvatarResponse')).toMatchObject({ userId: 1, tableIndex: 2, avatarNumber: 11 })
})

test('a ticket is valid until its tournament starts', async () => {
  await open()
  const { myTicketTournaments } = await (await enter(1)).ask('AllTicketRequest')
  expect(myTicketTournaments).toHaveLength(3)
  for (const { regEndTime, tournamentStartTime } of myTicketTournaments) expect(regEndTime).toBe(tournamentStartTime)
})
