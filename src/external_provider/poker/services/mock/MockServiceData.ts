import type { Envelope, Reply } from '#poker/services/protocol/envelope'
import type { MenuEntry, MenuTab, PlayerInfo, ServerEntry, TableList } from '#poker/services/protocol/lobbyMessages'
import { TourKind } from '#poker/services/protocol/tournamentCodes'
import { cashTables, practiceTables } from './cashTables'
import { tournaments } from './tournaments'

type Tab = [title: string, filterType: number, id: number]

const tabOf = ([title, filterType, id]: Tab, place: number): MenuTab => ({
  title,
  imageUrl: '',
  filterType,
  position: place + 1,
  active: place === 0,
  id,
})

/** The variants of the cash and practice tables; tab ids differ across the menu. */
const variants = (firstId: number) =>
  (
    [
      ['All', 0],
      ['NHLE', 1],
      ['PLO', 2],
      ['5PLO', 17],
      ['6PLO', 20],
    ] as const
  ).map(([title, filterType], place): Tab => [title, filterType, firstId + place])

const kinds: Tab[] = [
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
]

const MENU: [main: Tab, tabs: Tab[]][] = [
  [['Cash games', 19, 1], variants(1)],
  [['Tournaments', 210, 2], kinds],
  [['Practice games', 4, 4], variants(11)],
]

const menuList = (): MenuEntry[] =>
  MENU.map(([main, tabs], place) => ({ ...tabOf(main, place), subCategories: tabs.map(tabOf), subTabCategories: [] }))

const player = (): PlayerInfo => ({
  errorMessage: null,
  errorCode: 0,
  userId: 1129,
  displayUserName: 'Robin',
  avatarNumber: '1',
  realBalance: 110_831.33,
  playMoneyBalance: 25_000,
  realPromoBalance: 0,
  userPlayedTables: [],
  quickLobbyView: 0,
  cashGameGroupingId: 0,
  tournamentGroupingId: 0,
  themeEngineObject: {
    soundType: 0,
    vibration: 1,
    backGroundType: 3,
    tableType: 3,
    backCardType: 1,
    frontCardType: 0,
    showHandStrength: 1,
    showBBDetails: 1,
    seatPreferenceDetails: null,
    autoMuck: 1,
    orientation: 1,
    avatarImage: '1',
    showAutoTableSwitching: 0,
  },
  menuList: menuList(),
})

const listed = (filterType: number, entries: ServerEntry[]): TableList => ({
  lobbyDetailsMap: { [filterType]: entries },
  cashGameGroupingDetails: {},
  tournamentGroupingDetails: {},
})

const acknowledge = (classObj: object): Reply => ({ err: null, data: { classObj } })

/** What the lobby is told without a server, by the request's type. Every answer is made anew. */
export const MockServiceData = {
  PlayerInfoRequestResponse: () => acknowledge(player()),
  /** Nothing is the answer for a lobby that is not in the menu. */
  TableRequestResponse({ classObj }: Envelope<{ lobbyId?: unknown }>) {
    if (classObj.lobbyId === 1) return acknowledge(listed(19, cashTables()))
    if (classObj.lobbyId === 2) return acknowledge(listed(210, tournaments()))
    if (classObj.lobbyId === 4) return acknowledge(listed(4, practiceTables()))
    return undefined
  },
}
