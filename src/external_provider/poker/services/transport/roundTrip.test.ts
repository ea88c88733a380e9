import { getRoundTripMs, recordRoundTrip } from './roundTrip'

test('the round trip time follows the network, but not a single stalled request', () => {
  const measuredAfter = (ms: number) => {
    recordRoundTrip(ms)
    return getRoundTripMs()
  }
  expect(getRoundTripMs()).toBe(0)
  expect([40, 50, 9000, 45, 40].map(measuredAfter)).toEqual([40, 40, 50, 45, 45])
  // The player loses the fast network, and later finds it again.
  expect([800, 900, 1000, 40, 50, 45].map(measuredAfter)).toEqual([50, 800, 800, 800, 800, 50])
})
