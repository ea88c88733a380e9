import { callMainLobby } from './windowCommands'

test.each([
  ['the open tournament window', true],
  ['the lobby without a tournament window', false],
])('going back from a tournament table brings %s to the front', (_what, hasTournamentWindow) => {
  const focusedWindows: string[] = []
  const createWindow = (name: string) => ({ name, closed: false, postMessage() {}, open() {}, lobbyWindow: {} })
  const lobbyWindow = {
    ...createWindow('lobby'),
    gameWindows: hasTournamentWindow ? { tournament_details: createWindow('tournament_details') } : {},
  }
  const open = (_address: string, name: string) => ({ focus: () => void focusedWindows.push(name) })
  Object.assign(globalThis, { window: { lobbyWindow, open, location: { origin: '' } } })
  callMainLobby('open_tournament_lobby', 55)
  Reflect.deleteProperty(globalThis, 'window')
  expect(focusedWindows).toEqual([hasTournamentWindow ? 'tournament_details' : 'lobby'])
})
