import type { TournamentEntry } from '#poker/services/protocol/lobbyMessages'
import { GroupedTournaments } from './tournamentGroups'

test('in the grouped view, players get an update when a rebuy increases the prize pool of a tournament', () => {
  const entry = { id: 1, tournamentStatus: 8, tournamentPlayerCount: 9, tournamentWinAmount: 300 } as TournamentEntry
  const grouped = new GroupedTournaments()
  grouped.takeAllGroups([entry])
  expect(grouped.takeChangedGroups([{ ...entry }])).toBeUndefined()
  const grown = { ...entry, tournamentWinAmount: 350 }
  expect(grouped.takeChangedGroups([grown])?.roomRefreshList).toEqual({ 3: [grown] })
})
