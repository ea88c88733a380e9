import { act, fireEvent, render, screen } from '@testing-library/react'
import { processValues } from '#shared/processValues'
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
const openPage = (page: string) => act(() => openInAppPage(page))

test('the password page in the game forces a password change, and its back button returns to the game', () => {
  openPage('changepasswordScreen')
  screen.getByText('Your password must be updated before continuing.')
  fireEvent.click(screen.getByLabelText('Back'))
  expect(screen.queryByLabelText('New Password')).toBeNull()
  expect(screenChange.mock.calls).toEqual([[false, 'gamescreen']])
})

test('the cashier opens in a new browser window, signed in, and the lobby is shown again', () => {
  const open = jest.spyOn(window, 'open').mockReturnValue(null)
  environment.server = 'bank.example'
  processValues.loginData = { userData: { autoLoginToken: 'a+b' } }
  openPage('buychips')
  processValues.loginData = undefined
  environment.server = ''
  expect(open.mock.calls.map(([address]) => address)).toEqual([
    'http://bank.example/my-account/buychips?token=a%2Bb&platform=mobile_app',
  ])
  expect(screenChange.mock.calls).toEqual([[false, 'gamescreen']])
})

test.each([
  ['Close', []],
  ['Okay', ['authentication']],
])('"%s" closes the logout popup and sends these logout events: %j', (name, expectedEvents) => {
  const logoutEvents: string[] = []
  const listen = (target: string) => void logoutEvents.push(target)
  StaticKey.GLOBAL_EMITTER.on(LauncherEventNames.LOGOUT, listen)
  openPage('logOut')
  fireEvent.click(screen.getByRole('button', { name }))
  StaticKey.GLOBAL_EMITTER.off(LauncherEventNames.LOGOUT, listen)
  expect(logoutEvents).toEqual(expectedEvents)
  expect(screen.queryByRole('alertdialog')).toBeNull()
})
