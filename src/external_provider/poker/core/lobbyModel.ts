import type { Num } from './num'

/** The records of the lobby that the store holds: who plays, what the menu offers, which tables there are. */

/** A main category, one of its tabs ("MIDDLE") or one of its chips ("SUB"). */
export type LobbyCategory = {
  id: number
  /** A main category's rows stand under it in the server's lists; a tab filters by it, 0 shows all. */
  dataKey: number
  /** Main: the display position. Tab and chip: the place in the server's list, before sorting. */
  index: number
  title: string
  /** "" only while the lobby is still loading. */
  type: 'MAIN' | 'MIDDLE' | 'SUB' | ''
  imageUrl: string
  position: number
  highlight: boolean
  shimmer: boolean
  /** The tabs, on main categories only. */
  middleCategories?: LobbyCategory[]
  /** The chips, on main categories only. */
  subCategories?: LobbyCategory[]
}

/** The signed-in player as the lobby server describes him. */
export type ProfileInfo = {
  username: string
  userId: number
  avatar: string
  realBalance: number
  promoBalance: number
  practiceBalance: number
  userPlayedTables: unknown
  errorText: string | null
  errorCode: number
  categories: LobbyCategory[]
  /** 0 lists every table, anything else groups of like tables. */
  quickLobbyView: number
  cashGameGroupingId: number
  tournamentGroupingId: number
}

/** One captioned value of a row; `icon` is a value of `LOBBY_ICONS`. */
export type InfoCell = { icon: string; title: string; value: Num | undefined }

/** A table or a tournament in the lobby's list. Values that the server left out stay missing. */
export type LobbyRow = {
  /** "25/50": what the Blinds filter compares. */
  dataBlind: string
  /** Buy-in band "1" to "4". */
  dataBuyIn: string
  roomId: number
  lobbyId: number
  limitCheck?: Num
  anonymousTable: boolean
  straddle: boolean
  runItTwiceTable: boolean
  smallBlind: number
  bigBlind: number
  tournamentName: string
  minBuyIn: number
  maxBuyIn: number
  tournamentPlayerCount: number
  tournamentMaxPlayerCount: number
  currentPlayerCount?: number
  maxPlayers: number
  waitingListUsersLength: number
  /** Table: the variant. Tournament: its kind. */
  gameId?: number
  /** The variant, in both. */
  tourGameId?: number
  /** Who receives the session id: it goes to the table's transport only, which checks it. */
  serverURL: string
  tournamentWinAmount?: number
  /** Of a tournament the entry fee is in it. */
  buyIn?: number | null
  entryFee?: number | null
  tournamentStatus?: number
  tournamentStartTime?: number
  midFilterType: 0
  tournamentId: number
  registrationStatus?: number
  tourStatus?: number
  isBountyTournamnet?: number
  lobbyTableConfig: InfoCell[]
  tourFilterType?: number
  tournamentFilterStatus?: number
  /** A value of `CASH_GAME_STATUS`; 0 for a tournament. */
  cashGameStatus: number
  topOfLobbyDisplay?: number
  featured?: number
  /** "0" nobody sits there, "1" somebody does. */
  emptyTable: '0' | '1'
  /** "0" no seat is free, "2" some are. */
  fullTable: '0' | '2'
  /** Feature cells of a tournament, 0 for a table. */
  tourGameFeatures: { value: string }[] | 0
  groupId?: number
  coinType?: number
  sortingId?: number
  /** Grouped tournaments: the group of its first row, 9 on the rows below. */
  headerText?: number
  turbo: boolean
  playersCount: number
  tournamentWinnerCount: number
  lateRegAvailable: boolean
  lateRegistrationEndTime?: number
  sitAndGo?: number
  timerTournament?: number
  winTheButton?: number
  bountyTournament?: number
  parentTournamentId?: number
  dealMaking?: number
  twoDayTournament?: number
  tournamentEndTime?: number
}

/** One choice of the lobby filter; "0" stands for "All". */
export type FilterItem = {
  parentId: number
  id: string
  title: string
  selected: boolean
  filterType: 'SUB'
  filterName?: string
  /** The row's field it is compared with. */
  filterKey: keyof LobbyRow | ''
}

export type FilterGroup = {
  id: string
  /** Where the popup finds its icon, and its title in the player's language. */
  name: 'players' | 'blinds' | 'buyin' | 'tables' | 'status' | 'games' | 'features'
  /** In English. */
  title: string
  filterType: 'MAIN'
  /** The group that the popup shows. */
  selected: boolean
  subFilters: FilterItem[]
}
