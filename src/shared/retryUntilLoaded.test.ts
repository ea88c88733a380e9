import { retryUntilLoaded } from './retryUntilLoaded'

test('tries again, with longer and longer pauses, until a part of the app has loaded', async () => {
  jest.useFakeTimers()
  const attemptTimes: number[] = []
  let isOnline = false
  const start = Date.now()
  const part = retryUntilLoaded(async () => {
    attemptTimes.push(Date.now() - start)
    if (!isOnline) throw new Error('offline')
    return 'lobby'
  })
  await jest.advanceTimersByTimeAsync(13_000)
  expect(attemptTimes).toEqual([0, 500, 1500, 3500, 7500, 12_500])
  isOnline = true
  await jest.advanceTimersByTimeAsync(5000)
  expect(await part).toBe('lobby')
  expect(attemptTimes).toHaveLength(7)
})
