/*
 * Runs each command as if in the window of table 7 and checks which windows come to the front, and
 * in what order. The windows are plain objects that share one record on the lobby's window, and
 * only focus calls on what the table's own `open` returns are recorded.
 */
import { openSettingsWindow } from './OpenWindow'
import { callMainLobby, tileCascadeWindows } from './windowCommands'

const goBack = () => callMainLobby('open_tournament_lobby', 55)

test.each<[expectedWindows: string[], string, command: () => void, openWindows: string[]]>([
  [['tournament_details'], '"Back to lobby" at a tournament table', goBack, ['game?7', 'tournament_details']],
  [['lobby'], '"Back to lobby" without a tournament window', goBack, ['game?7']],
  [['settings_lobby'], 'another press on "Betting Options"', openSettingsWindow, ['game?7', 'settings_lobby']],
  [['game?3', 'game?7'], '"Tile"', () => tileCascadeWindows('tile'), ['game?3', 'game?7', 'settings_lobby']],
  [['game?7', 'game?3'], '"Cascade"', () => tileCascadeWindows('cascade'), ['game?3', 'game?7']],
])('a table brings %j to the front after %s', (expectedWindows, _command, command, openWindows) => {
  const focusedWindows: string[] = []
  const createWindow = (name: string) => ({
    name,
    closed: false,
    lobbyWindow: {},
    postMessage() {},
    open() {},
    // Browsers ignore this call, because the table hasn't opened the window.
    focus() {},
    resizeTo() {},
    moveTo() {},
  })
  const gameWindows = Object.fromEntries(openWindows.map((name) => [name, createWindow(name)]))
  const lobbyWindow = { ...createWindow('lobby'), gameWindows }
  // Stands for reopening a window by its name, the route to the front that these tests accept.
  const open = (_address: string, name: string) => ({ focus: () => void focusedWindows.push(name) })
  const location = { origin: '', search: '?module=game' }
  // Extends the listed object itself, so the global window and the lobby's entry for table 7 are
  // identical.
  const window = Object.assign(gameWindows['game?7']!, { lobbyWindow, open, location, screen: {} })
  Object.assign(globalThis, { location, window })
  command()
  // Runs before the expectation, so a failed comparison doesn't leave the fake window behind.
  Reflect.deleteProperty(globalThis, 'window')
  expect(focusedWindows).toEqual(expectedWindows)
})
