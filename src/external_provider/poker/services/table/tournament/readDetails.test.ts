import { readDetails } from './readDetails'

test('a tournament without winners has none, and one without tables has an empty list of them', () => {
  const read = readDetails({ details: {}, tournamentWinnerList: null, tournamentTablesList: null })
  expect(read).toMatchObject({ tournamentWinnerList: null, tournamentTablesList: [] })
})
