import { StaticKey } from '#poker/core/StaticKey'
import { getGameScreenCount } from './gameWindows'
import { OpenWindow } from './OpenWindow'
import type { RegistryRequest, ShellWindow, ShellWindowOptions } from './desktopShell'
import { tileCascadeWindows } from './windowCommands'
import { subscribeToWindowMessages } from './windowMessages'

/** The open windows of the shell, and the calls that they received. */
let openWindows: FakeWindow[]
let shellCalls: string[]
let registry: Record<string, number>
let messageListeners: Record<string, (message: unknown) => void>

class FakeWindow implements ShellWindow {
  static getAllWindows = () => openWindows
  readonly id: number = 1 + Math.max(0, ...Object.values(registry), ...openWindows.map(({ id }) => id))
  private bounds = { x: 0, y: 0, width: 820, height: 660 }
  isMinimised = false
  constructor(readonly options?: ShellWindowOptions) {
    openWindows.push(this)
  }
  isMinimized = () => this.isMinimised
  restore = () => void shellCalls.push(`restore ${this.id}`)
  focus = () => void shellCalls.push(`focus ${this.id}`)
  close = () => void (openWindows = openWindows.filter((openWindow) => openWindow !== this))
  getBounds = () => this.bounds
  setBounds = (bounds: typeof this.bounds) => void (this.bounds = bounds)
  loadURL = (address: string) => Promise.resolve(void shellCalls.push(`load ${address}`))
  send = (_channel: string, { message }: { message: unknown }) =>
    void shellCalls.push(`send ${this.id} ${JSON.stringify(message)}`)
}

const invoke = (_channel: string, request: RegistryRequest) => {
  if (request.type === 'add') registry[request.key] = request.win
  if (request.type === 'remove') delete registry[request.key]
  return Promise.resolve({ ...registry })
}

const createTableRecord = (roomId: number) => ({ roomId, boardId: `${roomId}` })
const waitForShell = () => jest.advanceTimersByTimeAsync(1000)
let stopListening: () => void

beforeEach(async () => {
  jest.useFakeTimers()
  openWindows = []
  shellCalls = []
  registry = {}
  messageListeners = {}
  const lobby = new FakeWindow()
  registry.parent = lobby.id
  Object.assign(globalThis, {
    isDesktopShell: true,
    location: { origin: 'https://play.example', pathname: '/desktop', search: '' },
    desktopShell: {
      ShellWindow: FakeWindow,
      workArea: { x: 0, y: 0, width: 1920, height: 1040 },
      currentWindow: lobby,
    },
    desktopShellIpc: {
      invoke,
      on: (channel: string, listener: (message: unknown) => void) => void (messageListeners[channel] = listener),
      off: (channel: string) => delete messageListeners[channel],
    },
  })
  stopListening = subscribeToWindowMessages({ ready: (_message, from) => OpenWindow.sendStartData(from) })
  await waitForShell()
})
afterEach(() => {
  OpenWindow.closeAllChild()
  stopListening()
  jest.useRealTimers()
})

test('a table window opens only once, and is restored if it was minimised', async () => {
  OpenWindow.toNewWindow('game', createTableRecord(12))
  await waitForShell()
  expect(registry).toEqual({ parent: 1, 'game?12': 2 })
  expect(shellCalls).toEqual(['load https://play.example/desktop?module=game'])
  openWindows[1]!.isMinimised = true
  OpenWindow.toNewWindow('game', createTableRecord(12))
  expect(shellCalls.slice(1)).toEqual(['restore 2', 'focus 2'])
})

test('a window of the app receives its data on request, an unknown window does not', () => {
  StaticKey.sockConClientParams = { sessionId: 's1' }
  OpenWindow.toNewWindow('game', createTableRecord(12))
  messageListeners.windowMessage?.({ from: 'stranger', message: { type: 'ready' } })
  expect(shellCalls).toHaveLength(1)
  messageListeners.windowMessage?.({ from: 'game?12', message: { type: 'ready' } })
  expect(shellCalls[1]).toMatch(/^send 2 .*"boardId":"12".*"sessionId":"s1"/)
})

test('a window that disappears counts as closed, and the settings window closes with the last table', async () => {
  OpenWindow.toNewWindow('game', createTableRecord(12))
  OpenWindow.toNewWindow('settings_lobby', {})
  await waitForShell()
  openWindows[1]!.close()
  expect(getGameScreenCount()).toBe(0)
  expect(OpenWindow.removeClosedWindows()).toEqual([createTableRecord(12)])
  await waitForShell()
  expect(registry).toEqual({ parent: 1 })
})

test('table windows are arranged in whole pixels, and closeAllChild closes every window except the lobby', async () => {
  for (const roomId of [12, 30]) OpenWindow.toNewWindow('game', createTableRecord(roomId))
  tileCascadeWindows('tile')
  await waitForShell()
  expect(openWindows.slice(1).map((openWindow) => openWindow.getBounds())).toEqual([
    { x: 0, y: 159, width: 960, height: 772 },
    { x: 960, y: 159, width: 960, height: 772 },
  ])
  OpenWindow.closeAllChild()
  await waitForShell()
  expect([openWindows.length, registry]).toEqual([1, { parent: 1 }])
})
