import { pickPrimitiveFields, getNonNullValues } from '#poker/core/maps'

const LIST_FIELDS = [
  'tournamentPlayerList',
  'tournamentPriceList',
  'tournamentWinnerList',
  'tournamentTablesList',
  'childTournamentDetails',
]

/**
 * Cleans up the server's tournament details. Lists become arrays without null entries, and records only keep their
 * primitive fields.
 */
export function normalizeTournamentDetails<Response extends { details: object }>(response: Response): Response {
  const fields = response as Record<string, unknown>
  // Don't replace a missing winner list with an empty one. If it is missing, there are no winners yet.
  const names = LIST_FIELDS.filter((name) => name !== 'tournamentWinnerList' || fields[name])
  const lists = names.map((name) => [name, getNonNullValues(fields[name] as object[]).map(pickPrimitiveFields)])
  return { ...response, ...Object.fromEntries(lists), details: pickPrimitiveFields(response.details) }
}
