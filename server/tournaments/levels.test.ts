import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { findNextToAct, getBettingOptions, roundDownToChips } from '../engine/betting'
import { dealHand } from '../tables/dealing'
import { continueTournament } from './play'
import type { TournamentSeed } from './seeds'
import { startTestTournament } from './testTournament'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** Deals a hand to four players with a million chips each. */
function dealAtLevel(level: number, seed: Partial<TournamentSeed> = {}) {
  const { tournaments, tournament, ada } = startTestTournament({ seats: 4, chips: 1_000_000, ...seed })
  Object.assign(tournament, { phase: TournamentStatusCode.STARTED, level, secondsLeft: 60 })
  continueTournament(tournament)
  const { hand } = dealHand(ada.table!)
  tournaments.close()
  return hand
}

test.each([
  [1, [0, 0, 25, 50]],
  [4, [25, 25, 125, 225]],
  [17, [5000, 5000, 30_000, 55_000]],
  [99, [5000, 5000, 30_000, 55_000]],
])('at level %i, the players start a hand by paying %j chips', (level, chips) => {
  const hand = dealAtLevel(level)
  expect(hand.players.map(({ total }) => total / 100).toSorted((a, b) => a - b)).toEqual(chips)
  // There are only whole chips.
  expect(roundDownToChips(250, hand.stakes)).toBe(200)
})

test.each([
  ["Hold'em", 1, 1_000_000],
  ['Omaha', 2, 175],
] as const)('the first raise in %s can be as high as the rules allow', (_variant, gameId, chips) => {
  const hand = dealAtLevel(1, { gameId })
  expect(getBettingOptions(hand, findNextToAct(hand)!).maxRaiseTo).toBe(chips * 100)
})
