import { act, render, screen } from '@testing-library/react'
import { FocusOnOpen } from './focusOnOpen'

const hasFocus = (name: string) => screen.getByTestId(name).contains(document.activeElement)

test.each([
  { at: 'call', isLed: true, what: 'moves into it from a button of the table, and back when it closes' },
  { at: 'amount', isLed: false, what: 'stays in a field in which the player is typing' },
  { at: 'page', isLed: false, what: 'stays on a page above the popup' },
])('when a popup opens, the keyboard focus $what', ({ at, isLed }) => {
  jest.useFakeTimers()
  const scene = (isOpen: boolean) => (
    <>
      <button data-testid="call" />
      <input data-testid="amount" />
      <div data-testid="popup">{isOpen && <FocusOnOpen />}</div>
      <button data-testid="page" />
    </>
  )
  const { rerender } = render(scene(false))
  // The test has no layout, so the page has to be marked as visible.
  Object.assign(screen.getByTestId('page'), { getClientRects: () => [{}] })
  screen.getByTestId(at).focus()
  rerender(scene(true))
  expect([hasFocus('popup'), hasFocus(at)]).toEqual([isLed, !isLed])
  rerender(scene(false))
  // A second "Enter" right after the first must not press the button.
  expect(hasFocus(at)).toBe(!isLed)
  act(() => jest.advanceTimersByTime(300))
  expect(hasFocus(at)).toBe(true)
})

test('when a popup closes while the player is typing in it, the next keys press no button', () => {
  jest.useFakeTimers()
  const scene = (isOpen: boolean) => (
    <>
      <button data-testid="seat" />
      {isOpen && [<FocusOnOpen key="entrance" />, <input key="note" data-testid="note" />]}
    </>
  )
  const { rerender } = render(scene(false))
  screen.getByTestId('seat').focus()
  rerender(scene(true))
  screen.getByTestId('note').focus()
  rerender(scene(false))
  act(() => jest.advanceTimersByTime(1000))
  expect(hasFocus('seat')).toBe(false)
})
