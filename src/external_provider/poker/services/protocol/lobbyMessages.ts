/**
 * Messages of the main lobby (namespace "/ws/mainLobby"), shared by client and server.
 * Formats: request {type, classObj}, response (null, {classObj}), server push {classObj: {action, ...}, timestamp}.
 * In lobby rows, flags are 0 or 1 and times are milliseconds since 1970.
 */
import type { NumberLike } from '#poker/core/toNumber'
import type { ThemeFields } from '#poker/core/ThemeEngineObject'
import type { CustomBetChoice, CustomBetOptions } from './preferences'
import type { AvatarFields } from './seats'

type Flag = 0 | 1

/**
 * Content of the lobby cookie: "UserInfo=", followed by this record as JSON. Keep the order of the fields, because
 * servers may depend on it.
 */
export type LobbyCookie = { authToken: string; additionalParams: { gameParams: string; authToken: string } }

// --- Menu ---

export type MenuTab = {
  id: number
  /**
   * For a tab: the poker variant or tournament type that it shows, or 0 for all. 12 is the tab with the tournaments
   * that the player has registered for. For a main category: the key of its rows in `TableList`.
   */
  filterType: number
  title: string
  imageUrl: string
  /** Display position, starting at 1. */
  position: number
  active: boolean
}

export type MenuEntry = MenuTab & {
  /** The tabs of this main category. */
  subCategories?: MenuTab[]
  /** The category's filter chips: buttons that filter its rows. The button's id determines the filter. */
  subTabCategories?: MenuTab[]
}

// --- Rows ---

type EntryBase = {
  id: number
  lobbyId: number
  gameId: number
  tournamentName: string
  limitCheck: number
  /** "host:port", without a scheme. */
  serverURL: string
  /** 1 real money, 2 play money. */
  coinType: number
  maxPlayers: number
  buyIn: number | null
  entryFee: number | null
}

/** A cash, play money or private table. */
export type TableEntry = EntryBase & {
  smallBlind: number
  bigBlind: number
  minBuyIn: number
  maxBuyIn: number
  currentPlayerCount: number
  /** Ids of the seated players. */
  playersList: number[]
  waitingListUsers: number[]
  anonymousTable: Flag
  straddle: Flag
  runItTwiceTable: Flag
  isTurbo: Flag
  /** Only in grouped lists, where each entry represents a group of similar tables. */
  groupId?: number
  playersCount?: number
}

/** A tournament. `filterType` contains a `TournamentType`, `gameId` the poker variant. */
export type TournamentEntry = EntryBase & {
  filterType: number
  /** 1 or 2 for a bounty tournament, otherwise 0. */
  bountyTournament: number
  bountyAmount: number
  bountyEntryFee: number
  tournamentWinAmount: number
  noOfPlacesPaid: number
  tournamentPlayerCount: number
  tournamentMaxPlayers: number
  /** A `TournamentStatusCode`. */
  tournamentStatus: number
  /** 1 if the receiving player is registered. */
  registrationStatus: number
  tournamentStartTime: number
  lateRegistrationEndTime: number
  tournamentEndTime?: number
  featured: number
  topOfLobbyDisplay: number
  sitAndGo: number
  timerTournament: number
  multiDay: number
  twoDayTournament: number
  dealMaking: number
  isRebuy: number
  isAddon: number
  reEntryTournament: number
  winTheButton: number
  parentTournamentId: number
}

export type TicketEntry = TournamentEntry & { regEndTime: number }

/**
 * A table or tournament as sent by the server. Any field may be missing. The client adds `sortingId` and `headerText`
 * to grouped tournaments.
 */
export type ServerEntry = Partial<TableEntry & TournamentEntry & { sortingId: number; headerText: number }>

/** Tournament entries by group id. */
export type TournamentGroups = Record<string, ServerEntry[]>

// --- Requests and responses ---

type WithSessionId = { sessionId: string }

/** Fields of the client's requests, by request `type`. */
export type LobbyRequests = {
  PlayerInfoRequest: {
    authToken: string
    aliasName: string
    aliasNameRequest: 1
    deviceUniqueId: string
    buildVersion: string
    packVersion: string
    mobileRequest: 1
    isIOSFlag: Flag
    gameType: 1
    appType: 4
    browserName: string
    deviceModel: string
    deviceType: 1 | 2
    operatingSystem: string
    screenSize: string
  }
  TableRequest: WithSessionId & {
    lobbyId: number
    gameId: 0
    gameType: 1
    pcRequest: 0
    SessionId: string
    userId: number | undefined
  }
  /** Stops the live updates of one lobby. */
  LobbyRefreshRemoveRequest: WithSessionId & { lobbyId: number | undefined }
  userPlayedTableRequest: WithSessionId & { gameType: 1; userId: number | undefined }
  PrivateTableRequest: WithSessionId & {
    /** MD5 hash of the password, in lower-case hex. Treat the hash like the password, because it opens the table. */
    password: string
    roomId: number
    gameType: '1'
  }
  AllTicketRequest: WithSessionId & { gameType: 1; userId: number | undefined }
  CashGameGroupTableOpenRequest: WithSessionId & {
    lobbyId: number | undefined
    gameId: number | undefined
    groupId: number | undefined
    coinType: number | undefined
    userId: number | undefined
  }
}

export type LobbyRequestType = keyof LobbyRequests

export type PlayerInfo = {
  errorMessage: '' | null
  errorCode: number
  userId: number
  displayUserName: string
  avatarNumber: NumberLike
  realBalance: number
  playMoneyBalance: number
  realPromoBalance: number
  userPlayedTables: unknown[]
  /** 0: the lobby lists single tables. Any other value: the lobby lists groups of similar tables. */
  quickLobbyView: number
  cashGameGroupingId: number
  tournamentGroupingId: number
  themeEngineObject?: ThemeFields & Pick<AvatarFields, 'avatarImage'>
  customBet?: CustomBetChoice
  customBetOptions?: CustomBetOptions
  menuList: MenuEntry[]
}

/**
 * The response if the profile request is refused. Code 210: the player must choose an alias. Any other code ends the
 * session.
 */
export type PlayerInfoRefusal = { errorMessage: string; errorCode: number }

/** The lobby rows, by the `filterType` of their main category. Don't use the category's id as the key. */
export type TableList = {
  lobbyDetailsMap: Record<string, ServerEntry[]>
  cashGameGroupingDetails: Record<string, ServerEntry[]>
  tournamentGroupingDetails: Record<string, TournamentGroups>
  userPreferredTablesResponseList?: ServerEntry[]
  featuredTablesResponseList?: ServerEntry[]
}

/** The data needed to open a table, except its id. */
export type TableToOpen = {
  lobbyId: number
  gameId: number
  maxPlayers: number
  tournamentName: string
  smallBlind: number
  bigBlind: number
  serverURL: string
}

export type GroupTableDetails = TableToOpen & {
  id: number
  runItTwiceTable: Flag
  potAmount?: number
}

/** `classObj` of the responses, by request `type`. '' means that the acknowledgement has no data. */
export type LobbyResponses = {
  PlayerInfoRequest: PlayerInfo | PlayerInfoRefusal
  TableRequest: TableList
  LobbyRefreshRemoveRequest: ''
  userPlayedTableRequest: ''
  PrivateTableRequest: { status: boolean | Flag }
  AllTicketRequest: { myTicketTournaments: TicketEntry[] }
  CashGameGroupTableOpenRequest: { tableDetails?: GroupTableDetails }
}

// --- Pushes ---

export type TableRowUpdate = {
  id: number
  lobbyId: number
  gameId: number
  maxPlayers: number
  currentPlayerCount: number
  waitingListUsers: number[]
  /** Stacks of the seated players, by name. Empty for an anonymous table. */
  playerRefresh: Record<string, number>
  anonumousPlayers: Record<string, number> | null
}

export type TournamentRowUpdate = {
  id: number
  tournamentPlayerCount: number
  tournamentStatus: number
  /** 1 if the receiving player is registered. May be missing if the registration hasn't changed. */
  registrationStatus?: number
  tournamentStartTime?: number
  tournamentWinAmount?: number
  noOfPlacesPaid?: number
}

/** Added or removed entries, keyed by "1" (tables) or "2" (tournaments), then by game id. {} if there are none. */
export type RefreshDetails<Item> = Record<string, Record<string, Item[]>>

/** Message fields with changes to grouped lists. Don't correct the inconsistent names, because servers send them. */
export const GROUP_CHANGE_FIELDS = {
  removed: [
    'cashGameGroupingRemovedNew',
    'playMoneyCashGameGroupingRemovedNew',
    'playMoneyprivateCashGameGroupingRemovedNew',
    'privateCashGameGroupingRemovedNew',
  ],
  refreshed: [
    'cashGameGroupingRefresh',
    'playMoneyCashGameGroupingRefresh',
    'playMoneyPrivateCashGameGroupingRefresh',
    'privateCashGameGroupingRefresh',
  ],
  added: [
    'cashGameGroupingAddedNew',
    'playMoneyCashGameGroupingAddedNew',
    'privatePlayMoneyCashGameGroupingAddedNew',
    'privateCashGameGroupingAddedNew',
  ],
} as const

export type GroupChangeField = (typeof GROUP_CHANGE_FIELDS)[keyof typeof GROUP_CHANGE_FIELDS][number]

export type TableRefresh = {
  action: 'RoomRefreshResponse' | 'PlayMoneyRingGamesRoomRefreshResponse' | 'privateCashGamesRoomRefreshResponse'
  roomRefreshList: TableRowUpdate[]
  addDetails: RefreshDetails<ServerEntry>
  removeDetails: RefreshDetails<number>
} & { [name in GroupChangeField]?: Record<string, ServerEntry[]> }

/** In the grouped view, all three fields contain tournaments by group id. */
export type TournamentRefresh = {
  action: 'TournamentRoomRefreshResponse'
  roomRefreshList: TournamentRowUpdate[] | TournamentGroups
  addDetails?: RefreshDetails<ServerEntry> | TournamentGroups
  removeDetails?: RefreshDetails<number> | TournamentGroups
}

export type TournamentStatusChange = {
  action: 'UserTournamentStatusResponse'
  tournamentGroupingDetails: TournamentGroups
}

/** A table where the player already has a seat, or where they haven't read their tournament result yet. */
export type PlayedTable = TableToOpen & { ritGame: Flag; tableId: number; tournamentId: number }

export type PlayedCashTables = {
  action: 'CashGamePlayedTablesResponse'
  userId: number
  tableDetails: PlayedTable[] | Record<string, PlayedTable>
}

export type PlayedTournamentTables = { action: 'TournamentGamePlayedTablesResponse'; tableDetails: PlayedTable[] }

export type TournamentStart = TableToOpen & {
  action: 'TournamentTableStartResponse'
  gameType: number
  id: number
  roomId?: number
  tournamentId: number
}

export type GroupTableOpened = { action: 'CashGameGroupTableOpenResponse'; tableDetails?: GroupTableDetails }

/** Identifies the table that a push refers to. `tournamentId` is only valid if `gameType` is 2. */
type TableReference = { gameType: number; tournamentId: number; roomId: number }

export type OwnCards = TableReference & { action: 'PlayerTableCardsResponse'; playerCards: string }

export type OwnTimer = TableReference & { action: 'PlayerTimerResponse'; timerRun: boolean }

export type BalanceChange = { action: 'BalanceRefreshResponse'; realBalance: number; playMoneyBalance: number }

export type AvatarChange = AvatarFields & { action: 'AvatarResponse' }

/** The server has signed the player out. Status 2: the player signed in elsewhere; 4: a server error. */
export type ForcedLogout = { action: 'LogoutResponse'; status: number }

export type LobbyPush =
  | TableRefresh
  | TournamentRefresh
  | TournamentStatusChange
  | PlayedCashTables
  | PlayedTournamentTables
  | TournamentStart
  | GroupTableOpened
  | OwnCards
  | OwnTimer
  | BalanceChange
  | AvatarChange
  | ForcedLogout
  | { action: 'ThemeEngineResponse' }

export type LobbyPushAction = LobbyPush['action']
