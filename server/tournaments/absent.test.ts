import { Account } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { awaitConnection, comeBack } from '../tables/seating'
import { tick } from './clock'
import { goOn } from './play'
import { enter } from './registration'
import { answerPlayer } from './requests'
import { leaveTournament } from './results'
import type { TournamentSeed } from './seeds'
import { playerOf } from './Tournament'
import { Tournaments } from './Tournaments'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** Nobody deals before the test lets time pass; player 1 and the house's players have their seats. */
function begin(seed: Partial<TournamentSeed>) {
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

const look = (table: CashTable, account: Account) =>
  table.viewers.set(account.userId, { account, send() {}, whenHeard() {}, disconnect() {} })

test.each([
  ['has fallen silent before', true, false],
  ['never comes to his table', false, false],
  ['follows to his new table', true, true],
])('whoever is moved and whose line %s counts as away in time', (_, isSilent, follows) => {
  const { tournaments, tournament, ada } = begin({})
  const from = ada.table!
  look(from, ada.account)
  comeBack(from, ada.account)
  if (isSilent) {
    from.viewers.delete(1)
    awaitConnection(from, ada.account)
  }
  for (const other of tournament.playing.filter(({ table, bot }) => bot && table === from))
    leaveTournament(tournament, other)
  const [elsewhere] = tournament.playing.filter(({ bot }) => bot)
  if (tournament.playing.length > 3) leaveTournament(tournament, elsewhere!)
  goOn(tournament)
  expect(ada.table).not.toBe(from)
  if (follows) {
    look(ada.table!, ada.account)
    comeBack(ada.table!, ada.account)
  }
  expect(playerOf(ada)!.isConnected).toBe(true)
  jest.advanceTimersByTime(35_000)
  expect(playerOf(ada)!.isConnected).toBe(follows)
  tournaments.close()
})

test.each([
  ['before his last hand', 0, 1],
  ['while he is asked', 0, 1],
  ['before his last hand, and buys by himself', 1, 0],
] as const)('nobody waits for the answer to a rebuy of somebody who has left %s', (when, rebuy, out) => {
  const { tournaments, tournament, ada } = begin({ rebuys: { until: 9, each: 1 }, room: 3 })
  const table = ada.table!
  const leave = () => answerPlayer(tournament, table, ada.account, 'QuitTableRequest', {})
  ada.auto.rebuy = rebuy
  if (when !== 'while he is asked') leave()
  playerOf(ada)!.stack = 0
  table.history.push({ players: [{ userId: 1, opening: 500 }] } as never)
  table.tournament!.betweenHands()
  if (when === 'while he is asked') leave()
  expect([ada.offer, tournament.out.length]).toEqual([0, out])
  tournaments.close()
})

test.each([
  ['opens his table and leaves it', ['InitRequest', 'QuitTableRequest'], true],
  ['leaves his table and opens it', ['QuitTableRequest', 'InitRequest'], false],
])('whoever %s in one breath is taken at his last word', (_what, said, hasLeft) => {
  const { tournaments, tournament, ada } = begin({})
  for (const type of said) answerPlayer(tournament, ada.table!, ada.account, type, {})
  jest.runAllTicks()
  expect(ada.hasLeft).toBe(hasLeft)
  tournaments.close()
})
