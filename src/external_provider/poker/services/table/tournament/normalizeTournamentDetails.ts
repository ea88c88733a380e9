import { pickPrimitiveFields, getNonNullValues } from '#poker/core/maps'

const LIST_FIELDS = [
  'tournamentPlayerList',
  'tournamentPriceList',
  'tournamentWinnerList',
  'tournamentTablesList',
  'childTournamentDetails',
]

/** Cleans up the server's tournament details: lists become arrays without gaps, and rows only keep plain values. */
export function normalizeTournamentDetails<Answer extends { details: object }>(answer: Answer): Answer {
  const sent = answer as Record<string, unknown>
  // Don't replace a missing winner list with an empty one, because the prizes are shown if it is missing.
  const names = LIST_FIELDS.filter((name) => name !== 'tournamentWinnerList' || sent[name])
  const lists = names.map((name) => [name, getNonNullValues(sent[name] as object[]).map(pickPrimitiveFields)])
  return { ...answer, ...Object.fromEntries(lists), details: pickPrimitiveFields(answer.details) }
}
