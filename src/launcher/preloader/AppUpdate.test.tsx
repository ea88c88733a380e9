import { act, fireEvent, render, screen } from '@testing-library/react'
import { onLayoutChange } from '../core/onLayoutChange'
import { AppUpdate, type AppUpdateProps } from './AppUpdate'

const updateInfo = { currentVersion: '1.1.0', updateVersion: '1.2.0', releaseNotes: [] }
const getButtonLabels = () => screen.queryAllByRole('button').map((button) => button.textContent?.trim())
beforeEach(() => {
  jest.useFakeTimers()
  onLayoutChange({ width: 375, height: 812 })
})

function renderPopup(initialProps: Partial<AppUpdateProps> = {}) {
  const onUpdateApk = jest.fn()
  const createPopup = (changes: Partial<AppUpdateProps>) => (
    <AppUpdate updateInfo={updateInfo} progress={0} resetAppUpdate={false} onUpdateApk={onUpdateApk} {...changes} />
  )
  const { rerender } = render(createPopup(initialProps))
  const press = (label: string) => {
    fireEvent.click(screen.getByText(label))
    act(() => jest.advanceTimersByTime(500))
  }
  return {
    onUpdateApk,
    press,
    change: (changes: Partial<AppUpdateProps>) => rerender(createPopup({ ...initialProps, ...changes })),
  }
}

test('"Proceed" reappears after every failed download', () => {
  const { press, change } = renderPopup({ forceUpdate: true })
  for (let failure = 0; failure < 2; failure++) {
    expect(getButtonLabels()).toEqual(['Proceed'])
    press('Proceed')
    change({ resetAppUpdate: false })
    expect(getButtonLabels()).toEqual([])
    expect(screen.getByText('Downloading 0%')).toBeTruthy() // some servers never report the progress
    change({ progress: 42 })
    expect(screen.getByText('Downloading 42%')).toBeTruthy()
    change({ resetAppUpdate: true })
  }
  expect(getButtonLabels()).toEqual(['Proceed'])
})

test('"Later" reports the choice and leaves closing the popup to the parent', () => {
  const { onUpdateApk, press } = renderPopup()
  press('Later')
  expect(onUpdateApk).toHaveBeenCalledWith(false)
  expect(getButtonLabels()).toEqual(['Later', 'Proceed'])
})
