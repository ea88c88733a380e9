import { PendingRequests } from './PendingRequests'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('an answer is waited for a quarter of a minute, and one that comes later is dropped', async () => {
  let answer: (reply: { err: null; data: string }) => void = () => undefined
  const reply = new PendingRequests().wait(new Promise((settle) => (answer = settle)))
  jest.advanceTimersByTime(15_000)
  answer({ err: null, data: 'late' })
  expect(await reply).toEqual({ err: 'no answer', data: {} })
})

test('an answer in time leaves no clock behind', async () => {
  expect(await new PendingRequests().wait(Promise.resolve({ err: null, data: 'x' }))).toEqual({ err: null, data: 'x' })
  expect(jest.getTimerCount()).toBe(0)
})
