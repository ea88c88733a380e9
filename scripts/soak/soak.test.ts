import { soak } from './soak'

test('four tables are played through lost connections and broken messages', async () => {
  expect(await soak(60, 1)).toEqual({ passed: 60, failures: [] })
  // A game that has got stuck ends by itself; a busy machine only takes its time.
}, 300_000)
