import { seeded } from '#server/engine/seeded'
import { startServer } from '#server/index'
import { HARBOUR } from '#server/tables/harbour'
import type { TournamentSeed } from '#server/tournaments/seeds'
import { buildApp } from './lived/appCopies'
import { openBrowser } from './lived/browser'
import { Company } from './lived/Company'
import { option } from './option'
import { Clock } from './soak/Clock'

/** Hold'em and Omaha. */
const GAMES = [1, 2] as const
const SEATS = [9, 6, 2]

/** With short stacks, so that somebody is asked for a rebuy again and again. */
const RUSH: TournamentSeed = {
  name: 'Rush',
  kind: 1,
  seats: 9,
  room: 9,
  price: [11, 1],
  begins: { in: 2, every: 6 },
  chips: 150,
  lateUntil: 5,
  rebuys: { until: 6, each: 5 },
  addOn: true,
}

function openTables(seed: number) {
  const gameId = GAMES[seed % GAMES.length]!
  const seats = SEATS[seed % SEATS.length]!
  const clocks = { pace: 1, turnSeconds: 15, timeBankSeconds: 20 }
  const table = {
    ...HARBOUR,
    ...clocks,
    gameId,
    maxPlayers: seats,
    bots: seats > 6 ? 3 : 0,
    runItTwice: seed % 4 > 1,
  }
  const tournaments = [{ ...RUSH, gameId, seats }]
  return startServer({ tables: [table], tournaments, changesPerSecond: 0.001, chance: seeded(seed) })
}

/** `npm run lived -- --minutes 12 --seed 7` */
async function main() {
  const seed = option('seed', Date.now() % 1_000_000)
  const luck = seeded(seed)
  Math.random = () => luck(1e9) / 1e9
  const newApp = await buildApp()
  const clock = new Clock()
  openBrowser()
  const company = new Company(await openTables(seed), clock, newApp, seed)
  await company.live(option('minutes', 12))
  const { looks, wrongs } = company
  console.log(`seed ${seed}, ${looks} looks`)
  for (const [events, sights] of wrongs) console.log([...events, ...sights, ''].join('\n'))
  console.log(wrongs.size ? `${wrongs.size} times it was different` : 'all was well')
  // Nobody goes home: the server's clocks would run on.
  process.exit(wrongs.size ? 1 : 0)
}
void main()
