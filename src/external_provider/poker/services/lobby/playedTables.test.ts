import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import type { GroupTableDetails, TournamentStart } from '#poker/services/protocol/lobbyMessages'
import { addActiveTable, closeTable } from '#poker/services/table/openTables/activeTables'
import { GameDataService, sessions } from '#poker/services/table/GameDataService'
import { register } from '#poker/services/tournament/registration'
import { joinNow } from '#poker/services/tournament/watching'
import type { ServerOptions } from '#server/index'
import { HARBOUR } from '#server/tables/harbour'
import { newPlayer } from '#server/tables/Player'
import { inviteOne } from '#server/tournaments/guests'
import { begin } from '#server/tournaments/play'
import { enter as enterTournament } from '#server/tournaments/registration'
import type { TournamentSeed } from '#server/tournaments/seeds'
import { leaveTournament } from '#server/tournaments/results'
import { startMessage } from '#server/tournaments/seats'
import { openTournament } from '#server/tournaments/testPlayer'
import type { Tournament } from '#server/tournaments/Tournament'
import { until } from '#shared/testing/until'
import { DataService, lobbyClients } from './DataService'
import { leavePoker } from './leavePoker'
import { followMove, tournamentStartResponse } from './opening'
import { groupTable, startedTable } from './tableRecords'

const openTables = () => StaticKey.ACTIVE_TABLES_DATA.map(({ boardId }) => boardId)
/** The next list of the lobby, and then whatever the server says at once. */
const settled = async () => {
  await new Promise((listed) => StaticKey.GLOBAL_EMITTER.once('lobbyTableListingUpdate', listed))
  await new Promise((soon) => setTimeout(soon, 100))
}

let opened: Awaited<ReturnType<typeof openTournament>>
afterEach(async () => {
  leavePoker()
  await opened.close()
})

/** Ada looks at the lobby while this tournament is about to begin. */
async function enter(seed: Partial<TournamentSeed>, options: ServerOptions = {}) {
  // Nobody goes out meanwhile: the server would seat the others anew.
  opened = await openTournament({ levelMinutes: 60, chips: 1_000_000, ...seed }, { pace: 0.001, ...options })
  const { server, player } = opened
  const ada = await player(1)
  // The tables' lines come back when they are told to.
  StaticKey.GAME_SERVER_CONFIG = { ws: 'ws', server: 'localhost', port: server.port, params: { reconnection: false } }
  StaticKey.sockConClientParams = { sessionId: 's1' }
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.LOBBY
  const lobby = DataService.getInstance('/ws/mainLobby')
  await settled()
  return { ...opened, ada, lobby }
}

async function lose({ connectionManager }: DataService | GameDataService) {
  const lost = new Promise((gone) => connectionManager.once('disconnect', gone))
  connectionManager.socketIOService.socket!.io.engine.close()
  await lost
}

/** Opens the table in front, as its screen does. */
async function show() {
  const { boardId, serverURL } = StaticKey.ACTIVE_TABLES_DATA.find(({ active }) => active)!
  const table = GameDataService.getInstance(boardId)
  table.connectToSocket(boardId, serverURL)
  await until(() => table.connection.state.current.kind === 'live')
  return table
}

/** A tournament whose answers are lost. */
const unheard = (tourId: number) => ({ tourId, ask: async () => undefined }) as never

test.each([
  ['enters again', ({ id }: Tournament) => register(unheard(id), 1), 'with the next line'],
  ['presses "Join Now"', ({ id }: Tournament) => joinNow(unheard(id), id), 'with the next list'],
  ['signs in anew', leavePoker, 'with the next line'],
])('a tournament takes its player along, but not from the exit until he %s', async (_how, comeBack, when) => {
  const { tournament, ada, lobby } = await enter({ seats: 3 })
  const blink = async (meanwhile?: () => Promise<unknown>) => {
    await lose(lobby)
    await meanwhile?.()
    lobby.connectionManager.retry()
    await settled()
  }
  await blink(async () => {
    await ada.register()
    await ada.lobby.next('TournamentTableStartResponse')
  })
  const entrant = tournament.entrantOf(1)!
  const own = () => `${tournament.id}T${entrant.table!.roomId}`
  const table = own()
  expect(openTables()).toEqual([table])
  await blink()
  expect(openTables()).toEqual([table])

  await (await show()).sendExitTableRequest(0, table)
  // His seat moves without him.
  entrant.table = tournament.tables.find((one) => one !== entrant.table)!
  await blink()
  expect(openTables()).toEqual([])

  await comeBack(tournament)
  if (!lobbyClients.size) DataService.getInstance('/ws/mainLobby')
  else if (when === 'with the next list') lobby.pauseStartSocketListerner(false)
  else await lose(lobby).then(() => lobby.connectionManager.retry())
  await until(() => openTables().length > 0)
  expect(openTables()).toEqual([own()])
})

test.each(['lobby', 'table'] as const)(
  'a player who was moved without a line has one table, with the %s back first',
  async (first) => {
    const { tournament, ada, lobby } = await enter({ seats: 3 })
    await ada.register()
    await until(() => openTables().length > 0)
    const before = await show()
    await Promise.all([lose(lobby), lose(before)])

    const entrant = tournament.entrantOf(1)!
    const other = tournament.tables.find((one) => one !== entrant.table)!
    entrant.takenFrom.set(entrant.table!, false)
    entrant.table = other
    const table = `${tournament.id}T${other.roomId}`
    const lines = {
      async lobby() {
        lobby.connectionManager.retry()
        await settled()
        expect(openTables()).toEqual([table])
        await show()
      },
      async table() {
        before.connectionManager.retry()
        await until(() => !sessions.has(before.boardId))
      },
    }
    await lines[first]()
    await lines[first === 'lobby' ? 'table' : 'lobby']()
    expect(StaticKey.ACTIVE_TABLES_DATA).toMatchObject([{ boardId: table, active: true }])
    expect([...sessions.keys()]).toEqual([table])
  },
)

test.each([
  ['on a phone', tournamentStartResponse],
  ['at a desk', (_lobby: DataService, start: TournamentStart) => followMove(startedTable(start))],
])('%s whoever enters again at another table has no old result beside it', async (where, call) => {
  const { tournament, ada, lobby } = await enter({ seats: 3 })
  await ada.register()
  await until(() => openTables().length > 0)
  const before = await show()
  const entrant = tournament.entrantOf(1)!
  const other = tournament.tables.find((one) => one !== entrant.table)!
  leaveTournament(tournament, entrant)
  await until(() => !!before.result)
  await register(unheard(tournament.id), 1)
  StaticKey.IS_DESKTOP_BROWSER = where === 'at a desk'
  call(lobby, startMessage(tournament, other))
  StaticKey.IS_DESKTOP_BROWSER = false
  expect(openTables()).toEqual([`${tournament.id}T${other.roomId}`])
})

test.each<[string, boolean]>([
  ['has no old table in front of him when his lines are back', false],
  ['has his new seat when he has entered again meanwhile', true],
])('whoever leaves his result without a line %s', async (_what, isBack) => {
  const { tournament, ada, lobby } = await enter({ seats: 3 })
  await ada.register()
  await until(() => openTables().length > 0)
  const table = await show()
  const entrant = tournament.entrantOf(1)!
  const { table: own } = entrant
  leaveTournament(tournament, entrant)
  await until(() => !!table.result)
  await Promise.all([lose(lobby), lose(table)])
  if (isBack) {
    await register(unheard(tournament.id), 1)
    Object.assign(entrant, { table: own, resultAt: null })
  }
  await table.sendExitTableRequest(0, table.boardId)
  lobby.connectionManager.retry()
  await settled()
  expect(openTables()).toEqual(isBack ? [table.boardId] : [])
})

test('after a new start his seat lies in front, and his results behind it as far as there is room', async () => {
  const cup: TournamentSeed = {
    name: 'Cup',
    kind: 1,
    seats: 3,
    room: 3,
    begins: { in: 999, every: 999 },
    levelMinutes: 60,
  }
  const { server, ada } = await enter({}, { tables: [HARBOUR], tournaments: Array.from({ length: 4 }, () => cup) })
  const cups = [...server.lobby.tournaments.around.all()]
  for (const tournament of cups) {
    enterTournament(tournament, ada.account)
    begin(tournament)
    leaveTournament(tournament, tournament.entrantOf(1)!)
  }
  const [harbour] = server.tables.all()
  harbour!.seats[0] = newPlayer(0, ada.account, 0)
  leavePoker()
  DataService.getInstance('/ws/mainLobby')
  await settled()
  expect(openTables()).toEqual([...cups.slice(0, 3).map(({ id }) => expect.stringMatching(`${id}T`)), '7'])
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ active }) => active)).toEqual([false, false, false, true])
})

test.each([
  ['looks at its page', SCREEN_NAMES.TOURNAMENTDETAILS, true],
  ['plays at another table', SCREEN_NAMES.GAME, false],
])('whoever has watched a table, enters late and %s', async (_where, screen, isTaken) => {
  const { tournament, ada } = await enter({ seats: 3, lateUntil: 9, begins: { in: 999, every: 999 }, room: 9 })
  inviteOne(tournament)
  begin(tournament)
  addActiveTable(startedTable(startMessage(tournament, tournament.tables[0]!)))
  addActiveTable(groupTable({ id: 11 } as GroupTableDetails))
  StaticKey.CURRENT_SCREEN_NAME = screen
  const goTo = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('changeScreenEvent', goTo)
  await ada.register()
  await ada.lobby.next('TournamentTableStartResponse')
  await new Promise((soon) => setTimeout(soon, 100))
  StaticKey.GLOBAL_EMITTER.off('changeScreenEvent', goTo)
  expect(goTo.mock.calls).toEqual(isTaken ? [[{ screenName: SCREEN_NAMES.GAME }]] : [])
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ active }) => active)).toEqual([isTaken, !isTaken])
})

test('a tournament that begins while every place is taken opens once a table is closed', async () => {
  const { ada } = await enter({ seats: 3 })
  for (const id of [11, 12, 13, 14]) addActiveTable(groupTable({ id } as GroupTableDetails))
  const told = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('ShowMessage', told)
  await ada.register()
  await until(() => told.mock.calls.length > 0)
  expect(openTables()).toEqual(['11', '12', '13', '14'])
  expect(told.mock.calls[0][0].message).toMatch(/^Maximum Tables Reached[^]*"Lantern Cup" opens as soon as you leave/)
  closeTable('12')
  await until(() => openTables().length === 4)
  expect(openTables()).toEqual(['11', '13', '14', expect.stringMatching(/T/)])
  expect(told).toHaveBeenCalledTimes(1)
})

test('a fifth tournament opens once one of the other four is left, although the server still holds that seat', async () => {
  const cup: TournamentSeed = {
    name: 'Cup',
    kind: 1,
    seats: 3,
    room: 3,
    begins: { in: 999, every: 999 },
    levelMinutes: 60,
    chips: 1_000_000,
  }
  const { server, ada } = await enter({}, { tournaments: Array.from({ length: 5 }, () => cup) })
  const cups = [...server.lobby.tournaments.around.all()]
  for (const tournament of cups) {
    enterTournament(tournament, ada.account)
    inviteOne(tournament)
    begin(tournament)
  }
  const boards = (which: Tournament[]) => which.map(({ id }) => expect.stringMatching(`${id}T`))
  await until(() => openTables().length === 4)
  expect(openTables()).toEqual(boards(cups.slice(0, 4)))

  const second = StaticKey.ACTIVE_TABLES_DATA[1]!
  StaticKey.ACTIVE_TABLES_DATA.forEach((table) => (table.active = table === second))
  await (await show()).sendExitTableRequest(0, second.boardId)
  closeTable(second.boardId)
  await until(() => openTables().length === 4)
  expect(openTables()).toEqual(boards([cups[0]!, ...cups.slice(2)]))
})

describe('two tournaments that begin while every place is taken', () => {
  const told: string[] = []
  const hear = ({ message }: { message: string }) => void told.push(message)
  let cups: Tournament[]
  let leave: (roomId: number) => void

  beforeEach(async () => {
    const cup = (name: string): TournamentSeed => {
      return { name, kind: 1, seats: 3, room: 3, begins: { in: 999, every: 999 }, levelMinutes: 60, chips: 1_000_000 }
    }
    const tables = [11, 12, 13, 14].map((roomId) => ({ ...HARBOUR, roomId }))
    const { server, ada } = await enter({}, { tables, tournaments: [cup('Fox'), cup('Owl')] })
    for (const table of server.tables.all()) table.seats[0] = newPlayer(0, ada.account, 0)
    leave = (roomId) => {
      server.tables.find(roomId)!.seats[0] = undefined
      closeTable(`${roomId}`)
    }
    await restart()
    cups = [...server.lobby.tournaments.around.all()]
    told.length = 0
    StaticKey.GLOBAL_EMITTER.on('ShowMessage', hear)
    for (const tournament of cups) {
      enterTournament(tournament, ada.account)
      inviteOne(tournament)
      begin(tournament)
    }
    await until(() => told.length === 2)
  })
  afterEach(() => StaticKey.GLOBAL_EMITTER.off('ShowMessage', hear))

  const restart = async () => {
    leavePoker()
    DataService.getInstance('/ws/mainLobby')
    await until(() => openTables().length === 4)
  }
  const cupsOpen = () => cups.map(({ id }) => openTables().some((boardId) => boardId.startsWith(`${id}T`)))

  test('open one by one, and he reads which one still waits', async () => {
    leave(12)
    await until(() => told.length === 3)
    expect(cupsOpen()).toEqual([true, false])
    expect(told[2]).toMatch(/seat at "Owl" opens as soon as you leave another table/)
    leave(11)
    await until(() => cupsOpen()[1]!)
    expect(told).toHaveLength(3)
  })

  test('open together when he leaves two tables at once', async () => {
    leave(12)
    leave(11)
    await until(() => openTables().length === 4)
    expect(cupsOpen()).toEqual([true, true])
  })

  test('open with the next line when the lobby has none', async () => {
    const lobby = DataService.getInstance('/ws/mainLobby')
    await lose(lobby)
    leave(12)
    leave(11)
    lobby.connectionManager.retry()
    await until(() => openTables().length === 4)
    expect(cupsOpen()).toEqual([true, true])
  })

  test('are both named as soon as the second one begins', () => {
    expect(told[1]).toMatch(/"Fox" and "Owl" open as soon as you leave other tables/)
  })

  test('are named again when he starts the app anew', async () => {
    await restart()
    await until(() => told.length === 3)
    expect(told[2]).toMatch(/"Fox" and "Owl" open as soon as you leave other tables/)
    leave(12)
    await until(() => cupsOpen()[0]!)
  })

  test('leave the place to the one that still runs', async () => {
    leaveTournament(cups[0]!, cups[0]!.entrantOf(1)!)
    await new Promise((soon) => setTimeout(soon, 100))
    leave(12)
    await until(() => openTables().length === 4)
    expect(cupsOpen()).toEqual([false, true])
    // There he reads how the other one has ended for him.
    leave(11)
    await until(() => openTables().length === 4)
    expect(cupsOpen()).toEqual([true, true])
  })
})
