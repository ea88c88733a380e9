import type { FilterGroup } from '#poker/core/lobbyModel'
import { LOBBY_FILTER } from '#poker/core/LobbyFilter'
import { StaticKey } from '#poker/core/StaticKey'
import { getActiveFilterModel } from '#poker/services/lobby/filterSelection'

/**
 * Restores the default filters of the current category. The definitions are copied, because the player's choices are
 * stored in the groups.
 */
function resetFilterSelection() {
  const isTournament = StaticKey.LOBBY_MAIN_CATEGORY?.id === StaticKey.LOBBY_TOURNAMENT_ID
  const groups = (isTournament ? LOBBY_FILTER.tournamentGames : LOBBY_FILTER.cashPracticeGames).map(
    ({ filters, ...group }): FilterGroup => ({ ...group, subFilters: filters.map((item) => ({ ...item })) }),
  )
  if (isTournament) StaticKey.TOURNAMENT_FILTER_DATA = groups
  else StaticKey.CASH_PRACTICE_FILTER_DATA = groups
}

/**
 * Returns the current category's filters with the player's choices. If there are none yet, creates the default filters
 * first. Tournaments have separate filters.
 */
export function getCurrentFilterGroups() {
  if (!getActiveFilterModel().length) resetFilterSelection()
  return getActiveFilterModel()
}

/** Resets all filters, including those of the other categories. */
export function resetFilters() {
  StaticKey.TOURNAMENT_FILTER_DATA = []
  StaticKey.CASH_PRACTICE_FILTER_DATA = []
  resetFilterSelection()
}
