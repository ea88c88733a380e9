import { soak } from './soak'

test('four tables are played through lost connections and broken messages', async () => {
  expect(await soak(60, 1)).toEqual({ passed: 60, failures: [] })
}, 60_000)
