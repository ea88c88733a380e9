import type { FilterGroup } from '#poker/core/lobbyModel'
import { LOBBY_FILTER } from '#poker/core/LobbyFilter'
import { StaticKey } from '#poker/core/StaticKey'
import { getActiveFilterModel } from '#poker/services/lobby/filterChoice'

/** The definitions stay as they are; the player ticks copies. */
function resetFilterSelection() {
  const isTournament = StaticKey.LOBBY_MAIN_CATEGORY?.id === StaticKey.LOBBY_TOURNAMENT_ID
  const groups = (isTournament ? LOBBY_FILTER.tournamentGames : LOBBY_FILTER.cashPracticeGames).map(
    ({ filters, ...group }): FilterGroup => ({ ...group, subFilters: filters.map((item) => ({ ...item })) }),
  )
  if (isTournament) StaticKey.TOURNAMENT_FILTER_DATA = groups
  else StaticKey.CASH_PRACTICE_FILTER_DATA = groups
}

/** What the player has ticked for the tables on screen. Tournaments have choices of their own. */
export function filterGroups() {
  if (!getActiveFilterModel().length) resetFilterSelection()
  return getActiveFilterModel()
}

/** Takes back every choice, of the other tables too. */
export function resetFilters() {
  StaticKey.TOURNAMENT_FILTER_DATA = []
  StaticKey.CASH_PRACTICE_FILTER_DATA = []
  resetFilterSelection()
}
