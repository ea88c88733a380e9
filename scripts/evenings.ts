import { spawnSync } from 'node:child_process'
import { StaticKey } from '#poker/core/StaticKey'
import { seeded } from '#server/engine/seeded'
import { startServer } from '#server/index'
import { HARBOUR } from '#server/tables/harbour'
import type { TournamentSeed } from '#server/tournaments/seeds'
import { settings } from '#shared/settings'
import { Clock } from './soak/Clock'
import { Evening } from './soak/Evening'

const LAST_EVENTS = 40

/** Small tables, so that players are moved often. */
const cup: TournamentSeed = {
  name: 'Lantern Cup',
  kind: 1,
  seats: 3,
  room: 15,
  price: [11, 1],
  begins: { in: 1, every: 3 },
  chips: 500,
  levelMinutes: 2,
  lateUntil: 5,
  reEntry: true,
  deals: true,
}

const duel: TournamentSeed = {
  ...cup,
  name: 'Duel',
  kind: 6,
  seats: 2,
  room: 2,
  price: [13, 1],
  begins: 'full',
  reEntry: false,
}

const rush: TournamentSeed = {
  ...cup,
  name: 'Rush',
  price: [17, 1],
  begins: { in: 2, every: 4 },
  reEntry: false,
  deals: false,
  rebuys: { until: 4, each: 5 },
  addOn: true,
}

const table = (roomId: number) => ({
  ...HARBOUR,
  roomId,
  name: `Harbour ${roomId}`,
  bots: roomId + 1,
  pace: 1,
  turnSeconds: 8,
  timeBankSeconds: 0,
})

/** Gives what happened last when something is wrong; nothing after a good evening. */
async function play(seed: number) {
  const luck = seeded(seed)
  Math.random = () => luck(1e9) / 1e9
  settings.logToConsole = false
  void StaticKey.languageChangeUpdate()
  const clock = new Clock()
  const server = await startServer({
    tables: [1, 2, 3].map(table),
    tournaments: [cup, duel, rush],
    changesPerSecond: 0.2,
    chance: seeded(seed),
  })
  const { events, wrongs } = await new Evening(server, clock, seed).play()
  return wrongs.length ? [...events.slice(-LAST_EVENTS), ...wrongs.map((wrong) => `  WRONG: ${wrong}`)] : []
}

const option = (name: string, otherwise: number) => {
  const place = process.argv.indexOf(`--${name}`)
  return place < 0 ? otherwise : Number(process.argv[place + 1])
}

/** `npm run evenings -- --count 100 --seed 7`. Each has a process of its own, so that a seed alone brings it back. */
async function main() {
  const seed = option('seed', Date.now() % 1_000_000)
  const count = option('count', 1)
  if (count === 1) {
    const story = await play(seed)
    console.log([`seed ${seed}: ${story.length ? 'failed' : 'passed'}`, ...story].join('\n'))
    // Nobody goes home: the server's clocks would run on.
    process.exit(story.length ? 1 : 0)
  }
  let passed = 0
  for (let one = seed; one < seed + count; one++) {
    const own = [...process.execArgv, __filename, '--seed', `${one}`]
    if (spawnSync(process.execPath, own, { stdio: 'inherit' }).status === 0) passed += 1
  }
  console.log(`${passed} passed, ${count - passed} failed`)
  process.exitCode = passed === count ? 0 : 1
}
void main()
