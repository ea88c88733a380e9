import { act, render, screen } from '@testing-library/react'
import { Animated, Easing } from 'react-native'
import { AnimatedView } from './animatedView'
import { spring, timing } from './motion'

type RecordedKeyframe = { at: number; opacity?: unknown; transform?: unknown }
type RecordedAnimation = { looks: RecordedKeyframe[]; fill?: FillMode; startTime: number; cancel: () => void }
/** The animations that the browser is playing, with the time of each keyframe in milliseconds. */
const runningAnimations = new Set<RecordedAnimation>()
const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms))
beforeEach(() => {
  jest.useFakeTimers()
  runningAnimations.clear()
  jest.spyOn(Element.prototype, 'animate').mockImplementation((looks, options) => {
    const { duration, fill } = options as KeyframeAnimationOptions
    const seen = (looks as Keyframe[]).map(({ offset, ...look }) => ({
      at: Math.round(offset! * Number(duration)),
      ...look,
    }))
    const motion: RecordedAnimation = {
      looks: seen,
      fill,
      startTime: 0,
      cancel: () => runningAnimations.delete(motion),
    }
    runningAnimations.add(motion)
    return motion as unknown as Animation
  })
})

const getValue = (value: Animated.Value) => (value as unknown as { _value: number })._value
const startLinearAnimation = (value: Animated.Value, onEnd?: Animated.EndCallback) => {
  const motion = timing(value, { toValue: 100, duration: 1000, easing: Easing.linear })
  motion.start(onEnd)
  return motion
}
const Chip = ({ x, opacity }: { x: Animated.Value; opacity?: Animated.Value }) => (
  <AnimatedView testID="chip" style={{ opacity, transform: [{ translateX: x }, { translateY: x }] }} />
)

test('the browser gets the whole animation at once, and the view stays at its end', () => {
  const x = new Animated.Value(0)
  render(<Chip x={x} />)
  const onEnd = jest.fn()
  startLinearAnimation(x, onEnd)
  const [{ looks } = { looks: [] }] = runningAnimations
  expect(runningAnimations.size).toBe(1)
  expect(looks[0]).toEqual({ at: 0, transform: 'translateX(0px) translateY(0px)' })
  expect(looks[1]).toEqual({ at: 1000, transform: 'translateX(100px) translateY(100px)' })
  advanceTime(999)
  expect(onEnd).not.toHaveBeenCalled()
  advanceTime(5000)
  expect(onEnd.mock.calls).toEqual([[{ finished: true }]])
  expect(screen.getByTestId('chip').style.transform).toBe('translateX(100px) translateY(100px)')
})

test('a frame that is timed before the start of an animation shows its beginning, not its end', () => {
  const x = new Animated.Value(0)
  render(<Chip x={x} />)
  startLinearAnimation(x)
  const [motion] = runningAnimations
  expect(motion!.fill).toBe('both')
})

test('a finished animation is removed together with the next style change, which saves a frame', () => {
  const x = new Animated.Value(0)
  render(<Chip x={x} />)
  const style = screen.getByTestId('chip').style
  startLinearAnimation(x)
  const beneath = style.transform
  advanceTime(1000)
  expect([runningAnimations.size, style.transform]).toEqual([1, beneath])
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
  const [known, x] = [new Animated.Value(0), new Animated.Value(0)]
  const steps: [at: number, place: number][] = []
  const began = Date.now()
  known.addListener(({ value }) => steps.push([Date.now() - began, value * 300]))
  Animated.spring(known, { toValue: 1, bounciness: 3, useNativeDriver: false }).start()
  for (let n = 0; n < 100; n++) await act(() => jest.advanceTimersByTimeAsync(10))

  render(<Chip x={x} />)
  const onEnd = jest.fn()
  spring(x, { toValue: 300, bounciness: 3 }).start(onEnd)
  const [{ looks } = { looks: [] }] = runningAnimations
  const placeOf = ({ transform }: RecordedKeyframe) => Number.parseFloat(String(transform).slice(11))
  for (const [at, place] of steps) {
    const next = looks.findIndex((look) => look.at >= at)
    const [before, after] = [looks[Math.max(0, next - 1)]!, looks[next]!]
    const share = after.at > before.at ? (at - before.at) / (after.at - before.at) : 0
    expect(Math.abs(placeOf(before) + share * (placeOf(after) - placeOf(before)) - place)).toBeLessThan(9)
  }
  expect(steps.length).toBeGreaterThan(20)
  advanceTime(1000)
  expect([getValue(x), onEnd.mock.calls]).toEqual([300, [[{ finished: true }]]])
})

test.each([
  ['only where its speed changes', [0, 40, 100], [0, 400, 1000]],
  ['every 25 ms if it jumps', [0, 40, 40, 100], expect.objectContaining({ 1: 25, 2: 50 })],
])('a linear animation has keyframes %s', (_how, inputRange, moments) => {
  const x = new Animated.Value(0)
  const outputRange = [0, 80, 20, 40].slice(0, inputRange.length)
  render(<AnimatedView style={{ transform: [{ translateX: x.interpolate({ inputRange, outputRange }) }] }} />)
  startLinearAnimation(x)
  const seen = [...runningAnimations][0]!.looks.map(({ at }) => at)
  expect(seen.slice(0, -1)).toEqual(moments)
})

test('two values can move the same view', () => {
  const x = new Animated.Value(0)
  const opacity = new Animated.Value(0)
  render(<Chip x={x} opacity={opacity} />)
  startLinearAnimation(x)
  startLinearAnimation(opacity)
  const kinds = [...runningAnimations].map(({ looks }) => Object.keys(looks[0]!).filter((key) => key !== 'at'))
  expect(kinds).toEqual([['transform'], ['opacity']])
})

test.each([
  ['a listener', (x: Animated.Value, hear: (step: number) => void) => void x.addListener(({ value }) => hear(value))],
  [
    "the library's own view",
    (x: Animated.Value, hear: (step: number) => void) => {
      const style = { transform: [{ translateX: x }] }
      const { container } = render(<Animated.View style={style} />)
      const look = () => (container.firstElementChild as HTMLElement).style.transform
      new MutationObserver(() => hear(Number.parseFloat(look().slice(11)))).observe(container, {
        attributes: true,
        subtree: true,
      })
    },
  ],
])('%s receives each step of a value', async (_way, listen) => {
  const x = new Animated.Value(0)
  const steps: number[] = []
  listen(x, (step) => steps.push(step))
  startLinearAnimation(x)
  for (let n = 0; n < 10; n++) await act(() => jest.advanceTimersByTimeAsync(50))
  expect(runningAnimations.size).toBe(0)
  expect(steps.length).toBeGreaterThan(5)
})
