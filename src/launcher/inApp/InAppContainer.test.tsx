import { act, fireEvent, render, screen } from '@testing-library/react'
import { environment } from '../core/environment'
import { openInAppPage } from '../core/launcherBus'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { InAppContainer } from './InAppContainer'

const screenChange = jest.fn()
beforeEach(() => {
  screenChange.mockClear()
  render(<InAppContainer screenChange={screenChange} />)
})
const opens = (page: string) => act(() => openInAppPage(page))

test('the password page of a game is a forced change, and its arrow leads back to the game', () => {
  opens('changepasswordScreen')
  screen.getByText('Your password must be updated before continuing.')
  fireEvent.click(screen.getByLabelText('Back'))
  expect(screen.queryByLabelText('New Password')).toBeNull()
  expect(screenChange.mock.calls).toEqual([[false, 'gamescreen']])
})

test('a browser opens the cashier in a window of its own, and the lobby is there again', () => {
  const open = jest.spyOn(window, 'open').mockReturnValue(null)
  environment.server = 'bank.example'
  opens('buychips')
  environment.server = ''
  expect(open.mock.calls.map(([address]) => address)).toEqual([
    'http://bank.example/my-account/buychips?platform=mobile_app',
  ])
  expect(screenChange.mock.calls).toEqual([[false, 'gamescreen']])
})

test.each([
  ['Close', []],
  ['Okay', ['authentication']],
])('the logout popup goes with "%s", which signs out: %j', (name, signedOut) => {
  const led: string[] = []
  const listen = (target: string) => void led.push(target)
  StaticKey.GLOBAL_EMITTER.on(LauncherEventNames.LOGOUT, listen)
  opens('logOut')
  fireEvent.click(screen.getByRole('button', { name }))
  StaticKey.GLOBAL_EMITTER.off(LauncherEventNames.LOGOUT, listen)
  expect(led).toEqual(signedOut)
  expect(screen.queryByRole('alertdialog')).toBeNull()
})
