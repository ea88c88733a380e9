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

test('each tap turns the switch over and tells its owner', async () => {
  const { changes, tap, text } = toggle({ active: true })
  expect(text()).toBe('ON')
  await tap()
  expect(text()).toBe('OFF')
  await tap()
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
