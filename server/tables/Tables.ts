import { EventEmitter } from 'node:events'
import { CashTable } from './CashTable'
import { seatBots } from './houseBots'
import type { TableOptions } from './options'
import { tellWaiting } from './waitingList'

/** All live tables. Their events go out with the table they come from. */
export class Tables extends EventEmitter<{ change: [CashTable]; news: [CashTable] }> {
  private readonly byRoom = new Map<number, CashTable>()

  open(options: TableOptions): CashTable {
    if (this.byRoom.has(options.roomId)) throw new Error(`There is a table ${options.roomId} already`)
    const table = new CashTable(options)
    seatBots(table)
    tellWaiting(table)
    table.on('change', () => this.emit('change', table))
    table.on('news', () => this.emit('news', table))
    this.byRoom.set(options.roomId, table)
    return table
  }

  find = (roomId: number) => this.byRoom.get(roomId)
  all = () => [...this.byRoom.values()]

  close() {
    for (const table of this.byRoom.values()) table.close()
    this.byRoom.clear()
    this.removeAllListeners()
  }
}
