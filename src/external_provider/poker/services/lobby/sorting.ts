import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { isGroupedView } from './joinState'

type Compare = (a: LobbyRow, b: LobbyRow) => number

/** Tournament statuses in display order. Statuses that aren't listed come first. */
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

const byPlayers: Compare = (a, b) => (b.currentPlayerCount ?? 0) - (a.currentPlayerCount ?? 0)
const byPlayersAndStakes: Compare = (a, b) => byPlayers(a, b) || b.smallBlind - a.smallBlind || b.minBuyIn - a.minBuyIn
const byStatus: Compare = (a, b) =>
  getStatusRank(a) - getStatusRank(b) ||
  (b.topOfLobbyDisplay ?? 0) - (a.topOfLobbyDisplay ?? 0) ||
  b.tournamentPlayerCount - a.tournamentPlayerCount ||
  (b.buyIn ?? 0) - (a.buyIn ?? 0) ||
  (b.tournamentWinAmount ?? 0) - (a.tournamentWinAmount ?? 0)

/** Sorts cash tables by players and stakes, and tournaments by status. Grouped lists of both are already in order. */
export function lobbyTableSorting(rows: LobbyRow[]) {
  const lobbyId = rows[0]?.lobbyId
  const isCash = lobbyId === StaticKey.LOBBY_CASH_ID || lobbyId === StaticKey.LOBBY_PRACTICE_ID
  if (!isGroupedView()) return [...rows].sort(isCash ? byPlayersAndStakes : byStatus)
  return isCash || lobbyId === StaticKey.LOBBY_TOURNAMENT_ID ? rows : [...rows].sort(byPlayers)
}
