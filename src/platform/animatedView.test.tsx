import { act, render, screen } from '@testing-library/react'
import { Profiler } from 'react'
import { Animated, Easing } from 'react-native'
import { AnimatedView } from './animatedView'

const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms))
beforeEach(() => void jest.useFakeTimers())

test('an animation moves a view without rendering it again, and continues when the view is rendered anyway', () => {
  const time = new Animated.Value(0)
  const onRender = jest.fn()
  const createChip = (seat: string) => {
    const x = time.interpolate({ inputRange: [0, 1], outputRange: [0, 200] })
    const style = { opacity: time, transform: [{ translateX: x }, { rotate: '5deg' }, { scale: 2 }] }
    return (
      <Profiler id="chip" onRender={onRender}>
        <AnimatedView testID="chip" aria-label={seat} style={[{ width: 20 }, style]} />
      </Profiler>
    )
  }
  const { rerender, unmount } = render(createChip('seat 1'))
  const onEnd = jest.fn()
  Animated.timing(time, { toValue: 1, duration: 1000, easing: Easing.linear, useNativeDriver: false }).start(onEnd)
  const getPosition = () =>
    Number(/translateX\((.*?)px\) rotate\(5deg\) scale\(2\)/.exec(screen.getByTestId('chip').style.transform)?.[1])

  advanceTime(500)
  expect(getPosition()).toBeGreaterThan(80)
  expect(getPosition()).toBeLessThan(120)
  expect(onRender).toHaveBeenCalledTimes(1)
  const position = getPosition()
  rerender(createChip('seat 2'))
  expect(getPosition()).toBeCloseTo(position)
  advanceTime(600)
  expect([getPosition(), screen.getByTestId('chip').style.opacity]).toEqual([200, '1'])
  expect(onEnd).toHaveBeenCalledWith({ finished: true })

  Animated.timing(time, { toValue: 0, duration: 1000, useNativeDriver: false }).start(onEnd)
  unmount()
  expect(onEnd).toHaveBeenLastCalledWith({ finished: false })
})

test('a fixed position replaces the position at which an animation has left the view', () => {
  const time = new Animated.Value(5)
  const createCard = (translateX: number | Animated.Value) => (
    <AnimatedView testID="card" style={{ transform: [{ translateX }] }} />
  )
  const { rerender } = render(createCard(time))
  time.setValue(90)
  expect(screen.getByTestId('card').style.transform).toBe('translateX(90px)')
  rerender(createCard(5))
  expect(screen.getByTestId('card').style.transform).toBe('translateX(5px)')
})
