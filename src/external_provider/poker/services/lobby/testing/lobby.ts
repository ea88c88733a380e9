import { defaultThemeEngineObject } from '#poker/core/ThemeEngineObject'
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

const tab = (id: number, filterType: number, position: number): MenuTab => ({
  id,
  filterType,
  position,
  title: `tab ${id}`,
  imageUrl: '',
  active: position === 1,
})

/** The menu as the server writes it: all ids differ, the first of each list is active. */
export const menuList: MenuEntry[] = [
  {
    ...tab(1, 19, 1),
    title: 'Cash games',
    subCategories: [tab(1, 0, 1), tab(2, 1, 2), tab(3, 2, 3)],
    subTabCategories: [tab(1, 0, 1), tab(2, 0, 2), tab(3, 0, 3), tab(7, 0, 4)],
  },
  {
    ...tab(2, 210, 2),
    title: 'Tournaments',
    subCategories: [tab(6, 0, 1), tab(7, 1, 2), tab(19, 12, 3)],
    subTabCategories: [tab(8, 0, 1), tab(9, 0, 2), tab(10, 0, 3)],
  },
  { ...tab(4, 4, 3), title: 'Practice games', subCategories: [], subTabCategories: [tab(4, 0, 1)] },
]

export const playerInfo = (more: Partial<PlayerInfo> = {}): PlayerInfo => ({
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
  themeEngineObject: defaultThemeEngineObject(),
  menuList,
  ...more,
})

/** Forgets the player and his lobby, then lets him in. */
export function enterLobby(more?: Partial<PlayerInfo>) {
  StaticKey.LOBBY_MAIN_CATEGORY = undefined
  StaticKey.LOBBY_MIDDLE_CATEGORY = undefined
  StaticKey.LOBBY_SUB_CATEGORY = undefined
  StaticKey.LOBBY_TABLE_MODAL_DATA = []
  StaticKey.CASH_PRACTICE_FILTER_DATA = []
  StaticKey.TOURNAMENT_FILTER_DATA = []
  return createLobbyProfileModelData(playerInfo(more))!
}

export const tableEntry = (more: Partial<TableEntry> = {}): TableEntry => ({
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
  ...more,
})

export const tournamentEntry = (more: Partial<TournamentEntry> = {}) =>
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
    ...more,
  }) as TournamentEntry

/** Puts tables into the list, as a table list does. */
export const show = (...entries: (Partial<TableEntry> | Partial<TournamentEntry>)[]) =>
  (StaticKey.LOBBY_TABLE_MODAL_DATA = entries.map((entry, n) => createLobbyTable({ id: n + 1, ...entry })))
