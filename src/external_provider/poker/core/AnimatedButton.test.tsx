import { act, fireEvent, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { AnimatedButton, type AnimatedButtonProps } from './AnimatedButton'

const show = (props: AnimatedButtonProps) => {
  render(
    <AnimatedButton {...props}>
      <Text>Join</Text>
    </AnimatedButton>,
  )
  return () => fireEvent.click(screen.getByRole('button'))
}
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))

beforeEach(() => void jest.useFakeTimers())

test('a button acts when it has shrunk and grown again, once for two quick taps', () => {
  const join = jest.fn()
  const tap = show({ onButtonPressed: join })
  tap()
  pass(40)
  expect(join).not.toHaveBeenCalled()
  tap()
  pass(300)
  expect(join).toHaveBeenCalledTimes(1)
})

test('a disabled button does nothing', () => {
  const join = jest.fn()
  show({ onButtonPressed: join, disabled: true })()
  pass(300)
  expect(join).not.toHaveBeenCalled()
})

test('a second tap within 300 ms of the one that counted is a double one', () => {
  const taps: string[] = []
  const tap = show({
    noAnimation: true,
    onButtonPressed: () => void taps.push('single'),
    onDoubleClick: () => taps.push('double'),
  })
  for (let count = 0; count < 3; count++) {
    tap()
    pass(200)
  }
  expect(taps).toEqual(['single', 'double', 'single'])
})
