import { callMainLobby } from './windowCommands'

test.each([
  ['the open tournament window', true],
  ['the lobby without a tournament window', false],
])('going back from a tournament table brings %s to the front', (_what, hasPage) => {
  const raised: string[] = []
  const pageOf = (name: string) => ({ name, closed: false, postMessage() {}, open() {}, lobbyWindow: {} })
  const lobbyWindow = {
    ...pageOf('lobby'),
    gameWindows: hasPage ? { tournament_details: pageOf('tournament_details') } : {},
  }
  const open = (_address: string, name: string) => ({ focus: () => void raised.push(name) })
  Object.assign(globalThis, { window: { lobbyWindow, open, location: { origin: '' } } })
  callMainLobby('open_tournament_lobby', 55)
  Reflect.deleteProperty(globalThis, 'window')
  expect(raised).toEqual([hasPage ? 'tournament_details' : 'lobby'])
})
