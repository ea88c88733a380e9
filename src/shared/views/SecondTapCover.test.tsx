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

test('what a popup has covered takes no tap for 300 ms after it has gone, whatever else is open or opens', () => {
  jest.useFakeTimers()
  const { rerender } = render(table(['menu']))
  rerender(table(['menu', 'topup']))
  expect(isCovered()).toBe(false)
  rerender(table(['menu']))
  pass(200)
  expect(isCovered()).toBe(true)
  rerender(table(['question']))
  pass(299)
  expect(isCovered()).toBe(true)
  pass(1)
  expect(isCovered()).toBe(false)
})
