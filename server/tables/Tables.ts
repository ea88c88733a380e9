import { EventEmitter } from 'node:events'
import { CashTable } from './CashTable'
import { seatInitialBots } from './botSeats'
import type { TableOptions } from './options'
import { broadcastWaitingList } from './waitingList'

/** All live cash tables. Forwards their events, with the table as the argument. */
export class Tables extends EventEmitter<{ change: [CashTable]; activity: [CashTable] }> {
  private readonly byRoom = new Map<number, CashTable>()

  createTable(options: TableOptions): CashTable {
    if (this.byRoom.has(options.roomId)) throw new Error(`There is a table ${options.roomId} already`)
    const table = new CashTable(options)
    seatInitialBots(table)
    broadcastWaitingList(table)
    table.on('change', () => this.emit('change', table))
    table.on('activity', () => this.emit('activity', table))
    this.byRoom.set(options.roomId, table)
    return table
  }

  find = (roomId: number) => this.byRoom.get(roomId)
  getTables = () => [...this.byRoom.values()]

  close() {
    for (const table of this.byRoom.values()) table.close()
    this.byRoom.clear()
    this.removeAllListeners()
  }
}
