import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { PageWindow } from '#platform/windows.types'
import { type GameDataService, tableSessions } from '#poker/services/table/GameDataService'
import { savePreferences } from '#poker/services/table/savePreferences'
import { saveNote } from '#poker/services/table/talk/saveNote'
import { createTableWithOwnTurn } from '#poker/services/table/testing/createTableWithOwnTurn'
import { childRoutes } from './childRoutes'

test('a table window shows why the preferences could not be saved', async () => {
  void StaticKey.languageChangeUpdate()
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
  const themeEngineRequest = () => Promise.resolve({ err: 'The table is busy.' })
  tableSessions.set('1', { themeEngineRequest } as unknown as GameDataService)
  const shownPopup = new Promise((resolve) =>
    StaticKey.GLOBAL_EMITTER.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, (...popup) => resolve(popup)),
  )
  const themeObject = { ...StaticKey.THEME_ENGINE_OBJECT }
  childRoutes.themeEngineObjectUpdate?.({ type: 'themeEngineObjectUpdate', themeObject }, {} as PageWindow)
  expect(await shownPopup).toContain('The table is busy.')
  tableSessions.clear()
})

test('a table window saves its preferences with the avatar that the player has chosen in the lobby', () => {
  const themeEngineRequest = jest.fn(() => Promise.resolve({ err: null, data: '' }))
  const avatar = 'http://play.example/avatars/12.png'
  childRoutes.avatar?.({ type: 'avatar', avatar }, {} as PageWindow)
  void savePreferences({ themeEngineRequest }, () => ({ soundType: 0 }))
  expect(themeEngineRequest.mock.calls).toMatchObject([[{ soundType: 0, avatarImage: avatar }]])
})

test('a table whose window the browser blocks is reported to the lobby', () => {
  const postMessage = jest.fn()
  const location = { origin: 'http://play.example', pathname: '/desktop' }
  const screen = { availWidth: 1920, availHeight: 1080 }
  const lobbyWindow = { postMessage, gameWindows: {} }
  Object.assign(globalThis, { location, window: { location, screen, lobbyWindow, open: () => null } })
  const record = { boardId: '55T9' }
  childRoutes.open?.({ type: 'open', kind: 'game', record }, {} as PageWindow)
  for (const name of ['window', 'location']) Reflect.deleteProperty(globalThis, name)
  expect(postMessage.mock.calls).toEqual([[{ type: 'windowBlocked', record }, 'http://play.example']])
})

test('a note about a player that is saved in one window appears in the others', async () => {
  const { table } = createTableWithOwnTurn()
  const player = table.boardModel.players[3]!
  player.userName = 'Bo'
  // Simulates the lobby, which forwards the note to another window. That window has its own session of the table.
  const postMessage = (message: never) => {
    tableSessions.set('7', table)
    childRoutes.notes?.(message, {} as PageWindow)
  }
  Object.assign(globalThis, { window: { location: {}, lobbyWindow: { postMessage } } })
  await saveNote(createTableWithOwnTurn().table, { userName: 'Bo', message: 'bluffs', color: '#1569BF', roomId: 7 })
  Reflect.deleteProperty(globalThis, 'window')
  tableSessions.clear()
  expect(player.playerNotes.info).toEqual({ name: 'Bo', message: 'bluffs', color: '#1569BF' })
})
