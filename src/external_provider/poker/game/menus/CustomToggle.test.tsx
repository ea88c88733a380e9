import { act, fireEvent, render, screen } from '@testing-library/react'
import { CustomToggle } from './CustomToggle'

function toggle({ active = false, enabled = true, taken = true } = {}) {
  const changes: [boolean, string][] = []
  render(
    <CustomToggle
      item="the row"
      accessibilityLabel="Sound"
      toggleButtonStatus={{ active, enabled }}
      toggleCallback={(...change) => {
        changes.push(change)
        return Promise.resolve(taken)
      }}
    />,
  )
  const found = screen.getByRole('switch')
  return { changes, tap: () => act(async () => void fireEvent.click(found)), text: () => found.textContent }
}

test('a tap turns the switch over and tells its owner; a second one waits until the answer is known', async () => {
  jest.useFakeTimers()
  const { changes, tap, text } = toggle({ active: true })
  expect(text()).toBe('ON')
  await tap()
  await tap()
  expect(text()).toBe('OFF')
  await act(() => jest.advanceTimersByTimeAsync(300))
  await tap()
  jest.useRealTimers()
  expect(changes).toEqual([
    [false, 'the row'],
    [true, 'the row'],
  ])
})

test('a change that was not taken goes back', async () => {
  const { tap, text } = toggle({ taken: false })
  await tap()
  expect(text()).toBe('OFF')
})

test('a disabled switch takes no taps', async () => {
  const { changes, tap } = toggle({ enabled: false })
  await tap()
  expect(changes).toEqual([])
})
