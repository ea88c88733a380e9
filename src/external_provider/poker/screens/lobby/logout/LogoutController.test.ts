import { StaticKey } from '#poker/core/StaticKey'
import { type DataService, lobbyClients } from '#poker/services/lobby/DataService'
import { type GameDataService, tableSessions } from '#poker/services/table/GameDataService'
import { ModuleCommunicator } from '#shared/bridge/ModuleCommunicator'
import { processValues } from '#shared/processValues'
import { LogoutController } from './LogoutController'

const KEY = '/ws/mainLobby'
let isOnline: boolean
let events: string[]
let logout: LogoutController

const createLobbyClient = (name: string) => {
  const disconnectSocket = () => events.push(`${name} closed`)
  return { disconnectSocket, deleteInstance: (key: string) => lobbyClients.delete(key) } as unknown as DataService
}

beforeEach(() => {
  jest.useFakeTimers()
  void StaticKey.languageChangeUpdate()
  events = []
  isOnline = true
  processValues.isInGameScreen = true
  logout = new LogoutController({ isOnline: async () => isOnline })
  lobbyClients.set(KEY, createLobbyClient('lobby'))
  const disconnectSocket = (boardId: string) => {
    tableSessions.delete(boardId)
    events.push('table closed')
  }
  tableSessions.set('7', { disconnectSocket } as unknown as GameDataService)
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', ({ navigationType, navigateLink }) => {
    events.push(`${navigationType} ${navigateLink as string}`.trim())
  })
})
afterEach(() => {
  ModuleCommunicator.MODULE_EMITTER.removeAllListeners()
  lobbyClients.clear()
  tableSessions.clear()
})

test('logging out closes the tables, notifies the launcher, then closes the lobby', async () => {
  await Promise.all([logout.onOkButtonPress(), logout.onOkButtonPress()])
  expect(events).toEqual(['table closed', 'openWindowLink logout'])
  // Simulate the next player signing in before the old connection is closed.
  const next = createLobbyClient('next lobby')
  lobbyClients.set(KEY, next)
  jest.runAllTimers()
  expect(events.at(-1)).toBe('lobby closed')
  expect(lobbyClients.get(KEY)).toBe(next)
})

test('logging out offline closes nothing, and "Okay" can be pressed again', async () => {
  isOnline = false
  await logout.onOkButtonPress()
  jest.runAllTimers()
  expect(events).toEqual([])
  isOnline = true
  await logout.onOkButtonPress()
  expect(events).toContain('openWindowLink logout')
})

test('the logout popup stays open if it is reopened while closing', () => {
  logout.hideOrShowPassword(true)
  logout.hideOrShowPassword(false)
  logout.hideOrShowPassword(true)
  expect(logout.sheet.view.current).toBe('open')
  logout.hideOrShowPassword(false)
  logout.sheet.finishClosing()
  expect([logout.sheet.view.current, events.at(-1)]).toEqual(['closed', 'updateGameBg'])
})
