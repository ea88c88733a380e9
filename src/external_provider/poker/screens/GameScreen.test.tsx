import { act, render, screen } from '@testing-library/react'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { lobbyClients } from '#poker/services/lobby/DataService'
import { playerInfo, tableEntry } from '#poker/services/lobby/testing/lobby'
import { LobbyPeer } from '#poker/services/lobby/testing/LobbyPeer'
import { sessions } from '#poker/services/table/GameDataService'
import { tell } from '#poker/services/tell'
import { EventEmitter } from '#shared/EventEmitter'
import { processValues } from '#shared/processValues'
import { until } from '#shared/testing/until'
import { GameScreen } from './GameScreen'

// The server runs in this process as well, and the browser's half of this library has none.
jest.mock('ws', () => jest.requireActual<object>('../../../../node_modules/ws/index.js'))

/** Every view is measured as soon as it is drawn. */
window.ResizeObserver = class {
  constructor(private report: ResizeObserverCallback) {}
  observe(target: Element) {
    queueMicrotask(() => this.report([{ target } as ResizeObserverEntry], this))
  }
  unobserve() {}
  disconnect() {}
}

/**
 * Whatever waits for a second or more: answers, loaders, lost connections. The network monitor, which belongs to the
 * whole app, looks again every minute.
 */
function countLongTimers() {
  const running = new Set<unknown>()
  const start = window.setTimeout.bind(window)
  const stop = window.clearTimeout.bind(window)
  jest.spyOn(window, 'setTimeout').mockImplementation(((act: () => void, delay = 0) => {
    const timer = start(() => {
      running.delete(timer)
      act()
    }, delay)
    if (delay >= 1000 && delay < 60_000) running.add(timer)
    return timer
  }) as typeof start)
  jest.spyOn(window, 'clearTimeout').mockImplementation((timer) => {
    running.delete(timer)
    stop(timer)
  })
  return running
}

const listeners = () => StaticKey.GLOBAL_EMITTER.listenerCount() + processValues.bridgeBus!.listenerCount()

let peer: LobbyPeer
let link: string
beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  const lobbyDetailsMap = { 19: [tableEntry()] }
  peer = new LobbyPeer({
    PlayerInfoRequest: playerInfo(),
    TableRequest: { lobbyDetailsMap, cashGameGroupingDetails: {}, tournamentGroupingDetails: {} },
  })
  const serverConfig = { ws: 'ws', server: 'localhost', port: await peer.start() }
  link = `https://any/?clientParams=${encodeURIComponent(JSON.stringify({ sessionId: 's1', serverConfig }))}`
  processValues.bridgeBus = new EventEmitter()
  processValues.isInGameScreen = true
})
afterEach(async () => {
  jest.restoreAllMocks()
  await peer.stop()
})

test('coming and going fifty times leaves no connection, listener or timer behind', async () => {
  const before = listeners()
  const timers = countLongTimers()
  const table = {
    boardId: '101',
    roomId: 101,
    tournamentName: 'Oak',
    serverURL: 'localhost:1',
    cards: [] as string[],
  } as ActiveTableModel
  for (let visit = 0; visit < 50; visit++) {
    const { unmount } = render(<GameScreen link={link} onUnusableLink={jest.fn()} />)
    await act(() => until(() => StaticKey.CURRENT_SCREEN_NAME === 'lobby' && peer.connections === 1))
    act(() => lobbyClients.get('/ws/mainLobby')!.changeActiveTableModelData({ ...table }))
    expect(screen.getByText('Oak')).toBeTruthy()
    expect([sessions.size, timers.size > 0]).toEqual([1, true])
    if (visit % 2) act(() => void tell('CHANGE_SCREEN_EVENT', { screenName: 'lobby' }))
    unmount()
    expect([lobbyClients.size, sessions.size, StaticKey.ACTIVE_TABLES_DATA.length]).toEqual([0, 0, 0])
    expect(listeners()).toBe(before)
  }
  await until(() => peer.connections + timers.size === 0)
}, 120_000)

test('an address that nothing can be played with is told to the launcher, once', () => {
  const tellLauncher = jest.fn()
  render(<GameScreen link="https://any/?clientParams=%7B%7D" onUnusableLink={tellLauncher} />)
  expect(tellLauncher).toHaveBeenCalledTimes(1)
  expect(lobbyClients.size).toBe(0)
})
