import { normalizeTournamentDetails } from './normalizeTournamentDetails'

test('in tournament details, a missing winner list stays null and a missing table list becomes empty', () => {
  const details = normalizeTournamentDetails({ details: {}, tournamentWinnerList: null, tournamentTablesList: null })
  expect(details).toMatchObject({ tournamentWinnerList: null, tournamentTablesList: [] })
})
