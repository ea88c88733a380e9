import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { dealHand } from '../tables/dealing'
import { advanceTournament } from './clock'
import { buyRebuys, createRebuyLoadResponse } from './rebuys'
import { advanceTournamentUntil, endHandWithLosers, startTestTournament } from './testTournament'
import { getSeatedPlayer, type Entrant } from './Tournament'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('when the clock ends a tournament, each player gets their share by stack, and the bounty on themselves', () => {
  const { tournaments, tournament, ada } = startTestTournament({
    seats: 4,
    endsAfter: 1,
    guaranteed: 100,
    bounty: [5, 0.5],
  })
  const [leader, third, last] = tournament.playing.filter((entrant) => entrant !== ada)
  const players = [leader!, ada, third!, last!]
  for (const [index, entrant] of players.entries())
    getSeatedPlayer(entrant)!.stack = [300_000, 150_000, 100_000, 50_000][index]!
  const getBalances = () => players.map(({ account }) => account.getBalance('realBalance'))
  const before = getBalances()
  advanceTournamentUntil(tournament, () => !tournament.isRunning)
  expect(players.map(({ prize }) => prize)).toEqual([5001, 2500, 1666, 833])
  expect(getBalances()).toEqual(players.map(({ prize }, index) => before[index]! + prize + 500))
  tournaments.close()
})

test('when the time is up, the tournament only ends after the running hands at all tables', () => {
  const { tournaments, tournament } = startTestTournament({ seats: 3, endsAfter: 1, levelMinutes: 3 })
  const advanceSeconds = (seconds: number) => {
    for (let second = 0; second < seconds; second++) advanceTournament(tournament)
  }
  advanceTournamentUntil(tournament, () => tournament.phase === TournamentStatusCode.STARTED)
  const [busyTable, idleTable] = tournament.tables
  dealHand(busyTable!)
  advanceSeconds(3 * 60 - 1)
  expect([tournament.secondsLeft, idleTable!.play]).toEqual([1, null])
  advanceSeconds(10)
  expect(tournament.phase).toBe(TournamentStatusCode.STARTED)
  busyTable!.play = null
  advanceSeconds(1)
  expect(tournament.phase).toBe(TournamentStatusCode.FINISHED)
  tournaments.close()
})

test('the winner gets all bounties that no player has won, also those paid with rebuys', () => {
  const { tournaments, tournament, ada } = startTestTournament({
    seats: 4,
    bounty: [5, 0.5],
    rebuys: { until: 5, each: 2 },
  })
  buyRebuys(tournament, ada, 2)
  expect(ada.account.realBalance).toBe(1000 - 3 * 16.5)
  endHandWithLosers(...(tournament.playing.filter(({ bot }) => bot) as [Entrant, ...Entrant[]]))
  expect([ada.prize, ada.account.realBalance]).toEqual([3900, 1000 - 3 * 16.5 + 39 + 6 * 5])
  tournaments.close()
})

test('players can still rebuy after others were eliminated together just below the prizes', () => {
  const { tournaments, tournament, ada } = startTestTournament({ seats: 7, room: 7, rebuys: { until: 5, each: 1 } })
  const bots = tournament.playing.filter(({ bot }) => bot) as [Entrant, Entrant, Entrant, Entrant]
  endHandWithLosers(bots[0], bots[1])
  endHandWithLosers(bots[2], bots[3])
  // Three players are left for three prizes.
  expect(tournament.playing).toHaveLength(3)
  expect(createRebuyLoadResponse(tournament, ada).message).toBe('')
  tournaments.close()
})
