import type { TournamentEntry } from '#poker/services/protocol/lobbyMessages'
import { GroupedTournaments } from './tournamentGroups'

test('a rebuy makes the prize larger, and whoever sees tournaments in groups hears of it', () => {
  const entry = { id: 1, tournamentStatus: 8, tournamentPlayerCount: 9, tournamentWinAmount: 300 } as TournamentEntry
  const grouped = new GroupedTournaments()
  grouped.list([entry])
  expect(grouped.changes([{ ...entry }])).toBeUndefined()
  const grown = { ...entry, tournamentWinAmount: 350 }
  expect(grouped.changes([grown])?.roomRefreshList).toEqual({ 3: [grown] })
})
