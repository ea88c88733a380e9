import { StaticKey } from '#poker/core/StaticKey'
import { filterLobbySelection } from '#poker/services/lobby/filterSelection'
import { enterLobby } from '#poker/services/lobby/testing/lobbyFixtures'
import { getCurrentFilterGroups, resetFilters } from './filterGroups'

const getTickedItems = () =>
  getCurrentFilterGroups().flatMap(({ subFilters }) => subFilters.filter(({ selected }) => selected))

test('cash tables and tournaments have separate filters, and a reset clears both', () => {
  const [cash, tournaments] = enterLobby().categories
  filterLobbySelection(getCurrentFilterGroups()[0]!.subFilters[1]!)
  expect(getTickedItems().map(({ title }) => title)).toEqual(['4 (4-max)', 'All', 'All', 'All'])

  StaticKey.LOBBY_MAIN_CATEGORY = tournaments
  expect(getCurrentFilterGroups().map(({ title }) => title)).toEqual(['Games', 'Features', 'Status', 'Buy-In'])
  resetFilters()
  StaticKey.LOBBY_MAIN_CATEGORY = cash
  expect(getTickedItems().map(({ title }) => title)).toEqual(['All', 'All', 'All', 'All'])
})
