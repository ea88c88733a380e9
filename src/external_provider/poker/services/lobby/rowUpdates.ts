import type { LobbyRow } from '#poker/core/lobbyModel'
import { getNonNullValues } from '#poker/core/maps'
import { toNumber } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import {
  GROUP_CHANGE_FIELDS,
  type GroupChangeField,
  type RefreshDetails,
  type ServerEntry,
  type TableRowUpdate,
  type TableRefresh,
  type TournamentRowUpdate,
} from '#poker/services/protocol/lobbyMessages'
import { getOwnUserId } from '#poker/services/table/ownUser'
import { updateCashGameStatus } from './joinState'
import { parseServerEntry } from './parseServerEntry'
import { createLobbyTable, storeRowChange, updateRow, getSeatedUserIds } from './rows'

/** Live updates of the lobby rows. Changes update a row in place; additions and removals create a new list. */

/** Key in additions and removals: "1" for cash, practice and private tables, "2" for tournaments. */
type DetailsKey = '1' | '2'

const findRowByRoomId = (roomId: number) => StaticKey.LOBBY_TABLE_MODAL_DATA.find((row) => row.roomId === roomId)

/** Updates player counts. Returns whether to filter the rows again, because a table has become empty or occupied. */
export function updateCurrentPlayerCount(updates: TableRowUpdate[]) {
  let mustFilterAgain = false
  for (const update of getNonNullValues(updates)) {
    const row = findRowByRoomId(toNumber(update.id))
    if (!row) continue
    const { emptyTable } = row
    updateSeatCounts(row, update)
    mustFilterAgain ||= row.emptyTable !== emptyTable
  }
  return mustFilterAgain
}

function updateSeatCounts(row: LobbyRow, update: TableRowUpdate) {
  const { playerRefresh } = update
  const { currentPlayerCount = 0, maxPlayers = 0, waitingListUsers = [] } = parseServerEntry(update)
  const ownName = StaticKey.PROFILE_INFO_DATA?.username
  // Look for the player's name, because updates list the seated players by name. Anonymous tables list none, so the
  // player counts as not seated.
  const isSeated = !row.anonymousTable && !!ownName && !!playerRefresh && Object.hasOwn(playerRefresh, ownName)
  row.currentPlayerCount = currentPlayerCount
  row.cashGameStatus = updateCashGameStatus({ currentPlayerCount, maxPlayers, waitingListUsers }, isSeated)
  row.emptyTable = currentPlayerCount === 0 ? '0' : '1'
  row.fullTable = currentPlayerCount === maxPlayers ? '0' : '2'
  row.waitingListUsersLength = waitingListUsers.length
  const players = row.lobbyTableConfig[2]
  if (players) players.value = `${currentPlayerCount}/${maxPlayers}`

  const ownUserId = getOwnUserId()
  const otherUserIds = getSeatedUserIds(row).filter((userId) => Number(userId) !== ownUserId)
  const playersList = isSeated ? [...otherUserIds, ownUserId] : otherUserIds
  storeRowChange(row, { currentPlayerCount, waitingListUsers, playersList })
}

/**
 * Updates tournaments. Returns whether to filter the rows again, because a status has changed. Ignores missing fields
 * and a start time of 0.
 */
export function updateTournamentCurrentPlayerCount(updates: TournamentRowUpdate[]) {
  let hasStatusChanged = false
  for (const { tournamentStartTime, ...update } of getNonNullValues(updates).map(parseServerEntry)) {
    const row = findRowByRoomId(toNumber(update.id))
    if (!row) continue
    const { tournamentStatus, registrationStatus } = row
    updateRow(row, tournamentStartTime ? { ...update, tournamentStartTime } : update)
    hasStatusChanged ||= row.tournamentStatus !== tournamentStatus || row.registrationStatus !== registrationStatus
  }
  return hasStatusChanged
}

/** Stores whether the player is registered for a tournament. Returns whether the row has changed. */
export function updateRegistrationStatus(tournamentId: number, isRegistered: boolean) {
  const row = findRowByRoomId(tournamentId)
  const registrationStatus = isRegistered ? 1 : 0
  if (row?.lobbyId !== StaticKey.LOBBY_TOURNAMENT_ID || row.registrationStatus === registrationStatus) return false
  updateRow(row, { registrationStatus })
  return true
}

/**
 * Returns whether an entry belongs to the lobby on screen, and not to the previous one. Compares its lobby id with the
 * first row's, because practice tables may have the id of the cash lobby.
 */
const isInShownLobby = ({ lobbyId }: ServerEntry) =>
  lobbyId === (StaticKey.LOBBY_TABLE_MODAL_DATA[0]?.lobbyId ?? StaticKey.LOBBY_MAIN_CATEGORY?.id)

/** Adds rows for new tables or tournaments. Skips those that are already listed or belong to another lobby. */
export function addLobbyTableModalConfig(details: RefreshDetails<ServerEntry>, key: DetailsKey) {
  const rows = [...StaticKey.LOBBY_TABLE_MODAL_DATA]
  for (const entry of getNonNullValues(getNonNullValues(details[key]).flat()).map(parseServerEntry)) {
    const isListed = rows.some(({ roomId }) => roomId === entry.id)
    if (!isListed && isInShownLobby(entry)) rows.push(createLobbyTable(entry))
  }
  StaticKey.LOBBY_TABLE_MODAL_DATA = rows
}

/** Removes the rows of tables or tournaments that have left the lobby. */
export function removeLobbyTableModalConfig(details: RefreshDetails<number>, key: DetailsKey) {
  const removedIds = new Set(getNonNullValues(getNonNullValues(details[key]).flat()).map((id) => toNumber(id)))
  StaticKey.LOBBY_TABLE_MODAL_DATA = StaticKey.LOBBY_TABLE_MODAL_DATA.filter(({ roomId }) => !removedIds.has(roomId))
}

const getChangedGroups = (push: TableRefresh, fields: readonly GroupChangeField[]) =>
  fields
    .flatMap((field) => getNonNullValues(getNonNullValues(push[field]).flat()).map(parseServerEntry))
    .filter(({ groupId }) => groupId !== undefined)

export const hasGroupChanges = (push: TableRefresh) =>
  getChangedGroups(push, Object.values(GROUP_CHANGE_FIELDS).flat()).length > 0

/**
 * Updates groups of similar tables. Removes groups before adding any, because one message may remove a group and add it
 * again.
 */
export function addGroupingLobbyTableModalConfig(push: TableRefresh) {
  const removedGroupIds = new Set(getChangedGroups(push, GROUP_CHANGE_FIELDS.removed).map(({ groupId }) => groupId))
  const rows = StaticKey.LOBBY_TABLE_MODAL_DATA.filter(({ groupId }) => !removedGroupIds.has(groupId))
  const findGroupRow = (entry: ServerEntry) => rows.find(({ groupId }) => groupId === entry.groupId)
  const addRow = (entry: ServerEntry) => isInShownLobby(entry) && rows.push(createLobbyTable(entry))
  for (const entry of getChangedGroups(push, GROUP_CHANGE_FIELDS.refreshed)) {
    const row = findGroupRow(entry)
    if (row) updateRow(row, entry)
    else addRow(entry)
  }
  for (const entry of getChangedGroups(push, GROUP_CHANGE_FIELDS.added)) if (!findGroupRow(entry)) addRow(entry)
  StaticKey.LOBBY_TABLE_MODAL_DATA = rows
}
