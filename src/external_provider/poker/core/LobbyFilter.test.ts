import { LOBBY_FILTER, updateTourGameFeature } from './LobbyFilter'

test('every lobby filter group starts with "All" selected, and the first group is open', () => {
  const { cashPracticeGames, tournamentGames } = LOBBY_FILTER
  for (const groups of [cashPracticeGames, tournamentGames]) {
    expect(groups.map((group) => group.selected)).toEqual([true, false, false, false])
    for (const { id, filters } of groups) {
      expect(filters.filter((chip) => chip.selected)).toEqual([filters[0]])
      expect(filters[0]).toMatchObject({ id: '0', title: 'All', parentId: Number(id) })
    }
  }
  expect(tournamentGames.map((group) => group.id)).toEqual(['0', '4', '2', '3'])
})

test.each([
  [{}, '00000000'],
  [{ isRebuy: 1, isAddon: 0 }, '00004000'],
  [{ isRebuy: 1, isAddon: 1 }, '00034000'],
  [{ twoDayTournament: '1', winTheButton: 2 }, '00000060'],
  [{ twoDayTournament: 1, dealMaking: 1, reEntryTournament: 1, topOfLobbyDisplay: 1 }, '01200507'],
])('a lobby tournament with %j has the feature cells %s', (tournament, features) => {
  const cells = updateTourGameFeature(tournament)
  expect(cells.map((cell) => cell.value).join('')).toBe(features)
})
