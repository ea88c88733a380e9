/*
 * Checks the three results of `openTable` against the limit of four tables, which applies while
 * `IS_DESKTOP_BROWSER` is false.
 */
import type { ActiveTableModel } from './ActiveTableModel'
import { StaticKey } from './StaticKey'
import { TableOpenValidator } from './TableOpenValidator'

const setOpenTables = (...boardIds: string[]) =>
  void (StaticKey.ACTIVE_TABLES_DATA = boardIds.map((boardId) => ({ boardId }) as ActiveTableModel))

// With four tables open, "123" still gives 2 if it is among them, because that check precedes the
// limit.
test.each([
  [[], '123', 1],
  [['1', '2', '3'], '123', 1],
  [['1', '2', '3', '123'], '123', 2],
  [['1', '2', '3', '55T9'], '123', 3],
])('with tables %j open, opening table %s returns result %d', (openBoardIds, boardId, expected) => {
  setOpenTables(...openBoardIds)
  expect(TableOpenValidator.getInstance().openTable(boardId)).toBe(expected)
})
