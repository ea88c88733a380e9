import { act, render } from '@testing-library/react'
import BreakAnimation from '#poker/customer_build_config/animations/BreakAnimation.json'
import RitBannerAnimation from '#poker/customer_build_config/animations/RitBannerAnimation.json'
import WinnerHighlightAnimation from '#poker/customer_build_config/animations/WinnerHighlightAnimation.json'
import { Lottie } from './lottie'
import type { LottieDocument } from './lottie.types'

const fakeAnimation = { play: jest.fn(), pause: jest.fn(), cancel: jest.fn() }
const animate = jest.spyOn(Element.prototype, 'animate')
beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  animate.mockReturnValue(fakeAnimation as unknown as Animation)
})

const renderLoop = (document: LottieDocument) => render(<Lottie document={document} loop autoPlay />)

test("the browser animates a winner's ring without a timer, until the ring is unmounted", () => {
  const { unmount } = renderLoop(WinnerHighlightAnimation)
  const values = animate.mock.calls.map(([frames]) =>
    (frames as Keyframe[]).map((keyframe) => keyframe.opacity ?? keyframe.transform),
  )
  const toTransform = (scale: number) => `translate(175px, 175px) scale(${scale}, ${scale}) translate(-175px, -175px)`
  expect(values).toEqual([
    [toTransform(1), toTransform(1.035), toTransform(1)],
    [0.6, 1, 0.6],
  ])
  act(() => jest.advanceTimersByTime(500))
  expect(jest.getTimerCount()).toBe(0)
  unmount()
  expect(fakeAnimation.cancel).toHaveBeenCalledTimes(2)
})

test.each([
  ['without any movement needs no timer', RitBannerAnimation, 0],
  ['that moves more than size and opacity is drawn step by step', BreakAnimation, 1],
])('an animation %s', (_case, document, timers) => {
  renderLoop(document)
  act(() => jest.advanceTimersByTime(500))
  expect([animate.mock.calls.length, jest.getTimerCount()]).toEqual([0, timers])
})
