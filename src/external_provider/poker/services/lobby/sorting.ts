import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { isGroupedView } from './joinState'

type Compare = (one: LobbyRow, other: LobbyRow) => number

/** Late registration first, what is over last; a state that is not listed comes before them all. */
const STATUS_ORDER = [8, 1, 0, 4, 9, 3, 5, 6]
const rankOf = ({ tourStatus }: LobbyRow) => STATUS_ORDER.indexOf(tourStatus ?? 0)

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
