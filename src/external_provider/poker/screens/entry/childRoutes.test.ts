import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { PageWindow } from '#platform/windows.types'
import { type GameDataService, sessions } from '#poker/services/table/GameDataService'
import { saveNote } from '#poker/services/table/talk/saveNote'
import { askedTable } from '#poker/services/table/testing/askedTable'
import { childRoutes } from './childRoutes'

test('a look that his table cannot save is told there', async () => {
  void StaticKey.languageChangeUpdate()
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
  const themeEngineRequest = () => Promise.resolve({ err: 'The table is busy.' })
  sessions.set('1', { themeEngineRequest } as unknown as GameDataService)
  const told = new Promise((hear) =>
    StaticKey.GLOBAL_EMITTER.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, (...said) => hear(said)),
  )
  const themeObject = { ...StaticKey.THEME_ENGINE_OBJECT }
  childRoutes.themeEngineObjectUpdate?.({ type: 'themeEngineObjectUpdate', themeObject }, {} as PageWindow)
  expect(await told).toContain('The table is busy.')
  sessions.clear()
})

test('a table that the browser opens for no page is left to the lobby', () => {
  const postMessage = jest.fn()
  const location = { origin: 'http://play.example', pathname: '/desktop' }
  const screen = { availWidth: 1920, availHeight: 1080 }
  const lobbyWindow = { postMessage, gameWindows: {} }
  Object.assign(globalThis, { location, window: { location, screen, lobbyWindow, open: () => null } })
  const record = { boardId: '55T9' }
  childRoutes.open?.({ type: 'open', kind: 'game', record }, {} as PageWindow)
  for (const name of ['window', 'location']) Reflect.deleteProperty(globalThis, name)
  expect(postMessage.mock.calls).toEqual([[{ type: 'refused', record }, 'http://play.example']])
})

test('what he writes about a player in one window stands in the others', async () => {
  const { table } = askedTable()
  const player = table.boardModel.players[3]!
  player.userName = 'Bo'
  // By way of the lobby to a window with a session of its own.
  const postMessage = (message: never) => {
    sessions.set('7', table)
    childRoutes.notes?.(message, {} as PageWindow)
  }
  Object.assign(globalThis, { window: { location: {}, lobbyWindow: { postMessage } } })
  await saveNote(askedTable().table, { userName: 'Bo', message: 'bluffs', color: '#1569BF', roomId: 7 })
  Reflect.deleteProperty(globalThis, 'window')
  sessions.clear()
  expect(player.playerNotes.info).toEqual({ name: 'Bo', message: 'bluffs', color: '#1569BF' })
})
