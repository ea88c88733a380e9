import { createHash } from 'node:crypto'
import { toNumber } from '#poker/core/toNumber'
import type {
  PlayedCashTables,
  LobbyResponses,
  LobbyRequests,
  LobbyRequestType,
  MenuEntry,
  PlayedTable,
  TableList,
  PlayedTournamentTables,
} from '#poker/services/protocol/lobbyMessages'
import { findRequestHandler, type UntrustedFields } from '../socketRequests'
import type { CashTable } from '../tables/CashTable'
import { getTickets } from '../tournaments/rows'
import type { LobbyClient } from './LobbyClient'
import type { Lobby } from './Lobby'
import { LobbyCategory, menuList } from './menu'
import { hasGroupedView } from './tableGroups'
import { getTableFields } from './tableRows'

type Routes = {
  [Type in LobbyRequestType]: (
    lobby: Lobby,
    client: LobbyClient,
    fields: UntrustedFields<LobbyRequests[Type]>,
  ) => LobbyResponses[Type]
}

/** Maximum number of tables that a phone can have open. */
const MAX_OPEN_TABLES = 4

const md5 = (text: string) => createHash('md5').update(text).digest('hex')

const routes: Routes = {
  PlayerInfoRequest: (lobby, { account }, { aliasName }) =>
    lobby.playerInfoService.handlePlayerInfoRequest(account, typeof aliasName === 'string' ? aliasName.trim() : ''),

  TableRequest(lobby, client, { lobbyId }) {
    const category = menuList.find(({ id }) => id === toNumber(lobbyId))
    client.watchedCategory = category?.id ?? null
    queueMicrotask(() => lobby.resendHands(client))
    const list = {
      lobbyDetailsMap: {},
      cashGameGroupingDetails: {},
      tournamentGroupingDetails: {},
      userPreferredTablesResponseList: [],
      featuredTablesResponseList: [],
    }
    return category ? { ...list, ...getCategoryRows(lobby, client, category) } : list
  },

  CashGameGroupTableOpenRequest: (lobby, { account }, { groupId }) => ({
    tableDetails: lobby.groups.pickTable(toNumber(groupId), account),
  }),

  LobbyRefreshRemoveRequest(_lobby, client, { lobbyId }) {
    if (client.watchedCategory === toNumber(lobbyId)) client.watchedCategory = null
    return ''
  },

  /** Sends the player's cash tables and tournament tables in separate messages, and then the hands at these tables. */
  userPlayedTableRequest(lobby, client) {
    const { account, send } = client
    const cashTables = getPlayedCashTables(lobby, account.userId)
    const tournamentTables = lobby.tournaments.getPlayedTables(account, 'table')
    const hasLeft = ({ tournamentId }: PlayedTable) =>
      lobby.tournaments.find(tournamentId)!.findEntrant(account.userId)!.hasLeft
    const seatTables = tournamentTables.filter((table) => !hasLeft(table))
    // The client can only open a few tables, and shows the last one in front. So first send the tables with unread
    // results and those of tournaments that the player has left, but only as many as there is room for.
    const freeTableCount = Math.max(0, MAX_OPEN_TABLES - cashTables.length - seatTables.length)
    const resultTables = lobby.tournaments.getPlayedTables(account, 'resultAt')
    const backgroundTables = [...resultTables, ...tournamentTables.filter(hasLeft)].slice(0, freeTableCount)
    const pushes: (PlayedCashTables | PlayedTournamentTables)[] = [
      { action: 'TournamentGamePlayedTablesResponse', tableDetails: backgroundTables },
      { action: 'CashGamePlayedTablesResponse', userId: account.userId, tableDetails: cashTables },
      { action: 'TournamentGamePlayedTablesResponse', tableDetails: seatTables },
    ]
    for (const message of pushes) if (message.tableDetails.length) queueMicrotask(() => send(message))
    queueMicrotask(() => lobby.resendHands(client))
    return ''
  },

  PrivateTableRequest(lobby, { account }, { password, roomId }) {
    const table = lobby.options.tables.find(toNumber(roomId, -1))
    const status = table?.options.lobbyId === LobbyCategory.PRIVATE && password === md5(lobby.options.privatePassword)
    if (status) lobby.admitToPrivateTable(account, table.roomId)
    return { status }
  },

  AllTicketRequest: ({ tournaments }, { account }) => ({
    myTicketTournaments: getTickets(tournaments.sharedContext, account),
  }),
}

function getCategoryRows(
  lobby: Lobby,
  { account, grouped }: LobbyClient,
  { id, filterType }: MenuEntry,
): Partial<TableList> {
  if (!hasGroupedView(account)) return { lobbyDetailsMap: { [filterType]: lobby.getRows(id, account) } }
  return id === LobbyCategory.TOURNAMENTS
    ? {
        tournamentGroupingDetails: {
          [filterType]: grouped.takeAllGroups(lobby.tournaments.getTournamentRows(account)),
        },
      }
    : { cashGameGroupingDetails: { [filterType]: lobby.groups.getGroupRows(id) } }
}

const hasOnlyReservedSeat = (table: CashTable, userId: number) => !!table.findPlayer(userId)?.reservation

const getPlayedCashTables = ({ options: { tables, serverURL } }: Lobby, userId: number) =>
  tables
    .getTables()
    .filter((table) => table.findPlayer(userId)?.hasLeft === false)
    // The client shows the last table in front, so tables with only a reserved seat come first.
    .toSorted((a, b) => Number(hasOnlyReservedSeat(b, userId)) - Number(hasOnlyReservedSeat(a, userId)))
    .map((table): PlayedTable => ({
      ...getTableFields(table, serverURL),
      ritGame: table.options.runItTwice ? 1 : 0,
      tableId: table.roomId,
      tournamentId: 0,
    }))

/** Handles a client's request and returns the response, which is empty for an unknown request type. */
export function handleLobbyRequest(lobby: Lobby, client: LobbyClient, type: string, fields: object) {
  return findRequestHandler(routes, type)?.(lobby, client, fields as never) ?? ''
}
