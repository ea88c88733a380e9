import { act, fireEvent, render, screen } from '@testing-library/react'
import { CustomAnimatedButton } from './CustomAnimatedButton'

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
beforeEach(() => void jest.useFakeTimers())

test('two quick taps fold once', () => {
  const fold = jest.fn()
  render(<CustomAnimatedButton buttonText="Fold" onButtonPressed={fold} />)
  const press = () => fireEvent.click(screen.getByRole('button', { name: 'Fold' }))
  press()
  pass(50)
  expect(fold).not.toHaveBeenCalled()
  press()
  pass(1000)
  expect(fold).toHaveBeenCalledTimes(1)
})

test('a button that works on something may be disabled and then ignores the player', () => {
  const fold = jest.fn()
  render(<CustomAnimatedButton buttonText="Fold" onButtonPressed={fold} disabled buttonLoader />)
  fireEvent.click(screen.getByRole('button'))
  pass(1000)
  expect(fold).not.toHaveBeenCalled()
  expect(screen.getByRole('progressbar')).toBeTruthy()
})
