/*
 * Renders the switch through React Testing Library and checks its label and the changes it
 * reports. The cases cover an accepted change, a rejected one and a disabled switch, each with a
 * fresh list of reported changes.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import { CustomToggle } from './CustomToggle'

function renderToggle({ active = false, enabled = true, isAccepted = true } = {}) {
  const changes: [boolean, string][] = []
  render(
    <CustomToggle
      item="the row"
      accessibilityLabel="Sound"
      toggleButtonStatus={{ active, enabled }}
      toggleCallback={(...change) => {
        // Keeps both arguments as a pair, so the tests also see that `item` comes back unchanged.
        changes.push(change)
        return Promise.resolve(isAccepted)
      }}
    />,
  )
  const toggle = screen.getByRole('switch')
  // The async `act` lets the promise of the callback settle, so a flip back has already happened
  // when the label is read.
  return { changes, tap: () => act(async () => void fireEvent.click(toggle)), text: () => toggle.textContent }
}

test('a tap flips the switch and reports the change, and a double tap counts as one tap', async () => {
  jest.useFakeTimers()
  const { changes, tap, text } = renderToggle({ active: true })
  expect(text()).toBe('ON')
  await tap()
  await tap()
  expect(text()).toBe('OFF')
  // Lets enough time pass for the next tap to count again; the second tap above came with no delay
  // and was dropped.
  await act(() => jest.advanceTimersByTimeAsync(300))
  await tap()
  jest.useRealTimers()
  expect(changes).toEqual([
    [false, 'the row'],
    [true, 'the row'],
  ])
})

test('the switch flips back if the change is rejected', async () => {
  const { tap, text } = renderToggle({ isAccepted: false })
  await tap()
  // The tap turned the switch on at first, so OFF here is the result of the flip back.
  expect(text()).toBe('OFF')
})

test('a disabled switch ignores taps', async () => {
  const { changes, tap } = renderToggle({ enabled: false })
  await tap()
  expect(changes).toEqual([])
})
