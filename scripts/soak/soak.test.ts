import { runSoakTest } from './soak'

test('the client stays in sync with the server at four tables despite lost connections and corrupt messages', async () => {
  expect(await runSoakTest(60, 1)).toEqual({ passed: 60, failures: [] })
  // This limit is for slow machines. A stuck game fails long before.
}, 300_000)
