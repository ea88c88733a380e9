import { act, fireEvent, render, screen } from '@testing-library/react'
import { CustomAnimatedButton } from './CustomAnimatedButton'

const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms))
beforeEach(() => void jest.useFakeTimers())

test('a button runs its action once for two quick taps', () => {
  const fold = jest.fn()
  render(<CustomAnimatedButton buttonText="Fold" onButtonPressed={fold} />)
  const press = () => fireEvent.click(screen.getByRole('button', { name: 'Fold' }))
  press()
  advanceTime(50)
  expect(fold).not.toHaveBeenCalled()
  press()
  advanceTime(1000)
  expect(fold).toHaveBeenCalledTimes(1)
})

test('a disabled button ignores presses and can show a spinner', () => {
  const fold = jest.fn()
  render(<CustomAnimatedButton buttonText="Fold" onButtonPressed={fold} disabled buttonLoader />)
  fireEvent.click(screen.getByRole('button'))
  advanceTime(1000)
  expect(fold).not.toHaveBeenCalled()
  expect(screen.getByRole('progressbar')).toBeTruthy()
})
