import { GROUP_CHANGES, type GroupTableDetails, type ServerEntry } from '#poker/services/protocol/lobbyMessages'
import type { Account } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { LOBBY } from './menu'
import { tableEntry, tableToOpen } from './tableRows'
import type { LobbyTable } from './tableSeeds'

/** Some see one row for all tables of a kind, and the house picks the table. */
export const seesGroups = ({ userName }: Account) => userName.toLowerCase().startsWith('grouped')

/** Under which name each lobby hears that its groups have changed. */
const [CASH, PRACTICE, , PRIVATE] = GROUP_CHANGES.refreshed
const REFRESHED = { [LOBBY.CASH]: CASH, [LOBBY.PRACTICE]: PRACTICE, [LOBBY.PRIVATE]: PRIVATE } as const

/** Tables with the same game, stakes and size. A private one has a password, and so a group of its own. */
export class TableGroups {
  private readonly ids = new Map<string, number>()
  constructor(
    private readonly all: () => CashTable[],
    private readonly serverURL: string,
  ) {}

  private idOf({ roomId, options }: CashTable) {
    const { lobbyId, gameId, maxPlayers, smallBlind, bigBlind, minBuyIn, maxBuyIn } = options
    const own = lobbyId === LOBBY.PRIVATE ? roomId : 0
    const kind = [lobbyId, gameId, maxPlayers, smallBlind, bigBlind, minBuyIn, maxBuyIn, own].join()
    if (!this.ids.has(kind)) this.ids.set(kind, this.ids.size + 1)
    return this.ids.get(kind)!
  }
  private tablesOf = (groupId: number) => this.all().filter((table) => this.idOf(table) === groupId)

  entries(lobbyId: number): ServerEntry[] {
    const tables = this.all().filter(({ options }) => options.lobbyId === lobbyId)
    return [...new Set(tables.map((table) => this.idOf(table)))].map(this.entryOf)
  }

  /** A feature counts when every table has it: nobody knows which one he will get. */
  private entryOf = (groupId: number): ServerEntry => {
    const entries = this.tablesOf(groupId).map((table) => tableEntry(table, this.serverURL))
    const [first] = entries
    const everyHas = (feature: 'anonymousTable' | 'straddle' | 'runItTwiceTable' | 'isTurbo') =>
      entries.every((entry) => entry[feature]) ? 1 : 0
    const playersCount = entries.reduce((sum, { currentPlayerCount }) => sum + currentPlayerCount, 0)
    return {
      ...first,
      // The password is asked for the table of that id.
      id: first?.lobbyId === LOBBY.PRIVATE ? first.id : groupId,
      groupId,
      playersCount,
      currentPlayerCount: playersCount,
      anonymousTable: everyHas('anonymousTable'),
      straddle: everyHas('straddle'),
      runItTwiceTable: everyHas('runItTwiceTable'),
      isTurbo: everyHas('isTurbo'),
    }
  }

  /** The groups of changed tables of one lobby, as a refresh carries them. */
  changes(lobbyId: LobbyTable['lobbyId'], changed: CashTable[]) {
    const groups = [...new Set(changed.map((table) => this.idOf(table)))].map(this.entryOf)
    return { [REFRESHED[lobbyId]]: { [lobbyId]: groups } }
  }

  /** The fullest table that still has a seat for him; he may want a second one of the same kind. */
  pick(groupId: number, { userId }: Account): GroupTableDetails | undefined {
    const tables = this.tablesOf(groupId).sort((one, other) => other.players.length - one.players.length)
    const isFree = (table: CashTable) => table.players.length < table.seats.length && !table.playerOf(userId)
    const table = tables.find(isFree) ?? tables[0]
    if (!table) return undefined
    const runItTwiceTable = table.options.runItTwice ? 1 : 0
    return { id: table.roomId, ...tableToOpen(table, this.serverURL), runItTwiceTable }
  }
}
