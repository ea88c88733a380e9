import { GAME_IDS } from '#poker/core/pokerVariants'
import type { MenuEntry, MenuTab } from '#poker/services/protocol/lobbyMessages'
import { TournamentType } from '#poker/services/protocol/tournamentCodes'
import { VARIANTS } from '../tables/options'

/** Ids of the main categories in the protocol. */
export const LobbyCategory = { CASH: 1, TOURNAMENTS: 2, PRACTICE: 4, PRIVATE: 7 } as const
export type LobbyId = (typeof LobbyCategory)[keyof typeof LobbyCategory]

type Tab = [title: string, filterType: number, id: number]
/** Creates tabs or filter chips. The client identifies them by id only, so ids must be unique within a row. */
const createTabs = (tabs: Tab[]): MenuTab[] =>
  tabs.map(([title, filterType, id], index) => ({
    id,
    filterType,
    title,
    imageUrl: '',
    position: index + 1,
    active: index === 0,
  }))
/** Returns a tab for all tables and one tab for each variant. */
const createVariantTabs = (firstId: number): Tab[] => [
  ['All', 0, firstId],
  ...GAME_IDS.map((gameId, index): Tab => [VARIANTS[gameId].tabTitle, gameId, firstId + 1 + index]),
]
/** Creates filter chips. The client chooses the filter by the id of the chip. */
const createFilterChips = (titles: Record<number, string>) =>
  createTabs(Object.entries(titles).map(([id, title]): Tab => [title, 0, Number(id)]))

const createMainCategory = (
  id: LobbyId,
  filterType: number,
  title: string,
  position: number,
  tabList: Tab[],
  chipList: MenuTab[],
) => ({
  id,
  filterType,
  title,
  imageUrl: '',
  position,
  active: position === 1,
  subCategories: createTabs(tabList),
  subTabCategories: chipList,
})

/** The lobby's menu. The `filterType` of a main category is also the key of its rows in a table list. */
export const menuList: MenuEntry[] = [
  createMainCategory(
    LobbyCategory.CASH,
    19,
    'Cash games',
    1,
    createVariantTabs(1),
    createFilterChips({ 1: 'RIT', 2: 'Straddle', 3: 'Anonymous', 7: 'Turbo' }),
  ),
  createMainCategory(
    LobbyCategory.TOURNAMENTS,
    210,
    'Tournaments',
    2,
    [
      ['All', 0, 6],
      ['GTD', TournamentType.GUARANTEED, 7],
      ['Flight', TournamentType.FLIGHT, 8],
      ['Free Roll', TournamentType.FREE, 9],
      ['Timer', TournamentType.TIMER, 10],
      ['Sit&Go', TournamentType.SIT_AND_GO, 16],
      ['Satellite', TournamentType.SATELLITE, 17],
      ['Ticket', TournamentType.TICKET, 18],
      ['My Tourney', 12, 19],
      ['Bounty', TournamentType.BOUNTY, 20],
    ],
    createFilterChips({ 8: 'My Tourney', 9: 'Featured', 10: 'Late Reg' }),
  ),
  createMainCategory(
    LobbyCategory.PRACTICE,
    4,
    'Practice games',
    3,
    createVariantTabs(11),
    createFilterChips({ 4: 'RIT', 5: 'Straddle', 6: 'Anonymous', 14: 'Turbo' }),
  ),
  createMainCategory(
    LobbyCategory.PRIVATE,
    7,
    'Private tables',
    4,
    [['All', 0, 21]],
    createFilterChips({ 11: 'RIT', 12: 'Straddle', 16: 'Anonymous' }),
  ),
]
