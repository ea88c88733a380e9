import type { MenuEntry, MenuTab } from '#poker/services/protocol/lobbyMessages'
import { TourKind } from '#poker/services/protocol/tournamentCodes'

/** The main categories by their number on the wire. */
export const LOBBY = { CASH: 1, TOURNAMENTS: 2, PRACTICE: 4, PRIVATE: 7 } as const
export type LobbyId = (typeof LOBBY)[keyof typeof LOBBY]

type Tab = [title: string, filterType: number, id: number]
/** The client knows tabs and chips by their ids alone, so each differs from all others of its row. */
const tabs = (list: Tab[]): MenuTab[] =>
  list.map(([title, filterType, id], place) => ({
    id,
    filterType,
    title,
    imageUrl: '',
    position: place + 1,
    active: place === 0,
  }))
/** All tables, or those of one variant. */
const variants = (firstId: number): Tab[] => [
  ['All', 0, firstId],
  ['NHLE', 1, firstId + 1],
  ['PLO', 2, firstId + 2],
  ['5PLO', 17, firstId + 3],
  ['6PLO', 20, firstId + 4],
]
/** A chip's id says what it filters. */
const chips = (titles: Record<number, string>) =>
  tabs(Object.entries(titles).map(([id, title]): Tab => [title, 0, Number(id)]))

const main = (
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
  subCategories: tabs(tabList),
  subTabCategories: chipList,
})

/** The filter type of a main category also names its rows in a table list. */
export const menuList: MenuEntry[] = [
  main(LOBBY.CASH, 19, 'Cash games', 1, variants(1), chips({ 1: 'RIT', 2: 'Straddle', 3: 'Anonymous', 7: 'Turbo' })),
  main(
    LOBBY.TOURNAMENTS,
    210,
    'Tournaments',
    2,
    [
      ['All', 0, 6],
      ['GTD', TourKind.GUARANTEED, 7],
      ['Flight', TourKind.FLIGHT, 8],
      ['Free Roll', TourKind.FREE, 9],
      ['Timer', TourKind.TIMER, 10],
      ['Sit&Go', TourKind.SIT_AND_GO, 16],
      ['Satellite', TourKind.SATELLITE, 17],
      ['Ticket', TourKind.TICKET, 18],
      ['My Tourney', 12, 19],
      ['Bounty', TourKind.BOUNTY, 20],
    ],
    chips({ 8: 'My Tourney', 9: 'Featured', 10: 'Late Reg' }),
  ),
  main(
    LOBBY.PRACTICE,
    4,
    'Practice games',
    3,
    variants(11),
    chips({ 4: 'RIT', 5: 'Straddle', 6: 'Anonymous', 14: 'Turbo' }),
  ),
  main(LOBBY.PRIVATE, 7, 'Private tables', 4, [['All', 0, 21]], chips({ 11: 'RIT', 12: 'Straddle', 16: 'Anonymous' })),
]
