import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { cancelHand } from '../tables/dealer'
import { advanceTournament } from './clock'
import { continueTournament } from './play'
import { handleTournamentTableRequest } from './requests'
import { startTestTournament } from './testTournament'
import { getRanking } from './Tournament'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('players eliminated in one hand are ranked by their chips, and the winner of their last pot gets the bounty', () => {
  const { tournaments, tournament, ada } = startTestTournament({ seats: 4, room: 4, bounty: [5, 0.5] })
  const table = ada.table!
  const entrants = table.players.map(({ account }) => tournament.findEntrant(account.userId)!)
  // Seat 0 wins the main pot and the first side pot. Player 1, on seat 1, wins the second side pot.
  const holeCards = { 0: 'spade_14,heart_14', 1: 'spade_13,heart_13', 2: 'spade_12,heart_12', 3: 'spade_2,heart_7' }
  const actions = { 0: ['allin'], 2: ['allin'], 3: ['allin'] }
  table.options.hands = [{ actions, holeCards, board: 'club_3,diamond_4,club_5,diamond_9,club_10' }]
  for (const player of table.players) player.stack = [30_000, 100_000, 50_000, 20_000][player.seat]!
  while (tournament.phase !== TournamentStatusCode.STARTED) advanceTournament(tournament)
  tournaments.setClocksRunning(true)
  while (tournament.playing.length === 4) {
    jest.advanceTimersByTime(1000)
    handleTournamentTableRequest(tournament, table, ada.account, 'RaiseRequest', { betAmount: 1000 })
  }
  expect(entrants.map((entrant) => [getRanking(tournament).indexOf(entrant) + 1, entrant.bountyWon])).toEqual([
    [1, 500],
    [2, 500],
    [3, 0],
    [4, 0],
  ])
  tournaments.close()
})

test('new blinds apply at all tables, from their next hand on', () => {
  const { tournaments, tournament } = startTestTournament({ seats: 3, room: 6 })
  const getBigBlinds = () => tournament.tables.map(({ play }) => play!.hand.stakes.bigBlind / 100)
  while (tournament.phase !== TournamentStatusCode.STARTED) advanceTournament(tournament)
  tournaments.setClocksRunning(true)
  jest.advanceTimersByTime(1000)
  while (tournament.level === 1) advanceTournament(tournament)
  expect(getBigBlinds()).toEqual([50, 50])
  for (const table of tournament.tables) cancelHand(table)
  continueTournament(tournament)
  jest.advanceTimersByTime(1000)
  expect(getBigBlinds()).toEqual([100, 100])
  tournaments.close()
})

test.each([
  ['are dealt during a level', {}, true],
  ['wait until all players have had time to open their tables', { phase: TournamentStatusCode.SEATING }, false],
  ['wait for the end of a break', { phase: TournamentStatusCode.ON_BREAK }, false],
  ['wait if the time of the level is up, because a break may follow', { secondsLeft: 0 }, false],
])('new hands %s', (_rule, state, isDealt) => {
  const { tournaments, tournament } = startTestTournament({ seats: 3, room: 6 })
  Object.assign(tournament, { phase: TournamentStatusCode.STARTED, secondsLeft: 60, ...state })
  tournaments.setClocksRunning(true)
  jest.advanceTimersByTime(5000)
  expect(tournament.tables.map(({ play }) => play !== null)).toEqual([isDealt, isDealt])
  tournaments.close()
})

test('no new hands are dealt while the clocks are stopped, and play continues when they run again', () => {
  const { tournaments, tournament } = startTestTournament({ seats: 3, room: 3 })
  const [table] = tournament.tables
  Object.assign(tournament, { phase: TournamentStatusCode.STARTED, secondsLeft: 60 })
  tournaments.setClocksRunning(false)
  continueTournament(tournament)
  jest.advanceTimersByTime(5000)
  expect(table!.handsPlayed).toBe(0)
  tournaments.setClocksRunning(true)
  jest.advanceTimersByTime(5000)
  expect(table!.handsPlayed).toBe(1)
  tournaments.close()
})
