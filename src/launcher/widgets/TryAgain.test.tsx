import { act, render, screen } from '@testing-library/react'
import { TryAgain } from './TryAgain'

test('"Try again" keeps the keyboard focus while retrying', () => {
  const { rerender } = render(<TryAgain onPress={() => {}} />)
  const button = screen.getByRole<HTMLButtonElement>('button')
  act(() => button.focus())
  rerender(<TryAgain isRetrying onPress={() => {}} />)
  expect(document.activeElement).toBe(button)
  // A browser would take the focus away from a disabled button.
  expect(button.disabled).toBe(false)
})
