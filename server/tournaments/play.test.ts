import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { Account } from '../accounts'
import { cancelHand } from '../tables/dealer'
import { advanceUntil } from '../tables/testHand'
import { UNITS_PER_CHIP } from './levels'
import { continueTournament } from './play'
import { addEntrant } from './registration'
import { handleTournamentTableRequest } from './requests'
import { payAndRemoveEntrant } from './results'
import { advanceTournamentUntil, endHandWithLosers, startTestTournament } from './testTournament'
import { getRanking, type Entrant } from './Tournament'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** All players go all in, and the lower the seat, the better the cards. All lists are in the order of the seats. */
test.each([
  {
    rule: 'the larger stack gets the better place',
    stacks: [1200, 1000, 500, 300],
    places: [1, 2, 3, 4],
    prizes: [26, 14, 0, 0],
    bounties: [20, 0, 0, 0],
  },
  {
    rule: 'the winner of their last pot gets the bounty',
    stacks: [300, 1000, 500, 200],
    places: [1, 2, 3, 4],
    prizes: [0, 0, 0, 0],
    bounties: [5, 5, 0, 0],
  },
  {
    rule: 'a player who has just bought chips is not out',
    stacks: [300, 1000, 500, 200],
    boughtChips: 100,
    places: [1, 2, 4, 3],
    prizes: [0, 0, 0, 0],
    bounties: [0, 5, 0, 0],
  },
])(
  'when several players lose all their chips in one hand, $rule',
  ({ stacks, boughtChips = 0, places, prizes, bounties }) => {
    const { tournaments, tournament, ada } = startTestTournament({ seats: 4, room: 4, bounty: [5, 0.5] })
    const table = ada.table!
    const entrants = table.players.map(({ account }) => tournament.findEntrant(account.userId)!)
    const holeCards = { 0: 'spade_14,heart_14', 1: 'spade_13,heart_13', 2: 'spade_12,heart_12', 3: 'spade_2,heart_7' }
    const actions = { 0: ['allin'], 2: ['allin'], 3: ['allin'] }
    table.options.hands = [{ actions, holeCards, board: 'club_3,diamond_4,club_5,diamond_9,club_10' }]
    for (const player of table.players) player.stack = stacks[player.seat]! * UNITS_PER_CHIP
    table.seats[3]!.topUp = boughtChips * UNITS_PER_CHIP
    advanceTournamentUntil(tournament, () => tournament.phase === TournamentStatusCode.STARTED)
    tournaments.setClocksRunning(true)
    for (let second = 0; second < 60 && tournament.playing.length === 4; second++) {
      jest.advanceTimersByTime(1000)
      handleTournamentTableRequest(tournament, table, ada.account, 'RaiseRequest', { betAmount: 1000 })
    }
    const ranking = getRanking(tournament)
    expect(entrants.map((entrant) => ranking.indexOf(entrant) + 1)).toEqual(places)
    expect(entrants.map(({ prize }) => prize / 100)).toEqual(prizes)
    expect(entrants.map(({ bountyWon }) => bountyWon / 100)).toEqual(bounties)
    tournaments.close()
  },
)

test('the blinds move on by one seat after each hand, no matter who wins it', () => {
  const { tournaments, tournament, ada } = startTestTournament({ seats: 3, room: 3 })
  const table = ada.table!
  const actions = { 0: ['fold'], 1: ['fold'], 2: ['fold'] }
  table.options.hands = [{ actions }, { actions }, { actions }]
  Object.assign(tournament, { phase: TournamentStatusCode.STARTED, secondsLeft: 60 })
  tournaments.setClocksRunning(true)
  advanceUntil(() => table.history.length === 3)
  const bigBlinds = table.history.map(({ log }) => log.find(({ action }) => action === 'BB')!.seat)
  expect(bigBlinds).toEqual([2, 0, 1])
  tournaments.close()
})

test('new blinds apply at all tables, from their next hand on', () => {
  const { tournaments, tournament } = startTestTournament({ seats: 3, room: 6 })
  const getBigBlinds = () => tournament.tables.map(({ play }) => play!.hand.stakes.bigBlind / 100)
  advanceTournamentUntil(tournament, () => tournament.phase === TournamentStatusCode.STARTED)
  tournaments.setClocksRunning(true)
  jest.advanceTimersByTime(1000)
  advanceTournamentUntil(tournament, () => tournament.level === 2)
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

test('a pending rebuy offer stays valid when another player is out and could already get a prize', () => {
  const { tournaments, tournament, ada } = startTestTournament({ seats: 10, room: 9, rebuys: { until: 5, each: 1 } })
  const table = ada.table!
  const benAccount = new Account({ userId: 2, userName: 'Ben', realBalance: 100, practiceBalance: 0 })
  addEntrant(tournament, benAccount)
  const ben = tournament.findEntrant(2)!
  const [bot, , ...otherBots] = tournament.playing.filter((entrant) => entrant.bot)
  // With ten entries, the last four players get a prize.
  for (const other of otherBots) payAndRemoveEntrant(tournament, other)
  const acceptOffer = ({ account }: Entrant) =>
    handleTournamentTableRequest(tournament, table, account, 'RebuyAutoButtonRequest', { finalRebuy: true })
  endHandWithLosers(bot!, ada)
  endHandWithLosers(ben)
  acceptOffer(ada)
  acceptOffer(ben)
  expect(tournament.playing.map(({ rebuys }) => rebuys)).toEqual([0, 1, 1])
  expect(tournament.eliminatedEntrants.at(-1)).toBe(bot)
  tournaments.close()
})
