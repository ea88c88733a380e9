import type { FilterGroup, FilterItem } from './lobbyModel'
import type { GameId } from './pokerVariants'
import { PokerTexts } from './texts/PokerTexts'

/** Definition of a lobby filter group. The player's selection is stored in copies of it. */
export type LobbyFilterDefinition = Omit<FilterGroup, 'subFilters'> & { filters: FilterItem[] }

const variantTitles: Record<GameId, string> = { 1: "Hold'em", 2: 'Omaha', 17: '5 Omaha', 20: '6 Omaha' }
const filterTexts = PokerTexts.en.LOBBY_TXT.filterMenu.filterCategory

/** `allKey` is the `filterKey` of the item "All", in case it differs from that of the other items. */
function createFilterGroup(
  id: string,
  name: FilterGroup['name'],
  filterKey: FilterItem['filterKey'],
  items: [id: string, title: string][],
  allKey = filterKey,
): LobbyFilterDefinition {
  const createItem = (itemId: string, itemTitle: string, key: FilterItem['filterKey']): FilterItem => ({
    parentId: Number(id),
    id: itemId,
    title: itemTitle,
    selected: itemId === '0',
    filterType: 'SUB',
    filterKey: key,
  })
  return {
    id,
    name,
    title: filterTexts[name],
    filterType: 'MAIN',
    selected: id === '0',
    filters: [
      createItem('0', 'All', allKey),
      ...items.map(([itemId, itemTitle]) => createItem(itemId, itemTitle, filterKey)),
    ],
  }
}

export const LOBBY_FILTER: { cashPracticeGames: LobbyFilterDefinition[]; tournamentGames: LobbyFilterDefinition[] } = {
  cashPracticeGames: [
    createFilterGroup('0', 'players', 'maxPlayers', [
      ['4', '4 (4-max)'],
      ['7', '7 (7-max)'],
      ['9', '9 (9-max)'],
    ]),
    createFilterGroup('1', 'blinds', 'dataBlind', [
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
    createFilterGroup('2', 'buyin', 'dataBuyIn', [
      ['1', 'Micro (< 100)'],
      ['2', 'Low (100 - 500)'],
      ['3', 'Mid (501 - 2.5K)'],
      ['4', 'High (> 2.5k)'],
    ]),
    createFilterGroup('3', 'tables', 'emptyTable', [['1', 'Hide empty']], ''),
  ],
  tournamentGames: [
    createFilterGroup('0', 'games', 'tourGameId', Object.entries(variantTitles)),
    createFilterGroup('4', 'features', 'tourGameFeatures', [
      ['1', 'Two-day Tour'],
      ['2', 'Deal Making'],
      ['3', 'Rebuy & Add-On'],
      ['4', 'Rebuy'],
      ['5', 'Re-entry'],
      ['6', 'Win the button'],
      ['7', 'Pin on top'],
    ]),
    createFilterGroup(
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
    createFilterGroup('3', 'buyin', 'dataBuyIn', [
      ['1', 'Micro'],
      ['2', 'Low'],
      ['3', 'Mid'],
      ['4', 'High'],
    ]),
  ],
}

/** Fields of a lobby tournament that describe its features. */
export type TournamentFeatures = {
  twoDayTournament?: unknown
  dealMaking?: unknown
  isAddon?: unknown
  isRebuy?: unknown
  reEntryTournament?: unknown
  winTheButton?: unknown
  topOfLobbyDisplay?: unknown
}

/**
 * Returns the cells that the "Features" filter compares, one for each of its items. If the tournament has the feature,
 * the cell contains the item's id, otherwise "0".
 */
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
  return features.map((hasFeature, index) => ({ value: hasFeature ? String(index) : '0' }))
}
