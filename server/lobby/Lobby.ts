import type {
  LobbyPush,
  RefreshDetails,
  ServerEntry,
  TableRefresh,
  TournamentEntry,
} from '#poker/services/protocol/lobbyMessages'
import type { Account, Accounts } from '../accounts'
import { secureRandomInt, type RandomInt } from '../engine/deck'
import type { CashTable } from '../tables/CashTable'
import { broadcastAvatar } from '../tables/playerIdentity'
import type { Tables } from '../tables/Tables'
import type { LobbyClient } from './LobbyClient'
import { addOrRemoveBot } from './botTraffic'
import { LobbyCategory } from './menu'
import { sendHandUpdate } from './handUpdates'
import { PlayerInfoService } from './playerInfo'
import { hasGroupedView, TableGroups } from './tableGroups'
import { createTableRowUpdate, createTableRow } from './tableRows'
import type { LobbyTableOptions } from './tableSeeds'
import type { TournamentSeed } from '../tournaments/seeds'
import { createTournamentRowUpdate } from '../tournaments/rows'
import { Tournaments } from '../tournaments/Tournaments'

export type LobbyOptions = {
  accounts: Accounts
  tables: Tables
  /** "host:port" of the tables. */
  serverURL: string
  /** Password of all private tables. */
  privatePassword: string
  /**
   * Maximum number of bots that take or leave a seat per second, while a player is in the lobby. 0 also stops all
   * tournaments.
   */
  changesPerSecond: number
  /** Scales all pauses at tournament tables. */
  pace: number
  tournaments?: readonly TournamentSeed[]
  /** Real milliseconds per second of tournament time. */
  tournamentSecond: number
  random?: RandomInt
}

type BuildUpdate = (client: LobbyClient) => LobbyPush | undefined

const SIGNED_IN_ELSEWHERE = 2
const REFRESH_ACTIONS = {
  [LobbyCategory.CASH]: 'RoomRefreshResponse',
  [LobbyCategory.PRACTICE]: 'PlayMoneyRingGamesRoomRefreshResponse',
  [LobbyCategory.PRIVATE]: 'privateCashGamesRoomRefreshResponse',
} as const

/** Groups the tournaments of an update by variant. */
function groupByVariant<Item>(
  entries: TournamentEntry[],
  toItem: (entry: TournamentEntry) => Item,
): RefreshDetails<Item> {
  const games: Record<string, Item[]> = {}
  for (const entry of entries) (games[entry.gameId] ??= []).push(toItem(entry))
  return entries.length ? { [LobbyCategory.TOURNAMENTS]: games } : {}
}

/** All tables and tournaments, and the clients in the lobby. Sends each client the changes in its open category. */
export class Lobby {
  readonly clients = new Set<LobbyClient>()
  readonly tournaments: Tournaments
  readonly playerInfoService: PlayerInfoService
  readonly groups: TableGroups
  private readonly random: RandomInt
  private readonly admitted = new Set<string>()
  private readonly changedTables = new Set<CashTable>()
  private scheduledUpdate: ReturnType<typeof setImmediate> | null = null
  private timers: ReturnType<typeof setInterval>[] = []

  constructor(readonly options: LobbyOptions) {
    this.random = options.random ?? secureRandomInt
    this.tournaments = new Tournaments({
      serverURL: options.serverURL,
      random: this.random,
      cardRandom: options.random,
      pace: options.pace,
      secondMs: options.tournamentSecond,
      seeds: options.tournaments,
      sendTableStart: ({ userId }, start) => this.sendToPlayer(userId, start),
      onTableActivity: this.sendHandUpdates,
    })
    this.playerInfoService = new PlayerInfoService(options.accounts)
    this.groups = new TableGroups(options.tables.getTables, options.serverURL)
    options.tables.on('change', this.scheduleTableUpdate)
    options.tables.on('activity', this.sendHandUpdates)
    options.accounts.on('balance', this.sendBalance)
  }

  // --- Clients ---

  /** Adds a client and ends the player's older sessions. Other connections of the same session stay open. */
  addClient(client: LobbyClient) {
    const { account, session } = client
    for (const other of this.clients)
      if (other.account === account && other.session !== session)
        other.send({ action: 'LogoutResponse', status: SIGNED_IN_ELSEWHERE })
    // Prevent older sessions from reconnecting. Otherwise, they would end this one, and the sessions would keep ending
    // each other.
    this.options.accounts.endOlderSessions(session)
    this.clients.add(client)
    this.tournaments.giveWelcomeGifts(account)
    if (!this.timers.length) this.startTimers()
  }

  removeClient(client: LobbyClient) {
    this.clients.delete(client)
    if (this.clients.size === 0) this.stopTimers()
  }

  private sendToPlayer(userId: number, message: LobbyPush) {
    for (const client of this.clients) if (client.account.userId === userId) client.send(message)
  }
  /** Sends an update to all clients that have a category open. Clients with the grouped view get the group update. */
  private sendToCategory(lobbyId: number, createTableUpdate: BuildUpdate, createGroupUpdate: BuildUpdate) {
    for (const client of this.clients) {
      if (client.watchedCategory !== lobbyId) continue
      const update = (hasGroupedView(client.account) ? createGroupUpdate : createTableUpdate)(client)
      if (update) client.send(update)
    }
  }

  private sendBalance = (account: Account) =>
    this.sendToPlayer(account.userId, {
      action: 'BalanceRefreshResponse',
      realBalance: account.realBalance,
      playMoneyBalance: account.practiceBalance,
    })

  private sendHandUpdates = (table: CashTable) => {
    for (const client of this.clients) if (client.watchedCategory !== null) sendHandUpdate(client, table)
  }
  /**
   * Sends the player's hands at all tables again, because the client receives no updates while a table covers the
   * lobby.
   */
  resendHands(client: LobbyClient) {
    client.sentHands.clear()
    for (const table of this.getAllTables()) sendHandUpdate(client, table)
  }
  private getAllTables = () => [...this.options.tables.getTables(), ...this.tournaments.getLiveTables()]

  /** Allows a player to open a private table from now on, because they have entered its password. */
  admitToPrivateTable = ({ userId }: Account, roomId: number) => this.admitted.add(`${userId} ${roomId}`)
  canEnterTable = ({ userId }: Account, { roomId, options }: CashTable) =>
    options.lobbyId !== LobbyCategory.PRIVATE || this.admitted.has(`${userId} ${roomId}`)

  changeAvatar(account: Account, avatarNumber: number) {
    account.avatarNumber = avatarNumber
    this.sendToPlayer(account.userId, { action: 'AvatarResponse', avatarNumber: String(avatarNumber), avatarImage: '' })
    for (const table of this.getAllTables()) {
      const player = table.findPlayer(account.userId)
      if (player) broadcastAvatar(table, player)
    }
  }

  // --- Tables and tournaments ---

  /** Opens a table and sends it to all clients that have its category open. */
  openTable(table: LobbyTableOptions) {
    const newTable = this.options.tables.createTable(table)
    this.sendTableUpdate(table.lobbyId, [newTable], {
      addDetails: { 1: { [table.gameId]: [this.createRow(newTable)] } },
    })
  }

  private createRow = (table: CashTable) => createTableRow(table, this.options.serverURL)

  getRows(lobbyId: number, account: Account): ServerEntry[] {
    if (lobbyId === LobbyCategory.TOURNAMENTS) return this.tournaments.getTournamentRows(account)
    const tables = this.options.tables.getTables().filter(({ options }) => options.lobbyId === lobbyId)
    return tables.map(this.createRow)
  }

  // --- Updates ---

  private scheduleTableUpdate = (table: CashTable) => {
    this.changedTables.add(table)
    // Waits until the current action is done, because one action can change a table several times.
    this.scheduledUpdate ??= setImmediate(this.sendChanges)
  }

  private sendChanges = () => {
    this.scheduledUpdate = null
    const changedTables = [...this.changedTables]
    this.changedTables.clear()
    for (const lobbyId of [LobbyCategory.CASH, LobbyCategory.PRACTICE, LobbyCategory.PRIVATE]) {
      const tables = changedTables.filter(({ options }) => options.lobbyId === lobbyId)
      if (tables.length) this.sendTableUpdate(lobbyId, tables, { roomRefreshList: tables.map(createTableRowUpdate) })
    }
  }

  private sendTableUpdate(lobbyId: LobbyTableOptions['lobbyId'], tables: CashTable[], update: Partial<TableRefresh>) {
    const refresh: TableRefresh = {
      action: REFRESH_ACTIONS[lobbyId],
      roomRefreshList: [],
      addDetails: {},
      removeDetails: {},
    }
    const createTableUpdate = () => ({ ...refresh, ...update })
    this.sendToCategory(lobbyId, createTableUpdate, () => ({
      ...refresh,
      ...this.groups.createGroupUpdate(lobbyId, tables),
    }))
  }

  /** Advances all tournaments by one second and sends the changes. */
  advanceTournaments = () => {
    this.tournaments.advanceAll()
    const { changed, added, removed } = this.tournaments.takeChanges()
    if (!changed.length && !added.length && !removed.length) return
    const addDetails = groupByVariant(added, (entry) => entry)
    const removeDetails = groupByVariant(removed, ({ id }) => id)
    this.sendToCategory(
      LobbyCategory.TOURNAMENTS,
      ({ account }) => ({
        action: 'TournamentRoomRefreshResponse',
        roomRefreshList: changed.map((tournament) => createTournamentRowUpdate(tournament, account)),
        addDetails,
        removeDetails,
      }),
      ({ grouped, account }) => grouped.takeChangedGroups(this.tournaments.getTournamentRows(account)),
    )
  }

  // --- Timers, which only run while a client is in the lobby ---

  private startTimers() {
    const { changesPerSecond, tables, tournamentSecond } = this.options
    if (changesPerSecond <= 0) return
    this.tournaments.setClocksRunning(true)
    this.timers = [
      setInterval(() => addOrRemoveBot(tables.getTables(), this.isWatched, this.random), 1000 / changesPerSecond),
      setInterval(this.advanceTournaments, tournamentSecond),
    ]
  }
  private isWatched = ({ options }: CashTable) =>
    [...this.clients].some(({ watchedCategory }) => watchedCategory === options.lobbyId)

  private stopTimers() {
    for (const timer of this.timers) clearInterval(timer)
    this.timers = []
    this.tournaments.setClocksRunning(false)
  }

  close() {
    this.stopTimers()
    this.tournaments.close()
    if (this.scheduledUpdate) clearImmediate(this.scheduledUpdate)
    this.options.tables.off('change', this.scheduleTableUpdate)
    this.options.tables.off('activity', this.sendHandUpdates)
    this.options.accounts.off('balance', this.sendBalance)
  }
}
