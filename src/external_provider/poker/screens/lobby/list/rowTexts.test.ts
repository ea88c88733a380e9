import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { createLobbyTable } from '#poker/services/lobby/rows'
import { enterLobby, tableEntry, tournamentEntry } from '#poker/services/lobby/testing/lobby'
import { tableTexts } from './tableTexts'
import { tournamentTexts } from './tournamentTexts'

beforeAll(async () => {
  await StaticKey.languageChangeUpdate()
  StaticKey.IS_LANDSCAPE = false
})
beforeEach(() => void enterLobby())

const table = (more: object) => tableTexts(createLobbyTable(tableEntry(more)))
const tournament = (more: object) => tournamentTexts(createLobbyTable(tournamentEntry(more)))

test('a table tells its stakes, its seats and what a tap does', () => {
  const seats = { currentPlayerCount: 6, maxPlayers: 6 }
  const stakes = { smallBlind: 500, bigBlind: 1000, minBuyIn: 20000, maxBuyIn: 100000 }
  expect(table({ ...seats, ...stakes, gameId: 17, playersList: [], isTurbo: 1 })).toMatchObject({
    game: 'PLO 5',
    blinds: '500/1K',
    buyIn: '20K/100K',
    players: '6/6',
    join: 'wait',
    isTurbo: true,
    isAnonymous: false,
  })
  expect(table({ ...seats, playersList: [42] }).join).toBe('playing')
  expect(table({ ...seats, currentPlayerCount: 5, playersList: [] }).join).toBe('join')
  expect(table({ gameId: 99 }).game).toBe('')
})

test('a long name ends in two dots, from its eighteenth letter on', () => {
  expect(table({ tournamentName: 'a'.repeat(17) }).title).toBe('a'.repeat(17))
  expect(table({ tournamentName: 'a'.repeat(18) }).title).toBe(`${'a'.repeat(18)}..`)
})

test('a group of tables is named after its game, and the server picks the table', () => {
  enterLobby({ quickLobbyView: 1 })
  expect(table({ gameId: 1, maxPlayers: 9, currentPlayerCount: 12 })).toMatchObject({
    title: 'HOLD’EM',
    game: '',
    seats: '9',
    players: '12 Playing',
    join: 'play',
  })
})

test.each([
  [0, 0, 'ANNOUNCED'],
  [1, 0, 'REGISTER'],
  [1, 1, 'REGISTERED'],
  [2, 0, 'REGISTER'],
  [3, 0, 'STARTED'],
  [5, 0, 'COMPLETED'],
  [6, 0, 'CANCELLED'],
  [8, 0, 'LATE REG'],
  [8, 1, 'STARTED'],
  [10, 0, 'PAUSED'],
])('a tournament in state %i (registered: %i) reads %s', (tournamentStatus, registrationStatus, badge) => {
  expect(tournament({ tournamentStatus, registrationStatus }).status).toBe(badge)
})

test('entries are those of now, and who begins when full tells no time', () => {
  const row: LobbyRow = createLobbyTable(tournamentEntry({ tournamentPlayerCount: 10, tournamentMaxPlayers: 50 }))
  row.tournamentPlayerCount = 11
  expect(tournamentTexts(row).entries).toBe('11/50')
  const tournamentStartTime = new Date(2026, 2, 5, 0, 5).getTime()
  expect(tournament({ filterType: 1, tournamentStartTime }).start).toBe('05 Mar, 12:05 AM')
  expect(tournament({ filterType: 6, tournamentStartTime }).start).toBe('')
})
