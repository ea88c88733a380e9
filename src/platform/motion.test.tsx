import { act, render, screen } from '@testing-library/react'
import { Animated, Easing } from 'react-native'
import { AnimatedView } from './animatedView'
import { spring, timing } from './motion'

type RecordedKeyframe = { at: number; opacity?: unknown; transform?: unknown }
type RecordedAnimation = { keyframes: RecordedKeyframe[]; fill?: FillMode; startTime: number; cancel: () => void }
/** The animations that the browser is playing, with the time of each keyframe in milliseconds. */
const runningAnimations = new Set<RecordedAnimation>()
const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms))
beforeEach(() => {
  jest.useFakeTimers()
  runningAnimations.clear()
  jest.spyOn(Element.prototype, 'animate').mockImplementation((keyframes, options) => {
    const { duration, fill } = options as KeyframeAnimationOptions
    const recordedKeyframes = (keyframes as Keyframe[]).map(({ offset, ...styles }) => ({
      at: Math.round(offset! * Number(duration)),
      ...styles,
    }))
    const animation: RecordedAnimation = {
      keyframes: recordedKeyframes,
      fill,
      startTime: 0,
      cancel: () => runningAnimations.delete(animation),
    }
    runningAnimations.add(animation)
    return animation as unknown as Animation
  })
})

const getValue = (value: Animated.Value) => (value as unknown as { _value: number })._value
const startLinearAnimation = (value: Animated.Value, onEnd?: Animated.EndCallback) => {
  const animation = timing(value, { toValue: 100, duration: 1000, easing: Easing.linear })
  animation.start(onEnd)
  return animation
}
const Chip = ({ x, opacity }: { x: Animated.Value; opacity?: Animated.Value }) => (
  <AnimatedView testID="chip" style={{ opacity, transform: [{ translateX: x }, { translateY: x }] }} />
)

test('the browser gets the whole animation at once, and the view stays at its end', () => {
  const x = new Animated.Value(0)
  render(<Chip x={x} />)
  const onEnd = jest.fn()
  startLinearAnimation(x, onEnd)
  const [{ keyframes } = { keyframes: [] }] = runningAnimations
  expect(runningAnimations.size).toBe(1)
  expect(keyframes[0]).toEqual({ at: 0, transform: 'translateX(0px) translateY(0px)' })
  expect(keyframes[1]).toEqual({ at: 1000, transform: 'translateX(100px) translateY(100px)' })
  advanceTime(999)
  expect(onEnd).not.toHaveBeenCalled()
  advanceTime(5000)
  expect(onEnd.mock.calls).toEqual([[{ finished: true }]])
  expect(screen.getByTestId('chip').style.transform).toBe('translateX(100px) translateY(100px)')
})

test('a frame whose timestamp is before the start of an animation shows its beginning, not its end', () => {
  const x = new Animated.Value(0)
  render(<Chip x={x} />)
  startLinearAnimation(x)
  const [animation] = runningAnimations
  expect(animation!.fill).toBe('both')
})

test('a finished animation is removed together with the next style change, which saves a frame', () => {
  const x = new Animated.Value(0)
  render(<Chip x={x} />)
  const style = screen.getByTestId('chip').style
  startLinearAnimation(x)
  const transformBelow = style.transform
  advanceTime(1000)
  expect([runningAnimations.size, style.transform]).toEqual([1, transformBelow])
  act(() => x.setValue(5))
  expect([runningAnimations.size, style.transform]).toEqual([0, 'translateX(5px) translateY(5px)'])
})

test('an animation that is stopped halfway leaves the value there, and the next one starts from it', () => {
  const x = new Animated.Value(0)
  render(<Chip x={x} />)
  const onEnd = jest.fn()
  startLinearAnimation(x, onEnd)
  advanceTime(500)
  x.stopAnimation()
  expect(onEnd.mock.calls).toEqual([[{ finished: false }]])
  expect(getValue(x)).toBeCloseTo(50)
  startLinearAnimation(x)
  advanceTime(500)
  startLinearAnimation(x)
  expect(getValue(x)).toBeCloseTo(75)
  expect(runningAnimations.size).toBe(1)
})

test('a view that is mounted during an animation joins it, and one that is unmounted stops', () => {
  const x = new Animated.Value(0)
  const { rerender } = render(<Chip key="first" x={x} />)
  startLinearAnimation(x)
  advanceTime(400)
  const pair = [<Chip key="first" x={x} />, <Chip key="second" x={x} />]
  rerender(<>{pair}</>)
  const [first, second] = [...runningAnimations]
  expect(second!.startTime).toBe(first!.startTime)
  rerender(<>{pair.slice(1)}</>)
  expect(runningAnimations.size).toBe(1)
})

test('a spring animation moves like that of the library, but the browser plays it', async () => {
  const [reference, x] = [new Animated.Value(0), new Animated.Value(0)]
  const steps: [at: number, position: number][] = []
  const start = Date.now()
  reference.addListener(({ value }) => steps.push([Date.now() - start, value * 300]))
  Animated.spring(reference, { toValue: 1, bounciness: 3, useNativeDriver: false }).start()
  for (let n = 0; n < 100; n++) await act(() => jest.advanceTimersByTimeAsync(10))

  render(<Chip x={x} />)
  const onEnd = jest.fn()
  spring(x, { toValue: 300, bounciness: 3 }).start(onEnd)
  const [{ keyframes } = { keyframes: [] }] = runningAnimations
  const getPosition = ({ transform }: RecordedKeyframe) => Number.parseFloat(String(transform).slice(11))
  for (const [at, position] of steps) {
    const next = keyframes.findIndex((keyframe) => keyframe.at >= at)
    const [before, after] = [keyframes[Math.max(0, next - 1)]!, keyframes[next]!]
    const progress = after.at > before.at ? (at - before.at) / (after.at - before.at) : 0
    expect(
      Math.abs(getPosition(before) + progress * (getPosition(after) - getPosition(before)) - position),
    ).toBeLessThan(9)
  }
  expect(steps.length).toBeGreaterThan(20)
  advanceTime(1000)
  expect([getValue(x), onEnd.mock.calls]).toEqual([300, [[{ finished: true }]]])
})

test.each([
  ['only where its speed changes', [0, 40, 100], [0, 400, 1000]],
  ['every 25 ms if it jumps', [0, 40, 40, 100], expect.objectContaining({ 1: 25, 2: 50 })],
])('a linear animation has keyframes %s', (_case, inputRange, times) => {
  const x = new Animated.Value(0)
  const outputRange = [0, 80, 20, 40].slice(0, inputRange.length)
  render(<AnimatedView style={{ transform: [{ translateX: x.interpolate({ inputRange, outputRange }) }] }} />)
  startLinearAnimation(x)
  const keyframeTimes = [...runningAnimations][0]!.keyframes.map(({ at }) => at)
  expect(keyframeTimes.slice(0, -1)).toEqual(times)
})

test('two values can move the same view', () => {
  const x = new Animated.Value(0)
  const opacity = new Animated.Value(0)
  render(<Chip x={x} opacity={opacity} />)
  startLinearAnimation(x)
  startLinearAnimation(opacity)
  const properties = [...runningAnimations].map(({ keyframes }) =>
    Object.keys(keyframes[0]!).filter((key) => key !== 'at'),
  )
  expect(properties).toEqual([['transform'], ['opacity']])
})

test.each([
  [
    'a listener',
    (x: Animated.Value, onStep: (step: number) => void) => void x.addListener(({ value }) => onStep(value)),
  ],
  [
    "the library's own view",
    (x: Animated.Value, onStep: (step: number) => void) => {
      const style = { transform: [{ translateX: x }] }
      const { container } = render(<Animated.View style={style} />)
      const getTransform = () => (container.firstElementChild as HTMLElement).style.transform
      new MutationObserver(() => onStep(Number.parseFloat(getTransform().slice(11)))).observe(container, {
        attributes: true,
        subtree: true,
      })
    },
  ],
])('%s receives each step of a value', async (_case, listen) => {
  const x = new Animated.Value(0)
  const steps: number[] = []
  listen(x, (step) => steps.push(step))
  startLinearAnimation(x)
  for (let n = 0; n < 10; n++) await act(() => jest.advanceTimersByTimeAsync(50))
  expect(runningAnimations.size).toBe(0)
  expect(steps.length).toBeGreaterThan(5)
})
