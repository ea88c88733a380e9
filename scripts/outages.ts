import { spawn } from 'node:child_process'
import { availableParallelism } from 'node:os'
import { StaticKey } from '#poker/core/StaticKey'
import { createSeededRandom } from '#server/engine/seededRandom'
import { startServer } from '#server/index'
import { TEST_TABLE } from '#server/tables/testTableOptions'
import type { TournamentSeed } from '#server/tournaments/seeds'
import { settings } from '#shared/settings'
import { getNumberOption } from './option'
import { VirtualClock } from './soak/VirtualClock'
import { SimulatedSession } from './soak/SimulatedSession'

/** A tournament with small tables, so that players are often moved to another one. */
const multiTableTournament: TournamentSeed = {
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

const headsUpTournament: TournamentSeed = {
  ...multiTableTournament,
  name: 'Duel',
  kind: 6,
  seats: 2,
  room: 2,
  price: [13, 1],
  begins: 'full',
  reEntry: false,
}

const rebuyTournament: TournamentSeed = {
  ...multiTableTournament,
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

/** Returns the options of a four-seat table with `roomId + 1` bots, so that the third table is full. */
const createTableOptions = (roomId: number) => ({
  ...TEST_TABLE,
  roomId,
  name: `Harbour ${roomId}`,
  maxPlayers: 4,
  bots: roomId + 1,
  pace: 1,
  turnSeconds: 8,
  timeBankSeconds: 0,
})

async function playSession(seed: number) {
  const randomInt = createSeededRandom(seed)
  Math.random = () => randomInt(1e9) / 1e9
  settings.logToConsole = true
  void StaticKey.languageChangeUpdate()
  const clock = new VirtualClock()
  const server = await startServer({
    tables: [1, 2, 3].map(createTableOptions),
    tournaments: [multiTableTournament, headsUpTournament, rebuyTournament],
    changesPerSecond: 0.2,
    chance: createSeededRandom(seed),
  })
  return new SimulatedSession(server, clock, seed).play()
}

/** Runs a session in a separate process, so that the seed alone is enough to reproduce the session. */
const runInSeparateProcess = (seed: number) =>
  new Promise<boolean>((resolve) => {
    const args = [...process.execArgv, __filename, '--seed', `${seed}`]
    const child = spawn(process.execPath, args, { stdio: ['ignore', 'pipe', 'inherit'] })
    const output: Buffer[] = []
    child.stdout.on('data', (chunk: Buffer) => output.push(chunk))
    child.on('close', (code) => {
      if (code !== 0) process.stdout.write(Buffer.concat(output))
      resolve(code === 0)
    })
  })

async function runSessions(seed: number, count: number) {
  let nextSeed = seed
  let passed = 0
  const playNextSessions = async () => {
    while (nextSeed < seed + count) if (await runInSeparateProcess(nextSeed++)) passed += 1
  }
  await Promise.all(Array.from({ length: availableParallelism() }, playNextSessions))
  console.log(`${passed} passed, ${count - passed} failed`)
  return passed === count
}

/**
 * Usage: `npm run outages -- --count 300 --seed 7`. A single session always prints its log. If there are several, only
 * the failed ones do.
 */
async function main() {
  const seed = getNumberOption('seed', Date.now() % 1_000_000)
  const count = getNumberOption('count', 1)
  if (count > 1) process.exit((await runSessions(seed, count)) ? 0 : 1)
  // Print only the session's log, not the normal events that the app logs.
  const print = console.log
  console.log = () => {}
  const { events, errors } = await playSession(seed)
  const result = errors.length ? errors.map((error) => `ERROR: ${error}`) : ['no errors']
  print([`seed ${seed}`, ...events, ...result].join('\n'))
  // Exits explicitly, because the running server would keep the process alive.
  process.exit(errors.length ? 1 : 0)
}
void main()
