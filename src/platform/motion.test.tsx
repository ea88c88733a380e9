import { act, render, screen } from '@testing-library/react'
import { Animated, Easing } from 'react-native'
import { AnimatedView } from './animatedView'
import { spring, timing } from './motion'

type Seen = { at: number; opacity?: unknown; transform?: unknown }
type Playing = { looks: Seen[]; fill?: FillMode; startTime: number; cancel: () => void }
/** What the browser has been given and is still playing, each look with its millisecond. */
const playing = new Set<Playing>()
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
beforeEach(() => {
  jest.useFakeTimers()
  playing.clear()
  jest.spyOn(Element.prototype, 'animate').mockImplementation((looks, options) => {
    const { duration, fill } = options as KeyframeAnimationOptions
    const seen = (looks as Keyframe[]).map(({ offset, ...look }) => ({
      at: Math.round(offset! * Number(duration)),
      ...look,
    }))
    const motion: Playing = { looks: seen, fill, startTime: 0, cancel: () => playing.delete(motion) }
    playing.add(motion)
    return motion as unknown as Animation
  })
})

const valueOf = (value: Animated.Value) => (value as unknown as { _value: number })._value
const run = (value: Animated.Value, onEnd?: Animated.EndCallback) => {
  const motion = timing(value, { toValue: 100, duration: 1000, easing: Easing.linear })
  motion.start(onEnd)
  return motion
}
const Chip = ({ x, opacity }: { x: Animated.Value; opacity?: Animated.Value }) => (
  <AnimatedView testID="chip" style={{ opacity, transform: [{ translateX: x }, { translateY: x }] }} />
)

test('the browser gets the whole way at once, and the view stands at its end', () => {
  const x = new Animated.Value(0)
  render(<Chip x={x} />)
  const onEnd = jest.fn()
  run(x, onEnd)
  const [{ looks } = { looks: [] }] = playing
  expect(playing.size).toBe(1)
  expect(looks[0]).toEqual({ at: 0, transform: 'translateX(0px) translateY(0px)' })
  expect(looks[1]).toEqual({ at: 1000, transform: 'translateX(100px) translateY(100px)' })
  pass(999)
  expect(onEnd).not.toHaveBeenCalled()
  pass(5000)
  expect(onEnd.mock.calls).toEqual([[{ finished: true }]])
  expect(screen.getByTestId('chip').style.transform).toBe('translateX(100px) translateY(100px)')
})

test('a late frame, which counts from before the motion, shows its beginning and not its end', () => {
  const x = new Animated.Value(0)
  render(<Chip x={x} />)
  run(x)
  const [motion] = playing
  expect(motion!.fill).toBe('both')
})

test('a motion that has ended holds its view until something is drawn: a frame of its own would change nothing', () => {
  const x = new Animated.Value(0)
  render(<Chip x={x} />)
  const style = screen.getByTestId('chip').style
  run(x)
  const beneath = style.transform
  pass(1000)
  expect([playing.size, style.transform]).toEqual([1, beneath])
  act(() => x.setValue(5))
  expect([playing.size, style.transform]).toEqual([0, 'translateX(5px) translateY(5px)'])
})

test('a motion that is stopped halfway leaves the value halfway, and the next one begins there', () => {
  const x = new Animated.Value(0)
  render(<Chip x={x} />)
  const onEnd = jest.fn()
  run(x, onEnd)
  pass(500)
  x.stopAnimation()
  expect(onEnd.mock.calls).toEqual([[{ finished: false }]])
  expect(valueOf(x)).toBeCloseTo(50)
  run(x)
  pass(500)
  run(x)
  expect(valueOf(x)).toBeCloseTo(75)
  expect(playing.size).toBe(1)
})

test('a view that appears on the way moves along, one that goes stops', () => {
  const x = new Animated.Value(0)
  const { rerender } = render(<Chip key="first" x={x} />)
  run(x)
  pass(400)
  const pair = [<Chip key="first" x={x} />, <Chip key="second" x={x} />]
  rerender(<>{pair}</>)
  const [first, second] = [...playing]
  expect(second!.startTime).toBe(first!.startTime)
  rerender(<>{pair.slice(1)}</>)
  expect(playing.size).toBe(1)
})

test('a spring goes where the library would step it, and the page rests meanwhile', async () => {
  const [known, x] = [new Animated.Value(0), new Animated.Value(0)]
  const steps: [at: number, place: number][] = []
  const began = Date.now()
  known.addListener(({ value }) => steps.push([Date.now() - began, value * 300]))
  Animated.spring(known, { toValue: 1, bounciness: 3, useNativeDriver: false }).start()
  for (let n = 0; n < 100; n++) await act(() => jest.advanceTimersByTimeAsync(10))

  render(<Chip x={x} />)
  const onEnd = jest.fn()
  spring(x, { toValue: 300, bounciness: 3 }).start(onEnd)
  const [{ looks } = { looks: [] }] = playing
  const placeOf = ({ transform }: Seen) => Number.parseFloat(String(transform).slice(11))
  for (const [at, place] of steps) {
    const next = looks.findIndex((look) => look.at >= at)
    const [before, after] = [looks[Math.max(0, next - 1)]!, looks[next]!]
    const share = after.at > before.at ? (at - before.at) / (after.at - before.at) : 0
    expect(Math.abs(placeOf(before) + share * (placeOf(after) - placeOf(before)) - place)).toBeLessThan(9)
  }
  expect(steps.length).toBeGreaterThan(20)
  pass(1000)
  expect([valueOf(x), onEnd.mock.calls]).toEqual([300, [[{ finished: true }]]])
})

test.each([
  ['told by its bends alone', [0, 40, 100], [0, 400, 1000]],
  ['looked at often where it jumps', [0, 40, 40, 100], expect.objectContaining({ 1: 25, 2: 50 })],
])('an even way is %s', (_how, inputRange, moments) => {
  const x = new Animated.Value(0)
  const outputRange = [0, 80, 20, 40].slice(0, inputRange.length)
  render(<AnimatedView style={{ transform: [{ translateX: x.interpolate({ inputRange, outputRange }) }] }} />)
  run(x)
  const seen = [...playing][0]!.looks.map(({ at }) => at)
  expect(seen.slice(0, -1)).toEqual(moments)
})

test('two values move one view side by side', () => {
  const x = new Animated.Value(0)
  const opacity = new Animated.Value(0)
  render(<Chip x={x} opacity={opacity} />)
  run(x)
  run(opacity)
  const kinds = [...playing].map(({ looks }) => Object.keys(looks[0]!).filter((key) => key !== 'at'))
  expect(kinds).toEqual([['transform'], ['opacity']])
})

test.each([
  ['listens to', (x: Animated.Value, hear: (step: number) => void) => void x.addListener(({ value }) => hear(value))],
  [
    "draws with the library's own view",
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
])('whoever %s a value gets its steps', async (_way, listen) => {
  const x = new Animated.Value(0)
  const steps: number[] = []
  listen(x, (step) => steps.push(step))
  run(x)
  for (let n = 0; n < 10; n++) await act(() => jest.advanceTimersByTimeAsync(50))
  expect(playing.size).toBe(0)
  expect(steps.length).toBeGreaterThan(5)
})
