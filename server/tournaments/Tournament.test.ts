import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { openTestTable } from '../tables/testTable'
import { countPaidPlaces } from './prizes'
import { getPlayerChips, type Tournament } from './Tournament'

test('the chips of a player who is all in include those in the pot', async () => {
  const setup = await openTestTable({ bots: 1, minBuyIn: 100, maxBuyIn: 100, hands: [{ actions: { 0: ['allin'] } }] })
  const player = await setup.connectPlayer(5)
  await player.sit(3, 100)
  const [bot] = setup.table.players
  await player.waitFor('UserButtonActionResponse', ({ tableIndex }) => tableIndex === bot!.seat)
  expect([bot!.stack, getPlayerChips(setup.table, bot!)]).toEqual([0, 10_000])
  await setup.close()
})

test.each([
  [12, 12, 4],
  [12, 3, 3],
  [12, 2, 2],
  [3, 3, 1],
])('%i entries by %i players pay %i places', (entries, players, places) => {
  const tournament = {
    phase: TournamentStatusCode.STARTED,
    entries,
    entrants: Array(players),
    seed: { room: 18 },
    prizes: null,
  }
  expect(countPaidPlaces(tournament as unknown as Tournament)).toBe(places)
})

test.each([
  [6, 2, 'if the tournament starts at a fixed time', { in: 2, every: 16 }],
  [0, 4, 'because the tournament is assumed to fill up', { in: 2, every: 16 }],
  [6, 4, 'if the tournament starts when it is full', 'full'],
])('before the start, %i of 18 entries pay %i places %s', (entries, places, _, begins) => {
  const seed = { room: 18, begins }
  const tournament = { phase: TournamentStatusCode.REGISTERING, entries, entrants: Array(entries), seed, prizes: null }
  expect(countPaidPlaces(tournament as unknown as Tournament)).toBe(places)
})
