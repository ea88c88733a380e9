import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { clearActiveTables } from '#poker/services/table/openTables/activeTables'
import { openTableWindow } from '#poker/services/table/openTables/tableWindow'
import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { manageChildWindows } from './childWindows'

let stopLobby = () => {}
afterEach(() => {
  stopLobby()
  clearActiveTables()
})

/**
 * Starts a lobby with these windows, in a browser that blocks new ones. `shownTables` contains the waiting table that
 * each window shows, and `openedNames` the windows that the lobby has tried to open or load again.
 */
function startLobbyWithWindows(...names: string[]) {
  jest.useFakeTimers()
  const shownTables: Record<string, unknown> = {}
  const openedNames: string[] = []
  const page = (name: string) => ({
    name,
    closed: false,
    lobbyWindow: {},
    close() {
      this.closed = true
    },
    focus() {},
    postMessage(message: { type: string; record?: object }) {
      if (message.type === 'showWaitingTable') shownTables[name] = message.record
    },
  })
  const gameWindows = Object.fromEntries(names.map((name) => [name, page(name)]))
  const location = { origin: 'http://play.example', pathname: '/desktop' }
  const screen = { availWidth: 1920, availHeight: 1080 }
  const open = (address: string, name: string) => {
    // Without an address, the window only comes forward.
    if (address) openedNames.push(name)
    return gameWindows[name] ?? null
  }
  const window = Object.assign(new EventTarget(), { location, screen, gameWindows, open })
  Object.assign(globalThis, { location, window })
  const sendFromWindow = (name: string, data: object) => {
    window.dispatchEvent(
      Object.assign(new Event('message'), { origin: location.origin, source: gameWindows[name], data }),
    )
    jest.advanceTimersByTime(500)
  }
  jest.replaceProperty(settings, 'desktopLayer', true)
  stopLobby = manageChildWindows()
  const closeWindow = (name: string) => {
    gameWindows[name]!.close()
    jest.advanceTimersByTime(1000)
  }
  return { shownTables, openedNames, sendFromWindow, closeWindow }
}

test.each<[string, string, string[]]>([
  ['the lobby', '55T9', []],
  ['another page', '56T9', ['tournament_details']],
])(
  'if the browser blocks a window opened by %s, the active window shows the starting tournament, even during typing',
  (_who, boardId, others) => {
    const cup = { boardId, tournamentName: 'Cup' } as ActiveTableModel
    const { shownTables, sendFromWindow } = startLobbyWithWindows('game?7', ...others)
    sendFromWindow('game?7', { type: 'windowUsed', isTyping: true })
    openTableWindow(cup)
    jest.advanceTimersByTime(500)
    for (const name of others) sendFromWindow(name, { type: 'windowBlocked', record: cup })
    expect(shownTables['game?7']).toBe(cup)
  },
)

test("an operator page opened during the player's turn shows the waiting table", () => {
  const { shownTables, sendFromWindow } = startLobbyWithWindows('game?7', 'external')
  const heron = { boardId: '7', tournamentName: 'Heron' }
  sendFromWindow('game?7', { type: 'opened', record: heron })
  sendFromWindow('game?7', { type: 'windowUsed', isTyping: false })
  sendFromWindow('game?7', { type: 'tableWaiting', boardId: '7', reason: 'turn', isNew: false })
  // Simulate a page that was still loading and missed the message about the waiting table.
  delete shownTables.external
  sendFromWindow('external', { type: 'opened', record: { linkKey: 'deposit' } })
  expect(shownTables.external).toBe(heron)
})

test("pages in front of the lobby show a table with the player's turn before one that only holds a seat", () => {
  const { sendFromWindow } = startLobbyWithWindows('game?7', 'game?8')
  for (const [boardId, reason] of Object.entries({ 7: 'seat', 8: 'turn' })) {
    sendFromWindow(`game?${boardId}`, { type: 'opened', record: { boardId } })
    sendFromWindow(`game?${boardId}`, { type: 'tableWaiting', boardId, reason, isNew: true })
    expect(processValues.waitingTable.current).toHaveProperty('boardId', boardId)
  }
})

test("after a tournament has moved the player, the table's window shows a turn at another table", () => {
  const { shownTables, sendFromWindow } = startLobbyWithWindows('game?55T9', 'game?7')
  const openTable = (boardId: string) => sendFromWindow(`game?${boardId}`, { type: 'opened', record: { boardId } })
  openTable('7')
  openTable('55T9')
  sendFromWindow('game?55T9', { type: 'windowUsed', isTyping: false })
  sendFromWindow('game?55T9', { type: 'moved', from: '55T9', to: '55T10', record: { boardId: '55T10' } })
  sendFromWindow('game?7', { type: 'tableWaiting', boardId: '7', reason: 'turn', isNew: true })
  // `shownTables` still lists this window under its old name.
  expect(shownTables['game?55T9']).toHaveProperty('boardId', '7')
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ boardId }) => boardId)).toEqual(['7', '55T10'])
})

test.each([
  ['asks for confirmation while a table is open', ['game?7'], true],
  ['asks no question without tables', ['settings_lobby'], false],
])('closing the lobby, which closes all windows, %s', (_what, windows, asks) => {
  startLobbyWithWindows(...windows)
  const leaveEvent = new Event('beforeunload', { cancelable: true })
  globalThis.window.dispatchEvent(leaveEvent)
  expect(leaveEvent.defaultPrevented).toBe(asks)
})

test.each([
  ['stays open', 55, []],
  ['switches to that tournament', 56, ['tournament_details']],
])(
  'after "Back to lobby" at a table of tournament 55, the tournament window %s if it showed %i',
  (_result, shownTournament, expectedNames) => {
    const { openedNames, sendFromWindow, closeWindow } = startLobbyWithWindows('game?55T9', 'tournament_details')
    sendFromWindow('tournament_details', { type: 'opened', record: { roomId: shownTournament } })
    sendFromWindow('game?55T9', { type: 'opened', record: { boardId: '55T9', tournamentId: 55 } })
    sendFromWindow('game?55T9', { type: 'open_tournament_lobby', tournamentId: 55 })
    expect(openedNames).toEqual(expectedNames)
    // Closing it must not remove the table, whose window is still open.
    closeWindow('tournament_details')
    expect(StaticKey.ACTIVE_TABLES_DATA).toMatchObject([{ boardId: '55T9' }])
  },
)
