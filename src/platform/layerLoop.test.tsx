import { act, render } from '@testing-library/react'
import BreakAnimation from '#poker/customer_build_config/animations/BreakAnimation.json'
import RitBannerAnimation from '#poker/customer_build_config/animations/RitBannerAnimation.json'
import WinnerHighlightAnimation from '#poker/customer_build_config/animations/WinnerHighlightAnimation.json'
import { Lottie } from './lottie'
import type { LottieDocument } from './lottie.types'

const kept = { play: jest.fn(), pause: jest.fn(), cancel: jest.fn() }
const animate = jest.spyOn(Element.prototype, 'animate')
beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  animate.mockReturnValue(kept as unknown as Animation)
})

const loop = (document: LottieDocument) => render(<Lottie document={document} loop autoPlay />)

test("the browser plays a winner's ring alone, until the ring is gone", () => {
  const { unmount } = loop(WinnerHighlightAnimation)
  const looks = animate.mock.calls.map(([frames]) =>
    (frames as Keyframe[]).map((look) => look.opacity ?? look.transform),
  )
  const size = (scale: number) => `translate(175px, 175px) scale(${scale}, ${scale}) translate(-175px, -175px)`
  expect(looks).toEqual([
    [size(1), size(1.035), size(1)],
    [0.6, 1, 0.6],
  ])
  act(() => jest.advanceTimersByTime(500))
  expect(jest.getTimerCount()).toBe(0)
  unmount()
  expect(kept.cancel).toHaveBeenCalledTimes(2)
})

test.each([
  ['in which nothing moves needs nobody', RitBannerAnimation, 0],
  ['with more than that is drawn step by step', BreakAnimation, 1],
])('a film %s', (_what, document, timers) => {
  loop(document)
  act(() => jest.advanceTimersByTime(500))
  expect([animate.mock.calls.length, jest.getTimerCount()]).toEqual([0, timers])
})
