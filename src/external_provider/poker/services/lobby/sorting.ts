import type { LobbyTableRow } from '#poker/core/lobbyModel'
import { num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'

type Compare = (one: LobbyTableRow, other: LobbyTableRow) => number

const CASH = 1
const TOURNAMENT = 2
const PRACTICE = 4

/** Late registration first, what is over last; a state that is not listed comes before them all. */
const STATUS_ORDER = [8, 1, 0, 4, 9, 3, 5, 6]
const rankOf = ({ tourStatus }: LobbyTableRow) => STATUS_ORDER.indexOf(num(tourStatus))

/** Bigger first. */
const falling =
  (...keys: (keyof LobbyTableRow)[]): Compare =>
  (one, other) => {
    for (const key of keys) {
      const difference = num(other[key]) - num(one[key])
      if (difference) return difference
    }
    return 0
  }

const byPlayersAndStakes = falling('currentPlayerCount', 'smallBlind', 'minBuyIn')
const byPrize = falling('topOfLobbyDisplay', 'tournamentPlayerCount', 'buyIn', 'tournamentWinAmount')
const byStatus: Compare = (one, other) => rankOf(one) - rankOf(other) || byPrize(one, other)
const byPlayers = falling('currentPlayerCount')

/** The first row tells which kind of list it is. Groups come in their own order. */
export function lobbyTableSorting(rows: LobbyTableRow[]) {
  const lobbyId = rows[0]?.lobbyId
  const isCash = lobbyId === CASH || lobbyId === PRACTICE
  if (!StaticKey.PROFILE_INFO_DATA?.quickLobbyView) return [...rows].sort(isCash ? byPlayersAndStakes : byStatus)
  return isCash || lobbyId === TOURNAMENT ? rows : [...rows].sort(byPlayers)
}
