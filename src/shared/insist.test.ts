import { insist } from './insist'

test('a part that the connection swallowed is asked for again, ever more slowly, until it is there', async () => {
  jest.useFakeTimers()
  jest.spyOn(console, 'warn').mockImplementation() // it says so in the log
  const asked: number[] = []
  let isOnline = false
  const start = Date.now()
  const part = insist(async () => {
    asked.push(Date.now() - start)
    if (!isOnline) throw new Error('offline')
    return 'lobby'
  })
  await jest.advanceTimersByTimeAsync(13_000)
  expect(asked).toEqual([0, 500, 1500, 3500, 7500, 12_500])
  isOnline = true
  await jest.advanceTimersByTimeAsync(5000)
  expect(await part).toBe('lobby')
  expect(asked).toHaveLength(7)
})
