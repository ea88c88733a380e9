/*
 * Builds the replies that a connection without a server gives to lobby requests. The player info
 * carries the menu, whose main categories have the ids 1, 2 and 4. A table request picks the cash,
 * tournament or practice list by the same ids, and the reply files the rows under the filter type
 * of that category. The numbers in the menu and in the table replies therefore have to change
 * together.
 */
import type { Envelope, Reply } from '#poker/services/protocol/envelope'
import type { MenuEntry, MenuTab, PlayerInfo, ServerEntry, TableList } from '#poker/services/protocol/lobbyMessages'
import { TournamentType } from '#poker/services/protocol/tournamentCodes'
import { createCashTables, createPracticeTables } from './cashTables'
import { createTournaments } from './tournaments'

type Tab = [title: string, filterType: number, id: number]

/**
 * Serves both main categories and their tabs. The first item of each list is the active one, so
 * "All" is active in every category, not just in the first.
 */
const toMenuTab = ([title, filterType, id]: Tab, index: number): MenuTab => ({
  title,
  imageUrl: '',
  filterType,
  position: index + 1,
  active: index === 0,
  id,
})

/** Returns a tab for all tables and one for each poker variant, with ids from `firstId`. */
const createVariantTabs = (firstId: number) =>
  (
    [
      ['All', 0],
      ['NHLE', 1],
      ['PLO', 2],
      ['5PLO', 17],
      ['6PLO', 20],
    ] as const
  ).map(([title, filterType], index): Tab => [title, filterType, firstId + index])

/**
 * The ids 6 to 10 and 16 to 20 leave 1 to 5 and 11 to 15 to the variant tabs, so no two tabs in
 * the menu share an id.
 */
const tournamentTabs: Tab[] = [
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
]

const MENU: [main: Tab, tabs: Tab[]][] = [
  [['Cash games', 19, 1], createVariantTabs(1)],
  [['Tournaments', 210, 2], tournamentTabs],
  [['Practice games', 4, 4], createVariantTabs(11)],
]

const createMenu = (): MenuEntry[] =>
  MENU.map(([main, tabs], index) => ({
    ...toMenuTab(main, index),
    subCategories: tabs.map(toMenuTab),
    subTabCategories: [],
  }))

const createPlayerInfo = (): PlayerInfo => ({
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
  menuList: createMenu(),
})

/**
 * The key is the filter type of the main category, not its id: the cash tables have lobby id 1 but
 * are stored under 19.
 */
const createTableList = (filterType: number, entries: ServerEntry[]): TableList => ({
  lobbyDetailsMap: { [filterType]: entries },
  cashGameGroupingDetails: {},
  tournamentGroupingDetails: {},
})

const createReply = (classObj: object): Reply => ({ err: null, data: { classObj } })

/** Canned responses for the lobby, by request type. Each call creates new objects, so callers can modify them. */
export const MockServiceData = {
  PlayerInfoRequestResponse: () => createReply(createPlayerInfo()),
  /** Returns undefined for an unknown lobby id. */
  TableRequestResponse({ classObj }: Envelope<{ lobbyId?: unknown }>) {
    // The comparison is strict, so the string '1' matches no list. `MockManagerService` turns the
    // undefined result into a reply without an error and without a `classObj`, not into a refusal.
    if (classObj.lobbyId === 1) return createReply(createTableList(19, createCashTables()))
    if (classObj.lobbyId === 2) return createReply(createTableList(210, createTournaments()))
    if (classObj.lobbyId === 4) return createReply(createTableList(4, createPracticeTables()))
    return undefined
  },
}
