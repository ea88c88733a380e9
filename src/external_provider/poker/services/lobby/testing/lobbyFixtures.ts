import { createDefaultThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { StaticKey } from '#poker/core/StaticKey'
import type {
  MenuEntry,
  MenuTab,
  PlayerInfo,
  TableEntry,
  TournamentEntry,
} from '#poker/services/protocol/lobbyMessages'
import { createLobbyProfileModelData } from '../profile'
import { createLobbyTable } from '../rows'

const createMenuTab = (id: number, filterType: number, position: number): MenuTab => ({
  id,
  filterType,
  position,
  title: `tab ${id}`,
  imageUrl: '',
  active: position === 1,
})

/** The lobby's categories, as the server sends them. Each tab has a unique id, and so has each filter chip. */
export const menuList: MenuEntry[] = [
  {
    ...createMenuTab(1, 19, 1),
    title: 'Cash games',
    subCategories: [createMenuTab(1, 0, 1), createMenuTab(2, 1, 2), createMenuTab(3, 2, 3)],
    subTabCategories: [createMenuTab(1, 0, 1), createMenuTab(2, 0, 2), createMenuTab(3, 0, 3), createMenuTab(7, 0, 4)],
  },
  {
    ...createMenuTab(2, 210, 2),
    title: 'Tournaments',
    subCategories: [createMenuTab(6, 0, 1), createMenuTab(7, 1, 2), createMenuTab(19, 12, 3)],
    subTabCategories: [createMenuTab(8, 0, 1), createMenuTab(9, 0, 2), createMenuTab(10, 0, 3)],
  },
  { ...createMenuTab(4, 4, 3), title: 'Practice games', subCategories: [], subTabCategories: [createMenuTab(4, 0, 1)] },
]

export const createPlayerInfo = (overrides: Partial<PlayerInfo> = {}): PlayerInfo => ({
  errorMessage: null,
  errorCode: 0,
  userId: 42,
  displayUserName: 'Ada',
  avatarNumber: '3',
  realBalance: 500,
  playMoneyBalance: 900,
  realPromoBalance: 0,
  userPlayedTables: [],
  quickLobbyView: 0,
  cashGameGroupingId: 0,
  tournamentGroupingId: 0,
  themeEngineObject: createDefaultThemeEngineObject(),
  menuList,
  ...overrides,
})

/** Resets the lobby's state, then stores a player's profile, as after signing in. */
export function enterLobby(overrides?: Partial<PlayerInfo>) {
  StaticKey.LOBBY_MAIN_CATEGORY = undefined
  StaticKey.LOBBY_MIDDLE_CATEGORY = undefined
  StaticKey.LOBBY_SUB_CATEGORY = undefined
  StaticKey.LOBBY_TABLE_MODAL_DATA = []
  StaticKey.CASH_PRACTICE_FILTER_DATA = []
  StaticKey.TOURNAMENT_FILTER_DATA = []
  return createLobbyProfileModelData(createPlayerInfo(overrides))!
}

export const createTableEntry = (overrides: Partial<TableEntry> = {}): TableEntry => ({
  id: 101,
  lobbyId: 1,
  gameId: 1,
  tournamentName: 'Oak',
  limitCheck: 0,
  serverURL: 'localhost:8080',
  coinType: 1,
  maxPlayers: 6,
  buyIn: null,
  entryFee: null,
  smallBlind: 1,
  bigBlind: 2,
  minBuyIn: 100,
  maxBuyIn: 400,
  currentPlayerCount: 2,
  playersList: [5, 6],
  waitingListUsers: [],
  anonymousTable: 0,
  straddle: 0,
  runItTwiceTable: 0,
  isTurbo: 0,
  ...overrides,
})

export const createTournamentEntry = (overrides: Partial<TournamentEntry> = {}) =>
  ({
    id: 201,
    lobbyId: 2,
    gameId: 1,
    filterType: 1,
    tournamentName: 'Sunday',
    buyIn: 100,
    entryFee: 10,
    tournamentStatus: 1,
    registrationStatus: 0,
    tournamentPlayerCount: 4,
    tournamentMaxPlayers: 90,
    tournamentWinAmount: 5000,
    ...overrides,
  }) as TournamentEntry

/** Fills the lobby's list with these tables or tournaments. */
export const fillLobbyList = (...entries: (Partial<TableEntry> | Partial<TournamentEntry>)[]) =>
  (StaticKey.LOBBY_TABLE_MODAL_DATA = entries.map((entry, n) => createLobbyTable({ id: n + 1, ...entry })))
