import { getNumberOption } from './option'
import { runSoakTest } from './soak/soak'

/** Usage: `npm run soak -- --hands 1000 --seed 7` */
async function main() {
  const hands = getNumberOption('hands', 1000)
  const seed = getNumberOption('seed', Date.now() % 1_000_000)
  console.log(`${hands} hands with seed ${seed}`)
  const { passed, failures } = await runSoakTest(hands, seed)
  for (const failure of failures) console.error(failure)
  console.log(`${passed} passed, ${Math.max(hands - passed, failures.length)} failed`)
  // Exits explicitly, because a stuck game would keep the process alive.
  process.exit(passed === hands && !failures.length ? 0 : 1)
}
void main()
