import type { LeaveEvent } from '#platform/windows.types'
import type { ActiveTableModel } from './ActiveTableModel'
import type { LobbyCategory, LobbyRow, ProfileInfo, TicketTableRow, TournamentRecord } from './lobbyModel'
import type { PokerEventNames } from './PokerEventNames'
import type { ThemeEngineObject } from './ThemeEngineObject'
import type { NumberLike } from './toNumber'

/** The arguments of each event on the poker layer's event bus, by the event's key in `PokerEventNames`. */
type PokerEventArgs = {
  // The screen
  CHANGE_SCREEN_EVENT: [change: ScreenChange]
  CHANGE_MAIN_EVENT: [change: ScreenChange]
  OPERATIONAL_INTEGRATION: [page: string]
  LAYOUT_UPDATE: [unused: true]
  ON_APP_STATE_CHANGE: [isInFront: boolean]
  THEME_CHANGE_UPDATE: [code?: string | number]
  LANGUAGE_CHANGE_UPDATE: [code?: string]
  DEBUG_EVENTS: [payload: unknown, label: string]

  // Messages and loaders above every screen
  SHOW_MESSAGE: [message: MessagePopup]
  SHOW_DISCONNECTION_POPUP: [isLost: boolean, text?: string]
  SHOW_ERROR_MESSAGE_POPUP: [reason: SessionEndReason]
  LOGOUT_SCREEN_EVENT: []
  LOADER_ANIMATE_EVENT: [loader: LoaderChange]
  INITIAL_LOADER: [isShown: boolean]

  // The player
  ALIAS_UPDATE_INFO: [reply: PlayerInfoReply]
  PLAYER_INFO_UPDATE: [profile: ProfileInfo]
  LOBBY_PROFILE_UPDATE: [profile: ProfileInfo]
  PLAYER_BALANCE_UPDATE: [profile: ProfileInfo]
  AVATAR_UPDATE: [avatar: string]
  MYTICKET_UPDATE: [tickets: TicketTableRow[]]

  // The lobby
  LOBBY_CATEGORY_UPDATE: [categories: LobbyCategory[]]
  LOBBY_SUB_CATEGORY: [categories?: LobbyCategory[]]
  LOBBY_BALANCE_BANNER_UPDATE: [main?: LobbyCategory]
  MAIN_CATEGORY_CLICK_UPDATE: [unused: object]
  LOBBY_TABLE_LISTING_UPDATE: [list: { tableList: LobbyRow[]; isRefreshTable: boolean; preserveSelection?: boolean }]
  LOBBY_TABLE_LOADER: [isShown: boolean, fadesIn: boolean]
  LOBBY_SHIMMER_LOADER: [isShown: false]
  LOBBY_FILTER_UPDATE: []
  SHOW_FILTER_POPUP: [isShown: boolean]
  OPEN_COMING_SOON: [isShown: boolean]
  OPEN_LOBBY_MENU: [name: string]
  OPEN_LOGOUT_MODEL: [isShown: boolean]
  OPEN_LOBBY_PASSWORD_MODEL: [popup: { status: boolean; tableData?: LobbyRow | ActiveTableModel }]
  MAIN_LOBBY_SOCKET_PAUSE_ACTION: [isPaused: boolean]

  // The open tables
  ACTIVE_TABLE_CHANGE_EVENT: []
  OPEN_NEW_GAME_TABLE: [boardId: string]
  ON_TABLE_EXIT: [formerIndex: number]
  ON_ACTIVE_TABLE_CLICK: [table: { boardId: string }]
  ON_ACTIVE_TABLE_UPDATE: [unused: true]
  UPDATE_ACTIVE_TABLES: [indexes: number[], unused: boolean]
  GAME_EXIT_POPUP: [table: ActiveTableModel, event: LeaveEvent]
  /** `kind` is one of `StaticKey.GAME_POPUP_TYPE`. Kinds without options may get `true` instead. */
  SHOW_GAME_COMMON_POPUP: [kind: number, options?: PopupOptions | true, message?: unknown]
  CLOSE_CUSTOM_BETTING: []
  TABLE_SCROLL_UPDATE: [canScroll: boolean]
  THEME_ENGINE_CHANGE_UPDATE: [theme: ThemeEngineObject]
  THEME_ENGINE_CHANGE_CARD: [theme: ThemeEngineObject]
  THEME_TABLE_UPDATE: [index: number]
  THEME_CARD_FRONT_UPDATE: [index: number]
  THEME_CARD_BACK_UPDATE: [index: number]

  // The tournament page
  OPEN_TOURNAMET_DETAILS_PAGE: [tournament: TournamentRecord]
  SHOW_LOADER_IN_TOURNAMENT_DETAILS: [isShown: boolean]
  REFRESH_TOURNAMENT_DETAIL_FOOTER: [unused: true]
  REFRESH_SATELLITE: [unused: true]
  SET_SHOW_ACTION_POPUP: [isShown: boolean]
  SET_HEADER_TOPIC: [title: string, id?: number, description?: string]
  OPEN_BLIND_STRUCTURE: [isShown: boolean]
  SHOW_SATELLITE_PAGE: [isShown: boolean]
  INDEX_CHANGED: [tab: { roundIndex: number; previousIndex: number }]
  PAYOUT_POPUP: [payouts: Payouts]
}

/** Events whose name ends in "_" and an id. */
type IndexedEventArgs = {
  /** The event name ends in the board id. */
  UPDATE_ACTIVE_TABLE: [table: ActiveTableModel]
  /** The event name ends in the main category's `dataKey`. */
  MAIN_CATEGORRY_BTN_ACTIVE: [isSelected: boolean]
  /** The event name ends in the tab's id. */
  SUB_CATEGORRY_BTN_ACTIVE: [isSelected: boolean]
  /** The event name ends in the filter chip's id. */
  SUB_TAB_BTN_ACTIVE: [isSelected: boolean]
  /** The event name ends in the index of a tab on the tournament page. */
  TOURNAMENT_INFO_UPDATE: [unused: object | true]
}

type EventNames = typeof PokerEventNames
export type PokerEvent = keyof PokerEventArgs
export type PokerEvents = { [Event in PokerEvent as EventNames[Event]]: PokerEventArgs[Event] } & {
  [Event in keyof IndexedEventArgs as `${EventNames[Event]}_${string}`]: IndexedEventArgs[Event]
}

/** `tableModel` is the tournament to show. */
export type ScreenChange = { screenName: string; tableModel?: TournamentRecord }

export type LoaderChange = { status: boolean; text?: string; showLoaderBgColor?: boolean }

/** A popup with an OK button, which runs `onOkay`. With `laterText`, the popup has a second button. */
export type MessagePopup = {
  status: boolean
  message: string
  onOkay?: () => void
  okayText?: string
  onLater?: () => void
  laterText?: string
  heading?: string
  /** Hides the OK button, for example while an update is downloading. */
  isWaiting?: boolean
}

/** The server's response to a profile request. */
export type PlayerInfoReply = { data: { classObj: { errorCode?: number; errorMessage: string | null } } }

/** A text, the server's logout message with its `status`, or the response to a refused profile request. */
export type SessionEndReason = string | { status?: number; data?: Partial<PlayerInfoReply['data']> }

/** Whether to open or close the popup, and its table. */
export type PopupOptions = {
  status?: boolean
  boardId?: string
  roomId?: number
  lobbyId?: number
  playerType?: number
}

export type Payouts = {
  currency: string
  totalPrize: number
  rows: { place: number; percent: NumberLike; prize: number }[]
}
