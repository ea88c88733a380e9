import type { TableMessage } from '#poker/services/protocol/tableMessages'
import { Account } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { advanceUntil } from '../tables/testHand'
import { addTestViewer } from '../tables/testViewer'
import { advanceTournament } from './clock'
import { addEntrant } from './registration'
import type { TournamentSeed } from './seeds'
import { getSeatedPlayer, type Entrant, type Tournament } from './Tournament'
import { Tournaments } from './Tournaments'

/** Starts a tournament with player 1 and bots. No hands are dealt automatically; tests can call `dealHand`. */
export function startTestTournament(seed: Partial<TournamentSeed>) {
  const tournaments = new Tournaments({
    serverURL: '',
    random: () => 0,
    pace: 1,
    secondMs: 1000,
    sendTableStart() {},
    onTableActivity() {},
    seeds: [
      {
        name: 'Lantern Cup',
        kind: 1,
        seats: 3,
        room: 4,
        begins: 'full',
        price: [10, 1],
        ...seed,
      } as TournamentSeed,
    ],
  })
  const [tournament] = tournaments.sharedContext.getTournaments()
  const account = new Account({ userId: 1, userName: 'Ada', realBalance: 1000, practiceBalance: 0 })
  addEntrant(tournament!, account)
  advanceTournamentUntil(tournament!, () => tournament!.isRunning)
  return { tournaments, tournament: tournament!, ada: tournament!.findEntrant(1)! }
}

/** Advances a tournament by seconds until the condition holds. Throws if it never does, so the test can't hang. */
export const advanceTournamentUntil = (tournament: Tournament, isReached: () => boolean) =>
  advanceUntil(isReached, () => advanceTournament(tournament))

/** Ends a hand in which players with equal stacks have lost all their chips. */
export function endHandWithLosers(...losers: readonly [Entrant, ...Entrant[]]) {
  const table = losers[0].table!
  for (const loser of losers) getSeatedPlayer(loser)!.stack = 0
  table.history.push({
    players: losers.map(({ account }) => ({ userId: account.userId, openingStack: 500 })),
  } as never)
  table.tournament!.onTableCleared()
}

/** Opens a table for a player, and returns the list to which all their messages are added. */
export function recordMessages(table: CashTable, account: Account) {
  const received: TableMessage[] = []
  addTestViewer(table, account, (message) => void received.push(message))
  return received
}
