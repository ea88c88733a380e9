import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { Account } from '../accounts'
import { createSeededRandom } from '../engine/seededRandom'
import type { CashTable } from '../tables/CashTable'
import { handleDisconnect } from '../tables/leaving'
import { handlePlayerReturn } from '../tables/seating'
import { addTestViewer } from '../tables/testViewer'
import { advanceTournament } from './clock'
import { countChipsInPlay } from './play'
import { registerPlayer } from './registration'
import { handleTournamentLobbyRequest, handleTournamentTableRequest } from './requests'
import type { TournamentSeed } from './seeds'
import { getSeatedPlayer } from './Tournament'
import { Tournaments } from './Tournaments'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** Maximum duration of a tournament, in seconds. They usually take less than a quarter of an hour. */
const MAX_SECONDS = 3600
const BETTING_REQUESTS = ['RaiseRequest', 'CallRequest', 'CheckRequest', 'FoldRequest']
/** Other requests of a player, and how often they are sent: once in so many seconds. */
const REQUESTS: [string, object, number][] = [
  ['QuitTableRequest', {}, 200],
  ['SitoutRequest', { sitOut: true }, 200],
  ['SitoutRequest', { sitOut: false }, 60],
  ['RebuyAutoButtonRequest', { finalRebuy: true }, 20],
  ['RebuyAutoButtonRequest', {}, 40],
  ['RebuyRequest', {}, 100],
  ['AddonRequest', {}, 100],
]

/** Starts a tournament with three players, and bots on the other seats. */
function startTournament(seed: Partial<TournamentSeed>) {
  const random = createSeededRandom(1)
  /** Tables that the players have opened or were told to open, as "<user id> <room id>". */
  const knownTables = new Set<string>()
  const addKnownTable = ({ userId }: Account, roomId: number) => knownTables.add(`${userId} ${roomId}`)
  const tournaments = new Tournaments({
    serverURL: '',
    random,
    cardRandom: random,
    pace: 1,
    secondMs: 1000,
    sendTableStart: (account, { roomId }) => addKnownTable(account, roomId!),
    onTableActivity() {},
    seeds: [
      {
        name: 'Lantern Cup',
        kind: 1,
        seats: 4,
        room: 14,
        begins: 'full',
        price: [10, 1],
        chips: 500,
        levelMinutes: 1,
        ...seed,
      } as TournamentSeed,
    ],
  })
  const tournament = tournaments.sharedContext.getTournaments()[0]!
  const accounts = [1, 2, 3].map(
    (userId) => new Account({ userId, userName: `Player ${userId}`, realBalance: 1000, practiceBalance: 0 }),
  )
  for (const account of accounts) registerPlayer(tournament, account)
  tournaments.setClocksRunning(true)
  const openTable = (table: CashTable, account: Account) => {
    addKnownTable(account, table.roomId)
    addTestViewer(table, account, (message) => {
      if (message.action === 'TournamentTableWindowRefreshResponse') addKnownTable(account, message.newTableId)
    })
    handlePlayerReturn(table, account)
    handleTournamentTableRequest(tournament, table, account, 'InitRequest', {})
  }
  return { tournaments, tournament, accounts, random, knownTables, openTable }
}
type Scene = ReturnType<typeof startTournament>

/** Lets a player do something random: bet, leave, return, watch another table or lose the connection. */
function actRandomly({ tournament, random, openTable }: Scene, account: Account) {
  const { tables, closedTables } = tournament
  const table = tournament.findEntrant(account.userId)!.table
  if (!table) {
    if (random(20) === 0) registerPlayer(tournament, account)
    return
  }
  const send = (type: string, fields: object, to = table) =>
    handleTournamentTableRequest(tournament, to, account, type, fields)
  for (const [type, fields, seconds] of REQUESTS) if (random(seconds) === 0) send(type, fields)
  if (random(3) === 0) send(BETTING_REQUESTS[random(4)]!, { betAmount: random(1000) })
  if (random(60) === 0 && handleTournamentLobbyRequest(tournament, account, 'TournamentJoinNowTableRequest', {}))
    openTable(table, account)
  // The player may still have an old table open.
  const allTables = [...closedTables, ...tables]
  if (random(100) === 0) send('QuitTableRequest', {}, allTables[random(allTables.length)])
  if (random(20) === 0) openTable(tables[random(tables.length)]!, account)
  if (random(60) === 0)
    for (const watched of tables) if (watched.viewers.delete(account.userId)) handleDisconnect(watched, account)
}

/** Checks that no chips are missing, and that every player has a seat at a table that their client knows. */
function checkSeats({ tournament, accounts, knownTables }: Scene) {
  const { tables, playing, entries, rebuys, addOns, chips } = tournament
  expect(countChipsInPlay(tournament)).toBe((entries + rebuys + addOns) * chips)
  const playerCounts = tables.map(({ players }) => players.length)
  expect(playerCounts.reduce((sum, count) => sum + count, 0)).toBe(playing.length)
  if (tables.every(({ play }) => !play)) expect(Math.max(...playerCounts) - Math.min(...playerCounts)).toBeLessThan(2)
  for (const entrant of playing) {
    expect(tables).toContain(entrant.table)
    expect(getSeatedPlayer(entrant)).toBeDefined()
    const { account, hasLeft } = entrant
    const { roomId, viewers } = entrant.table!
    if (accounts.includes(account) && !hasLeft && !viewers.has(account.userId))
      expect(knownTables).toContain(`${account.userId} ${roomId}`)
  }
}

test.each<[string, Partial<TournamentSeed>]>([
  ['rebuys and add-ons', { rebuys: { until: 4, each: 2 }, addOn: true }],
  ['re-entries and bounties', { reEntry: true, lateUntil: 4, bounty: [5, 0.5], winTheButton: true }],
  ['an end by the clock', { endsAfter: 6, seats: 3 }],
])('a tournament with %s keeps all seats and ends, although its players come and go at random', (_what, seed) => {
  const scene = startTournament(seed)
  const { tournaments, tournament, accounts } = scene
  for (let second = 0; second < MAX_SECONDS && tournament.phase !== TournamentStatusCode.FINISHED; second++) {
    advanceTournament(tournament)
    jest.advanceTimersByTime(1000)
    for (const account of accounts) actRandomly(scene, account)
    if (tournament.isRunning) checkSeats(scene)
  }
  expect(tournament.phase).toBe(TournamentStatusCode.FINISHED)
  expect(new Set(tournament.eliminatedEntrants).size).toBe(tournament.entrants.length)
  tournaments.close()
})
