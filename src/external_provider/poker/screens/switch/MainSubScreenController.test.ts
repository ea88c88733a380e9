import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { ModuleCommunicator } from '#shared/bridge/ModuleCommunicator'
import { EventEmitter } from '#shared/EventEmitter'
import { processValues } from '#shared/processValues'
import { openPreparedConnection, takePreparedConnection } from '#poker/services/transport/preparedConnection'
import { MainSubScreenController } from './MainSubScreenController'

const bus = StaticKey.GLOBAL_EMITTER
const phone = { x: 0, y: 0, width: 375, height: 812 }

let isOnline: boolean
let storedTheme: unknown
let reportForeground: (inFront: boolean) => void
let reportNetwork: (isOnline: boolean) => void
let emittedEvents: unknown[][]
let screens: MainSubScreenController
let end: () => void

const startController = () => {
  const onForeground = (report: typeof reportForeground) => {
    reportForeground = report
    return () => {}
  }
  const device = {
    isOnline: async () => isOnline,
    getStoredTheme: async () => storedTheme,
    onForeground,
    watchNetwork: (report: typeof reportNetwork) => {
      reportNetwork = report
      return () => {}
    },
  }
  screens = new MainSubScreenController(undefined, device)
  end = screens.start()
}
const getScreenName = () => screens.view.current.screenName
const openScreen = (screenName: string) => emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName })

beforeEach(() => {
  jest.useFakeTimers()
  void StaticKey.languageChangeUpdate()
  isOnline = true
  storedTheme = null
  emittedEvents = []
  processValues.bridgeBus = new EventEmitter()
  StaticKey.MAIN_LOBBY_SOCKET_PAUSE = false
  startController()
  for (const name of [
    'MAIN_LOBBY_SOCKET_PAUSE_ACTION',
    'ON_APP_STATE_CHANGE',
    'LAYOUT_UPDATE',
    'SHOW_MESSAGE',
  ] as const)
    bus.on(PokerEventNames[name], (value: unknown) => emittedEvents.push([name, value]))
  bus.on(PokerEventNames.MAIN_LOBBY_SOCKET_PAUSE_ACTION, (paused) => {
    StaticKey.MAIN_LOBBY_SOCKET_PAUSE = paused
  })
})
afterEach(() => {
  end()
  bus.removeAllListeners()
  ModuleCommunicator.MODULE_EMITTER.removeAllListeners()
})

test('the first layout opens the first screen, and later layouts keep the current screen', () => {
  expect(getScreenName()).toBe('')
  screens.onLayoutChange(phone)
  expect(getScreenName()).toBe('launcher')
  openScreen('lobby')
  screens.onLayoutChange({ x: 0, y: 0, width: 1080, height: 1920 })
  expect(getScreenName()).toBe('lobby')
  expect(StaticKey.GAME_DIMENSION.width).toBeCloseTo(886.7)
  expect(StaticKey.ORIENTATION_TYPE).toBe('p')
})

test('a resize redraws the screen once the size has settled', () => {
  for (const width of [400, 380, 375]) screens.onLayoutChange({ ...phone, width })
  jest.advanceTimersByTime(199)
  expect(emittedEvents).toEqual([])
  const before = screens.view.current
  jest.advanceTimersByTime(1)
  expect(emittedEvents).toEqual([['LAYOUT_UPDATE', true]])
  expect(screens.view.current).not.toBe(before)
  screens.onLayoutChange(phone)
  end()
  jest.advanceTimersByTime(1000)
  expect(emittedEvents).toHaveLength(1)
})

test('lobby updates pause while a table covers the lobby, and resume only once', () => {
  openScreen('lobby')
  openScreen('game')
  openScreen('game')
  openScreen('lobby')
  openScreen('lobby')
  expect(emittedEvents.map(([, paused]) => paused)).toEqual([true, true, false])
})

test("a table that opens before the lobby has loaded isn't covered by the launcher's loader", () => {
  const onLauncherMessage = jest.fn()
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', onLauncherMessage)
  openScreen('lobby')
  expect(onLauncherMessage).not.toHaveBeenCalled()
  openScreen('game')
  expect(onLauncherMessage).toHaveBeenCalledWith(expect.objectContaining({ navigationType: 'appLoaded' }))
})

test('a launcher page hides the current screen, which returns when the page closes', () => {
  openScreen('game')
  openScreen('')
  expect(getScreenName()).toBe('')
  const { CURRENT_SCREEN_NAME, bridgeBus } = processValues
  bridgeBus!.emit('updateScreenFromLauncher', { screenName: CURRENT_SCREEN_NAME })
  expect(getScreenName()).toBe('game')
})

test('opening a tournament pauses the lobby, and the tournament page shows the last tournament again', () => {
  const row = { tournamentId: 812, roomId: 812, serverURL: 'localhost', tournamentName: 'Heron' }
  openScreen('lobby')
  emitPokerEvent('OPEN_TOURNAMET_DETAILS_PAGE', row)
  expect(screens.view.current).toEqual({ screenName: 'tournamentDetails', tournamentDetails: row })
  expect(emittedEvents.map(([, paused]) => paused)).toEqual([true])
  openScreen('lobby')
  openScreen('tournamentDetails')
  expect(screens.view.current.tournamentDetails).toBe(row)
  emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: 'tournamentDetails', tableModel: { ...row, tournamentId: 9 } })
  expect(screens.view.current.tournamentDetails.tournamentId).toBe(9)
})

test('tables are notified when the app goes to the background and when it returns', () => {
  reportForeground(false)
  reportForeground(true)
  expect(emittedEvents).toEqual([])
  screens.onLayoutChange(phone)
  reportForeground(true)
  for (const inFront of [false, false, true, true]) reportForeground(inFront)
  expect(emittedEvents.map(([, inFront]) => inFront)).toEqual([false, false, true])
})

test('the stored theme is applied, even the light theme, whose code is empty', async () => {
  end()
  storedTheme = ''
  startController()
  await Promise.resolve()
  await Promise.resolve()
  expect(StaticKey.THEME_TYPE).toBe('')
  emitPokerEvent('THEME_CHANGE_UPDATE', '_dt1')
  expect(StaticKey.THEME_TYPE).toBe('_dt1')
})

test('an expired session signs the player out only when online', async () => {
  const launcherMessages: string[] = []
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', ({ navigationType }) => {
    launcherMessages.push(`${navigationType} at "${getScreenName()}"`)
  })
  openScreen('lobby')
  isOnline = false
  await screens.onSessionExpiry()
  expect(emittedEvents).toEqual([
    ['SHOW_MESSAGE', { status: true, message: 'No internet connection. Please try again.' }],
  ])
  expect([launcherMessages, getScreenName()]).toEqual([[], 'lobby'])
  isOnline = true
  await screens.onSessionExpiry()
  expect(launcherMessages).toEqual(['logout at ""'])
})

test('a change of network closes a prepared connection, but the first network status does not', () => {
  const url = 'ws://localhost:9'
  openPreparedConnection(url, {}, 1000)
  reportNetwork(true)
  const manager = takePreparedConnection(url, {})?.manager
  expect(manager).toBeDefined()
  manager?._close()
  openPreparedConnection(url, {}, 1000)
  reportNetwork(true)
  expect(takePreparedConnection(url, {})).toBeUndefined()
})
