import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { createTestBoard, OWN_PLAYER, createTestTable } from './testing/scene'
import { showRequestFailure } from './toast'

const { GLOBAL_EMITTER: bus } = StaticKey

test.each([
  ['at the table', SCREEN_NAMES.GAME, true, ['table: No chips']],
  ['at another table', SCREEN_NAMES.GAME, false, ['tables: Heron: No chips']],
  ['in the lobby', SCREEN_NAMES.LOBBY, true, ['screen: Heron: No chips']],
])('a failed table request is reported to a player %s', (_where, screen, active, expected) => {
  const { table } = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
  StaticKey.ACTIVE_TABLES_DATA = [{ boardId: '7', tournamentName: 'Heron', active } as ActiveTableModel]
  StaticKey.CURRENT_SCREEN_NAME = screen
  const events: string[] = []
  table.on('GameToast_42', ({ message }: { message: string }) => events.push(`table: ${message}`))
  bus.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, (_kind, _shown, text) => events.push(`tables: ${text as string}`))
  bus.on(PokerEventNames.SHOW_MESSAGE, ({ message }) => events.push(`screen: ${message}`))
  showRequestFailure(table, 'No chips')
  bus.removeAllListeners()
  expect(events).toEqual(expected)
})
