import { entriesOf, plainFields, valuesOf } from '#poker/core/maps'
import { StaticKey } from '#poker/core/StaticKey'
import type {
  RefreshDetails,
  ServerEntry,
  TableRefresh,
  TournamentCount,
  TournamentGroups,
  TournamentRefresh,
  TournamentStatusChange,
} from '#poker/services/protocol/lobbyMessages'
import { isGroupedView } from './joinState'
import * as refresh from './refresh'
import { aggregateFun, createLobbyTable } from './rows'
import type { LobbySession } from './session'
import { hasRowsOfSelected, tellRefresh } from './tableList'

/** Live changes of the list. Each part of a message that changes something is told by itself. */

const isEmpty = (part: object | null | undefined) => !part || Object.keys(part).length === 0

/** Cash, practice and private tables alike. Rows of another category than the one on screen are left alone. */
export function updateRoomRefreshData(lobby: LobbySession, push: TableRefresh) {
  if (!hasRowsOfSelected(lobby)) return
  const tellTables = (mayRowsDiffer = true) => tellRefresh(lobby, mayRowsDiffer, { preserveSelection: true })
  if (push.roomRefreshList?.length) tellTables(refresh.updateCurrentPlayerCount(push.roomRefreshList))
  if (!isEmpty(push.addDetails)) {
    refresh.addLobbyTableModalConfig(push.addDetails, '1')
    tellTables()
  }
  if (refresh.hasGroupChanges(push)) {
    refresh.addGroupingLobbyTableModalConfig(push)
    tellTables()
  }
  if (!isEmpty(push.removeDetails)) {
    refresh.removeLobbyTableModalConfig(push.removeDetails, '1')
    tellTables()
  }
}

export function onTournamentRoomRefresh(lobby: LobbySession, push: TournamentRefresh) {
  if (!hasRowsOfSelected(lobby)) return
  const tellTournaments = (mayRowsDiffer = true) => tellRefresh(lobby, mayRowsDiffer)
  if (isGroupedView()) {
    if (refreshGroups(push)) tellTournaments()
    return
  }
  const counts = push.roomRefreshList as TournamentCount[] | undefined
  if (counts?.length) tellTournaments(refresh.updateTournamentCurrentPlayerCount(counts))
  if (!isEmpty(push.addDetails)) {
    refresh.addLobbyTableModalConfig(push.addDetails as RefreshDetails<ServerEntry>, '2')
    tellTournaments()
  }
  if (!isEmpty(push.removeDetails)) {
    refresh.removeLobbyTableModalConfig(push.removeDetails as RefreshDetails<number>, '2')
    tellTournaments()
  }
}

const storedGroups = () =>
  StaticKey.GROUPING_DATA?.[StaticKey.MAIN_LOBBY_CATEGORY.tourney] as TournamentGroups | undefined

/** Removals come first: a tournament that a message takes away and brings back is there once, as brought. */
function refreshGroups({ roomRefreshList, addDetails, removeDetails }: TournamentRefresh) {
  const groups = storedGroups()
  if (!groups) return false
  for (const [group, listed] of known(groups, removeDetails))
    groups[group] = valuesOf(groups[group]).filter(({ id }) => !listed.some((gone) => gone.id === id))
  for (const [group, listed] of known(groups, addDetails)) {
    const there = valuesOf(groups[group])
    groups[group] = [...there, ...listed.filter(({ id }) => !there.some((entry) => entry.id === id))]
  }
  mergeInto(groups, roomRefreshList)
  StaticKey.LOBBY_TABLE_MODAL_DATA = aggregateFun(groups).map(createLobbyTable)
  return true
}

/** The parts of a message that belong to a stored group. A null in them is no news. */
const known = (groups: TournamentGroups, part: object | undefined) =>
  entriesOf(part as TournamentGroups | undefined)
    .filter(([group]) => Object.hasOwn(groups, group))
    .map(([group, listed]) => [group, valuesOf(listed).map(plainFields)] as const)

function mergeInto(groups: TournamentGroups, part: object | undefined) {
  for (const [group, listed] of known(groups, part))
    groups[group] = valuesOf(groups[group]).map((entry) => ({ ...entry, ...listed.find(({ id }) => id === entry.id) }))
}

/** The player's own state reaches the rows with the next refresh. */
export function updateTournamentStatusData({ tournamentGroupingDetails }: TournamentStatusChange) {
  const groups = storedGroups()
  const isShown = StaticKey.LOBBY_MAIN_CATEGORY?.title === 'Tournaments' && isGroupedView()
  if (groups && isShown) mergeInto(groups, tournamentGroupingDetails)
}

/** The player has registered in another window, or has been taken out. */
export function takeRegistration(lobby: LobbySession, tournamentId: number, isRegistered: boolean) {
  if (hasRowsOfSelected(lobby) && refresh.updateRegistration(tournamentId, isRegistered)) tellRefresh(lobby, true)
}
