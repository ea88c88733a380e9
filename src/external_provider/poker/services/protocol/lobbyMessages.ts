/**
 * Everything said on the main-lobby socket (namespace "/ws/mainLobby"), for client and server alike.
 * A request is {type, classObj}, its acknowledgement (null, {classObj}), a push {classObj: {action, ...}, timestamp}.
 * Flags of a row are 0 or 1, times milliseconds since 1970.
 */
import type { Num } from '#poker/core/num'
import type { ThemeFields } from '#poker/core/ThemeEngineObject'
import type { CustomBetChoice, CustomBetOptions } from './preferences'
import type { AvatarFields } from './seats'

type Flag = 0 | 1

/** The cookie's text is "UserInfo=" and this record as JSON, its members in this order. */
export type LobbyCookie = { authToken: string; additionalParams: { gameParams: string; authToken: string } }

// --- Menu ---

export type MenuTab = {
  id: number
  /** What a tab shows: a variant of cash games, a kind of tournaments; 0 shows all. */
  filterType: number
  title: string
  imageUrl: string
  /** Display order, from 1. */
  position: number
  active: boolean
}

export type MenuEntry = MenuTab & {
  /** The tabs under the main bar. */
  subCategories?: MenuTab[]
  /** The chips beside them; their ids choose the quick filter. */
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
  /** 1 cash, 2 practice. */
  coinType: number
  maxPlayers: number
  buyIn: number | null
  entryFee: number | null
}

/** A table of the cash, practice and private lobbies. */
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
  /** Only in grouped lists: one entry stands for a group of like tables. */
  groupId?: number
  playersCount?: number
}

/** A tournament: `filterType` is its `TourKind`, `gameId` its variant. */
export type TournamentEntry = EntryBase & {
  filterType: number
  /** 1 and 2 are bounty tournaments. */
  bountyTournament: number
  bountyAmount: number
  bountyEntryFee: number
  tournamentWinAmount: number
  noOfPlacesPaid: number
  tournamentPlayerCount: number
  tournamentMaxPlayers: number
  /** A `TourStatus`. */
  tournamentStatus: number
  /** 1: this player is registered. */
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

/** How the client reads an entry: either kind, any field missing. Grouped tournament entries carry two fields more. */
export type ServerEntry = Partial<TableEntry & TournamentEntry & { sortingId: number; headerText: number }>

/** Tournament entries by the id of their group. */
export type TournamentGroups = Record<string, ServerEntry[]>

// --- Requests and their answers ---

type Asked = { sessionId: string }

/** What the client asks, by the request's `type`. */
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
  TableRequest: Asked & {
    lobbyId: number
    gameId: 0
    gameType: 1
    pcRequest: 0
    SessionId: string
    userId: number | undefined
  }
  /** Stops the refreshes of one lobby. */
  LobbyRefreshRemoveRequest: Asked & { lobbyId: number | undefined }
  userPlayedTableRequest: Asked & { gameType: 1; userId: number | undefined }
  PrivateTableRequest: Asked & {
    /** 32 lower-case hexadecimal characters; as good as the password itself. */
    password: string
    roomId: number
    gameType: '1'
  }
  AllTicketRequest: Asked & { gameType: 1; userId: number | undefined }
  CashGameGroupTableOpenRequest: Asked & {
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
  avatarNumber: Num
  realBalance: number
  playMoneyBalance: number
  realPromoBalance: number
  userPlayedTables: unknown[]
  /** 0 lists every table, anything else groups of like tables. */
  quickLobbyView: number
  cashGameGroupingId: number
  tournamentGroupingId: number
  themeEngineObject?: ThemeFields & Pick<AvatarFields, 'avatarImage'>
  customBet?: CustomBetChoice
  customBetOptions?: CustomBetOptions
  menuList: MenuEntry[]
}

/** Code 210 asks for an alias; any other ends the session. */
export type PlayerInfoRefusal = { errorMessage: string; errorCode: number }

/** Rows stand under the `filterType` of their main category, not under its id. */
export type TableList = {
  lobbyDetailsMap: Record<string, ServerEntry[]>
  cashGameGroupingDetails: Record<string, ServerEntry[]>
  tournamentGroupingDetails: Record<string, TournamentGroups>
  userPreferredTablesResponseList?: ServerEntry[]
  featuredTablesResponseList?: ServerEntry[]
}

/** What a client has to know of a table to open it. */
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

/** The answer's `classObj`, by the request's `type`; '' is an acknowledgement without one. */
export type LobbyAnswers = {
  PlayerInfoRequest: PlayerInfo | PlayerInfoRefusal
  TableRequest: TableList
  LobbyRefreshRemoveRequest: ''
  userPlayedTableRequest: ''
  PrivateTableRequest: { status: boolean | Flag }
  AllTicketRequest: { myTicketTournaments: TicketEntry[] }
  CashGameGroupTableOpenRequest: { tableDetails?: GroupTableDetails }
}

// --- Pushes ---

export type TableCount = {
  id: number
  lobbyId: number
  gameId: number
  maxPlayers: number
  currentPlayerCount: number
  waitingListUsers: number[]
  /** Stacks by the seated players' names. */
  playerRefresh: Record<string, number>
  anonumousPlayers: Record<string, number> | null
}

export type TournamentCount = {
  id: number
  tournamentPlayerCount: number
  tournamentStatus: number
  /** Of the player who reads it; without it his own state stays. */
  registrationStatus?: number
  tournamentStartTime?: number
  tournamentWinAmount?: number
  noOfPlacesPaid?: number
}

/** By "1" (tables of any lobby) or "2" (tournaments), then by game id; {} when there is nothing. */
export type RefreshDetails<Item> = Record<string, Record<string, Item[]>>

/** Changes of grouped table lists. The uneven names are those on the wire. */
export const GROUP_CHANGES = {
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

export type GroupChange = (typeof GROUP_CHANGES)[keyof typeof GROUP_CHANGES][number]

export type TableRefresh = {
  action: 'RoomRefreshResponse' | 'PlayMoneyRingGamesRoomRefreshResponse' | 'privateCashGamesRoomRefreshResponse'
  roomRefreshList: TableCount[]
  addDetails: RefreshDetails<ServerEntry>
  removeDetails: RefreshDetails<number>
} & { [name in GroupChange]?: Record<string, ServerEntry[]> }

/** In the grouped view all three parts are entries by the id of their group. */
export type TournamentRefresh = {
  action: 'TournamentRoomRefreshResponse'
  roomRefreshList: TournamentCount[] | TournamentGroups
  addDetails?: RefreshDetails<ServerEntry> | TournamentGroups
  removeDetails?: RefreshDetails<number> | TournamentGroups
}

export type TournamentStatusChange = {
  action: 'UserTournamentStatusResponse'
  tournamentGroupingDetails: TournamentGroups
}

/** A table at which the player already holds a seat. */
export type PlayedTable = TableToOpen & { ritGame: Flag; tableId: number; tournamentId: number }

export type CashTablesPlayed = {
  action: 'CashGamePlayedTablesResponse'
  userId: number
  tableDetails: PlayedTable[] | Record<string, PlayedTable>
}

export type TournamentTablesPlayed = { action: 'TournamentGamePlayedTablesResponse'; tableDetails: PlayedTable[] }

export type TournamentStart = TableToOpen & {
  action: 'TournamentTableStartResponse'
  gameType: number
  id: number
  roomId?: number
  tournamentId: number
}

export type GroupTableOpened = { action: 'CashGameGroupTableOpenResponse'; tableDetails?: GroupTableDetails }

/** Which open table a push is about; `tournamentId` counts when `gameType` is 2. */
type OfTable = { gameType: number; tournamentId: number; roomId: number }

export type OwnCards = OfTable & { action: 'PlayerTableCardsResponse'; playerCards: string }

export type OwnTimer = OfTable & { action: 'PlayerTimerResponse'; timerRun: boolean }

export type BalanceChange = { action: 'BalanceRefreshResponse'; realBalance: number; playMoneyBalance: number }

export type AvatarChange = AvatarFields & { action: 'AvatarResponse' }

/** Status 2: the same player signed in elsewhere; 4: a server error. */
export type LoggedOut = { action: 'LogoutResponse'; status: number }

export type LobbyPush =
  | TableRefresh
  | TournamentRefresh
  | TournamentStatusChange
  | CashTablesPlayed
  | TournamentTablesPlayed
  | TournamentStart
  | GroupTableOpened
  | OwnCards
  | OwnTimer
  | BalanceChange
  | AvatarChange
  | LoggedOut
  | { action: 'ThemeEngineResponse' }

export type LobbyPushAction = LobbyPush['action']
