import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { isGroupedView } from './joinState'

type Compare = (one: LobbyRow, other: LobbyRow) => number

/** Tournament statuses in display order. Unlisted ones come first. */
const STATUS_ORDER: number[] = [
  TournamentStatusCode.LATE_REGISTRATION,
  TournamentStatusCode.REGISTERING,
  TournamentStatusCode.ANNOUNCED,
  TournamentStatusCode.ON_BREAK,
  TournamentStatusCode.REGISTERED,
  TournamentStatusCode.STARTED,
  TournamentStatusCode.FINISHED,
  TournamentStatusCode.CANCELLED,
]
const getStatusRank = ({ tourStatus }: LobbyRow) => STATUS_ORDER.indexOf(tourStatus ?? TournamentStatusCode.ANNOUNCED)

const byPlayers: Compare = (one, other) => (other.currentPlayerCount ?? 0) - (one.currentPlayerCount ?? 0)
const byPlayersAndStakes: Compare = (one, other) =>
  byPlayers(one, other) || other.smallBlind - one.smallBlind || other.minBuyIn - one.minBuyIn
const byStatus: Compare = (one, other) =>
  getStatusRank(one) - getStatusRank(other) ||
  (other.topOfLobbyDisplay ?? 0) - (one.topOfLobbyDisplay ?? 0) ||
  other.tournamentPlayerCount - one.tournamentPlayerCount ||
  (other.buyIn ?? 0) - (one.buyIn ?? 0) ||
  (other.tournamentWinAmount ?? 0) - (one.tournamentWinAmount ?? 0)

/** Sorts cash tables by players and stakes, and tournaments by status. Grouped lists of both are already in order. */
export function lobbyTableSorting(rows: LobbyRow[]) {
  const lobbyId = rows[0]?.lobbyId
  const isCash = lobbyId === StaticKey.LOBBY_CASH_ID || lobbyId === StaticKey.LOBBY_PRACTICE_ID
  if (!isGroupedView()) return [...rows].sort(isCash ? byPlayersAndStakes : byStatus)
  return isCash || lobbyId === StaticKey.LOBBY_TOURNAMENT_ID ? rows : [...rows].sort(byPlayers)
}
