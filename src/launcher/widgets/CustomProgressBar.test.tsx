import { act, render } from '@testing-library/react'
import { CustomProgressBar } from './CustomProgressBar'

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
beforeEach(() => void jest.useFakeTimers())

test('the bar reports each move that has reached its end, and none that was cut short', () => {
  const moved = jest.fn()
  const bar = (progress: number) => <CustomProgressBar progress={progress} invokeCallAction={moved} />
  const { rerender } = render(bar(0))
  pass(600)
  expect(moved).not.toHaveBeenCalled()
  rerender(bar(20))
  pass(200)
  rerender(bar(50))
  pass(400)
  expect(moved).not.toHaveBeenCalled()
  pass(200)
  expect(moved).toHaveBeenCalledTimes(1)
  rerender(bar(100))
  pass(600)
  expect(moved).toHaveBeenCalledTimes(2)
})
