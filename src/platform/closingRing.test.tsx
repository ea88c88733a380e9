import { act, render } from '@testing-library/react'
import CountdownAnimation from '#poker/customer_build_config/animations/CountdownAnimation.json'
import TurnTimerAnimation from '#poker/customer_build_config/animations/TurnTimerAnimation.json'
import { ClosingRing } from './closingRing'
import type { ClosingRingProps } from './closingRing.types'

type Turn = { degrees: string; duration: number; delay: number; startTime: number; cancel: () => void }
const turning = new Set<Turn>()
beforeEach(() => {
  jest.useFakeTimers()
  turning.clear()
  jest.spyOn(Element.prototype, 'animate').mockImplementation((looks, options) => {
    const { duration, delay = 0 } = options as KeyframeAnimationOptions & { duration: number }
    const degrees = String((looks as Keyframe[])[1]!.transform)
    const turn: Turn = { degrees, duration, delay, startTime: 0, cancel: () => turning.delete(turn) }
    turning.add(turn)
    return turn as unknown as Animation
  })
})

const show = (props: Partial<ClosingRingProps>) =>
  render(<ClosingRing document={TurnTimerAnimation} total={20} left={20} {...props} />)

test('a turn with 5 of 20 seconds left begins at three quarters, and leaving ends all', () => {
  const { unmount, container } = show({ left: 5 })
  const now = performance.now()
  expect([...turning].map((turn) => [turn.degrees, turn.duration, turn.startTime + turn.delay - now])).toEqual([
    ['rotate(-180deg)', 10_000, -15_000],
    ['rotate(-180deg)', 10_000, -5000],
    ['rotate(-360deg)', 20_000, -15_000],
  ])
  expect((container.firstElementChild as HTMLElement).style.color).toBe('rgb(255, 200, 87)')
  unmount()
  expect(turning.size).toBe(0)
  expect(jest.getTimerCount()).toBe(0)
})

test('the ring turns from green over yellow to red as the document says', () => {
  const { container } = show({})
  const colour = () => (container.firstElementChild as HTMLElement).style.color
  const seen = [0, 9, 2, 5].map((seconds) => {
    act(() => jest.advanceTimersByTime(seconds * 1000))
    return colour()
  })
  expect(seen).toEqual(['rgb(61, 240, 176)', 'rgb(61, 240, 176)', 'rgb(255, 200, 87)', 'rgb(255, 90, 79)'])
})

test('a countdown without a light waits until it is told to run', () => {
  const { container } = show({ document: CountdownAnimation, isWaiting: true })
  expect(turning.size).toBe(0)
  expect(container.querySelectorAll('circle')).toHaveLength(1)
})
