import type { TableMessage } from '#poker/services/protocol/tableMessages'
import { Account } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { tick } from './clock'
import { enter } from './registration'
import type { TournamentSeed } from './seeds'
import { Tournaments } from './Tournaments'

/** Nobody deals before the test lets time pass; player 1 and the house's players have their seats. */
export function begin(seed: Partial<TournamentSeed>) {
  const tournaments = new Tournaments({
    serverURL: '',
    chance: () => 0,
    pace: 1,
    second: 1000,
    call() {},
    news() {},
    seeds: [
      { name: 'Lantern Cup', kind: 1, seats: 3, room: 4, begins: 'full', price: [10, 1], ...seed } as TournamentSeed,
    ],
  })
  const [tournament] = tournaments.around.all()
  const account = new Account({ userId: 1, userName: 'Ada', realBalance: 1000, practiceBalance: 0 })
  enter(tournament!, account)
  while (!tournament!.isRunning) tick(tournament!)
  return { tournaments, tournament: tournament!, ada: tournament!.entrantOf(1)! }
}

/** Gives what he is told there from then on. */
export function look(table: CashTable, account: Account) {
  const heard: TableMessage[] = []
  const send = (message: TableMessage) => void heard.push(message)
  table.viewers.set(account.userId, { account, send, whenHeard() {}, disconnect() {} })
  return heard
}
