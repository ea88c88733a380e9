import { act, render } from '@testing-library/react'
import { CustomProgressBar } from './CustomProgressBar'

const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms))
beforeEach(() => void jest.useFakeTimers())

test('the progress bar reports each finished animation, but no interrupted ones', () => {
  const moved = jest.fn()
  const bar = (progress: number) => <CustomProgressBar progress={progress} invokeCallAction={moved} />
  const { rerender } = render(bar(0))
  advanceTime(600)
  expect(moved).not.toHaveBeenCalled()
  rerender(bar(20))
  advanceTime(200)
  rerender(bar(50))
  advanceTime(400)
  expect(moved).not.toHaveBeenCalled()
  advanceTime(200)
  expect(moved).toHaveBeenCalledTimes(1)
  rerender(bar(100))
  advanceTime(600)
  expect(moved).toHaveBeenCalledTimes(2)
})
