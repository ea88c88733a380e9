import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { tell } from '#poker/services/tell'
import { ModuleCommunicator, type OperatorMessage } from '#shared/bridge/ModuleCommunicator'
import { EventEmitter } from '#shared/EventEmitter'
import { processValues } from '#shared/processValues'
import { MainSubScreenController } from './MainSubScreenController'

const bus = StaticKey.GLOBAL_EMITTER
const phone = { x: 0, y: 0, width: 375, height: 812 }

let isOnline: boolean
let keptTheme: unknown
let comeOrGo: (inFront: boolean) => void
let said: unknown[][]
let screens: MainSubScreenController
let end: () => void

const open = () => {
  const onForeground = (report: typeof comeOrGo) => {
    comeOrGo = report
    return () => {}
  }
  const device = {
    isOnline: async () => isOnline,
    keptTheme: async () => keptTheme,
    onForeground,
    watchNetwork: () => () => {},
  }
  screens = new MainSubScreenController(undefined, device)
  end = screens.start()
}
const shown = () => screens.view.current.screenName
const go = (screenName: string) => tell('CHANGE_SCREEN_EVENT', { screenName })

beforeEach(() => {
  jest.useFakeTimers()
  void StaticKey.languageChangeUpdate()
  isOnline = true
  keptTheme = null
  said = []
  processValues.bridgeBus = new EventEmitter()
  StaticKey.MAIN_LOBBY_SOCKET_PAUSE = false
  open()
  for (const name of [
    'MAIN_LOBBY_SOCKET_PAUSE_ACTION',
    'ON_APP_STATE_CHANGE',
    'LAYOUT_UPDATE',
    'SHOW_MESSAGE',
  ] as const)
    bus.on(PokerEventNames[name], (value: unknown) => said.push([name, value]))
  bus.on(PokerEventNames.MAIN_LOBBY_SOCKET_PAUSE_ACTION, (paused: boolean) => {
    StaticKey.MAIN_LOBBY_SOCKET_PAUSE = paused
  })
})
afterEach(() => {
  end()
  bus.removeAllListeners()
  ModuleCommunicator.MODULE_EMITTER.removeAllListeners()
})

test('the first measured layout starts the screens, later ones leave the screen as it is', () => {
  expect(shown()).toBe('')
  screens.onLayoutChange(phone)
  expect(shown()).toBe('launcher')
  go('lobby')
  screens.onLayoutChange({ x: 0, y: 0, width: 1080, height: 1920 })
  expect(shown()).toBe('lobby')
  expect(StaticKey.GAME_DIMENSION.width).toBeCloseTo(886.7)
  expect(StaticKey.ORIENTATION_TYPE).toBe('p')
})

test('a new size draws everything again once it rests', () => {
  for (const width of [400, 380, 375]) screens.onLayoutChange({ ...phone, width })
  jest.advanceTimersByTime(199)
  expect(said).toEqual([])
  const before = screens.view.current
  jest.advanceTimersByTime(1)
  expect(said).toEqual([['LAYOUT_UPDATE', true]])
  expect(screens.view.current).not.toBe(before)
  screens.onLayoutChange(phone)
  end()
  jest.advanceTimersByTime(1000)
  expect(said).toHaveLength(1)
})

test('the lobby is mute while a table is in front, and heard again once', () => {
  go('lobby')
  go('game')
  go('game')
  go('lobby')
  go('lobby')
  expect(said.map(([, paused]) => paused)).toEqual([true, true, false])
})

test('a page of the launcher hides the screen, and closing it brings the same one back', () => {
  go('game')
  go('')
  expect(shown()).toBe('')
  const { CURRENT_SCREEN_NAME, bridgeBus } = processValues
  bridgeBus!.emit('updateScreenFromLauncher', { screenName: CURRENT_SCREEN_NAME })
  expect(shown()).toBe('game')
})

test('a tournament opens over a mute lobby, and its page comes back to the same one', () => {
  const row = { tournamentId: 812, roomId: 812 }
  go('lobby')
  tell('OPEN_TOURNAMET_DETAILS_PAGE', row)
  expect(screens.view.current).toEqual({ screenName: 'tournamentDetails', tournamentDetails: row })
  expect(said.map(([, paused]) => paused)).toEqual([true])
  go('lobby')
  go('tournamentDetails')
  expect(screens.view.current.tournamentDetails).toBe(row)
  tell('CHANGE_SCREEN_EVENT', { screenName: 'tournamentDetails', tableModel: { ...row, tournamentId: 9 } })
  expect(screens.view.current.tournamentDetails.tournamentId).toBe(9)
})

test('the tables hear when the player goes away and when he is back', () => {
  comeOrGo(false)
  comeOrGo(true)
  expect(said).toEqual([])
  screens.onLayoutChange(phone)
  StaticKey.IS_INTERRUPTED = false
  comeOrGo(true)
  expect(StaticKey.IS_INTERRUPTED).toBe(false)
  for (const inFront of [false, false, true, true]) comeOrGo(inFront)
  expect(said.map(([, inFront]) => inFront)).toEqual([false, false, true])
  expect(StaticKey.IS_INTERRUPTED).toBe(true)
})

test('the kept theme counts, the light one as well', async () => {
  end()
  keptTheme = ''
  open()
  await Promise.resolve()
  await Promise.resolve()
  expect(StaticKey.THEME_TYPE).toBe('')
  tell('THEME_CHANGE_UPDATE', '_dt1')
  expect(StaticKey.THEME_TYPE).toBe('_dt1')
})

test('the end of a session waits for the network, or the player would sit in a dead lobby', async () => {
  const heard: string[] = []
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', ({ navigationType }: OperatorMessage) => {
    heard.push(`${navigationType} at "${shown()}"`)
  })
  go('lobby')
  isOnline = false
  await screens.onSessionExpiry()
  expect(said).toEqual([['SHOW_MESSAGE', { status: true, message: 'No internet connection. Please try again.' }]])
  expect([heard, shown()]).toEqual([[], 'lobby'])
  isOnline = true
  await screens.onSessionExpiry()
  expect(heard).toEqual(['logout at ""'])
})
