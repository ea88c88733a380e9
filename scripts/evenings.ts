import { spawn } from 'node:child_process'
import { availableParallelism } from 'node:os'
import { StaticKey } from '#poker/core/StaticKey'
import { seeded } from '#server/engine/seeded'
import { startServer } from '#server/index'
import { HARBOUR } from '#server/tables/harbour'
import type { TournamentSeed } from '#server/tournaments/seeds'
import { settings } from '#shared/settings'
import { option } from './option'
import { Clock } from './soak/Clock'
import { Evening } from './soak/Evening'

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
  chips: 3000,
  levelMinutes: 1,
  reEntry: false,
  deals: false,
  rebuys: { until: 4, each: 5 },
  addOn: true,
}

/** The third one is full. */
const table = (roomId: number) => ({
  ...HARBOUR,
  roomId,
  name: `Harbour ${roomId}`,
  maxPlayers: 4,
  bots: roomId + 1,
  pace: 1,
  turnSeconds: 8,
  timeBankSeconds: 0,
})

async function play(seed: number) {
  const luck = seeded(seed)
  Math.random = () => luck(1e9) / 1e9
  settings.logToConsole = true
  void StaticKey.languageChangeUpdate()
  const clock = new Clock()
  const server = await startServer({
    tables: [1, 2, 3].map(table),
    tournaments: [cup, duel, rush],
    changesPerSecond: 0.2,
    chance: seeded(seed),
  })
  return new Evening(server, clock, seed).play()
}

/** Each evening has a process of its own, so that its seed alone brings it back. */
const playApart = (seed: number) =>
  new Promise<boolean>((done) => {
    const own = [...process.execArgv, __filename, '--seed', `${seed}`]
    const evening = spawn(process.execPath, own, { stdio: ['ignore', 'pipe', 'inherit'] })
    const said: Buffer[] = []
    evening.stdout.on('data', (part: Buffer) => said.push(part))
    evening.on('close', (code) => {
      if (code !== 0) process.stdout.write(Buffer.concat(said))
      done(code === 0)
    })
  })

async function playAll(seed: number, count: number) {
  let next = seed
  let passed = 0
  const playOn = async () => {
    while (next < seed + count) if (await playApart(next++)) passed += 1
  }
  await Promise.all(Array.from({ length: availableParallelism() }, playOn))
  console.log(`${passed} passed, ${count - passed} failed`)
  return passed === count
}

/** `npm run evenings -- --count 300 --seed 7`; a single one is always told. */
async function main() {
  const seed = option('seed', Date.now() % 1_000_000)
  const count = option('count', 1)
  if (count > 1) process.exit((await playAll(seed, count)) ? 0 : 1)
  const { events, wrongs } = await play(seed)
  const end = wrongs.length ? wrongs.map((wrong) => `WRONG: ${wrong}`) : ['all was well']
  console.log([`seed ${seed}`, ...events, ...end].join('\n'))
  // Nobody goes home: the server's clocks would run on.
  process.exit(wrongs.length ? 1 : 0)
}
void main()
