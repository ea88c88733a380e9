import { act, render } from '@testing-library/react'
import CountdownAnimation from '#poker/customer_build_config/animations/CountdownAnimation.json'
import TurnTimerAnimation from '#poker/customer_build_config/animations/TurnTimerAnimation.json'
import { ClosingRing } from './closingRing'
import type { ClosingRingProps } from './closingRing.types'

type RecordedRotation = { degrees: string; duration: number; delay: number; startTime: number; cancel: () => void }
const runningRotations = new Set<RecordedRotation>()
beforeEach(() => {
  jest.useFakeTimers()
  runningRotations.clear()
  jest.spyOn(Element.prototype, 'animate').mockImplementation((keyframes, options) => {
    const { duration, delay = 0 } = options as KeyframeAnimationOptions & { duration: number }
    const degrees = String((keyframes as Keyframe[])[1]!.transform)
    const rotation: RecordedRotation = {
      degrees,
      duration,
      delay,
      startTime: 0,
      cancel: () => runningRotations.delete(rotation),
    }
    runningRotations.add(rotation)
    return rotation as unknown as Animation
  })
})

const renderRing = (props: Partial<ClosingRingProps>) =>
  render(<ClosingRing document={TurnTimerAnimation} totalSeconds={20} secondsLeft={20} {...props} />)

test('a ring with 5 of 20 seconds left starts three quarters closed, and stops when it is unmounted', () => {
  const { unmount, container } = renderRing({ secondsLeft: 5 })
  const now = performance.now()
  expect(
    [...runningRotations].map((rotation) => [
      rotation.degrees,
      rotation.duration,
      rotation.startTime + rotation.delay - now,
    ]),
  ).toEqual([
    ['rotate(-180deg)', 10_000, -15_000],
    ['rotate(-180deg)', 10_000, -5000],
    ['rotate(-360deg)', 20_000, -15_000],
  ])
  expect((container.firstElementChild as HTMLElement).style.color).toBe('rgb(255, 200, 87)')
  unmount()
  expect(runningRotations.size).toBe(0)
  expect(jest.getTimerCount()).toBe(0)
})

test('the ring changes from green to yellow and red at the times in its document', () => {
  const { container } = renderRing({})
  const getColour = () => (container.firstElementChild as HTMLElement).style.color
  const colours = [0, 9, 2, 5].map((seconds) => {
    act(() => jest.advanceTimersByTime(seconds * 1000))
    return getColour()
  })
  expect(colours).toEqual(['rgb(61, 240, 176)', 'rgb(61, 240, 176)', 'rgb(255, 200, 87)', 'rgb(255, 90, 79)'])
})

test('a ring that is waiting does not move, and has no dot if its document has none', () => {
  const { container } = renderRing({ document: CountdownAnimation, isWaiting: true })
  expect(runningRotations.size).toBe(0)
  expect(container.querySelectorAll('circle')).toHaveLength(1)
})
