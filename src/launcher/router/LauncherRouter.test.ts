import { appControl } from '#platform/appControl'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import type { NavigationType } from '#shared/bridge/ModuleCommunicator'
import { processValues } from '#shared/processValues'
import { DataStorage } from '../core/DataStorage'
import { changeScreen, showRetryPopup, showSessionPopup } from '../core/launcherBus'
import { LauncherEventNames as Events } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { normalizeLoginResponse } from '../session/loginState'
import { installFakeClock, installFakeStorage, waitForRequests } from '../testing/fakeOperator'
import { LauncherRouter } from './LauncherRouter'

const storedValues = installFakeStorage()
const emittedEvents: unknown[][] = []
for (const name of [
  Events.CHANGE_BG,
  Events.CHANGE_INAPP_SCREEN_EVENT,
  Events.HANDLE_DEEPLINK,
  Events.SHOW_OVERLAY_LOADER,
]) {
  StaticKey.GLOBAL_EMITTER.on(name, (...values) => void emittedEvents.push([name, ...values]))
}

let router: LauncherRouter
let stopRouter: () => void
let online = true
let reportNetwork: (online: boolean) => void = () => {}
const isInFront = jest.spyOn(appControl, 'isInFront')
const exit = jest.fn()
const notifyHost = jest.fn()
const sendGameMessage = (kind: string, link: string | object, colour?: string) =>
  ExternalBroadcaster.communicateToOperator(kind as NavigationType, link, colour)
const getView = () => router.view.current

beforeEach(() => {
  installFakeClock()
  online = true
  isInFront.mockReturnValue(true)
  const watch = (listener: typeof reportNetwork) => {
    reportNetwork = listener
    return () => {}
  }
  router = new LauncherRouter({ isOnline: async () => online, watch, exit, notifyHost })
  stopRouter = router.start()
  normalizeLoginResponse({ token: 't1', userData: { username: 'marlow', userId: 7 } })
  changeScreen('launcher')
  StaticKey.GLOBAL_EMITTER.emit(Events.OPEN_GAME_SCREEN, true)
  router.hideLogo()
  processValues.gameUrl = 'https://any/'
  emittedEvents.length = 0
})
afterEach(() => {
  stopRouter()
  jest.useRealTimers()
})

const signInView = { screenName: 'authentication', openGameScreen: false, isLogoShown: false }

test.each([
  ['a failed heartbeat', () => changeScreen('authentication')],
  ['confirming the end of the session', () => router.openSignInFromPopup()],
  ['leaving the game', () => sendGameMessage('exitPoker', 'exitPoker')],
  ['logging out in the lobby', () => sendGameMessage('openWindowLink', 'logout')],
  ['confirming the logout popup', () => StaticKey.GLOBAL_EMITTER.emit(Events.LOGOUT, 'authentication')],
  ['a lobby that never loads', () => jest.advanceTimersByTime(30_000)],
])('%s closes the game and clears the session', async (_case, trigger) => {
  trigger()
  await waitForRequests()
  expect(getView()).toMatchObject(signInView)
  expect(processValues).toMatchObject({ isInGameScreen: false, gameUrl: '', loginData: undefined })
})

test.each([
  ['logging out deletes', 'openWindowLink', { userName: 'marlow', userData: {} }],
  ['closing the message about a sign-in on another device keeps', 'logout', { Session: 't2', userName: 'marlow' }],
])('%s the session that a second tab has stored for the same player', async (_case, kind, stored) => {
  await DataStorage.getInstance().setData('LoginInfo', { Session: 't2', userName: 'marlow' })
  sendGameMessage(kind, 'logout')
  await waitForRequests()
  expect(await DataStorage.getInstance().getData('LoginInfo')).toEqual(stored)
})

test('notifies the embedding page when the player confirms the end of the session', () => {
  notifyHost.mockClear()
  router.openSignInFromPopup()
  expect(notifyHost.mock.calls).toEqual([[{ message: 'session_logout' }], [{ message: 'on_popup_close' }]])
})

test('a loaded lobby hides the loader and stays open', () => {
  sendGameMessage('appLoaded', 'appLoaded')
  expect(emittedEvents).toEqual([[Events.SHOW_OVERLAY_LOADER, { show: false, text: '' }]])
  jest.advanceTimersByTime(30_000)
  expect(getView()).toMatchObject({ openGameScreen: true, sessionPopup: '' })
})

test('the lobby timeout counts foreground time only', () => {
  for (const inFront of [true, false, true]) {
    isInFront.mockReturnValue(inFront)
    jest.advanceTimersByTime(inFront ? 14_000 : 60_000)
  }
  expect(getView()).toMatchObject({ openGameScreen: true, sessionPopup: '' })
  jest.advanceTimersByTime(2000)
  expect(getView()).toMatchObject(signInView)
})

test('a slow download of the poker layer leaves the lobby the full time to load', () => {
  jest.advanceTimersByTime(29_000)
  router.restartLobbyTimeout()
  jest.advanceTimersByTime(29_000)
  expect(getView()).toMatchObject({ openGameScreen: true, sessionPopup: '' })
  jest.advanceTimersByTime(1000)
  expect(getView()).toMatchObject(signInView)
})

test('after an interrupted launch, no page or loader covers the sign-in', () => {
  router.changeScreen({ screenName: 'authentication' })
  router.changeScreen({ screenName: 'launcher' })
  emittedEvents.length = 0
  changeScreen('authentication')
  expect(emittedEvents).toEqual([
    [Events.CHANGE_INAPP_SCREEN_EVENT, '', ''],
    [Events.SHOW_OVERLAY_LOADER, { show: false, text: '' }],
  ])
})

test('changing the password during the game leaves the tables open', () => {
  changeScreen('launcher')
  expect(getView().openGameScreen).toBe(true)
})

test('a logout from the lobby is ignored while the device is offline', async () => {
  online = false
  sendGameMessage('logout', 'logout')
  await waitForRequests()
  expect(getView().openGameScreen).toBe(true)
  expect(processValues.loginData).toBeDefined()
})

test('the launcher screen completes the pending sign-in, a deep link does not', async () => {
  changeScreen('authentication')
  storedValues.set('SignInPending', 'true')
  processValues.bridgeBus?.emit(Events.HANDLE_DEEPLINK)
  await waitForRequests()
  expect(getView().screenName).toBe('authentication')
  expect(storedValues.has('SignInPending')).toBe(true)
  expect(emittedEvents).not.toContainEqual([Events.HANDLE_DEEPLINK])
  changeScreen('launcher')
  await waitForRequests()
  expect(storedValues.has('SignInPending')).toBe(false)
})

test('a deep link opens its page above the game', () => {
  processValues.bridgeBus?.emit(Events.HANDLE_DEEPLINK)
  expect(emittedEvents).toEqual([[Events.HANDLE_DEEPLINK]])
  expect(getView().openGameScreen).toBe(true)
  expect(processValues.isInGameScreen).toBe(true)
})

test('after the lobby has reported another device, shows no "session expired" popup, but other messages', () => {
  processValues.isLogOut = true
  showSessionPopup()
  expect(getView().sessionPopup).toBe('')
  showSessionPopup()
  expect(getView().sessionPopup).toContain('Your session has been expired.')
  processValues.isLogOut = true
  showSessionPopup('Not available in your location')
  expect(getView().sessionPopup).toBe('Not available in your location')
})

test.each([
  ['cannot reach the server', () => showRetryPopup()],
  ['times out waiting for the lobby', () => jest.advanceTimersByTime(30_000)],
])('a launch that %s can be retried without the password, as often as necessary', (_case, fail) => {
  for (const launchRetries of [1, 2, 3]) {
    fail()
    expect(getView()).toMatchObject({ sessionPopup: expect.stringMatching(/try again/i), isLoginKept: true })
    router.retryLaunch()
    expect(getView()).toMatchObject({ screenName: '', openGameScreen: false, sessionPopup: '', launchRetries })
    StaticKey.GLOBAL_EMITTER.emit(Events.OPEN_GAME_SCREEN, true)
  }
})

test.each([
  [
    'an animation',
    'updateGameBg',
    { layers: [] },
    undefined,
    '',
    { bg: true, customBgColor: '', bgJsonUrl: { layers: [] } },
  ],
  ['an empty animation', 'updateGameBg', '', undefined, '', { bg: true, customBgColor: '#101B21' }],
  [
    'a table with a tinted status bar',
    'updateGameBgBackDrop',
    '',
    '#000',
    '#000',
    { bg: true, customBgColor: '#101B21' },
  ],
  ['a plain colour', 'updateGameBackDrop', 'ignored', '#111', '#111', { bg: false, customBgColor: '#101B21' }],
])('the game can set %s as its background', (_case, kind, link, colour, statusBarColor, options) => {
  sendGameMessage(kind, link, colour)
  expect(emittedEvents).toEqual([
    [Events.CHANGE_BG, statusBarColor, expect.objectContaining({ ...options, logo: false }), false],
  ])
})

test('a game that launches behind the logo changes the background once the logo is hidden', () => {
  router.retryLaunch()
  changeScreen('launcher')
  StaticKey.GLOBAL_EMITTER.emit(Events.OPEN_GAME_SCREEN, true)
  expect(getView()).toMatchObject({ openGameScreen: true, isLogoShown: true })
  const getColours = () => emittedEvents.filter(([name]) => name === Events.CHANGE_BG).map(([, colour]) => colour)
  sendGameMessage('updateGameBackDrop', '', '#111')
  // A tournament table that opens automatically closes the in-app pages first.
  sendGameMessage('closeWindowLink', 'inAppScreen')
  sendGameMessage('updateGameBackDrop', '', '#222')
  expect(getColours()).toEqual([])
  router.hideLogo()
  expect(getView()).toMatchObject({ openGameScreen: true, isLogoShown: false })
  sendGameMessage('updateGameBackDrop', '', '#333')
  expect(getColours()).toEqual(['#222', '#333'])
})

test('closing an in-app page returns to the poker screen that was in front', () => {
  const received: unknown[] = []
  processValues.bridgeBus?.on(Events.UPDATE_SCREEN_FROM_LAUNCHER, (value) => void received.push(value))
  sendGameMessage('openWindowLink', 'changepasswordScreen')
  sendGameMessage('closeWindowLink', 'inAppScreen')
  expect(received).toEqual([])
  processValues.CURRENT_SCREEN_NAME = 'lobby'
  sendGameMessage('closeWindowLink', 'inAppScreen')
  expect(received).toEqual([{ screenName: 'lobby' }])
  const pages = emittedEvents.filter(([name]) => name === Events.CHANGE_INAPP_SCREEN_EVENT).map(([, page]) => page)
  expect(pages).toEqual(['changepasswordScreen', ''])
})

test('the app closes only after the player confirms the popup', () => {
  expect(router.BackButton()).toBe(true)
  expect(getView().isExitPopupShown).toBe(true)
  router.handlepopup(true, '')
  expect(getView().isExitPopupShown).toBe(false)
  expect(exit).not.toHaveBeenCalled()
  router.handlepopup(true, 'exit')
  expect(exit).toHaveBeenCalled()
})

test('after a network loss at the tables, the launcher shows "Reconnecting..." only once the game has closed', () => {
  reportNetwork(false)
  expect(getView().showReconnecting).toBe(false)
  changeScreen('authentication')
  expect(getView().showReconnecting).toBe(true)
  reportNetwork(true)
  expect(getView().showReconnecting).toBe(false)
})
