import { act, render } from '@testing-library/react'
import type { Animated } from 'react-native'
import { reducedMotion } from './reducedMotion'
import { useTimeline } from './useTimeline'

beforeEach(() => void jest.useFakeTimers())

/** A motion of half a second that waits 100 ms, and shows best what happens after 200. */
function run(isReduced: boolean) {
  reducedMotion.isOn = isReduced
  const onEnd = jest.fn()
  let time: Animated.Value
  function Motion() {
    time = useTimeline({ length: 500, delay: 100, still: 200, onEnd })
    return null
  }
  const { unmount } = render(<Motion />)
  const at = (ms: number) => {
    act(() => jest.advanceTimersByTime(ms))
    return Math.round((time as unknown as { __getValue(): number }).__getValue() / 20) * 20
  }
  return { onEnd, unmount, at }
}

test('time runs evenly from before the motion to its end, which is told once', () => {
  const { onEnd, at } = run(false)
  expect([at(0), at(120), at(240)]).toEqual([-100, 20, 260])
  expect(onEnd).not.toHaveBeenCalled()
  expect(at(400)).toBe(500)
  expect(onEnd).toHaveBeenCalledTimes(1)
})

test('without movement the telling moment stands for as long as the motion would last', () => {
  const { onEnd, at } = run(true)
  expect([at(0), at(150), at(300)]).toEqual([-100, 200, 200])
  expect(onEnd).not.toHaveBeenCalled()
  expect(at(200)).toBe(500)
  expect(onEnd).toHaveBeenCalledTimes(1)
})

test('a view that goes away ends its motion without a word', () => {
  const { onEnd, unmount, at } = run(false)
  unmount()
  at(1000)
  expect(onEnd).not.toHaveBeenCalled()
})
