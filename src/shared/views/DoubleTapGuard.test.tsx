import { act, render, screen } from '@testing-library/react'
import { Pressable, View } from 'react-native'
import { DoubleTapGuard } from './DoubleTapGuard'

const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const renderTable = (popups: string[]) => (
  <View testID="table">
    <Pressable role="button" />
    <DoubleTapGuard popups={popups} />
  </View>
)
/** Returns whether the guard covers the button. The last child is drawn on top of the others. */
const isCovered = () => screen.getByTestId('table').lastElementChild !== screen.getByRole('button')

test.each([
  ['opens', ['menu'], ['menu', 'topup']],
  ['closes', ['menu', 'topup'], ['menu']],
  ['is replaced by another', ['topup'], ['question']],
])('taps are ignored for 300 ms after a popup %s', (_case, before, after) => {
  jest.useFakeTimers()
  const { rerender } = render(renderTable(before))
  expect(isCovered()).toBe(false)
  rerender(renderTable(after))
  advanceTime(200)
  rerender(renderTable([...after]))
  advanceTime(99)
  expect(isCovered()).toBe(true)
  advanceTime(1)
  expect(isCovered()).toBe(false)
})

test('a popup that opens just as the previous 300 ms end does not stay covered', () => {
  jest.useFakeTimers()
  const { rerender } = render(renderTable([]))
  rerender(renderTable(['menu']))
  act(() => {
    jest.advanceTimersByTime(300)
    rerender(renderTable(['menu', 'topup']))
  })
  expect(isCovered()).toBe(true)
  advanceTime(300)
  expect(isCovered()).toBe(false)
})

test('a player who is still typing when a popup closes does not press what is below the keyboard', () => {
  jest.useFakeTimers()
  const { rerender } = render(renderTable(['statistics']))
  const view = { height: window.innerHeight - 290, scale: 1 }
  Object.assign(window, { visualViewport: view })
  rerender(renderTable([]))
  view.height = window.innerHeight
  advanceTime(700)
  expect(isCovered()).toBe(true)
  advanceTime(100)
  expect(isCovered()).toBe(false)
})
