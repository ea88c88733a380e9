import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import type { GroupTableDetails, TournamentStart } from '#poker/services/protocol/lobbyMessages'
import { addActiveTable, closeTable } from '#poker/services/table/openTables/activeTables'
import { GameDataService, tableSessions } from '#poker/services/table/GameDataService'
import { findOwnSeat } from '#poker/services/table/players'
import { sendRegistration } from '#poker/services/tournament/registration'
import { returnToOwnTable } from '#poker/services/tournament/enterTable'
import type { ServerOptions } from '#server/index'
import { TEST_TABLE } from '#server/tables/testTableOptions'
import { createPlayer } from '#server/tables/Player'
import { registerBot } from '#server/tournaments/botEntries'
import { startTournament } from '#server/tournaments/play'
import { addEntrant as enterTournament } from '#server/tournaments/registration'
import type { TournamentSeed } from '#server/tournaments/seeds'
import { payAndRemoveEntrant } from '#server/tournaments/results'
import { createTableStartMessage } from '#server/tournaments/seats'
import { openTestTournament } from '#server/tournaments/testPlayer'
import type { Tournament } from '#server/tournaments/Tournament'
import { until } from '#shared/testing/until'
import { DataService, getLobbyClient, lobbyClients } from './DataService'
import { leavePoker } from './leavePoker'
import { openTableData } from './openTableData'
import { replaceTableAfterMove, tournamentStartResponse } from './tableOpening'
import { toGroupTableRecord, toStartedTableRecord } from './tableRecords'

const getOpenTableIds = () => StaticKey.ACTIVE_TABLES_DATA.map(({ boardId }) => boardId)
/** Waits until the lobby has requested the player's tables and received them. */
const waitForPlayedTables = async () => {
  await until(() => !StaticKey.CALL_USER_PLAYED_REQUEST)
  // The server responds in order, so this response arrives after the tables.
  await getLobbyClient()!.getMyTicketResponse()
}

let opened: Awaited<ReturnType<typeof openTestTournament>>
afterEach(async () => {
  leavePoker()
  await opened.close()
})

/** Opens the lobby for the player Ada. The tournament hasn't started yet. */
async function openLobby(seed: Partial<TournamentSeed>, options: ServerOptions = {}) {
  // With these chips and levels, no player is eliminated. Otherwise, the server would move the remaining players.
  opened = await openTestTournament({ levelMinutes: 60, chips: 1_000_000, ...seed }, { pace: 0.001, ...options })
  const { server, connectPlayer } = opened
  const ada = await connectPlayer(1)
  // Disable the tables' automatic reconnection, so that the tests control it.
  StaticKey.GAME_SERVER_CONFIG = { ws: 'ws', server: 'localhost', port: server.port, params: { reconnection: false } }
  StaticKey.sockConClientParams = { sessionId: 's1' }
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.LOBBY
  const lobby = DataService.getInstance('/ws/mainLobby')
  await waitForPlayedTables()
  return { ...opened, ada, lobby }
}

async function dropConnection({ connectionManager }: DataService | GameDataService) {
  const disconnected = new Promise((resolve) => connectionManager.once('disconnect', resolve))
  connectionManager.socketIOService.socket!.io.engine.close()
  await disconnected
}

/** Connects the table in front, as the table screen does. */
async function connectTableInFront() {
  const { boardId, serverURL } = StaticKey.ACTIVE_TABLES_DATA.find(({ active }) => active)!
  const table = GameDataService.getInstance(boardId)
  table.connectToSocket(boardId, serverURL)
  await until(() => table.connection.state.current.kind === 'live')
  return table
}

/** A tournament connection that never receives a response. */
const createUnresponsiveTournament = (tourId: number) => ({ tourId, sendRequest: async () => undefined }) as never

test.each([
  ['enters again', ({ id }: Tournament) => sendRegistration(createUnresponsiveTournament(id), 1), 'after a reconnect'],
  [
    'presses "Join Now"',
    ({ id }: Tournament) => returnToOwnTable(createUnresponsiveTournament(id), id),
    'with the next list',
  ],
  ['signs in again', leavePoker, 'after a reconnect'],
])(
  'a tournament that the player has left opens no table until the player %s',
  async (_how, returnToTournament, when) => {
    const { tournament, ada, lobby } = await openLobby({ seats: 3 })
    const disconnectBriefly = async (whileDisconnected?: () => Promise<unknown>) => {
      await dropConnection(lobby)
      await whileDisconnected?.()
      lobby.connectionManager.retry()
      await waitForPlayedTables()
    }
    await disconnectBriefly(async () => {
      await ada.register()
      await ada.lobby.waitFor('TournamentTableStartResponse')
    })
    const entrant = tournament.findEntrant(1)!
    const getOwnTableId = () => `${tournament.id}T${entrant.table!.roomId}`
    const firstTableId = getOwnTableId()
    expect(getOpenTableIds()).toEqual([firstTableId])
    const table = await connectTableInFront()
    await disconnectBriefly()
    expect(getOpenTableIds()).toEqual([firstTableId])
    // An open table must not reload when the server lists it again.
    expect(tableSessions.get(firstTableId)).toBe(table)

    await table.sendExitTableRequest(0, firstTableId)
    // Simulate that the server moves the player's seat to another table in the meantime.
    entrant.table = tournament.tables.find((candidate) => candidate !== entrant.table)!
    await disconnectBriefly()
    expect(getOpenTableIds()).toEqual([])

    await returnToTournament(tournament)
    if (!lobbyClients.size) DataService.getInstance('/ws/mainLobby')
    else if (when === 'with the next list') lobby.pauseStartSocketListerner(false)
    else await dropConnection(lobby).then(() => lobby.connectionManager.retry())
    await until(() => getOpenTableIds().length > 0)
    expect(getOpenTableIds()).toEqual([getOwnTableId()])
  },
)

test.each(['lobby', 'table'] as const)(
  'a player who was moved while disconnected has only one open table when the %s reconnects first',
  async (first) => {
    const { tournament, ada, lobby } = await openLobby({ seats: 3 })
    await ada.register()
    await until(() => getOpenTableIds().length > 0)
    const oldTable = await connectTableInFront()
    await Promise.all([dropConnection(lobby), dropConnection(oldTable)])

    const entrant = tournament.findEntrant(1)!
    const newTable = tournament.tables.find((candidate) => candidate !== entrant.table)!
    entrant.movedFrom.set(entrant.table!, false)
    entrant.table = newTable
    const newTableId = `${tournament.id}T${newTable.roomId}`
    const reconnect = {
      async lobby() {
        lobby.connectionManager.retry()
        await waitForPlayedTables()
        expect(getOpenTableIds()).toEqual([newTableId])
        await connectTableInFront()
      },
      async table() {
        oldTable.connectionManager.retry()
        await until(() => !tableSessions.has(oldTable.boardId))
      },
    }
    await reconnect[first]()
    await reconnect[first === 'lobby' ? 'table' : 'lobby']()
    expect(StaticKey.ACTIVE_TABLES_DATA).toMatchObject([{ boardId: newTableId, active: true }])
    expect([...tableSessions.keys()]).toEqual([newTableId])
  },
)

test.each([
  ['on a phone', tournamentStartResponse],
  ['on desktop', (_lobby: DataService, start: TournamentStart) => replaceTableAfterMove(toStartedTableRecord(start))],
])('%s, entering a tournament again at another table closes the previous result', async (where, openNewTable) => {
  const { tournament, ada, lobby } = await openLobby({ seats: 3 })
  await ada.register()
  await until(() => getOpenTableIds().length > 0)
  const oldTable = await connectTableInFront()
  const entrant = tournament.findEntrant(1)!
  const newTable = tournament.tables.find((candidate) => candidate !== entrant.table)!
  payAndRemoveEntrant(tournament, entrant)
  await until(() => !!oldTable.result)
  await sendRegistration(createUnresponsiveTournament(tournament.id), 1)
  StaticKey.IS_DESKTOP_BROWSER = where === 'on desktop'
  openNewTable(lobby, createTableStartMessage(tournament, newTable))
  StaticKey.IS_DESKTOP_BROWSER = false
  expect(getOpenTableIds()).toEqual([`${tournament.id}T${newTable.roomId}`])
})

test.each<[string, boolean]>([
  ['stays closed', false],
  ['opens again if the player has entered the tournament again', true],
])(
  'after the player has closed a tournament result while disconnected, its table %s',
  async (_what, hasEnteredAgain) => {
    const { tournament, ada, lobby } = await openLobby({ seats: 3 })
    await ada.register()
    await until(() => getOpenTableIds().length > 0)
    const table = await connectTableInFront()
    const entrant = tournament.findEntrant(1)!
    const { table: ownTable } = entrant
    payAndRemoveEntrant(tournament, entrant)
    await until(() => !!table.result)
    await Promise.all([dropConnection(lobby), dropConnection(table)])
    if (hasEnteredAgain) {
      await sendRegistration(createUnresponsiveTournament(tournament.id), 1)
      Object.assign(entrant, { table: ownTable, resultAt: null })
    }
    await table.sendExitTableRequest(0, table.boardId)
    lobby.connectionManager.retry()
    await waitForPlayedTables()
    expect(getOpenTableIds()).toEqual(hasEnteredAgain ? [table.boardId] : [])
  },
)

test('a player who opens a table again before the server has received their exit keeps the seat', async () => {
  const { server, ada } = await openLobby({}, { tables: [TEST_TABLE] })
  const { seats } = server.tables.find(7)!
  seats[0] = createPlayer(0, ada.account, 0)
  const openHarbour = () => {
    void openTableData(StaticKey.LOBBY_TABLE_MODAL_DATA.find(({ roomId }) => roomId === 7)!)
    return connectTableInFront()
  }
  const table = await openHarbour()
  await dropConnection(table)
  jest.spyOn(table.connectionManager, 'retry').mockImplementation() // the network is still down
  await table.sendExitTableRequest(7, '7')
  closeTable('7')
  const reopenedTable = await openHarbour()
  expect(findOwnSeat(reopenedTable.boardModel)?.tableIndex).toBe(0)
})

test('after a restart, unread results open behind the table with a seat, up to the table limit', async () => {
  const cup: TournamentSeed = {
    name: 'Cup',
    kind: 1,
    seats: 3,
    room: 3,
    begins: { in: 999, every: 999 },
    levelMinutes: 60,
  }
  const { server, ada } = await openLobby(
    {},
    { tables: [TEST_TABLE], tournaments: Array.from({ length: 4 }, () => cup) },
  )
  const cups = [...server.lobby.tournaments.sharedContext.getTournaments()]
  for (const tournament of cups) {
    enterTournament(tournament, ada.account)
    startTournament(tournament)
    payAndRemoveEntrant(tournament, tournament.findEntrant(1)!)
  }
  const [harbour] = server.tables.getTables()
  harbour!.seats[0] = createPlayer(0, ada.account, 0)
  leavePoker()
  DataService.getInstance('/ws/mainLobby')
  await waitForPlayedTables()
  expect(getOpenTableIds()).toEqual([...cups.slice(0, 3).map(({ id }) => expect.stringMatching(`${id}T`)), '7'])
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ active }) => active)).toEqual([false, false, false, true])
})

test.each([
  ['comes to the front if the tournament page is open', SCREEN_NAMES.TOURNAMENTDETAILS, true],
  ['stays behind while the player is at another table', SCREEN_NAMES.GAME, false],
])('when the player registers late, the table that they were watching %s', async (_where, screen, isInFront) => {
  const { tournament, ada } = await openLobby({
    seats: 3,
    lateUntil: 9,
    begins: { in: 999, every: 999 },
    room: 9,
  })
  registerBot(tournament)
  startTournament(tournament)
  addActiveTable(toStartedTableRecord(createTableStartMessage(tournament, tournament.tables[0]!)))
  addActiveTable(toGroupTableRecord({ id: 11 } as GroupTableDetails))
  StaticKey.CURRENT_SCREEN_NAME = screen
  const onScreenChange = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('changeScreenEvent', onScreenChange)
  await ada.register()
  await ada.lobby.waitFor('TournamentTableStartResponse')
  await new Promise((resolve) => setTimeout(resolve, 100))
  StaticKey.GLOBAL_EMITTER.off('changeScreenEvent', onScreenChange)
  expect(onScreenChange.mock.calls).toEqual(isInFront ? [[{ screenName: SCREEN_NAMES.GAME }]] : [])
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ active }) => active)).toEqual([isInFront, !isInFront])
})

test('a tournament that starts while the table limit is reached opens when a table is closed', async () => {
  const { ada } = await openLobby({ seats: 3 })
  for (const id of [11, 12, 13, 14]) addActiveTable(toGroupTableRecord({ id } as GroupTableDetails))
  const onMessage = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('ShowMessage', onMessage)
  await ada.register()
  await until(() => onMessage.mock.calls.length > 0)
  expect(getOpenTableIds()).toEqual(['11', '12', '13', '14'])
  expect(onMessage.mock.calls[0][0].message).toMatch(
    /^Maximum Tables Reached[^]*"Lantern Cup" will open when you leave/,
  )
  closeTable('12')
  await until(() => getOpenTableIds().length === 4)
  expect(getOpenTableIds()).toEqual(['11', '13', '14', expect.stringMatching(/T/)])
  expect(onMessage).toHaveBeenCalledTimes(1)
})

test('a fifth tournament opens when the player leaves one of four, even while the server holds that seat', async () => {
  const cup: TournamentSeed = {
    name: 'Cup',
    kind: 1,
    seats: 3,
    room: 3,
    begins: { in: 999, every: 999 },
    levelMinutes: 60,
    chips: 1_000_000,
  }
  const { server, ada } = await openLobby({}, { tournaments: Array.from({ length: 5 }, () => cup) })
  const cups = [...server.lobby.tournaments.sharedContext.getTournaments()]
  for (const tournament of cups) {
    enterTournament(tournament, ada.account)
    registerBot(tournament)
    startTournament(tournament)
  }
  const matchTablesOf = (tournaments: Tournament[]) => tournaments.map(({ id }) => expect.stringMatching(`${id}T`))
  await until(() => getOpenTableIds().length === 4)
  expect(getOpenTableIds()).toEqual(matchTablesOf(cups.slice(0, 4)))

  const second = StaticKey.ACTIVE_TABLES_DATA[1]!
  StaticKey.ACTIVE_TABLES_DATA.forEach((table) => (table.active = table === second))
  await (await connectTableInFront()).sendExitTableRequest(0, second.boardId)
  closeTable(second.boardId)
  await until(() => getOpenTableIds().length === 4)
  expect(getOpenTableIds()).toEqual(matchTablesOf([cups[0]!, ...cups.slice(2)]))
})

describe('two tournaments that start while the table limit is reached', () => {
  const messages: string[] = []
  const recordMessage = ({ message }: { message: string }) => void messages.push(message)
  let cups: Tournament[]
  let leaveTable: (roomId: number) => void

  beforeEach(async () => {
    const createSeed = (name: string): TournamentSeed => {
      return {
        name,
        kind: 1,
        seats: 3,
        room: 3,
        begins: { in: 999, every: 999 },
        levelMinutes: 60,
        chips: 1_000_000,
      }
    }
    const tables = [11, 12, 13, 14].map((roomId) => ({ ...TEST_TABLE, roomId }))
    const { server, ada } = await openLobby({}, { tables, tournaments: [createSeed('Fox'), createSeed('Owl')] })
    for (const table of server.tables.getTables()) table.seats[0] = createPlayer(0, ada.account, 0)
    leaveTable = (roomId) => {
      server.tables.find(roomId)!.seats[0] = undefined
      closeTable(`${roomId}`)
    }
    await restartApp()
    cups = [...server.lobby.tournaments.sharedContext.getTournaments()]
    messages.length = 0
    StaticKey.GLOBAL_EMITTER.on('ShowMessage', recordMessage)
    for (const tournament of cups) {
      enterTournament(tournament, ada.account)
      registerBot(tournament)
      startTournament(tournament)
    }
    await until(() => messages.length === 2)
  })
  afterEach(() => StaticKey.GLOBAL_EMITTER.off('ShowMessage', recordMessage))

  const restartApp = async () => {
    leavePoker()
    DataService.getInstance('/ws/mainLobby')
    await until(() => getOpenTableIds().length === 4)
  }
  const getOpenCups = () => cups.map(({ id }) => getOpenTableIds().some((boardId) => boardId.startsWith(`${id}T`)))

  test('open one by one, with a message about the one that still has to wait', async () => {
    leaveTable(12)
    await until(() => messages.length === 3)
    expect(getOpenCups()).toEqual([true, false])
    expect(messages[2]).toMatch(/"Owl" will open when you leave another table/)
    leaveTable(11)
    await until(() => getOpenCups()[1]!)
    expect(messages).toHaveLength(3)
  })

  test('open together when the player leaves two tables at once', async () => {
    leaveTable(12)
    leaveTable(11)
    await until(() => getOpenTableIds().length === 4)
    expect(getOpenCups()).toEqual([true, true])
  })

  test('open after the reconnect when the lobby was disconnected', async () => {
    const lobby = DataService.getInstance('/ws/mainLobby')
    await dropConnection(lobby)
    leaveTable(12)
    leaveTable(11)
    lobby.connectionManager.retry()
    await until(() => getOpenTableIds().length === 4)
    expect(getOpenCups()).toEqual([true, true])
  })

  test('are both named in the message when the second one starts', () => {
    expect(messages[1]).toMatch(/"Fox" and "Owl" will open when you leave other tables/)
  })

  test('are named in a new message after a restart of the app', async () => {
    await restartApp()
    await until(() => messages.length === 3)
    expect(messages[2]).toMatch(/"Fox" and "Owl" will open when you leave other tables/)
    leaveTable(12)
    await until(() => getOpenCups()[0]!)
  })

  test('leave the free slot to the one where the player has not been eliminated', async () => {
    payAndRemoveEntrant(cups[0]!, cups[0]!.findEntrant(1)!)
    await new Promise((resolve) => setTimeout(resolve, 100))
    leaveTable(12)
    await until(() => getOpenTableIds().length === 4)
    expect(getOpenCups()).toEqual([false, true])
    // Leave another table, so that the other tournament's table can open, too, and show the player's result.
    leaveTable(11)
    await until(() => getOpenTableIds().length === 4)
    expect(getOpenCups()).toEqual([true, true])
  })
})
