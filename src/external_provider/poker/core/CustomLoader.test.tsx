import { act, render, screen } from '@testing-library/react'
import { ModuleCommunicator } from '#shared/bridge/ModuleCommunicator'
import { processValues } from '#shared/processValues'
import { ColorPalettesProvider } from './ColorPalettesProvider'
import { CustomLoader } from './CustomLoader'
import { StaticKey } from './StaticKey'
import { loadTableBackground, getTableBackground } from './tableBackground'

let launcherMessages: unknown[][]
const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms))

beforeAll(loadTableBackground)
beforeEach(() => {
  jest.useFakeTimers()
  launcherMessages = []
  Object.assign(processValues, { isInGameScreen: true, hideGame: undefined })
  StaticKey.CURRENT_SCREEN_NAME = 'game'
  ModuleCommunicator.MODULE_EMITTER.removeAllListeners().on('sendUrlInfo', (message) =>
    launcherMessages.push([message.navigationType, message.navigateLink, message.otherData]),
  )
})

test('the loader fades out before it disappears, and stays if it is shown again during the fade', () => {
  const { rerender } = render(<CustomLoader showLoader text="Loading..." />)
  rerender(<CustomLoader showLoader={false} text="Loading..." />)
  advanceTime(200)
  expect(screen.queryByText('Loading...')).not.toBeNull()
  rerender(<CustomLoader showLoader text="Loading..." />)
  advanceTime(1000)
  expect(screen.queryByText('Loading...')).not.toBeNull()
  rerender(<CustomLoader showLoader={false} text="Loading..." />)
  advanceTime(1000)
  expect(screen.queryByText('Loading...')).toBeNull()
})

test('a lost connection changes the colour behind the table, and unmounting restores the background', () => {
  const { common } = ColorPalettesProvider
  const { rerender, unmount } = render(<CustomLoader showLoader showBgColor />)
  rerender(<CustomLoader showLoader showBgColor isDisconnect />)
  unmount()
  expect(launcherMessages).toEqual([
    ['updateGameBgBackDrop', getTableBackground(), common.shadow_colors.shadow_80],
    ['updateGameBg', getTableBackground(), undefined],
    ['updateGameBgBackDrop', getTableBackground(), common.highlight],
    ['updateGameBg', getTableBackground(), undefined],
  ])
})

test('unmounting a hidden loader restores the background, but not over an open page', () => {
  StaticKey.CURRENT_SCREEN_NAME = 'lobby'
  render(<CustomLoader showLoader={false} />).unmount()
  expect(launcherMessages).toEqual([['updateGameBg', '', undefined]])
  StaticKey.CURRENT_SCREEN_NAME = 'game'
  processValues.hideGame = true
  render(<CustomLoader showLoader={false} />).unmount()
  expect(launcherMessages).toHaveLength(1)
})
