import { act, render } from '@testing-library/react'
import { CustomProgressBar } from './CustomProgressBar'

const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms))
beforeEach(() => void jest.useFakeTimers())

test('the progress bar reports each finished animation, but no interrupted ones', () => {
  const onFinished = jest.fn()
  const createBar = (progress: number) => <CustomProgressBar progress={progress} invokeCallAction={onFinished} />
  const { rerender } = render(createBar(0))
  advanceTime(600)
  expect(onFinished).not.toHaveBeenCalled()
  rerender(createBar(20))
  advanceTime(200)
  rerender(createBar(50))
  advanceTime(400)
  expect(onFinished).not.toHaveBeenCalled()
  advanceTime(200)
  expect(onFinished).toHaveBeenCalledTimes(1)
  rerender(createBar(100))
  advanceTime(600)
  expect(onFinished).toHaveBeenCalledTimes(2)
})
