import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { createLobbyTable } from '#poker/services/lobby/rows'
import { enterLobby, createTableEntry, createTournamentEntry } from '#poker/services/lobby/testing/lobbyFixtures'
import { getTableTexts } from './tableTexts'
import { getTournamentTexts } from './tournamentTexts'

beforeAll(async () => {
  await StaticKey.languageChangeUpdate()
  StaticKey.IS_LANDSCAPE = false
})
beforeEach(() => void enterLobby())

const createTableTexts = (fields: object) => getTableTexts(createLobbyTable(createTableEntry(fields)))
const createTournamentTexts = (fields: object) => getTournamentTexts(createLobbyTable(createTournamentEntry(fields)))

test('a table row shows the stakes, the seats and what a tap does', () => {
  const seats = { currentPlayerCount: 6, maxPlayers: 6 }
  const stakes = { smallBlind: 500, bigBlind: 1000, minBuyIn: 20000, maxBuyIn: 100000 }
  expect(createTableTexts({ ...seats, ...stakes, gameId: 17, playersList: [], isTurbo: 1 })).toMatchObject({
    game: 'PLO 5',
    blinds: '500/1K',
    buyIn: '20K/100K',
    players: '6/6',
    join: 'wait',
    isTurbo: true,
    isAnonymous: false,
  })
  expect(createTableTexts({ ...seats, playersList: [42] }).join).toBe('playing')
  expect(createTableTexts({ ...seats, currentPlayerCount: 5, playersList: [] }).join).toBe('join')
  expect(createTableTexts({ gameId: 99 }).game).toBe('')
})

test('a table name of 18 or more characters is shortened to 18 characters and two dots', () => {
  expect(createTableTexts({ tournamentName: 'a'.repeat(17) }).title).toBe('a'.repeat(17))
  expect(createTableTexts({ tournamentName: 'a'.repeat(18) }).title).toBe(`${'a'.repeat(18)}..`)
})

test('the row of a table group shows the name of its game, and "play" instead of "join"', () => {
  enterLobby({ quickLobbyView: 1 })
  expect(createTableTexts({ gameId: 1, maxPlayers: 9, currentPlayerCount: 12 })).toMatchObject({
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
])('a tournament with status %i (registered: %i) shows %s', (tournamentStatus, registrationStatus, badge) => {
  expect(createTournamentTexts({ tournamentStatus, registrationStatus }).status).toBe(badge)
})

test('a tournament of an unknown type gets the cash icon', () => {
  expect(createTournamentTexts({ filterType: 13 }).kindIcon).toBe('tourney_icon_headsup')
  expect(createTournamentTexts({ filterType: 99 }).kindIcon).toBe('tourney_icon_cash')
})

test('a tournament row shows the current entries, but no start time for a sit-and-go', () => {
  const row: LobbyRow = createLobbyTable(createTournamentEntry({ tournamentPlayerCount: 10, tournamentMaxPlayers: 50 }))
  row.tournamentPlayerCount = 11
  expect(getTournamentTexts(row).entries).toBe('11/50')
  const tournamentStartTime = new Date(2026, 2, 5, 0, 5).getTime()
  expect(createTournamentTexts({ filterType: 1, tournamentStartTime }).start).toBe('05 Mar, 12:05 AM')
  expect(createTournamentTexts({ filterType: 6, tournamentStartTime }).start).toBe('')
})
