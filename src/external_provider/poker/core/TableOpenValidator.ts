import { StaticKey } from './StaticKey'

export const TableOpenResult = { NEW: 1, ALREADY_OPEN: 2, LIMIT_REACHED: 3 } as const
export type TableOpenResult = (typeof TableOpenResult)[keyof typeof TableOpenResult]

const mostTables = () => (StaticKey.IS_DESKTOP_BROWSER ? StaticKey.MAXIMUM_TABLES_DESKTOP : StaticKey.MAXIMUM_TABLES)

/** Whether one more table may be opened. A desk has room for more of them than a phone. */
export class TableOpenValidator {
  private static readonly classIns = new Map<string, TableOpenValidator>()

  static getInstance() {
    const shared = TableOpenValidator.classIns.get('default') ?? new TableOpenValidator()
    TableOpenValidator.classIns.set('default', shared)
    return shared
  }

  /** An open table can be brought to the front whatever the limit says. */
  openTable(boardId: string): TableOpenResult {
    if (this.checkIfTableIsOpened(boardId)) return TableOpenResult.ALREADY_OPEN
    return StaticKey.ACTIVE_TABLES_DATA.length >= mostTables() ? TableOpenResult.LIMIT_REACHED : TableOpenResult.NEW
  }

  checkIfTableIsOpened(boardId: string) {
    return StaticKey.ACTIVE_TABLES_DATA.some((table) => table.boardId === boardId)
  }
}
