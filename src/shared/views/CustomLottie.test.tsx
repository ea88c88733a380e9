import { act, render } from '@testing-library/react'
import { CustomLottie, type CustomLottieProps } from './CustomLottie'

/** Two seconds of an empty stage. */
const lottieFile = { v: '5.7.0', fr: 30, ip: 0, op: 60, w: 10, h: 10, assets: [], layers: [] }
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))

beforeEach(() => void jest.useFakeTimers())

function play(props: Partial<CustomLottieProps>) {
  const handleLoop = jest.fn()
  const player = (more: Partial<CustomLottieProps>) => (
    <CustomLottie lottieFile={lottieFile} id="seat 3" handleLoop={handleLoop} {...props} {...more} />
  )
  const { rerender } = render(player({}))
  return { handleLoop, change: (more: Partial<CustomLottieProps>) => rerender(player(more)) }
}

test('an animation without values plays from its first frame and reports its end', () => {
  const { handleLoop } = play({})
  pass(1500)
  expect(handleLoop).not.toHaveBeenCalled()
  pass(1000)
  expect(handleLoop.mock.calls).toEqual([['seat 3']])
})

test('with autoplay off it waits for its start', () => {
  const { handleLoop, change } = play({ autoplay: false })
  pass(5000)
  expect(handleLoop).not.toHaveBeenCalled()
  change({ start: true })
  pass(2500)
  expect(handleLoop).toHaveBeenCalledTimes(1)
})

test('a countdown runs to its end, whatever seconds arrive meanwhile', () => {
  const { handleLoop, change } = play({ currentValue: 8, totalValue: 20, duration: 8 })
  pass(4000)
  change({ currentValue: 4 })
  pass(3800)
  expect(handleLoop).not.toHaveBeenCalled()
  pass(400)
  expect(handleLoop).toHaveBeenCalledTimes(1)
})
