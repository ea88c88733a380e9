import { act, render, screen } from '@testing-library/react'
import { TryAgain } from './TryAgain'

test('"Try again" keeps its name and the keyboard focus while retrying', () => {
  const { rerender } = render(<TryAgain onPress={() => {}} />)
  const button = screen.getByRole<HTMLButtonElement>('button', { name: 'Try again' })
  act(() => button.focus())
  rerender(<TryAgain isRetrying onPress={() => {}} />)
  expect(document.activeElement).toBe(screen.getByRole('button', { name: 'Try again', busy: true }))
  // A browser would take the focus away from a disabled button.
  expect(button.disabled).toBe(false)
})
