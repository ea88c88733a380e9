import type {
  LobbyPush,
  RefreshDetails,
  ServerEntry,
  TableRefresh,
  TournamentEntry,
} from '#poker/services/protocol/lobbyMessages'
import type { Account, Accounts } from '../accounts'
import { secureChance, type Chance } from '../engine/deck'
import type { CashTable } from '../tables/CashTable'
import { showFace } from '../tables/faces'
import type { Tables } from '../tables/Tables'
import type { Client } from './Client'
import { comeOrGo } from './comingAndGoing'
import { LOBBY } from './menu'
import { tellHand } from './ownHands'
import { Doorman } from './playerInfo'
import { seesGroups, TableGroups } from './tableGroups'
import { tableCount, tableEntry } from './tableRows'
import type { LobbyTable } from './tableSeeds'
import type { TournamentSeed } from '../tournaments/seeds'
import { countOf } from '../tournaments/rows'
import { Tournaments } from '../tournaments/Tournaments'

export type LobbyOptions = {
  accounts: Accounts
  tables: Tables
  /** "host:port" of the tables. */
  serverURL: string
  /** Opens every private table. */
  privatePassword: string
  /** How often one of the house's players comes to a table or leaves it while somebody is in the lobby. */
  changesPerSecond: number
  /** Scales the pauses at the tables of tournaments. */
  pace: number
  tournaments?: readonly TournamentSeed[]
  /** How long a second of a tournament lasts, in milliseconds. */
  tournamentSecond: number
  chance?: Chance
}

type Told = (client: Client) => LobbyPush | undefined

const SIGNED_IN_ELSEWHERE = 2
const REFRESH = {
  [LOBBY.CASH]: 'RoomRefreshResponse',
  [LOBBY.PRACTICE]: 'PlayMoneyRingGamesRoomRefreshResponse',
  [LOBBY.PRIVATE]: 'privateCashGamesRoomRefreshResponse',
} as const

/** Tournaments of a refresh by their variant. */
function byGame<Item>(entries: TournamentEntry[], itemOf: (entry: TournamentEntry) => Item): RefreshDetails<Item> {
  const games: Record<string, Item[]> = {}
  for (const entry of entries) (games[entry.gameId] ??= []).push(itemOf(entry))
  return entries.length ? { [LOBBY.TOURNAMENTS]: games } : {}
}

/** What there is to play, and who looks at it. It tells each client what changes in the lobby he has open. */
export class Lobby {
  readonly clients = new Set<Client>()
  readonly tournaments: Tournaments
  readonly doorman: Doorman
  readonly groups: TableGroups
  private readonly chance: Chance
  private readonly admitted = new Set<string>()
  private readonly changed = new Set<CashTable>()
  private telling: ReturnType<typeof setImmediate> | null = null
  private clocks: ReturnType<typeof setInterval>[] = []

  constructor(readonly options: LobbyOptions) {
    this.chance = options.chance ?? secureChance
    this.tournaments = new Tournaments({
      serverURL: options.serverURL,
      chance: this.chance,
      cards: options.chance,
      pace: options.pace,
      second: options.tournamentSecond,
      seeds: options.tournaments,
      call: ({ userId }, start) => this.tell(userId, start),
      news: this.handChanged,
    })
    this.doorman = new Doorman(options.accounts)
    this.groups = new TableGroups(options.tables.all, options.serverURL)
    options.tables.on('change', this.tableChanged)
    options.tables.on('news', this.handChanged)
    options.accounts.on('balance', this.balanceChanged)
  }

  // --- Who is here ---

  /** An older visit of the same player ends, unless it is his own connection coming back. */
  enter(client: Client) {
    const { account, session } = client
    for (const other of this.clients)
      if (other.account === account && other.session !== session)
        other.push({ action: 'LogoutResponse', status: SIGNED_IN_ELSEWHERE })
    // An older one whose line comes back would throw this one out, and the two each other for ever.
    this.options.accounts.endOlder(session)
    this.clients.add(client)
    this.tournaments.welcome(account)
    if (!this.clocks.length) this.startClocks()
  }

  leave(client: Client) {
    this.clients.delete(client)
    if (this.clients.size === 0) this.stopClocks()
  }

  private tell(userId: number, message: LobbyPush) {
    for (const client of this.clients) if (client.account.userId === userId) client.push(message)
  }
  /** Whoever sees groups hears of those. */
  private tellWatchers(lobbyId: number, ofTables: Told, ofGroups: Told) {
    for (const client of this.clients) {
      if (client.watches !== lobbyId) continue
      const news = (seesGroups(client.account) ? ofGroups : ofTables)(client)
      if (news) client.push(news)
    }
  }

  private balanceChanged = (account: Account) =>
    this.tell(account.userId, {
      action: 'BalanceRefreshResponse',
      realBalance: account.realBalance,
      playMoneyBalance: account.practiceBalance,
    })

  private handChanged = (table: CashTable) => {
    for (const client of this.clients) if (client.watches !== null) tellHand(client, table)
  }
  /** While a table was in front, the client heard nothing of the others. */
  tellHands(client: Client) {
    client.strip.clear()
    for (const table of this.allTables()) tellHand(client, table)
  }
  private allTables = () => [...this.options.tables.all(), ...this.tournaments.tables()]

  /** The password has been right; from then on the player may come back to that table without it. */
  admit = ({ userId }: Account, roomId: number) => this.admitted.add(`${userId} ${roomId}`)
  mayEnter = ({ userId }: Account, { roomId, options }: CashTable) =>
    options.lobbyId !== LOBBY.PRIVATE || this.admitted.has(`${userId} ${roomId}`)

  changeAvatar(account: Account, avatarNumber: number) {
    account.avatarNumber = avatarNumber
    this.tell(account.userId, { action: 'AvatarResponse', avatarNumber: String(avatarNumber), avatarImage: '' })
    for (const table of this.allTables()) {
      const player = table.playerOf(account.userId)
      if (player) showFace(table, player)
    }
  }

  // --- What there is to play ---

  /** Opens a table; whoever has its lobby open sees it appear. */
  open(table: LobbyTable) {
    const opened = this.options.tables.open(table)
    this.tellTables(table.lobbyId, [opened], { addDetails: { 1: { [table.gameId]: [this.entryOf(opened)] } } })
  }

  private entryOf = (table: CashTable) => tableEntry(table, this.options.serverURL)

  rows(lobbyId: number, account: Account): ServerEntry[] {
    if (lobbyId === LOBBY.TOURNAMENTS) return this.tournaments.entries(account)
    const tables = this.options.tables.all().filter(({ options }) => options.lobbyId === lobbyId)
    return tables.map(this.entryOf)
  }

  // --- What changes ---

  private tableChanged = (table: CashTable) => {
    this.changed.add(table)
    // One move can touch a table more than once.
    this.telling ??= setImmediate(this.tellChanges)
  }

  private tellChanges = () => {
    this.telling = null
    const changed = [...this.changed]
    this.changed.clear()
    for (const lobbyId of [LOBBY.CASH, LOBBY.PRACTICE, LOBBY.PRIVATE]) {
      const tables = changed.filter(({ options }) => options.lobbyId === lobbyId)
      if (tables.length) this.tellTables(lobbyId, tables, { roomRefreshList: tables.map(tableCount) })
    }
  }

  private tellTables(lobbyId: LobbyTable['lobbyId'], tables: CashTable[], news: Partial<TableRefresh>) {
    const refresh: TableRefresh = { action: REFRESH[lobbyId], roomRefreshList: [], addDetails: {}, removeDetails: {} }
    const ofTables = () => ({ ...refresh, ...news })
    this.tellWatchers(lobbyId, ofTables, () => ({ ...refresh, ...this.groups.changes(lobbyId, tables) }))
  }

  /** A second of all tournaments passes. */
  moveTournaments = () => {
    this.tournaments.tick()
    const { changed, added, removed } = this.tournaments.changes()
    if (!changed.length && !added.length && !removed.length) return
    const addDetails = byGame(added, (entry) => entry)
    const removeDetails = byGame(removed, ({ id }) => id)
    this.tellWatchers(
      LOBBY.TOURNAMENTS,
      ({ account }) => ({
        action: 'TournamentRoomRefreshResponse',
        roomRefreshList: changed.map((tournament) => countOf(tournament, account)),
        addDetails,
        removeDetails,
      }),
      ({ grouped, account }) => grouped.changes(this.tournaments.entries(account)),
    )
  }

  // --- Time passes only while somebody looks ---

  private startClocks() {
    const { changesPerSecond, tables, tournamentSecond } = this.options
    if (changesPerSecond <= 0) return
    this.tournaments.run(true)
    this.clocks = [
      setInterval(() => comeOrGo(tables.all(), this.isWatched, this.chance), 1000 / changesPerSecond),
      setInterval(this.moveTournaments, tournamentSecond),
    ]
  }
  private isWatched = ({ options }: CashTable) => [...this.clients].some(({ watches }) => watches === options.lobbyId)

  private stopClocks() {
    for (const clock of this.clocks) clearInterval(clock)
    this.clocks = []
    this.tournaments.run(false)
  }

  close() {
    this.stopClocks()
    this.tournaments.close()
    if (this.telling) clearImmediate(this.telling)
    this.options.tables.off('change', this.tableChanged)
    this.options.tables.off('news', this.handChanged)
    this.options.accounts.off('balance', this.balanceChanged)
  }
}
