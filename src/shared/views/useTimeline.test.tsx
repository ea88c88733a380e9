import { act, render } from '@testing-library/react'
import { AnimatedView } from '#platform/animatedView'
import { reducedMotion } from './reducedMotion'
import { useTimeline } from './useTimeline'

beforeEach(() => void jest.useFakeTimers())

/** A motion of half a second that waits 100 ms, and shows best what happens after 200. */
function run(isReduced: boolean) {
  reducedMotion.isOn = isReduced
  const onEnd = jest.fn()
  const animate = jest.spyOn(Element.prototype, 'animate')
  animate.mockClear()
  function Motion() {
    const time = useTimeline({ length: 500, delay: 100, still: 200, onEnd })
    return <AnimatedView style={{ transform: [{ translateX: time }] }} />
  }
  const { unmount } = render(<Motion />)
  const [looks, options] = animate.mock.calls[0] as unknown as [Keyframe[], KeyframeAnimationOptions]
  const passedAt = (offset: unknown) => Math.round(Number(offset) * Number(options.duration))
  const way = looks.map(({ offset, transform }) => [passedAt(offset), Number.parseFloat(String(transform).slice(11))])
  return { onEnd, unmount, way: way as [passed: number, time: number][] }
}
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))

test('time runs evenly from before the motion to its end, which is told once', () => {
  const { onEnd, way } = run(false)
  expect(way.slice(0, 2)).toEqual([
    [0, -100],
    [600, 500],
  ])
  pass(590)
  expect(onEnd).not.toHaveBeenCalled()
  pass(20)
  expect(onEnd).toHaveBeenCalledTimes(1)
})

test('without movement the telling moment stands for as long as the motion would last', () => {
  const { onEnd, way } = run(true)
  expect(way.filter(([passed]) => passed > 120 && passed < 600).every(([, time]) => time === 200)).toBe(true)
  pass(590)
  expect(onEnd).not.toHaveBeenCalled()
  pass(20)
  expect(onEnd).toHaveBeenCalledTimes(1)
})

test('a view that goes away ends its motion without a word', () => {
  const { onEnd, unmount } = run(false)
  unmount()
  pass(1000)
  expect(onEnd).not.toHaveBeenCalled()
})
