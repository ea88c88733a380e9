import type { FilterGroup, FilterItem } from './lobbyModel'
import { PokerTexts } from './texts/PokerTexts'

/** A filter group as it is defined; the player's choices are kept in copies. */
export type LobbyFilterDefinition = Omit<FilterGroup, 'subFilters'> & { filters: FilterItem[] }

const words = PokerTexts.en.LOBBY_TXT.filterMenu.filterCategory

/** `allKey` names a field for the "All" chip where it is not that of the others. */
function group(
  id: string,
  name: FilterGroup['name'],
  filterKey: FilterItem['filterKey'],
  chips: [id: string, title: string][],
  allKey = filterKey,
): LobbyFilterDefinition {
  const chip = (chipId: string, chipTitle: string, key: FilterItem['filterKey']): FilterItem => ({
    parentId: Number(id),
    id: chipId,
    title: chipTitle,
    selected: chipId === '0',
    filterType: 'SUB',
    filterKey: key,
  })
  return {
    id,
    name,
    title: words[name],
    filterType: 'MAIN',
    selected: id === '0',
    filters: [chip('0', 'All', allKey), ...chips.map(([chipId, chipTitle]) => chip(chipId, chipTitle, filterKey))],
  }
}

export const LOBBY_FILTER: { cashPracticeGames: LobbyFilterDefinition[]; tournamentGames: LobbyFilterDefinition[] } = {
  cashPracticeGames: [
    group('0', 'players', 'maxPlayers', [
      ['4', '4 (4-max)'],
      ['7', '7 (7-max)'],
      ['9', '9 (9-max)'],
    ]),
    group('1', 'blinds', 'dataBlind', [
      ['1/1', '1/1'],
      ['1/2', '1/2'],
      ['2/4', '2/4'],
      ['3/6', '3/6'],
      ['5/10', '5/10'],
      ['10/20', '10/20'],
      ['25/50', '25/50'],
      ['50/100', '50/100'],
      ['100/200', '100/200'],
      ['200/400', '200/400'],
      ['250/500', '250/500+'],
    ]),
    group('2', 'buyin', 'dataBuyIn', [
      ['1', 'Micro (< 100)'],
      ['2', 'Low (100 - 500)'],
      ['3', 'Mid (501 - 2.5K)'],
      ['4', 'High (> 2.5k)'],
    ]),
    group('3', 'tables', 'emptyTable', [['1', 'Hide empty']], ''),
  ],
  tournamentGames: [
    group('0', 'games', 'tourGameId', [
      ['1', "Hold'em"],
      ['2', 'Omaha'],
      ['17', '5 Omaha'],
      ['20', '6 Omaha'],
    ]),
    group('4', 'features', 'tourGameFeatures', [
      ['1', 'Two-day Tour'],
      ['2', 'Deal Making'],
      ['3', 'Rebuy & Add-On'],
      ['4', 'Rebuy'],
      ['5', 'Re-entry'],
      ['6', 'Win the button'],
      ['7', 'Pin on top'],
    ]),
    group(
      '2',
      'status',
      'tournamentFilterStatus',
      [
        ['-1', 'Announced'],
        ['1', 'Registering'],
        ['9', 'Registered'],
        ['8', 'Late reg'],
        ['3', 'Started'],
        ['10', 'Paused'],
        ['5', 'Completed'],
      ],
      'tournamentStatus',
    ),
    group('3', 'buyin', 'dataBuyIn', [
      ['1', 'Micro'],
      ['2', 'Low'],
      ['3', 'Mid'],
      ['4', 'High'],
    ]),
  ],
}

/** What a tournament of the table list tells of its features. */
export type TournamentFeatures = {
  twoDayTournament?: unknown
  dealMaking?: unknown
  isAddon?: unknown
  isRebuy?: unknown
  reEntryTournament?: unknown
  winTheButton?: unknown
  topOfLobbyDisplay?: unknown
}

/** Eight cells; each holds its own number when the tournament has that feature, else "0". */
export function updateTourGameFeature(tournament: TournamentFeatures): { value: string }[] {
  const features = [
    false,
    tournament.twoDayTournament === 1,
    tournament.dealMaking === 1,
    tournament.isAddon === 1 && tournament.isRebuy === 1,
    tournament.isRebuy === 1,
    tournament.reEntryTournament === 1,
    Boolean(tournament.winTheButton),
    tournament.topOfLobbyDisplay === 1,
  ]
  return features.map((has, number) => ({ value: has ? String(number) : '0' }))
}
