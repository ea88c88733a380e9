import { act, render, screen } from '@testing-library/react'
import { useEffect } from 'react'
import { LoaderProvider } from './LoaderProvider'
import { type LoaderOperations, useAuthErrorTooltip, useLoader } from './loaderContext'

let loader: LoaderOperations
let showError: (text: string) => void
function Screen() {
  const operations = useLoader()
  const { showAuthErrorTooltip } = useAuthErrorTooltip()
  useEffect(() => {
    loader = operations
    showError = showAuthErrorTooltip
  }, [operations, showAuthErrorTooltip])
  return null
}
const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const getBannerText = () => screen.queryByRole('alert')?.textContent ?? ''

beforeEach(() => {
  jest.useFakeTimers()
  render(
    <LoaderProvider>
      <Screen />
    </LoaderProvider>,
  )
})

test('hides the message banner automatically after two seconds', () => {
  act(() => showError('  Wrong password '))
  advanceTime(1900)
  expect(getBannerText()).toBe('Wrong password')
  advanceTime(600)
  expect(getBannerText()).toBe('')
})

test('a banner that is sliding out does not hide the next one', () => {
  act(() => showError('Wrong password'))
  advanceTime(2200)
  act(() => showError('Account blocked'))
  advanceTime(1900)
  expect(getBannerText()).toBe('Account blocked')
  advanceTime(600)
  expect(getBannerText()).toBe('')
})

test('ignores a blank message, and hides the banner immediately on request', () => {
  act(() => showError('  '))
  expect(getBannerText()).toBe('')
  act(() => loader.showToolTip('Saved'))
  act(() => loader.hideToolTip())
  expect(getBannerText()).toBe('')
})

test('hides the loading overlay with one call, however often it was shown', () => {
  act(() => loader.showLoading())
  act(() => loader.showLoading())
  expect(screen.queryByText('Loading...')).toBeTruthy()
  act(() => loader.hideLoading())
  expect(screen.queryByText('Loading...')).toBeNull()
})
