import { getNonNullEntries, pickPrimitiveFields, getNonNullValues } from '#poker/core/maps'
import { StaticKey } from '#poker/core/StaticKey'
import type {
  RefreshDetails,
  ServerEntry,
  TableRefresh,
  TournamentRowUpdate,
  TournamentGroups,
  TournamentRefresh,
  TournamentStatusChange,
} from '#poker/services/protocol/lobbyMessages'
import { isGroupedView } from './joinState'
import * as refresh from './rowUpdates'
import { aggregateFun, createLobbyTable } from './rows'
import type { LobbySession } from './session'
import { isSelectedCategoryLoaded, showRefreshedRows } from './tableList'

/** Handles live updates of the lobby. */

const isEmpty = (part: object | null | undefined) => !part || Object.keys(part).length === 0

/**
 * Updates cash, practice and private tables. Each part of the message updates the screen separately. Does nothing
 * unless the loaded rows belong to the selected category.
 */
export function updateRoomRefreshData(lobby: LobbySession, push: TableRefresh) {
  if (!isSelectedCategoryLoaded(lobby)) return
  const showTables = (mustFilterAgain = true) => showRefreshedRows(lobby, mustFilterAgain, { preserveSelection: true })
  if (push.roomRefreshList?.length) showTables(refresh.updateCurrentPlayerCount(push.roomRefreshList))
  if (!isEmpty(push.addDetails)) {
    refresh.addLobbyTableModalConfig(push.addDetails, '1')
    showTables()
  }
  if (refresh.hasGroupChanges(push)) {
    refresh.addGroupingLobbyTableModalConfig(push)
    showTables()
  }
  if (!isEmpty(push.removeDetails)) {
    refresh.removeLobbyTableModalConfig(push.removeDetails, '1')
    showTables()
  }
}

export function onTournamentRoomRefresh(lobby: LobbySession, push: TournamentRefresh) {
  if (!isSelectedCategoryLoaded(lobby)) return
  const showTournaments = (mustFilterAgain = true) => showRefreshedRows(lobby, mustFilterAgain)
  if (isGroupedView()) {
    if (updateStoredGroups(push)) showTournaments()
    return
  }
  const updates = push.roomRefreshList as TournamentRowUpdate[] | undefined
  if (updates?.length) showTournaments(refresh.updateTournamentCurrentPlayerCount(updates))
  if (!isEmpty(push.addDetails)) {
    refresh.addLobbyTableModalConfig(push.addDetails as RefreshDetails<ServerEntry>, '2')
    showTournaments()
  }
  if (!isEmpty(push.removeDetails)) {
    refresh.removeLobbyTableModalConfig(push.removeDetails as RefreshDetails<number>, '2')
    showTournaments()
  }
}

const getStoredTournamentGroups = () =>
  StaticKey.GROUPING_DATA?.[StaticKey.MAIN_LOBBY_CATEGORY.tourney] as TournamentGroups | undefined

/**
 * Updates the stored tournament groups, then recreates the rows. Removes tournaments before adding any, so that a
 * tournament that is both removed and added is listed once, with its new data.
 */
function updateStoredGroups({ roomRefreshList, addDetails, removeDetails }: TournamentRefresh) {
  const groups = getStoredTournamentGroups()
  if (!groups) return false
  for (const [group, removedEntries] of pickStoredGroupEntries(groups, removeDetails))
    groups[group] = getNonNullValues(groups[group]).filter(
      ({ id }) => !removedEntries.some((removedEntry) => removedEntry.id === id),
    )
  for (const [group, addedEntries] of pickStoredGroupEntries(groups, addDetails)) {
    const existing = getNonNullValues(groups[group])
    groups[group] = [...existing, ...addedEntries.filter(({ id }) => !existing.some((entry) => entry.id === id))]
  }
  mergeIntoGroups(groups, roomRefreshList)
  StaticKey.LOBBY_TABLE_MODAL_DATA = aggregateFun(groups).map(createLobbyTable)
  return true
}

/** Returns the parts of a message that belong to stored groups. Omits null fields, so that the stored values stay. */
const pickStoredGroupEntries = (groups: TournamentGroups, part: object | undefined) =>
  getNonNullEntries(part as TournamentGroups | undefined)
    .filter(([group]) => Object.hasOwn(groups, group))
    .map(([group, entries]) => [group, getNonNullValues(entries).map(pickPrimitiveFields)] as const)

function mergeIntoGroups(groups: TournamentGroups, part: object | undefined) {
  for (const [group, updates] of pickStoredGroupEntries(groups, part))
    groups[group] = getNonNullValues(groups[group]).map((entry) => ({
      ...entry,
      ...updates.find(({ id }) => id === entry.id),
    }))
}

/** Stores changed tournament statuses in the grouped view. The rows show them after the next refresh. */
export function updateTournamentStatusData({ tournamentGroupingDetails }: TournamentStatusChange) {
  const groups = getStoredTournamentGroups()
  const isShown = StaticKey.LOBBY_MAIN_CATEGORY?.title === 'Tournaments' && isGroupedView()
  if (groups && isShown) mergeIntoGroups(groups, tournamentGroupingDetails)
}

/** Updates a tournament's row after the player has registered or unregistered in another window. */
export function onRegistrationChanged(lobby: LobbySession, tournamentId: number, isRegistered: boolean) {
  if (isSelectedCategoryLoaded(lobby) && refresh.updateRegistrationStatus(tournamentId, isRegistered))
    showRefreshedRows(lobby, true)
}
