import { sumAmounts } from '#poker/core/amounts'
import { updateTourGameFeature } from '#poker/core/LobbyFilter'
import type { LobbyCategory, LobbyRow } from '#poker/core/lobbyModel'
import { getNonNullValues } from '#poker/core/maps'
import { toNumber } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import type { ServerEntry, TableList, TournamentGroups } from '#poker/services/protocol/lobbyMessages'
import { createLobbyTableConfig } from './infoCells'
import {
  isGroupedView,
  includesOwnUserId,
  updateCashGameStatus,
  updateTournamentFilterType,
  updateTournamentStatus,
} from './joinState'
import { parseServerEntry } from './parseServerEntry'

/** The server's latest data for each row. Kept because updates contain only changes. */
const entryByRow = new WeakMap<LobbyRow, ServerEntry>()

/** Returns the range of the buy-in filter for an amount, "1" to "4". The three limits separate the ranges. */
const getBuyInRange = (amount: number, [low, middle, high]: [number, number, number]) => {
  if (amount < low) return '1'
  if (amount <= middle) return '2'
  return amount <= high ? '3' : '4'
}

/** Creates the lobby row of a table or tournament. */
export function createLobbyTable(receivedEntry: ServerEntry): LobbyRow {
  const entry = parseServerEntry(receivedEntry)
  const { lobbyId = 0, tournamentStatus, registrationStatus, maxPlayers, buyIn, entryFee } = entry
  // Also check `playersCount`, where some servers send the player count of a group of tables.
  const currentPlayerCount = entry.currentPlayerCount || entry.playersCount || 0
  const isTournament = lobbyId === StaticKey.LOBBY_TOURNAMENT_ID
  const price = sumAmounts(buyIn, entryFee)
  const row: LobbyRow = {
    dataBlind: `${entry.smallBlind ?? 0}/${entry.bigBlind ?? 0}`,
    dataBuyIn: isTournament
      ? getBuyInRange(price, [50, 250, 1000])
      : getBuyInRange(toNumber(entry.minBuyIn), [100, 500, 2500]),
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
    cashGameStatus: isTournament ? 0 : updateCashGameStatus(entry, includesOwnUserId(entry.playersList)),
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
    lateRegAvailable: toNumber(entry.lateRegistrationEndTime) > 0,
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
  entryByRow.set(row, entry)
  return row
}

/** Adds a change to a row's stored server data, but doesn't update the row. Returns the complete data. */
export function storeRowChange(row: LobbyRow, change: ServerEntry) {
  const entry = { ...entryByRow.get(row), ...change }
  entryByRow.set(row, entry)
  return entry
}

/**
 * Returns the ids of the players at a row's table. Updates of the player count only add or remove the signed-in
 * player's id.
 */
export const getSeatedUserIds = (row: LobbyRow) => entryByRow.get(row)?.playersList ?? []

/** Applies a change to a row. Changes the object in place, because the list refers to it. */
export const updateRow = (row: LobbyRow, change: ServerEntry) => {
  const entry = storeRowChange(row, change)
  Object.assign(row, createLobbyTable(entry))
}

/** Creates the rows of a main category, and stores them in place of the previous category's rows. */
export function createLobbyTablesModelData(list: TableList, { dataKey }: LobbyCategory): LobbyRow[] {
  const entries = getNonNullValues(formatTableDatas(list, dataKey)?.[dataKey])
  StaticKey.LOBBY_TABLE_MODAL_DATA = entries.map(createLobbyTable)
  return StaticKey.LOBBY_TABLE_MODAL_DATA
}

/** Returns the entries by category, from the plain list or from groups. Stores the groups for live updates. */
function formatTableDatas(list: TableList, dataKey: number): Record<string, ServerEntry[]> | undefined {
  if (!isGroupedView()) return list.lobbyDetailsMap
  if (dataKey !== StaticKey.MAIN_LOBBY_CATEGORY.tourney) {
    StaticKey.GROUPING_DATA = list.cashGameGroupingDetails
    return list.cashGameGroupingDetails
  }
  StaticKey.GROUPING_DATA = list.tournamentGroupingDetails
  return { [dataKey]: aggregateFun(list.tournamentGroupingDetails?.[dataKey]) }
}

/** The `headerText` of a row that belongs to the same group as the row above. */
const SAME_GROUP_HEADER = 9

/** Returns the entries of all tournament groups in display order. The first entry of each group gets its header. */
export function aggregateFun(receivedGroups: TournamentGroups | null | undefined): ServerEntry[] {
  const groups = receivedGroups ?? {}
  const order = StaticKey.GROUPING_ORDER
  const getGroupPosition = (groupId: number) => (order.includes(groupId) ? order.indexOf(groupId) : order.length)
  return Object.keys(groups)
    .map(Number)
    .sort((a, b) => getGroupPosition(a) - getGroupPosition(b) || a - b)
    .flatMap((groupId) => {
      const group = groups[groupId]
      if (!Array.isArray(group)) return []
      return getNonNullValues(group)
        .sort(
          (a, b) =>
            toNumber(b.topOfLobbyDisplay) - toNumber(a.topOfLobbyDisplay) ||
            toNumber(a.tournamentStartTime) - toNumber(b.tournamentStartTime),
        )
        .map((entry, index) => ({
          ...entry,
          sortingId: groupId,
          headerText: index === 0 ? groupId : SAME_GROUP_HEADER,
        }))
    })
}
