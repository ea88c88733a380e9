import { normalizeTournamentDetails } from './normalizeTournamentDetails'

test('in tournament details, a missing winner list stays null and a missing table list becomes empty', () => {
  const read = normalizeTournamentDetails({ details: {}, tournamentWinnerList: null, tournamentTablesList: null })
  expect(read).toMatchObject({ tournamentWinnerList: null, tournamentTablesList: [] })
})
