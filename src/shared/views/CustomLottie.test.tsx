import { act, render } from '@testing-library/react'
import { CustomLottie, type CustomLottieProps } from './CustomLottie'

/** An empty animation of two seconds. */
const lottieFile = { v: '5.7.0', fr: 30, ip: 0, op: 60, w: 10, h: 10, assets: [], layers: [] }
const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms))

beforeEach(() => void jest.useFakeTimers())

function renderAnimation(props: Partial<CustomLottieProps>) {
  const handleLoop = jest.fn()
  const createPlayer = (changes: Partial<CustomLottieProps>) => (
    <CustomLottie lottieFile={lottieFile} id="seat 3" handleLoop={handleLoop} {...props} {...changes} />
  )
  const { container, rerender } = render(createPlayer({}))
  return { handleLoop, container, change: (changes: Partial<CustomLottieProps>) => rerender(createPlayer(changes)) }
}

test('an animation without values plays from its first frame and reports its end', () => {
  const { handleLoop } = renderAnimation({})
  advanceTime(1500)
  expect(handleLoop).not.toHaveBeenCalled()
  advanceTime(1000)
  expect(handleLoop.mock.calls).toEqual([['seat 3']])
})

test('an animation without autoplay waits until it is started', () => {
  const { handleLoop, change } = renderAnimation({ autoplay: false })
  advanceTime(5000)
  expect(handleLoop).not.toHaveBeenCalled()
  change({ start: true })
  advanceTime(2500)
  expect(handleLoop).toHaveBeenCalledTimes(1)
})

test('a countdown runs to its end, even if the remaining seconds are updated', () => {
  const { handleLoop, change } = renderAnimation({ currentValue: 8, totalValue: 20, duration: 8 })
  advanceTime(4000)
  change({ currentValue: 4 })
  advanceTime(3800)
  expect(handleLoop).not.toHaveBeenCalled()
  advanceTime(400)
  expect(handleLoop).toHaveBeenCalledTimes(1)
})

test('a ring that shows a share is empty when the share drops to zero, and full above 100 %', () => {
  const fadeIn = {
    a: 1,
    k: [
      { t: 0, s: [0], o: { x: 0, y: 0 }, i: { x: 1, y: 1 } },
      { t: 60, s: [100] },
    ],
  }
  const toStaticValue = (k: unknown) => ({ a: 0, k })
  const layer = {
    ind: 1,
    ty: 4,
    sr: 1,
    ao: 0,
    ks: { o: fadeIn },
    shapes: [
      { ty: 'el', d: 1, p: toStaticValue([5, 5]), s: toStaticValue([4, 4]) },
      { ty: 'fl', c: toStaticValue([1, 1, 1, 1]), o: toStaticValue(100), r: 1 },
    ],
    ip: 0,
    op: 61,
    st: 0,
  }
  const { container, change } = renderAnimation({
    lottieFile: { ...lottieFile, layers: [layer] },
    partialComplete: true,
    currentValue: 50,
    totalValue: 100,
  })
  // The animation player hides a layer whose opacity is 0, so the query doesn't find it.
  const getOpacity = () =>
    Number(container.querySelector('g[opacity]:not([style*="none"])')?.getAttribute('opacity') ?? 0)
  advanceTime(1500)
  expect(getOpacity()).toBeCloseTo(0.5, 1)
  change({ currentValue: 0 })
  advanceTime(1500)
  expect(getOpacity()).toBe(0)
  change({ currentValue: 120 })
  advanceTime(1500)
  expect(getOpacity()).toBeCloseTo(1, 1)
})

test('an animation that rests at its start shows the first frame until it is started', () => {
  const toStaticValue = (k: unknown) => ({ a: 0, k })
  const disc = (ip: number, op: number, size: number) => {
    const shape = { ty: 'el', d: 1, p: toStaticValue([5, 5]), s: toStaticValue([size, size]) }
    const fill = { ty: 'fl', c: toStaticValue([1, 1, 1, 1]), o: toStaticValue(100), r: 1 }
    return { ind: ip + 1, ty: 4, sr: 1, ao: 0, ks: {}, shapes: [shape, fill], ip, op, st: 0 }
  }
  const { container, change } = renderAnimation({
    lottieFile: { ...lottieFile, layers: [disc(0, 30, 4), disc(30, 61, 8)] },
    autoplay: false,
    restsAt: 'start',
  })
  const getVisiblePaths = () => {
    const visible = [...container.querySelectorAll('path')].filter((path) => !path.closest('[style*="none"]'))
    return visible.map((path) => path.getAttribute('d')?.trim().split(' ')[0])
  }
  advanceTime(5000)
  expect(getVisiblePaths()).toEqual(['M5,3'])
  change({ start: true })
  advanceTime(1500)
  expect(getVisiblePaths()).toEqual(['M5,1'])
})
