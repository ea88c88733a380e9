import { StaticKey } from '#poker/core/StaticKey'
import { filterLobbySelection } from '#poker/services/lobby/filterChoice'
import { enterLobby } from '#poker/services/lobby/testing/lobby'
import { filterGroups, resetFilters } from './filterGroups'

const ticked = () => filterGroups().flatMap(({ subFilters }) => subFilters.filter(({ selected }) => selected))

test('choices are kept by kind of table, and a reset brings the first ones back everywhere', () => {
  const [cash, tournaments] = enterLobby().categories
  filterLobbySelection(filterGroups()[0]!.subFilters[1]!)
  expect(ticked().map(({ title }) => title)).toEqual(['4 (4-max)', 'All', 'All', 'All'])

  StaticKey.LOBBY_MAIN_CATEGORY = tournaments
  expect(filterGroups().map(({ title }) => title)).toEqual(['Games', 'Features', 'Status', 'Buy-In'])
  resetFilters()
  StaticKey.LOBBY_MAIN_CATEGORY = cash
  expect(ticked().map(({ title }) => title)).toEqual(['All', 'All', 'All', 'All'])
})
