import { act, fireEvent, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { AnimatedButton, type AnimatedButtonProps } from './AnimatedButton'

const renderButton = (props: AnimatedButtonProps) => {
  render(
    <AnimatedButton {...props}>
      <Text>Join</Text>
    </AnimatedButton>,
  )
  return () => fireEvent.click(screen.getByRole('button'))
}
const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms))

beforeEach(() => void jest.useFakeTimers())

test('a button calls its handler after the press animation, and only once for two quick taps', () => {
  const join = jest.fn()
  const tap = renderButton({ onButtonPressed: join })
  tap()
  advanceTime(40)
  expect(join).not.toHaveBeenCalled()
  tap()
  advanceTime(300)
  expect(join).toHaveBeenCalledTimes(1)
})

test('a disabled button ignores taps', () => {
  const join = jest.fn()
  renderButton({ onButtonPressed: join, disabled: true })()
  advanceTime(300)
  expect(join).not.toHaveBeenCalled()
})

test('a second tap within 300 ms of a single tap counts as a double tap', () => {
  const taps: string[] = []
  const tap = renderButton({
    noAnimation: true,
    onButtonPressed: () => void taps.push('single'),
    onDoubleClick: () => taps.push('double'),
  })
  for (let count = 0; count < 3; count++) {
    tap()
    advanceTime(200)
  }
  expect(taps).toEqual(['single', 'double', 'single'])
})
