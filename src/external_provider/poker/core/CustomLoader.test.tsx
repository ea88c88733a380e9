import { act, render, screen } from '@testing-library/react'
import type { OperatorMessage } from '#shared/bridge/ModuleCommunicator'
import { ModuleCommunicator } from '#shared/bridge/ModuleCommunicator'
import { processValues } from '#shared/processValues'
import { ColorPalettesProvider } from './ColorPalettesProvider'
import { CustomLoader } from './CustomLoader'
import { StaticKey } from './StaticKey'
import { fetchTableBackground, tableBackground } from './tableBackground'

let sent: unknown[][]
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))

beforeAll(fetchTableBackground)
beforeEach(() => {
  jest.useFakeTimers()
  sent = []
  Object.assign(processValues, { isInGameScreen: true, hideGame: undefined })
  StaticKey.CURRENT_SCREEN_NAME = 'game'
  ModuleCommunicator.MODULE_EMITTER.removeAllListeners().on('sendUrlInfo', (message: OperatorMessage) =>
    sent.push([message.navigationType, message.navigateLink, message.otherData]),
  )
})

test('the loader fades out before it goes, and comes back at full strength', () => {
  const { rerender } = render(<CustomLoader showLoader text="Loading..." />)
  rerender(<CustomLoader showLoader={false} text="Loading..." />)
  pass(200)
  expect(screen.queryByText('Loading...')).not.toBeNull()
  rerender(<CustomLoader showLoader text="Loading..." />)
  pass(1000)
  expect(screen.queryByText('Loading...')).not.toBeNull()
  rerender(<CustomLoader showLoader={false} text="Loading..." />)
  pass(1000)
  expect(screen.queryByText('Loading...')).toBeNull()
})

test('a lost connection changes the colour behind the table, and the table room comes back at the end', () => {
  const { common } = ColorPalettesProvider
  const { rerender, unmount } = render(<CustomLoader showLoader showBgColor />)
  rerender(<CustomLoader showLoader showBgColor isDisconnect />)
  unmount()
  expect(sent).toEqual([
    ['updateGameBgBackDrop', tableBackground(), common.shadow_colors.shadow_80],
    ['updateGameBg', tableBackground(), undefined],
    ['updateGameBgBackDrop', tableBackground(), common.highlight],
    ['updateGameBg', tableBackground(), undefined],
  ])
})

test('a hidden loader still restores the background, but not over an open page', () => {
  StaticKey.CURRENT_SCREEN_NAME = 'lobby'
  render(<CustomLoader showLoader={false} />).unmount()
  expect(sent).toEqual([['updateGameBg', '', undefined]])
  StaticKey.CURRENT_SCREEN_NAME = 'game'
  processValues.hideGame = true
  render(<CustomLoader showLoader={false} />).unmount()
  expect(sent).toHaveLength(1)
})
