import { act, render, screen } from '@testing-library/react'
import { FocusOnOpen } from './focusOnOpen'

const hasFocus = (name: string) => screen.getByTestId(name).contains(document.activeElement)

test.each([
  { focused: 'call', isMoved: true, what: 'moves into it from a button of the table, and back when it closes' },
  { focused: 'amount', isMoved: false, what: 'stays in a field in which the player is typing' },
  { focused: 'page', isMoved: false, what: 'stays on a page above the popup' },
])('when a popup opens, the keyboard focus $what', ({ focused, isMoved }) => {
  jest.useFakeTimers()
  const createScene = (isOpen: boolean) => (
    <>
      <button data-testid="call" />
      <input data-testid="amount" />
      <div data-testid="popup">{isOpen && <FocusOnOpen />}</div>
      <button data-testid="page" />
    </>
  )
  const { rerender } = render(createScene(false))
  // Simulate a visible page, because the test environment has no layout.
  Object.assign(screen.getByTestId('page'), { getClientRects: () => [{}] })
  screen.getByTestId(focused).focus()
  rerender(createScene(true))
  expect([hasFocus('popup'), hasFocus(focused)]).toEqual([isMoved, !isMoved])
  rerender(createScene(false))
  // The focus returns after a delay, because a second "Enter" right after the first would press the button.
  expect(hasFocus(focused)).toBe(!isMoved)
  act(() => jest.advanceTimersByTime(300))
  expect(hasFocus(focused)).toBe(true)
})

test('when a popup closes while the player is typing in it, the next keys press no button', () => {
  jest.useFakeTimers()
  const createScene = (isOpen: boolean) => (
    <>
      <button data-testid="seat" />
      {isOpen && [<FocusOnOpen key="entrance" />, <input key="note" data-testid="note" />]}
    </>
  )
  const { rerender } = render(createScene(false))
  screen.getByTestId('seat').focus()
  rerender(createScene(true))
  screen.getByTestId('note').focus()
  rerender(createScene(false))
  act(() => jest.advanceTimersByTime(1000))
  expect(hasFocus('seat')).toBe(false)
})

test('after a popup that replaced another one, the keyboard focus returns to where it was', () => {
  jest.useFakeTimers()
  const createScene = (popup?: string) => (
    <>
      <button data-testid="call" />
      <div data-testid="popup">{popup && <FocusOnOpen key={popup} />}</div>
    </>
  )
  const { rerender } = render(createScene())
  screen.getByTestId('call').focus()
  for (const popup of ['first', 'second']) rerender(createScene(popup))
  act(() => jest.advanceTimersByTime(1000))
  expect(hasFocus('popup')).toBe(true)
  rerender(createScene())
  act(() => jest.advanceTimersByTime(1000))
  expect(hasFocus('call')).toBe(true)
})
