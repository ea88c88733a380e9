import { createSeededRandom } from '#server/engine/seededRandom'
import { startServer } from '#server/index'
import { TEST_TABLE } from '#server/tables/testTableOptions'
import type { TournamentSeed } from '#server/tournaments/seeds'
import { buildAppFactory } from './drift/appFactory'
import { installBrowserGlobals } from './drift/browserGlobals'
import { DriftCheck } from './drift/DriftCheck'
import { getNumberOption } from './option'
import { VirtualClock } from './soak/VirtualClock'

/** Hold'em and Omaha. */
const GAME_IDS = [1, 2] as const
const SEAT_COUNTS = [9, 6, 2]

/** A tournament with short stacks, so that players often need a rebuy. */
const REBUY_TOURNAMENT: TournamentSeed = {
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

function startTableServer(seed: number) {
  const gameId = GAME_IDS[seed % GAME_IDS.length]!
  const seats = SEAT_COUNTS[seed % SEAT_COUNTS.length]!
  const clocks = { pace: 1, turnSeconds: 15, timeBankSeconds: 20 }
  const table = {
    ...TEST_TABLE,
    ...clocks,
    gameId,
    maxPlayers: seats,
    bots: seats > 6 ? 3 : 0,
    runItTwice: seed % 4 > 1,
  }
  const tournaments = [{ ...REBUY_TOURNAMENT, gameId, seats }]
  return startServer({ tables: [table], tournaments, changesPerSecond: 0.001, chance: createSeededRandom(seed) })
}

/** Usage: `npm run drift -- --minutes 12 --seed 7` */
async function main() {
  const seed = getNumberOption('seed', Date.now() % 1_000_000)
  const randomInt = createSeededRandom(seed)
  Math.random = () => randomInt(1e9) / 1e9
  const createApp = await buildAppFactory()
  const clock = new VirtualClock()
  installBrowserGlobals()
  const driftCheck = new DriftCheck(await startTableServer(seed), clock, createApp, seed)
  await driftCheck.run(getNumberOption('minutes', 12))
  const { comparisonCount, foundDifferences } = driftCheck
  console.log(`seed ${seed}, ${comparisonCount} comparisons`)
  for (const [events, differences] of foundDifferences) console.log([...events, ...differences, ''].join('\n'))
  const result = comparisonCount ? 'no differences' : 'nothing was compared'
  console.log(foundDifferences.size ? `${foundDifferences.size} differences` : result)
  // Exits explicitly, because the running server would keep the process alive.
  process.exit(foundDifferences.size || !comparisonCount ? 1 : 0)
}
void main()
