import type { LobbyRow } from '#poker/core/lobbyModel'
import { valuesOf } from '#poker/core/maps'
import { num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import {
  GROUP_CHANGES,
  type GroupChange,
  type RefreshDetails,
  type ServerEntry,
  type TableCount,
  type TableRefresh,
  type TournamentCount,
} from '#poker/services/protocol/lobbyMessages'
import { ownUserId } from '#poker/services/table/self'
import { updateCashGameStatus } from './joinState'
import { readEntry } from './readEntry'
import { createLobbyTable, noteChange, rebuildRow, seatedAt } from './rows'

/** Live changes of the rows. Rows keep their record; added and removed ones make a new list. */

/** Under which key additions and removals stand: practice and private tables have the key of cash tables. */
type DetailsKey = '1' | '2'

const rowOf = (roomId: number) => StaticKey.LOBBY_TABLE_MODAL_DATA.find((row) => row.roomId === roomId)

/** Tells whether a filter may judge a row otherwise than before: of the seats they only ask whether all are empty. */
export function updateCurrentPlayerCount(counts: TableCount[]) {
  let isJudgedAnew = false
  for (const count of valuesOf(counts)) {
    const row = rowOf(num(count.id))
    if (!row) continue
    const { emptyTable } = row
    countPlayers(row, count)
    isJudgedAnew ||= row.emptyTable !== emptyTable
  }
  return isJudgedAnew
}

function countPlayers(row: LobbyRow, count: TableCount) {
  const { playerRefresh } = count
  const { currentPlayerCount = 0, maxPlayers = 0, waitingListUsers = [] } = readEntry(count)
  const name = StaticKey.PROFILE_INFO_DATA?.username
  // Seated players come by name, and an anonymous table names nobody.
  const isSeated = !row.anonymousTable && !!name && !!playerRefresh && Object.hasOwn(playerRefresh, name)
  row.currentPlayerCount = currentPlayerCount
  row.cashGameStatus = updateCashGameStatus({ currentPlayerCount, maxPlayers, waitingListUsers }, isSeated)
  row.emptyTable = currentPlayerCount === 0 ? '0' : '1'
  row.fullTable = currentPlayerCount === maxPlayers ? '0' : '2'
  row.waitingListUsersLength = waitingListUsers.length
  const players = row.lobbyTableConfig[2]
  if (players) players.value = `${currentPlayerCount}/${maxPlayers}`

  const own = ownUserId()
  const others = seatedAt(row).filter((userId) => Number(userId) !== own)
  const playersList = isSeated ? [...others, own] : others
  noteChange(row, { currentPlayerCount, waitingListUsers, playersList })
}

/** The same for tournaments, of which filters know the state. What a count leaves out stays, and so does a start time. */
export function updateTournamentCurrentPlayerCount(counts: TournamentCount[]) {
  let isJudgedAnew = false
  for (const { tournamentStartTime, ...count } of valuesOf(counts).map(readEntry)) {
    const row = rowOf(num(count.id))
    if (!row) continue
    const { tournamentStatus, registrationStatus } = row
    rebuildRow(row, tournamentStartTime ? { ...count, tournamentStartTime } : count)
    isJudgedAnew ||= row.tournamentStatus !== tournamentStatus || row.registrationStatus !== registrationStatus
  }
  return isJudgedAnew
}

/** Tells whether the row has said otherwise. */
export function updateRegistration(tournamentId: number, isRegistered: boolean) {
  const row = rowOf(tournamentId)
  const registrationStatus = isRegistered ? 1 : 0
  if (row?.lobbyId !== StaticKey.LOBBY_TOURNAMENT_ID || row.registrationStatus === registrationStatus) return false
  rebuildRow(row, { registrationStatus })
  return true
}

/** A late message may bring entries of a lobby that is no longer on screen. Practice tables may name the cash lobby. */
const isShownLobby = ({ lobbyId }: ServerEntry) =>
  lobbyId === (StaticKey.LOBBY_TABLE_MODAL_DATA[0]?.lobbyId ?? StaticKey.LOBBY_MAIN_CATEGORY?.id)

export function addLobbyTableModalConfig(details: RefreshDetails<ServerEntry>, key: DetailsKey) {
  const rows = [...StaticKey.LOBBY_TABLE_MODAL_DATA]
  for (const entry of valuesOf(valuesOf(details[key]).flat()).map(readEntry)) {
    const isListed = rows.some(({ roomId }) => roomId === entry.id)
    if (!isListed && isShownLobby(entry)) rows.push(createLobbyTable(entry))
  }
  StaticKey.LOBBY_TABLE_MODAL_DATA = rows
}

export function removeLobbyTableModalConfig(details: RefreshDetails<number>, key: DetailsKey) {
  const gone = new Set(valuesOf(valuesOf(details[key]).flat()).map((id) => num(id)))
  StaticKey.LOBBY_TABLE_MODAL_DATA = StaticKey.LOBBY_TABLE_MODAL_DATA.filter(({ roomId }) => !gone.has(roomId))
}

const changed = (push: TableRefresh, names: readonly GroupChange[]) =>
  names
    .flatMap((name) => valuesOf(valuesOf(push[name]).flat()).map(readEntry))
    .filter(({ groupId }) => groupId !== undefined)

export const hasGroupChanges = (push: TableRefresh) => changed(push, Object.values(GROUP_CHANGES).flat()).length > 0

/** Groups of like tables: first those that are gone, so that one may go and come back in a single message. */
export function addGroupingLobbyTableModalConfig(push: TableRefresh) {
  const gone = new Set(changed(push, GROUP_CHANGES.removed).map(({ groupId }) => groupId))
  const rows = StaticKey.LOBBY_TABLE_MODAL_DATA.filter(({ groupId }) => !gone.has(groupId))
  const groupOf = (entry: ServerEntry) => rows.find(({ groupId }) => groupId === entry.groupId)
  const add = (entry: ServerEntry) => isShownLobby(entry) && rows.push(createLobbyTable(entry))
  for (const entry of changed(push, GROUP_CHANGES.refreshed)) {
    const row = groupOf(entry)
    if (row) rebuildRow(row, entry)
    else add(entry)
  }
  for (const entry of changed(push, GROUP_CHANGES.added)) if (!groupOf(entry)) add(entry)
  StaticKey.LOBBY_TABLE_MODAL_DATA = rows
}
