import { GROUP_CHANGE_FIELDS, type GroupTableDetails, type ServerEntry } from '#poker/services/protocol/lobbyMessages'
import type { Account } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { LobbyCategory } from './menu'
import { createTableRow, getTableFields } from './tableRows'
import type { LobbyTableOptions } from './tableSeeds'

/**
 * Returns whether the player's lobby is grouped: tournaments appear in groups, and similar tables share one row. When
 * the player taps that row, the server picks a table.
 */
export const hasGroupedView = ({ userName }: Account) => userName.toLowerCase().startsWith('grouped')

/** Name of the field that contains the changed groups in an update, by category. */
const [CASH, PRACTICE, , PRIVATE] = GROUP_CHANGE_FIELDS.refreshed
const GROUP_FIELDS = {
  [LobbyCategory.CASH]: CASH,
  [LobbyCategory.PRACTICE]: PRACTICE,
  [LobbyCategory.PRIVATE]: PRIVATE,
} as const

/** Groups tables with the same game, stakes and size. Private tables have passwords, so each is a separate group. */
export class TableGroups {
  private readonly ids = new Map<string, number>()
  constructor(
    private readonly getTables: () => CashTable[],
    private readonly serverURL: string,
  ) {}

  private getGroupId({ roomId, options }: CashTable) {
    const { lobbyId, gameId, maxPlayers, smallBlind, bigBlind, minBuyIn, maxBuyIn } = options
    const privateRoomId = lobbyId === LobbyCategory.PRIVATE ? roomId : 0
    const key = [lobbyId, gameId, maxPlayers, smallBlind, bigBlind, minBuyIn, maxBuyIn, privateRoomId].join()
    if (!this.ids.has(key)) this.ids.set(key, this.ids.size + 1)
    return this.ids.get(key)!
  }
  private getGroupTables = (groupId: number) => this.getTables().filter((table) => this.getGroupId(table) === groupId)

  getGroupRows(lobbyId: number): ServerEntry[] {
    const tables = this.getTables().filter(({ options }) => options.lobbyId === lobbyId)
    return [...new Set(tables.map((table) => this.getGroupId(table)))].map(this.createGroupRow)
  }

  /**
   * Returns the row of a group. The row only shows features that all tables of the group have, because the server picks
   * the table.
   */
  private createGroupRow = (groupId: number): ServerEntry => {
    const entries = this.getGroupTables(groupId).map((table) => createTableRow(table, this.serverURL))
    const [first] = entries
    const toCommonFlag = (feature: 'anonymousTable' | 'straddle' | 'runItTwiceTable' | 'isTurbo') =>
      entries.every((entry) => entry[feature]) ? 1 : 0
    const playersCount = entries.reduce((sum, { currentPlayerCount }) => sum + currentPlayerCount, 0)
    return {
      ...first,
      // For a private table, the client asks for the password of the table with this id.
      id: first?.lobbyId === LobbyCategory.PRIVATE ? first.id : groupId,
      groupId,
      playersCount,
      currentPlayerCount: playersCount,
      anonymousTable: toCommonFlag('anonymousTable'),
      straddle: toCommonFlag('straddle'),
      runItTwiceTable: toCommonFlag('runItTwiceTable'),
      isTurbo: toCommonFlag('isTurbo'),
    }
  }

  /** Returns the update fields with the groups of the changed tables. */
  createGroupUpdate(lobbyId: LobbyTableOptions['lobbyId'], changedTables: CashTable[]) {
    const groups = [...new Set(changedTables.map((table) => this.getGroupId(table)))].map(this.createGroupRow)
    return { [GROUP_FIELDS[lobbyId]]: { [lobbyId]: groups } }
  }

  /**
   * Picks the group's fullest table that has a free seat. Skips tables where the player already sits, because they may
   * want a second one. If no table qualifies, returns the fullest.
   */
  pickTable(groupId: number, { userId }: Account): GroupTableDetails | undefined {
    const tables = this.getGroupTables(groupId).sort((a, b) => b.players.length - a.players.length)
    const canJoinTable = (table: CashTable) => table.players.length < table.seats.length && !table.findPlayer(userId)
    const table = tables.find(canJoinTable) ?? tables[0]
    if (!table) return undefined
    const runItTwiceTable = table.options.runItTwice ? 1 : 0
    return { id: table.roomId, ...getTableFields(table, this.serverURL), runItTwiceTable }
  }
}
