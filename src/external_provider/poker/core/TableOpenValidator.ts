import { StaticKey } from './StaticKey'

export const TableOpenResult = { NEW: 1, ALREADY_OPEN: 2, LIMIT_REACHED: 3 } as const
export type TableOpenResult = (typeof TableOpenResult)[keyof typeof TableOpenResult]

const getMaxOpenTables = () =>
  StaticKey.IS_DESKTOP_BROWSER ? StaticKey.MAXIMUM_TABLES_DESKTOP : StaticKey.MAXIMUM_TABLES

/** Checks whether another table can be opened. The limit is higher on desktop than on a phone. */
export class TableOpenValidator {
  private static readonly classIns = new Map<string, TableOpenValidator>()

  static getInstance() {
    const validator = TableOpenValidator.classIns.get('default') ?? new TableOpenValidator()
    TableOpenValidator.classIns.set('default', validator)
    return validator
  }

  /** Returns whether the table is already open, can be opened, or would exceed the table limit. Doesn't open it. */
  openTable(boardId: string): TableOpenResult {
    if (this.checkIfTableIsOpened(boardId)) return TableOpenResult.ALREADY_OPEN
    return StaticKey.ACTIVE_TABLES_DATA.length >= getMaxOpenTables()
      ? TableOpenResult.LIMIT_REACHED
      : TableOpenResult.NEW
  }

  checkIfTableIsOpened(boardId: string) {
    return StaticKey.ACTIVE_TABLES_DATA.some((table) => table.boardId === boardId)
  }
}
