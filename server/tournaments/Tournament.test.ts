import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { openTable } from '../tables/testTable'
import { placesPaid } from './prizes'
import { chipsOf, type Tournament } from './Tournament'

test('whoever is all in still has what he has put into the pot', async () => {
  const opened = await openTable({ bots: 1, minBuyIn: 100, maxBuyIn: 100, hands: [{ actions: { 0: ['allin'] } }] })
  const guest = await opened.guest(5)
  await guest.sit(3, 100)
  const [bot] = opened.table.players
  await guest.next('UserButtonActionResponse', ({ tableIndex }) => tableIndex === bot!.seat)
  expect([bot!.stack, chipsOf(opened.table, bot!)]).toEqual([0, 10_000])
  await opened.close()
})

test.each([
  [12, 12, 4],
  [12, 3, 3],
  [12, 2, 2],
  [3, 3, 1],
])('%i entries of %i players pay %i places', (entries, players, places) => {
  const tournament = { phase: TourStatus.STARTED, entries, entrants: Array(players), seed: { room: 18 }, prizes: null }
  expect(placesPaid(tournament as unknown as Tournament)).toBe(places)
})

test.each([
  [6, 2, 'where it begins at its time', { in: 2, every: 16 }],
  [0, 4, 'where nobody has entered yet', { in: 2, every: 16 }],
  [6, 4, 'where it begins when it is full', 'full'],
])('before the start %i of 18 entries promise %i places %s', (entries, places, _, begins) => {
  const seed = { room: 18, begins }
  const tournament = { phase: TourStatus.REGISTERING, entries, entrants: Array(entries), seed, prizes: null }
  expect(placesPaid(tournament as unknown as Tournament)).toBe(places)
})
