import { option } from './option'
import { soak } from './soak/soak'

/** `npm run soak -- --hands 1000 --seed 7` */
async function main() {
  const hands = option('hands', 1000)
  const seed = option('seed', Date.now() % 1_000_000)
  console.log(`${hands} hands with seed ${seed}`)
  const { passed, failures } = await soak(hands, seed)
  for (const failure of failures) console.error(failure)
  console.log(`${passed} passed, ${Math.max(hands - passed, failures.length)} failed`)
  // A game that has got stuck would run on.
  process.exit(passed === hands && !failures.length ? 0 : 1)
}
void main()
