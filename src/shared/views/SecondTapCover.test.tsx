import { act, render, screen } from '@testing-library/react'
import { Pressable, View } from 'react-native'
import { SecondTapCover } from './SecondTapCover'

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const table = (popups: string[]) => (
  <View testID="table">
    <Pressable role="button" />
    <SecondTapCover popups={popups} />
  </View>
)
/** The last child lies above the others. */
const isCovered = () => screen.getByTestId('table').lastElementChild !== screen.getByRole('button')

test.each([
  ['opens', ['menu'], ['menu', 'topup']],
  ['goes', ['menu', 'topup'], ['menu']],
  ['gives way to another', ['topup'], ['question']],
])('no tap counts for 300 ms after a popup %s', (_how, before, after) => {
  jest.useFakeTimers()
  const { rerender } = render(table(before))
  expect(isCovered()).toBe(false)
  rerender(table(after))
  pass(200)
  rerender(table([...after]))
  pass(99)
  expect(isCovered()).toBe(true)
  pass(1)
  expect(isCovered()).toBe(false)
})

test('a popup that comes just as the moment of the last one ends is not covered for ever', () => {
  jest.useFakeTimers()
  const { rerender } = render(table([]))
  rerender(table(['menu']))
  act(() => {
    jest.advanceTimersByTime(300)
    rerender(table(['menu', 'topup']))
  })
  expect(isCovered()).toBe(true)
  pass(300)
  expect(isCovered()).toBe(false)
})

test('keys that a player still types into a popup that has closed reach nothing below', () => {
  jest.useFakeTimers()
  const { rerender } = render(table(['statistics']))
  const view = { height: window.innerHeight - 290, scale: 1 }
  Object.assign(window, { visualViewport: view })
  rerender(table([]))
  view.height = window.innerHeight
  pass(700)
  expect(isCovered()).toBe(true)
  pass(100)
  expect(isCovered()).toBe(false)
})
