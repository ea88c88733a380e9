import { act, render, screen } from '@testing-library/react'
import { useEffect } from 'react'
import { LoaderProvider } from './LoaderProvider'
import { type LoaderOperations, useAuthErrorTooltip, useLoader } from './loaderContext'

let loader: LoaderOperations
let tellError: (text: string) => void
function Screen() {
  const operations = useLoader()
  const { showAuthErrorTooltip } = useAuthErrorTooltip()
  useEffect(() => {
    loader = operations
    tellError = showAuthErrorTooltip
  }, [operations, showAuthErrorTooltip])
  return null
}
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const banner = () => screen.queryByRole('alert')?.textContent ?? ''

beforeEach(() => {
  jest.useFakeTimers()
  render(
    <LoaderProvider>
      <Screen />
    </LoaderProvider>,
  )
})

test('the banner goes by itself two seconds after it was asked for', () => {
  act(() => tellError('  Wrong password '))
  pass(1900)
  expect(banner()).toBe('Wrong password')
  pass(600)
  expect(banner()).toBe('')
})

test('a banner that is just leaving does not take the next one along', () => {
  act(() => tellError('Wrong password'))
  pass(2200)
  act(() => tellError('Account blocked'))
  pass(1900)
  expect(banner()).toBe('Account blocked')
  pass(600)
  expect(banner()).toBe('')
})

test('a blank message says nothing, and "hide" takes the banner away at once', () => {
  act(() => tellError('  '))
  expect(banner()).toBe('')
  act(() => loader.showToolTip('Saved'))
  act(() => loader.hideToolTip())
  expect(banner()).toBe('')
})

test('one "hide" ends the loading, however often it was shown', () => {
  act(() => loader.showLoading())
  act(() => loader.showLoading())
  expect(screen.queryByText('Loading...')).toBeTruthy()
  act(() => loader.hideLoading())
  expect(screen.queryByText('Loading...')).toBeNull()
})
