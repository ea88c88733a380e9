import { act, render, screen } from '@testing-library/react'
import { Entrance } from './entrance'

const hasKeyboard = (name: string) => screen.getByTestId(name).contains(document.activeElement)

test.each([
  { at: 'call', isLed: true, what: 'comes from a button of the table, and goes back' },
  { at: 'amount', isLed: false, what: 'stays in a field in which somebody types' },
  { at: 'page', isLed: false, what: 'stays on a page that lies above' },
])('when a popup opens, the keyboard $what', ({ at, isLed }) => {
  jest.useFakeTimers()
  const scene = (isOpen: boolean) => (
    <>
      <button data-testid="call" />
      <input data-testid="amount" />
      <div data-testid="popup">{isOpen && <Entrance />}</div>
      <button data-testid="page" />
    </>
  )
  const { rerender } = render(scene(false))
  // Nothing is drawn here.
  Object.assign(screen.getByTestId('page'), { getClientRects: () => [{}] })
  screen.getByTestId(at).focus()
  rerender(scene(true))
  expect([hasKeyboard('popup'), hasKeyboard(at)]).toEqual([isLed, !isLed])
  rerender(scene(false))
  // The second "Enter" of a quick finger presses nothing.
  expect(hasKeyboard(at)).toBe(!isLed)
  act(() => jest.advanceTimersByTime(300))
  expect(hasKeyboard(at)).toBe(true)
})

test('whoever types in a popup as it closes presses nothing with what he types next', () => {
  jest.useFakeTimers()
  const scene = (isOpen: boolean) => (
    <>
      <button data-testid="seat" />
      {isOpen && [<Entrance key="entrance" />, <input key="note" data-testid="note" />]}
    </>
  )
  const { rerender } = render(scene(false))
  screen.getByTestId('seat').focus()
  rerender(scene(true))
  screen.getByTestId('note').focus()
  rerender(scene(false))
  act(() => jest.advanceTimersByTime(1000))
  expect(hasKeyboard('seat')).toBe(false)
})
