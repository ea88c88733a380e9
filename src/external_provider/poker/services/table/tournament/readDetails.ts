import { plainFields, valuesOf } from '#poker/core/maps'

const LISTS = [
  'tournamentPlayerList',
  'tournamentPriceList',
  'tournamentWinnerList',
  'tournamentTablesList',
  'childTournamentDetails',
]

/** The details of a tournament with everything in its place: lists without gaps, and rows that say plain things. */
export function readDetails<Answer extends { details: object }>(answer: Answer): Answer {
  const sent = answer as Record<string, unknown>
  // While there are no winners the prizes themselves are shown.
  const names = LISTS.filter((name) => name !== 'tournamentWinnerList' || sent[name])
  const lists = names.map((name) => [name, valuesOf(sent[name] as object[]).map(plainFields)])
  return { ...answer, ...Object.fromEntries(lists), details: plainFields(answer.details) }
}
