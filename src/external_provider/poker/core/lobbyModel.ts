import type { NumberLike } from './toNumber'

/** Types of the lobby's data in the store: the player, the categories and the tables. */

/** A main category, one of its tabs ("MIDDLE") or one of its filter chips ("SUB", buttons that filter the rows). */
export type LobbyCategory = {
  id: number
  /** For a main category: key of its rows in the server's lists. For a tab: the value to filter by, or 0 for all. */
  dataKey: number
  /** For a main category: its position on screen. For a tab or filter chip: its index in the server's list. */
  index: number
  title: string
  /** An empty string only in placeholder categories. */
  type: 'MAIN' | 'MIDDLE' | 'SUB' | ''
  imageUrl: string
  position: number
  highlight: boolean
  shimmer: boolean
  /** The tabs. Only main categories have them. */
  middleCategories?: LobbyCategory[]
  /** The filter chips, buttons that filter the rows. Only main categories have them. */
  subCategories?: LobbyCategory[]
}

/** Profile of the signed-in player, from the lobby server. */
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
  /** 0 lists every table, any other value lists groups of similar tables. */
  quickLobbyView: number
  cashGameGroupingId: number
  tournamentGroupingId: number
}

/** A labelled value in a lobby row. `icon` is a value of `LOBBY_ICONS`. */
export type InfoCell = { icon: string; title: string; value: NumberLike | undefined }

/** A table or a tournament in the lobby's list. Servers don't always send the optional fields. */
export type LobbyRow = {
  /** Blinds such as "25/50", for the "Blinds" filter. */
  dataBlind: string
  /** Buy-in range for the "Buy-In" filter, from "1" (micro) to "4" (high). */
  dataBuyIn: string
  roomId: number
  lobbyId: number
  limitCheck?: NumberLike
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
  /** For a table: the poker variant. For a tournament: the tournament type. */
  gameId?: number
  /** The poker variant, for tables and tournaments. */
  tourGameId?: number
  /** "host:port" of the table's server, which receives the session id. Check it with `toGameServerUrl` first. */
  serverURL: string
  tournamentWinAmount?: number
  /** For a tournament, this includes the entry fee. */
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
  /** "0" if the table is empty, otherwise "1". */
  emptyTable: '0' | '1'
  /** "0" if no seat is free, otherwise "2". */
  fullTable: '0' | '2'
  /** The result of `updateTourGameFeature` for a tournament, 0 for a table. */
  tourGameFeatures: { value: string }[] | 0
  groupId?: number
  coinType?: number
  sortingId?: number
  /** In the first row of a tournament group: the group's id, for the header above the row. In the other rows: 9. */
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

/** The data needed to open a tournament page. */
export type TournamentRecord = {
  tournamentId: number
  /** The same as `tournamentId`. Identifies the tournament's connection. */
  roomId: number
  serverURL: string
  tournamentName: string
  gameId?: number
}

/** One of the player's tournament tickets. */
export type TicketTableRow = TournamentRecord & {
  /** A value of `TournamentStatusCode`. */
  tourStatus?: NumberLike
  tourWinAmount: string
  noOfPlacesPaid?: NumberLike
  tournamentRegEndTime: string
  isSng: boolean
  isCompletedTourney: boolean
  isCompleted: boolean
}

/** A choice in a lobby filter group. The id "0" stands for "All". */
export type FilterItem = {
  parentId: number
  id: string
  title: string
  selected: boolean
  filterType: 'SUB'
  filterName?: string
  /** The field of a lobby row that this filter compares. */
  filterKey: keyof LobbyRow | ''
}

export type FilterGroup = {
  id: string
  /** The key of the group's icon, and of its title in the player's language. */
  name: 'players' | 'blinds' | 'buyin' | 'tables' | 'status' | 'games' | 'features'
  /** The title in English. */
  title: string
  filterType: 'MAIN'
  /** Whether this group is open in the filter popup. */
  selected: boolean
  subFilters: FilterItem[]
}
