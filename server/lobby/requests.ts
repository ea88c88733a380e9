import { createHash } from 'node:crypto'
import { num } from '#poker/core/num'
import type {
  CashTablesPlayed,
  LobbyAnswers,
  LobbyRequests,
  LobbyRequestType,
  MenuEntry,
  PlayedTable,
  TableList,
  TournamentTablesPlayed,
} from '#poker/services/protocol/lobbyMessages'
import { routeOf, type Claimed } from '../door'
import type { CashTable } from '../tables/CashTable'
import { ticketsOf } from '../tournaments/rows'
import type { Client } from './Client'
import type { Lobby } from './Lobby'
import { LOBBY, menuList } from './menu'
import { seesGroups } from './tableGroups'
import { tableToOpen } from './tableRows'

type Routes = {
  [Type in LobbyRequestType]?: (
    lobby: Lobby,
    client: Client,
    fields: Claimed<LobbyRequests[Type]>,
  ) => LobbyAnswers[Type]
}

/** So many a phone opens at once. */
const MOST_TABLES = 4

const md5 = (text: string) => createHash('md5').update(text).digest('hex')

const routes: Routes = {
  PlayerInfoRequest: (lobby, { account }, { aliasName }) =>
    lobby.doorman.greet(account, typeof aliasName === 'string' ? aliasName.trim() : ''),

  TableRequest(lobby, client, { lobbyId }) {
    const category = menuList.find(({ id }) => id === num(lobbyId))
    client.watches = category?.id ?? null
    queueMicrotask(() => lobby.tellHands(client))
    const list = {
      lobbyDetailsMap: {},
      cashGameGroupingDetails: {},
      tournamentGroupingDetails: {},
      userPreferredTablesResponseList: [],
      featuredTablesResponseList: [],
    }
    return category ? { ...list, ...rowsOf(lobby, client, category) } : list
  },

  CashGameGroupTableOpenRequest: (lobby, { account }, { groupId }) => ({
    tableDetails: lobby.groups.pick(num(groupId), account),
  }),

  LobbyRefreshRemoveRequest(_lobby, client, { lobbyId }) {
    if (client.watches === num(lobbyId)) client.watches = null
    return ''
  },

  /** The tables themselves follow as pushes, and only if there are any; then his hands there. */
  userPlayedTableRequest(lobby, client) {
    const { account, push } = client
    const cashTables = playedTables(lobby, account.userId)
    const tournamentTables = lobby.tournaments.playedTables(account, 'table')
    const hasLeft = ({ tournamentId }: PlayedTable) =>
      lobby.tournaments.find(tournamentId)!.entrantOf(account.userId)!.hasLeft
    const seats = tournamentTables.filter((table) => !hasLeft(table))
    // What comes last lies in front, and there is room for a few: no result and no tournament that he has left covers a
    // seat or takes its place.
    const room = Math.max(0, MOST_TABLES - cashTables.length - seats.length)
    const results = lobby.tournaments.playedTables(account, 'resultAt')
    const behind = [...results, ...tournamentTables.filter(hasLeft)].slice(0, room)
    const pushes: (CashTablesPlayed | TournamentTablesPlayed)[] = [
      { action: 'TournamentGamePlayedTablesResponse', tableDetails: behind },
      { action: 'CashGamePlayedTablesResponse', userId: account.userId, tableDetails: cashTables },
      { action: 'TournamentGamePlayedTablesResponse', tableDetails: seats },
    ]
    for (const message of pushes) if (message.tableDetails.length) queueMicrotask(() => push(message))
    queueMicrotask(() => lobby.tellHands(client))
    return ''
  },

  PrivateTableRequest(lobby, { account }, { password, roomId }) {
    const table = lobby.options.tables.find(num(roomId, -1))
    const status = table?.options.lobbyId === LOBBY.PRIVATE && password === md5(lobby.options.privatePassword)
    if (status) lobby.admit(account, table.roomId)
    return { status }
  },

  AllTicketRequest: ({ tournaments }, { account }) => ({
    myTicketTournaments: ticketsOf(tournaments.around, account),
  }),
}

function rowsOf(lobby: Lobby, { account, grouped }: Client, { id, filterType }: MenuEntry): Partial<TableList> {
  if (!seesGroups(account)) return { lobbyDetailsMap: { [filterType]: lobby.rows(id, account) } }
  return id === LOBBY.TOURNAMENTS
    ? { tournamentGroupingDetails: { [filterType]: grouped.list(lobby.tournaments.entries(account)) } }
    : { cashGameGroupingDetails: { [filterType]: lobby.groups.entries(id) } }
}

const isOnlyHeld = (table: CashTable, userId: number) => !!table.playerOf(userId)?.reservation

const playedTables = ({ options: { tables, serverURL } }: Lobby, userId: number) =>
  tables
    .all()
    .filter((table) => table.playerOf(userId)?.hasLeft === false)
    // The last one lies in front: no seat that is only held for him covers a hand of his.
    .toSorted((one, other) => Number(isOnlyHeld(other, userId)) - Number(isOnlyHeld(one, userId)))
    .map((table): PlayedTable => ({
      ...tableToOpen(table, serverURL),
      ritGame: table.options.runItTwice ? 1 : 0,
      tableId: table.roomId,
      tournamentId: 0,
    }))

/** The answer to a client's request; nothing to a type that nobody knows. */
export function answer(lobby: Lobby, client: Client, type: string, fields: object) {
  return routeOf(routes, type)?.(lobby, client, fields as never) ?? ''
}
