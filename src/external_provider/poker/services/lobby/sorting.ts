import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { isGroupedView } from './joinState'

type Compare = (one: LobbyRow, other: LobbyRow) => number

/** A state that is not listed comes before them all. */
const STATUS_ORDER: number[] = [
  TourStatus.LATE_REGISTRATION,
  TourStatus.REGISTERING,
  TourStatus.ANNOUNCED,
  TourStatus.ON_BREAK,
  TourStatus.REGISTERED,
  TourStatus.STARTED,
  TourStatus.FINISHED,
  TourStatus.CANCELLED,
]
const rankOf = ({ tourStatus }: LobbyRow) => STATUS_ORDER.indexOf(tourStatus ?? TourStatus.ANNOUNCED)

const byPlayers: Compare = (one, other) => (other.currentPlayerCount ?? 0) - (one.currentPlayerCount ?? 0)
const byPlayersAndStakes: Compare = (one, other) =>
  byPlayers(one, other) || other.smallBlind - one.smallBlind || other.minBuyIn - one.minBuyIn
const byStatus: Compare = (one, other) =>
  rankOf(one) - rankOf(other) ||
  (other.topOfLobbyDisplay ?? 0) - (one.topOfLobbyDisplay ?? 0) ||
  other.tournamentPlayerCount - one.tournamentPlayerCount ||
  (other.buyIn ?? 0) - (one.buyIn ?? 0) ||
  (other.tournamentWinAmount ?? 0) - (one.tournamentWinAmount ?? 0)

/** The first row tells which kind of list it is. Groups come in their own order. */
export function lobbyTableSorting(rows: LobbyRow[]) {
  const lobbyId = rows[0]?.lobbyId
  const isCash = lobbyId === StaticKey.LOBBY_CASH_ID || lobbyId === StaticKey.LOBBY_PRACTICE_ID
  if (!isGroupedView()) return [...rows].sort(isCash ? byPlayersAndStakes : byStatus)
  return isCash || lobbyId === StaticKey.LOBBY_TOURNAMENT_ID ? rows : [...rows].sort(byPlayers)
}
