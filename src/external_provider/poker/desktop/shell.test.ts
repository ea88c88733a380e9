/*
 * Runs the window code against an in-memory desktop shell, seen from the lobby's page.
 * `FakeWindow` keeps the living windows in `live` and logs calls in `done`, while `invoke` answers
 * registry requests from `registry`. Messages arrive when a test calls the listener stored in
 * `hear`. Registry answers are promises and polling uses timers, so tests await `settled` before
 * they check what depends on either.
 */
import { StaticKey } from '#poker/core/StaticKey'
import { getGameScreenCount } from './gameWindows'
import { OpenWindow } from './OpenWindow'
import type { RegistryRequest, ShellWindow, ShellWindowOptions } from './shell'
import { tileCascadeWindows } from './windowCommands'
import { hearWindows } from './windowMessages'

/** Every window of the shell that is alive, and what was done to them. */
let live: FakeWindow[]
let done: string[]
/**
 * Ids of windows by name. Closing a `FakeWindow` doesn't change it, so it can list windows that
 * are gone.
 */
let registry: Record<string, number>
let hear: Record<string, (message: unknown) => void>

class FakeWindow implements ShellWindow {
  static getAllWindows = () => live
  /**
   * Higher than each living or registered id, so a closed window's id isn't reused while the
   * registry still lists it. The window itself joins `live` only afterwards, in the constructor
   * body.
   */
  readonly id: number = 1 + Math.max(0, ...Object.values(registry), ...live.map(({ id }) => id))
  private bounds = { x: 0, y: 0, width: 820, height: 660 }
  isMinimised = false
  constructor(readonly options?: ShellWindowOptions) {
    live.push(this)
  }
  isMinimized = () => this.isMinimised
  restore = () => void done.push(`restore ${this.id}`)
  focus = () => void done.push(`focus ${this.id}`)
  /**
   * Builds a new array, so a list handed out earlier by `getAllWindows` stays as it was.
   */
  close = () => void (live = live.filter((one) => one !== this))
  getBounds = () => this.bounds
  setBounds = (bounds: typeof this.bounds) => void (this.bounds = bounds)
  loadURL = (address: string) => Promise.resolve(void done.push(`load ${address}`))
  send = (_channel: string, { message }: { message: unknown }) =>
    void done.push(`send ${this.id} ${JSON.stringify(message)}`)
}

const invoke = (_channel: string, request: RegistryRequest) => {
  if (request.type === 'add') registry[request.key] = request.win
  if (request.type === 'remove') delete registry[request.key]
  // Answers with a copy, so later registry changes don't alter an answer already given.
  return Promise.resolve({ ...registry })
}

const table = (roomId: number) => ({ roomId, boardId: `${roomId}` })
/**
 * Covers one full polling interval of `shellWindows` and lets pending promises run in between.
 */
const settled = () => jest.advanceTimersByTimeAsync(1000)
let end: () => void

beforeEach(async () => {
  jest.useFakeTimers()
  live = []
  done = []
  registry = {}
  hear = {}
  // Comes after the resets, because its id is computed from `live` and `registry`. As the first
  // window it gets id 1 in each test, which matters because `shellWindows` keeps the first lobby
  // object it creates.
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
      on: (channel: string, listener: (message: unknown) => void) => void (hear[channel] = listener),
      off: (channel: string) => delete hear[channel],
    },
  })
  // Starts only once the timers are fake and the shell's globals exist, because listening begins
  // polling at once.
  end = hearWindows({ ready: (_message, from) => OpenWindow.answerReady(from) })
  await settled()
})
afterEach(() => {
  OpenWindow.closeAllChild()
  end()
  jest.useRealTimers()
})

// The second request must not load the page again: after the first load, the log may hold only the
// restore and the focus, in that order.
test('a table opens once, and comes forward from the bar where it was put away', async () => {
  OpenWindow.toNewWindow('game', table(12))
  await settled()
  expect(registry).toEqual({ parent: 1, 'game?12': 2 })
  expect(done).toEqual(['load https://play.example/desktop?module=game'])
  live[1]!.isMinimised = true
  OpenWindow.toNewWindow('game', table(12))
  expect(done.slice(1)).toEqual(['restore 2', 'focus 2'])
})

// Nothing is awaited here, so the table must be known by name before any poll of the registry. The
// stranger's message leaves only the page load in the log.
test('a window gets what it shows when it asks, and no stranger does', () => {
  StaticKey.sockConClientParams = { sessionId: 's1' }
  OpenWindow.toNewWindow('game', table(12))
  hear.windowMessage?.({ from: 'stranger', message: { type: 'ready' } })
  expect(done).toHaveLength(1)
  hear.windowMessage?.({ from: 'game?12', message: { type: 'ready' } })
  expect(done[1]).toMatch(/^send 2 .*"boardId":"12".*"sessionId":"s1"/)
})

test('a name whose window has gone unannounced counts as closed, and the settings go with the last table', async () => {
  OpenWindow.toNewWindow('game', table(12))
  OpenWindow.toNewWindow('settings_lobby', {})
  await settled()
  // Closes the table without telling the registry. `closed` looks for a living window with that
  // id, so the count drops to 0 before the next poll.
  live[1]!.close()
  expect(getGameScreenCount()).toBe(0)
  expect(OpenWindow.takeClosed()).toEqual([table(12)])
  await settled()
  expect(registry).toEqual({ parent: 1 })
})

// Two windows share the width, 960 each, and the height is rounded down to 772. The top is (1040 -
// 772) / 2 = 134, plus 25 for the shell's title bar, which gives 159.
test('tables are arranged in whole pixels, and all close but the lobby', async () => {
  for (const roomId of [12, 30]) OpenWindow.toNewWindow('game', table(roomId))
  tileCascadeWindows('tile')
  await settled()
  expect(live.slice(1).map((one) => one.getBounds())).toEqual([
    { x: 0, y: 159, width: 960, height: 772 },
    { x: 960, y: 159, width: 960, height: 772 },
  ])
  OpenWindow.closeAllChild()
  await settled()
  expect([live.length, registry]).toEqual([1, { parent: 1 }])
})
