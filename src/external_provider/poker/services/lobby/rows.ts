import { sum } from '#poker/core/amounts'
import { updateTourGameFeature } from '#poker/core/LobbyFilter'
import type { LobbyCategory, LobbyRow } from '#poker/core/lobbyModel'
import { valuesOf } from '#poker/core/maps'
import { num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import type { ServerEntry, TableList, TournamentGroups } from '#poker/services/protocol/lobbyMessages'
import { createLobbyTableConfig } from './infoCells'
import {
  isGroupedView,
  isListed,
  updateCashGameStatus,
  updateTournamentFilterType,
  updateTournamentStatus,
} from './joinState'
import { readEntry } from './readEntry'

/** What the server last told of a row; a refresh brings only what has changed. */
const entries = new WeakMap<LobbyRow, ServerEntry>()

/** "1" to "4": where an amount lies between three limits. */
const bandOf = (amount: number, [low, middle, high]: [number, number, number]) => {
  if (amount < low) return '1'
  if (amount <= middle) return '2'
  return amount <= high ? '3' : '4'
}

/** A row of the lobby's list. */
export function createLobbyTable(sent: ServerEntry): LobbyRow {
  const entry = readEntry(sent)
  const { lobbyId = 0, tournamentStatus, registrationStatus, maxPlayers, buyIn, entryFee } = entry
  // Some servers count the players of a group of tables in a field of its own.
  const currentPlayerCount = entry.currentPlayerCount || entry.playersCount || 0
  const isTournament = lobbyId === StaticKey.LOBBY_TOURNAMENT_ID
  const price = sum(buyIn, entryFee)
  const row: LobbyRow = {
    dataBlind: `${entry.smallBlind ?? 0}/${entry.bigBlind ?? 0}`,
    dataBuyIn: isTournament ? bandOf(price, [50, 250, 1000]) : bandOf(num(entry.minBuyIn), [100, 500, 2500]),
    roomId: entry.id ?? 0,
    lobbyId,
    limitCheck: entry.limitCheck,
    anonymousTable: entry.anonymousTable === 1,
    straddle: entry.straddle === 1,
    runItTwiceTable: entry.runItTwiceTable === 1,
    smallBlind: entry.smallBlind ?? 0,
    bigBlind: entry.bigBlind ?? 0,
    tournamentName: entry.tournamentName ?? '',
    minBuyIn: entry.minBuyIn ?? 0,
    tournamentPlayerCount: entry.tournamentPlayerCount ?? 0,
    tournamentMaxPlayerCount: entry.tournamentMaxPlayers ?? 0,
    maxBuyIn: entry.maxBuyIn ?? 0,
    currentPlayerCount: isTournament ? entry.tournamentPlayerCount : currentPlayerCount,
    maxPlayers: maxPlayers ?? 0,
    waitingListUsersLength: entry.waitingListUsers?.length ?? 0,
    gameId: isTournament ? entry.filterType : entry.gameId,
    tourGameId: entry.gameId,
    serverURL: entry.serverURL ?? '',
    tournamentWinAmount: entry.tournamentWinAmount,
    buyIn: isTournament ? price : buyIn,
    entryFee,
    tournamentStatus,
    tournamentStartTime: entry.tournamentStartTime,
    midFilterType: 0,
    tournamentId: entry.id ?? 0,
    registrationStatus,
    tourStatus: updateTournamentStatus(registrationStatus, tournamentStatus),
    isBountyTournamnet: entry.bountyTournament,
    lobbyTableConfig: createLobbyTableConfig(entry),
    tourFilterType: entry.filterType,
    tournamentFilterStatus: updateTournamentFilterType(tournamentStatus, registrationStatus),
    cashGameStatus: isTournament ? 0 : updateCashGameStatus(entry, isListed(entry.playersList)),
    topOfLobbyDisplay: entry.topOfLobbyDisplay,
    featured: isTournament ? entry.featured : 0,
    emptyTable: currentPlayerCount === 0 ? '0' : '1',
    fullTable: currentPlayerCount === maxPlayers ? '0' : '2',
    tourGameFeatures: isTournament ? updateTourGameFeature(entry) : 0,
    groupId: entry.groupId,
    coinType: entry.coinType,
    sortingId: isGroupedView() ? entry.sortingId : 0,
    headerText: entry.headerText,
    turbo: Number(entry.isTurbo) === 1,
    playersCount: entry.playersCount || 0,
    tournamentWinnerCount: entry.noOfPlacesPaid ?? 0,
    lateRegAvailable: num(entry.lateRegistrationEndTime) > 0,
    lateRegistrationEndTime: entry.lateRegistrationEndTime,
    sitAndGo: entry.sitAndGo,
    timerTournament: entry.timerTournament,
    winTheButton: entry.winTheButton,
    bountyTournament: entry.bountyTournament,
    parentTournamentId: entry.parentTournamentId,
    dealMaking: entry.dealMaking,
    twoDayTournament: entry.twoDayTournament,
    tournamentEndTime: entry.tournamentEndTime,
  }
  entries.set(row, entry)
  return row
}

/** Remembers a change for the next time the row is built. */
export function noteChange(row: LobbyRow, change: ServerEntry) {
  const entry = { ...entries.get(row), ...change }
  entries.set(row, entry)
  return entry
}

/** Who sits at a row's table, as the server last listed it. */
export const seatedAt = (row: LobbyRow) => entries.get(row)?.playersList ?? []

/** Builds a row anew from all that is known; the record stays, because the list holds it. */
export const rebuildRow = (row: LobbyRow, change: ServerEntry) => {
  const entry = noteChange(row, change)
  Object.assign(row, createLobbyTable(entry))
}

/** The rows of a main category from its list; they replace those of the category before. */
export function createLobbyTablesModelData(list: TableList, { dataKey }: LobbyCategory): LobbyRow[] {
  const listed = valuesOf(formatTableDatas(list, dataKey)?.[dataKey])
  StaticKey.LOBBY_TABLE_MODAL_DATA = listed.map(createLobbyTable)
  return StaticKey.LOBBY_TABLE_MODAL_DATA
}

/** Where the entries stand: in the plain list, or in groups of like tables. */
function formatTableDatas(list: TableList, dataKey: number): Record<string, ServerEntry[]> | undefined {
  if (!isGroupedView()) return list.lobbyDetailsMap
  if (dataKey !== StaticKey.MAIN_LOBBY_CATEGORY.tourney) {
    StaticKey.GROUPING_DATA = list.cashGameGroupingDetails
    return list.cashGameGroupingDetails
  }
  StaticKey.GROUPING_DATA = list.tournamentGroupingDetails
  return { [dataKey]: aggregateFun(list.tournamentGroupingDetails?.[dataKey]) }
}

/** Marks a row that goes on with the group above it. */
const SAME_GROUP = 9

/** The groups of tournaments in display order, each entry with its group and the first with the group's header. */
export function aggregateFun(sent: TournamentGroups | null | undefined): ServerEntry[] {
  const groups = sent ?? {}
  const order = StaticKey.GROUPING_ORDER
  const place = (groupId: number) => (order.includes(groupId) ? order.indexOf(groupId) : order.length)
  return Object.keys(groups)
    .map(Number)
    .sort((one, other) => place(one) - place(other) || one - other)
    .flatMap((groupId) => {
      const group = groups[groupId]
      if (!Array.isArray(group)) return []
      return valuesOf(group)
        .sort(
          (one, other) =>
            num(other.topOfLobbyDisplay) - num(one.topOfLobbyDisplay) ||
            num(one.tournamentStartTime) - num(other.tournamentStartTime),
        )
        .map((entry, n) => ({ ...entry, sortingId: groupId, headerText: n === 0 ? groupId : SAME_GROUP }))
    })
}
