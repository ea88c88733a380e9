import { StaticKey } from '#poker/core/StaticKey'
import { type DataService, lobbyClients } from '#poker/services/lobby/DataService'
import { type GameDataService, sessions } from '#poker/services/table/GameDataService'
import { ModuleCommunicator, type OperatorMessage } from '#shared/bridge/ModuleCommunicator'
import { processValues } from '#shared/processValues'
import { LogoutController } from './LogoutController'

const KEY = '/ws/mainLobby'
let isOnline: boolean
let done: string[]
let logout: LogoutController

const lobbyClient = (name: string) => {
  const disconnectSocket = () => done.push(`${name} closed`)
  return { disconnectSocket, deleteInstance: (key: string) => lobbyClients.delete(key) } as unknown as DataService
}

beforeEach(() => {
  jest.useFakeTimers()
  void StaticKey.languageChangeUpdate()
  done = []
  isOnline = true
  processValues.isInGameScreen = true
  logout = new LogoutController({ isOnline: async () => isOnline })
  lobbyClients.set(KEY, lobbyClient('lobby'))
  const disconnectSocket = (boardId: string) => {
    sessions.delete(boardId)
    done.push('table closed')
  }
  sessions.set('7', { disconnectSocket } as unknown as GameDataService)
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', ({ navigationType, navigateLink }: OperatorMessage) => {
    done.push(`${navigationType} ${navigateLink as string}`.trim())
  })
})
afterEach(() => {
  ModuleCommunicator.MODULE_EMITTER.removeAllListeners()
  lobbyClients.clear()
  sessions.clear()
})

test('the tables close first, then the launcher hears of it, then the lobby closes', async () => {
  await Promise.all([logout.onOkButtonPress(), logout.onOkButtonPress()])
  expect(done).toEqual(['table closed', 'openWindowLink logout'])
  // The next player is in already.
  const next = lobbyClient('next lobby')
  lobbyClients.set(KEY, next)
  jest.runAllTimers()
  expect(done.at(-1)).toBe('lobby closed')
  expect(lobbyClients.get(KEY)).toBe(next)
})

test('offline nothing is closed, and "Okay" can be pressed again', async () => {
  isOnline = false
  await logout.onOkButtonPress()
  jest.runAllTimers()
  expect(done).toEqual([])
  isOnline = true
  await logout.onOkButtonPress()
  expect(done).toContain('openWindowLink logout')
})

test('an opening cut into the closing motion keeps the popup', () => {
  logout.hideOrShowPassword(true)
  logout.hideOrShowPassword(false)
  logout.hideOrShowPassword(true)
  expect(logout.sheet.view.current).toBe('open')
  logout.hideOrShowPassword(false)
  logout.sheet.closed()
  expect([logout.sheet.view.current, done.at(-1)]).toEqual(['closed', 'updateGameBg'])
})
