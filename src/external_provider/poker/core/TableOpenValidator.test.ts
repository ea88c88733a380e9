import type { ActiveTableModel } from './ActiveTableModel'
import { StaticKey } from './StaticKey'
import { TableOpenValidator } from './TableOpenValidator'

const open = (...boardIds: string[]) =>
  void (StaticKey.ACTIVE_TABLES_DATA = boardIds.map((boardId) => ({ boardId }) as ActiveTableModel))

test.each([
  [[], '123', 1],
  [['1', '2', '3'], '123', 1],
  [['1', '2', '3', '123'], '123', 2],
  [['1', '2', '3', '55T9'], '123', 3],
])('with %j open, table %s gets the answer %d', (opened, boardId, answer) => {
  open(...opened)
  expect(TableOpenValidator.getInstance().openTable(boardId)).toBe(answer)
})
