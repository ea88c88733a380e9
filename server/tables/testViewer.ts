import type { Account } from '../accounts'
import type { CashTable, Viewer } from './CashTable'

/** Opens a table for a player without a connection. `send` receives the table's messages. */
export const addTestViewer = ({ viewers }: Pick<CashTable, 'viewers'>, account: Account, send: Viewer['send']) =>
  void viewers.set(account.userId, { account, send, ping() {}, afterNextPong() {}, disconnect() {} })
