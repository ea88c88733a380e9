import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { Account } from '../accounts'
import { registerPlayer, unregisterPlayer } from './registration'
import { payAndRemoveEntrant } from './results'
import { startTestTournament } from './testTournament'
import type { Tournament } from './Tournament'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** Starts a tournament with seven players and room for one more. Ben has just enough money to enter. */
function startLateRegistration() {
  const scene = startTestTournament({ seats: 7, room: 7, lateUntil: 3 })
  scene.tournament.seed.room = 8
  return { ...scene, ben: new Account({ userId: 2, userName: 'Ben', realBalance: 11, practiceBalance: 0 }) }
}

test('a player can register late with just enough money for the entry', () => {
  const { tournaments, tournament, ben } = startLateRegistration()
  expect(registerPlayer(tournament, ben)).toMatch(/^Welcome/)
  expect([ben.realBalance, tournament.playing.length]).toEqual([0, 8])
  tournaments.close()
})

test.each<[string, (tournament: Tournament) => void]>([
  ['in a full tournament', ({ seed }) => (seed.room = 7)],
  [
    'in a full tournament that is about to start',
    (tournament) => {
      tournament.phase = TournamentStatusCode.REGISTERING
      tournament.seed.room = 7
    },
  ],
  ['after the last level for late registration', (tournament) => (tournament.level = 4)],
  ['after the start of a tournament without late registration', ({ seed }) => delete seed.lateUntil],
  [
    'after the first prize has been paid',
    (tournament) => {
      for (const entrant of tournament.playing.slice(0, 5)) payAndRemoveEntrant(tournament, entrant)
    },
  ],
])('registration is refused %s, and costs nothing', (_when, close) => {
  const { tournaments, tournament, ben } = startLateRegistration()
  close(tournament)
  expect([registerPlayer(tournament, ben), ben.realBalance]).toEqual(['Registration is closed.', 11])
  tournaments.close()
})

test('after the start, an eliminated player gets no refund, and can only enter again if re-entries are allowed', () => {
  const { tournaments, tournament, ada } = startLateRegistration()
  payAndRemoveEntrant(tournament, ada)
  expect(unregisterPlayer(tournament, ada.account)).toBe("It's too late to unregister.")
  expect(registerPlayer(tournament, ada.account)).toBe('Registration is closed.')
  expect(ada.account.realBalance).toBe(989)
  tournament.seed.reEntry = true
  expect(registerPlayer(tournament, ada.account)).toMatch(/^Welcome/)
  expect(ada.account.realBalance).toBe(978)
  tournaments.close()
})
