import { act, render, screen } from '@testing-library/react'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { lobbyClients } from '#poker/services/lobby/DataService'
import { createPlayerInfo, createTableEntry } from '#poker/services/lobby/testing/lobbyFixtures'
import { FakeLobbyServer } from '#poker/services/lobby/testing/FakeLobbyServer'
import { tableSessions } from '#poker/services/table/GameDataService'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { EventEmitter } from '#shared/EventEmitter'
import { processValues } from '#shared/processValues'
import { until } from '#shared/testing/until'
import { GameScreen } from './GameScreen'

// Use the Node build of `ws`. The test server runs in this process too, and the browser build has no server.
jest.mock('ws', () => jest.requireActual<object>('../../../../node_modules/ws/index.js'))

/** Reports the size of every view as soon as it is rendered. */
window.ResizeObserver = class {
  constructor(private report: ResizeObserverCallback) {}
  observe(target: Element) {
    queueMicrotask(() => this.report([{ target } as ResizeObserverEntry], this))
  }
  unobserve() {}
  disconnect() {}
}

/**
 * Returns the set of running timers of at least a second, such as response timeouts. Timers of a minute or more are
 * left out, because they belong to the app-wide network monitor.
 */
function trackLongTimers() {
  const running = new Set<unknown>()
  const start = window.setTimeout.bind(window)
  const stop = window.clearTimeout.bind(window)
  jest.spyOn(window, 'setTimeout').mockImplementation(((callback: () => void, delay = 0) => {
    const timer = start(() => {
      running.delete(timer)
      callback()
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

const countListeners = () => StaticKey.GLOBAL_EMITTER.listenerCount() + processValues.bridgeBus!.listenerCount()

let lobbyServer: FakeLobbyServer
let link: string
beforeEach(async () => {
  const lobbyDetailsMap = { 19: [createTableEntry()] }
  lobbyServer = new FakeLobbyServer({
    PlayerInfoRequest: createPlayerInfo(),
    TableRequest: { lobbyDetailsMap, cashGameGroupingDetails: {}, tournamentGroupingDetails: {} },
  })
  const serverConfig = { ws: 'ws', server: 'localhost', port: await lobbyServer.start() }
  link = `https://any/?clientParams=${encodeURIComponent(JSON.stringify({ sessionId: 's1', serverConfig }))}`
  processValues.bridgeBus = new EventEmitter()
  processValues.isInGameScreen = true
})
afterEach(async () => {
  jest.restoreAllMocks()
  await lobbyServer.stop()
})

test('opening and closing the poker layer 50 times leaves no connection, listener or timer behind', async () => {
  const before = countListeners()
  const timers = trackLongTimers()
  const table = {
    boardId: '101',
    roomId: 101,
    tournamentName: 'Oak',
    serverURL: 'localhost:1',
    cards: [] as string[],
  } as ActiveTableModel
  for (let visit = 0; visit < 50; visit++) {
    const { unmount } = render(<GameScreen link={link} onInvalidLink={jest.fn()} />)
    await act(() => until(() => StaticKey.CURRENT_SCREEN_NAME === 'lobby' && lobbyServer.connectionCount === 1))
    act(() => lobbyClients.get('/ws/mainLobby')!.changeActiveTableModelData({ ...table }))
    expect(screen.getByText('Oak')).toBeTruthy()
    expect([tableSessions.size, timers.size > 0]).toEqual([1, true])
    if (visit % 2) act(() => void emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: 'lobby' }))
    unmount()
    expect([lobbyClients.size, tableSessions.size, StaticKey.ACTIVE_TABLES_DATA.length]).toEqual([0, 0, 0])
    expect(countListeners()).toBe(before)
  }
  await until(() => lobbyServer.connectionCount + timers.size === 0)
}, 120_000)

test('an invalid game URL is reported to the launcher once', () => {
  const onInvalidLink = jest.fn()
  render(<GameScreen link="https://any/?clientParams=%7B%7D" onInvalidLink={onInvalidLink} />)
  expect(onInvalidLink).toHaveBeenCalledTimes(1)
  expect(lobbyClients.size).toBe(0)
})
