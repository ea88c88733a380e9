import { act, render } from '@testing-library/react'
import { AnimatedView } from '#platform/animatedView'
import { reducedMotion } from './reducedMotion'
import { useTimeline } from './useTimeline'

beforeEach(() => void jest.useFakeTimers())

/**
 * Starts an animation of 500 ms, with a delay of 100 ms and its still frame at 200 ms. Returns its keyframes as
 * `steps`.
 */
function recordTimeline(isReduced: boolean) {
  reducedMotion.isOn = isReduced
  const onEnd = jest.fn()
  const animate = jest.spyOn(Element.prototype, 'animate')
  animate.mockClear()
  function Motion() {
    const time = useTimeline({ length: 500, delay: 100, stillFrameMs: 200, onEnd })
    return <AnimatedView style={{ transform: [{ translateX: time }] }} />
  }
  const { unmount } = render(<Motion />)
  const [keyframes, options] = animate.mock.calls[0] as unknown as [Keyframe[], KeyframeAnimationOptions]
  const toElapsedMs = (offset: unknown) => Math.round(Number(offset) * Number(options.duration))
  const steps = keyframes.map(({ offset, transform }) => [
    toElapsedMs(offset),
    Number.parseFloat(String(transform).slice(11)),
  ])
  return { onEnd, unmount, steps: steps as [elapsed: number, time: number][] }
}
const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms))

test('the time runs evenly through the delay and the animation, whose end is reported once', () => {
  const { onEnd, steps } = recordTimeline(false)
  expect(steps.slice(0, 2)).toEqual([
    [0, -100],
    [600, 500],
  ])
  advanceTime(590)
  expect(onEnd).not.toHaveBeenCalled()
  advanceTime(20)
  expect(onEnd).toHaveBeenCalledTimes(1)
})

test('with reduced motion, the still frame is shown for the whole duration', () => {
  const { onEnd, steps } = recordTimeline(true)
  expect(steps.filter(([elapsed]) => elapsed > 120 && elapsed < 600).every(([, time]) => time === 200)).toBe(true)
  advanceTime(590)
  expect(onEnd).not.toHaveBeenCalled()
  advanceTime(20)
  expect(onEnd).toHaveBeenCalledTimes(1)
})

test('an animation whose view is unmounted does not report its end', () => {
  const { onEnd, unmount } = recordTimeline(false)
  unmount()
  advanceTime(1000)
  expect(onEnd).not.toHaveBeenCalled()
})
