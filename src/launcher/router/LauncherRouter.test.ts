import { appControl } from '#platform/appControl'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import { changeScreen, sessionExpired, unreached } from '../core/launcherBus'
import { LauncherEventNames as Events } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { normalizeLoginResponse } from '../session/loginState'
import { fakeClock, freshDevice, settle } from '../testing/startOperator'
import { LauncherRouter } from './LauncherRouter'

const kept = freshDevice()
const said: unknown[][] = []
for (const name of [Events.CHANGE_BG, Events.CHANGE_INAPP_SCREEN_EVENT, Events.SHOW_OVERLAY_LOADER]) {
  StaticKey.GLOBAL_EMITTER.on(name, (...values) => void said.push([name, ...values]))
}

let router: LauncherRouter
let end: () => void
let online = true
let report: (online: boolean) => void = () => {}
const isInFront = jest.spyOn(appControl, 'isInFront')
const exit = jest.fn()
const tellHost = jest.fn()
const tell = (kind: string, link: string | object, colour?: string) =>
  ExternalBroadcaster.communicateToOperator(kind, link, colour)
const shown = () => router.view.current

beforeEach(() => {
  fakeClock()
  online = true
  isInFront.mockReturnValue(true)
  const watch = (listener: typeof report) => {
    report = listener
    return () => {}
  }
  router = new LauncherRouter({ isOnline: async () => online, watch, exit, tellHost })
  end = router.start()
  normalizeLoginResponse({ token: 't1', userData: { username: 'marlow', userId: 7 } })
  changeScreen('launcher')
  StaticKey.GLOBAL_EMITTER.emit(Events.OPEN_GAME_SCREEN, true)
  processValues.gameUrl = 'https://any/'
  said.length = 0
})
afterEach(() => {
  end()
  jest.useRealTimers()
})

const atSignIn = { screenName: 'authentication', openGameScreen: false }

test.each([
  ['a failed heartbeat', () => changeScreen('authentication')],
  ['a confirmed end of the session', () => router.onSessionButtonPressed()],
  ['the way out of the game', () => tell('exitPoker', 'exitPoker')],
  ['the logout of the lobby', () => tell('openWindowLink', 'logout')],
  ['a lobby that never loads', () => jest.advanceTimersByTime(30_000)],
])('%s leaves neither a game nor a session to the sign-in', async (_what, happen) => {
  happen()
  await settle()
  expect(shown()).toMatchObject(atSignIn)
  expect(processValues).toMatchObject({ isInGameScreen: false, gameUrl: '', loginData: undefined })
})

test('a page around the app hears that the player has confirmed the end of his session', () => {
  tellHost.mockClear()
  router.onSessionButtonPressed()
  expect(tellHost.mock.calls).toEqual([[{ message: 'session_logout' }], [{ message: 'on_popup_close' }]])
})

test('a lobby that has loaded takes the loader away and may stay', () => {
  tell('appLoaded', 'appLoaded')
  expect(said).toEqual([[Events.SHOW_OVERLAY_LOADER, { show: false, text: '' }]])
  jest.advanceTimersByTime(30_000)
  expect(shown()).toMatchObject({ openGameScreen: true, sessionPopup: '' })
})

test('a lobby cannot open behind the back of its player: only the time counts in which he looks', () => {
  for (const looks of [true, false, true]) {
    isInFront.mockReturnValue(looks)
    jest.advanceTimersByTime(looks ? 14_000 : 60_000)
  }
  expect(shown()).toMatchObject({ openGameScreen: true, sessionPopup: '' })
  jest.advanceTimersByTime(2000)
  expect(shown()).toMatchObject(atSignIn)
})

test('a launch that was cut short leaves neither a page nor a loader over the sign-in', () => {
  router.changeScreen({ screenName: 'authentication' })
  router.changeScreen({ screenName: 'launcher' })
  said.length = 0
  changeScreen('authentication')
  expect(said).toEqual([
    [Events.CHANGE_INAPP_SCREEN_EVENT, '', ''],
    [Events.SHOW_OVERLAY_LOADER, { show: false, text: '' }],
  ])
})

test('a password changed during the game leaves the tables open', () => {
  changeScreen('launcher')
  expect(shown().openGameScreen).toBe(true)
})

test('the lobby is not logged out while the device is offline', async () => {
  online = false
  tell('logout', 'logout')
  await settle()
  expect(shown().openGameScreen).toBe(true)
  expect(processValues.loginData).toBeDefined()
})

test('the launcher screen ends the pending sign-in, a deep link does not', async () => {
  changeScreen('authentication')
  kept.set('SignInPending', 'true')
  processValues.bridgeBus?.emit(Events.HANDLE_DEEPLINK)
  await settle()
  expect(shown().screenName).toBe('authentication')
  expect(kept.has('SignInPending')).toBe(true)
  changeScreen('launcher')
  await settle()
  expect(kept.has('SignInPending')).toBe(false)
})

test('a link from outside leaves the game its way to the launcher', () => {
  processValues.bridgeBus?.emit(Events.HANDLE_DEEPLINK)
  expect(shown().openGameScreen).toBe(true)
  expect(processValues.isInGameScreen).toBe(true)
})

test('an expired session is told once: not when the lobby has told of a second device', () => {
  processValues.isLogOut = true
  sessionExpired()
  expect(shown().sessionPopup).toBe('')
  sessionExpired()
  expect(shown().sessionPopup).toContain('Your session has been expired.')
})

test.each([
  ['finds no server', unreached],
  ['waits for its lobby in vain', () => jest.advanceTimersByTime(30_000)],
])('a player whose launch %s starts anew, without his password', (_what, fail) => {
  fail()
  router.onSessionButtonPressed()
  expect(shown()).toMatchObject({ screenName: '', openGameScreen: false, sessionPopup: '' })
})

test('a launch that fails twice leaves the sign-in to try; once the tables have come it counts as the first again', () => {
  const fail = () => {
    unreached()
    router.onSessionButtonPressed()
    return shown().screenName
  }
  expect([fail(), fail()]).toEqual(['', 'authentication'])
  expect(fail()).toBe('')
  tell('appLoaded', '')
  expect(fail()).toBe('')
})

test.each([
  [
    'a document',
    'updateGameBg',
    { layers: [] },
    undefined,
    '',
    { bg: true, customBgColor: '', bgJsonUrl: { layers: [] } },
  ],
  ['no document', 'updateGameBg', '', undefined, '', { bg: true, customBgColor: '#101B21' }],
  ['a dimmed table', 'updateGameBgBackDrop', '', '#000', '#000', { bg: true, customBgColor: '#101B21' }],
  ['a plain colour', 'updateGameBackDrop', 'ignored', '#111', '#111', { bg: false, customBgColor: '#101B21' }],
])('the game draws %s behind itself', (_what, kind, link, colour, strip, options) => {
  tell(kind, link, colour)
  expect(said).toEqual([[Events.CHANGE_BG, strip, expect.objectContaining({ ...options, logo: false }), false]])
})

test('closing an in-app page brings back the poker screen that was in front', () => {
  const heard: unknown[] = []
  processValues.bridgeBus?.on(Events.UPDATE_SCREEN_FROM_LAUNCHER, (value) => void heard.push(value))
  tell('openWindowLink', 'changepasswordScreen')
  tell('closeWindowLink', 'inAppScreen')
  expect(heard).toEqual([])
  processValues.CURRENT_SCREEN_NAME = 'lobby'
  tell('closeWindowLink', 'inAppScreen')
  expect(heard).toEqual([{ screenName: 'lobby' }])
  const pages = said.filter(([name]) => name === Events.CHANGE_INAPP_SCREEN_EVENT).map(([, page]) => page)
  expect(pages).toEqual(['changepasswordScreen', ''])
})

test('the app is left through the popup alone', () => {
  expect(router.BackButton()).toBe(true)
  expect(shown().exitPopup).toBe(true)
  router.handlepopup(true, '')
  expect(shown().exitPopup).toBe(false)
  expect(exit).not.toHaveBeenCalled()
  router.handlepopup(true, 'exit')
  expect(exit).toHaveBeenCalled()
})

test('a network lost at the tables is told by the launcher only after the game', () => {
  report(false)
  expect(shown().showReconnecting).toBe(false)
  changeScreen('authentication')
  expect(shown().showReconnecting).toBe(true)
  report(true)
  expect(shown().showReconnecting).toBe(false)
})
