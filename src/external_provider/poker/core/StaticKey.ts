import { OperatorCommunication } from '#shared/bridge/OperatorCommunication'
import { EventEmitter } from '#shared/EventEmitter'
import type { ActiveTableModel } from './ActiveTableModel'
import type {
  BetChipAnchor,
  BySeat,
  ChipConstants,
  ChipMerge,
  ChipWidths,
  CardPlace,
  Offset,
  Point,
  SeatCards,
  WinnerChipOffset,
} from './BoardGeometry'
import { EnvironmentInfo, platformName, type SocketConfig } from './environment'
import { emptyHandHistory } from './HandHistory'
import type { FilterGroup, LobbyCategory, LobbyRow, ProfileInfo } from './lobbyModel'
import type { Num } from './num'
import { PokerTexts, type PokerTextTable } from './texts/PokerTexts'
import { defaultThemeEngineObject } from './ThemeEngineObject'

export const DEFAULT_LANGUAGE_CODE = 'en'
export const DEFAULT_THEME_CODE = 0
export const THEME_CODE = { LIGHT: '', DARK: '_dt1' } as const
/** Where the device keeps the player's choice. */
export const THEME_KEY = 'themeData'

/** The game server that the launcher names, in part or whole. */
export type GameServerConfig = Partial<SocketConfig> & { server?: string }

/** What the launcher hands over for the player who is signed in. */
export type ClientParams = {
  sessionId?: string
  displayPlayerName?: string
  serverConfig?: GameServerConfig | null
  [field: string]: unknown
}

/** "p" portrait, "l" landscape, "d" desktop: the beginning of every style key. */
export type OrientationType = 'p' | 'l' | 'd'

const startSize = () => ({ width: 960, height: 540, x: 0, y: 0 })

/** Entries for a lobby that has not answered yet. */
const placeholderCategories = (count: number): LobbyCategory[] =>
  Array.from({ length: count }, () => ({
    id: 0,
    dataKey: 0,
    index: 0,
    title: '',
    imageUrl: '',
    position: 0,
    type: '',
    highlight: false,
    shimmer: true,
  }))

/** For 4, 6, 8, 10, 12 and more entries. */
const FONT_SIZES = [
  [19.91624125, 17.55171109, 15.18718094, 13.82265078, 10.458120624, 8.093590468],
  [11.64039199, 10.310342993, 8.980293994, 7.650244995, 6.320195996, 4.990146997],
]

/** What every part of the poker layer shares. It holds data; whoever needs a value reads and writes the field itself. */
export class StaticKey {
  /** The poker layer's own bus; the launcher never touches it. */
  static readonly GLOBAL_EMITTER = new EventEmitter()
  /** A browser has no native side to run animations on. */
  static readonly USE_NATIVE_DRIVER = platformName !== EnvironmentInfo.os.web

  // Words and look
  static readonly COMPLETE_LOCAL_DATA: Record<string, PokerTextTable> = PokerTexts
  /** Empty until the first languageChangeUpdate, so texts are read while drawing or building, never at load. */
  static LOCALE_DATA = {} as PokerTextTable
  /** Texts by error code. No language has any yet, so a look-up finds nothing and the server's own message shows. */
  static readonly ERROR_TEXT: Readonly<Record<string, unknown>> = {}
  static readonly ERROR_DATA: { fit_error_codes: Readonly<Record<string, unknown>> } = { fit_error_codes: {} }
  static readonly CLIENT_ERROR_TEXT: Readonly<Record<string, unknown>> = {}
  /** Ending of the dark style keys; the light theme has the empty text. */
  static THEME_TYPE = '_dt1'

  // What the launcher hands over
  static sockConClientParams: ClientParams = {}
  static sockConGameParams: string | object | undefined = {}
  static GAME_SERVER_CONFIG: GameServerConfig | null | undefined = null
  static autoLoginToken = ''
  static selectedIndexInGame: { id?: number; subCategoryId?: number; midCategoryId?: number } | null | undefined
  static tournamentInfo: Record<string, unknown> = {}

  // The player and the lobby
  static PROFILE_INFO_DATA: ProfileInfo | undefined
  static LOBBY_MAIN_CATEGORY: LobbyCategory | undefined
  static LOBBY_MIDDLE_CATEGORY: LobbyCategory | undefined
  static LOBBY_SUB_CATEGORY: LobbyCategory | undefined
  static LOBBY_TABLE_MODAL_DATA: LobbyRow[] = []
  static GROUPING_DATA: Record<string, unknown> = {}
  static CASH_PRACTICE_FILTER_DATA: FilterGroup[] = []
  static TOURNAMENT_FILTER_DATA: FilterGroup[] = []
  /** The player's open tables are asked for after the next table list. */
  static CALL_USER_PLAYED_REQUEST = true
  static SHOW_PRELODER_SHIMMER = true
  static MAIN_LOBBY_SOCKET_PAUSE = false

  // Open tables
  static ACTIVE_TABLES_DATA: ActiveTableModel[] = []
  static readonly MAXIMUM_TABLES = 4
  static readonly MAXIMUM_TABLES_DESKTOP = 6
  static CURRENT_SCREEN_NAME = ''
  static IS_INTERRUPTED = false
  /** A card is being dealt. */
  static IS_ANIMATING = false
  static HAND_HISTORY_MODEL_DATA = emptyHandHistory()
  static THEME_ENGINE_OBJECT = defaultThemeEngineObject()
  static GEO_COORDINATES: { latitude: Num; longitude: Num; isPermissionDenied: boolean } = {
    latitude: '',
    longitude: '',
    isPermissionDenied: false,
  }
  static readonly GET_TOTAL_PLAYER_CARDS_BY_GAME_ID: Readonly<Record<number, number>> = { 1: 2, 2: 4, 17: 5, 20: 6 }

  // The screen
  /** Replaced by each new layout. */
  static SCREEN_DIMENSION = startSize()
  /** Changed in place, so that whoever holds it sees the new size. */
  static readonly GAME_DIMENSION = startSize()
  static readonly DEFAULT_DIMENSION = startSize()
  static IS_LANDSCAPE = true
  static ORIENTATION_TYPE: OrientationType = 'p'
  static IS_DESKTOP_BROWSER = false

  // The table's geometry in points, computed once for each layout
  static BOARD_DIMENSION: { width?: number; height?: number } = {}
  static BOARD_PLAYER_POSITION: BySeat<Point> = {}
  static BOARD_PLAYER_CARD_INITIAL_POSITION: Record<number, Record<number, SeatCards<Point>>> = {}
  static BOARD_PLAYER_CARD_INITIAL_SELF_MID_POSITION: Record<number, Offset[]> = {}
  static BOARD_PLAYER_CARD_MOVING_POSITION: Record<number, Record<number, SeatCards<CardPlace>>> = {}
  static WINNING_PLAYER_CARD_MOVING_POSITION: Record<number, BySeat<Point[]>> = {}
  static BOARD_CARD_POSITIONS: Record<number, { x: number }> = {}
  static BOARD_CHIP_POSITION: BySeat<BetChipAnchor> = {}
  static BOARD_CHIP_MOVING_POSITION: BySeat<Point> = {}
  static WINNING_PLAYERS_CHIP_POSITIONS: Record<number, WinnerChipOffset> = {}
  static CHIP_MERGE_POSITION: Partial<ChipMerge> = {}
  static PLAYER_CHIP_DIMENSIONS: Record<number, ChipWidths> = {}
  static SPLIT_CHIP_DIMENSIONS: Record<number, ChipWidths> = {}
  static PLAYER_CHIP_CONSTANTS: Partial<ChipConstants> = {}
  static BOARD_CHIP_MOVING_RANGE = {
    chipRotateDegree: '0',
    chipMoveRange: 0,
    chipBorderStartRadius: 0,
    chipborderEndRadius: 0,
    chipLeftStartPositionRange: 0,
    chipLeftEndPositionRange: 0,
    chipRightEndPositionRange: 0,
    chipRightStartPositionRange: 0,
  }

  // Vocabulary
  static readonly LOBBY_CASH_ID = 1
  static readonly LOBBY_TOURNAMENT_ID = 2
  static readonly LOBBY_PRACTICE_ID = 4
  static readonly MAIN_LOBBY_CATEGORY = { cash: 19, tourney: 210, fun: 4, private: 7, home: 1 } as const
  static readonly CATEGORY_TYPE = { MAIN: 'MAIN', MID: 'MIDDLE', SUB: 'SUB' } as const
  static readonly CASH_GAME_STATUS = { JOIN: 0, PLAYING: 1, JOINWL: 3 } as const
  static readonly LOBBY_ICONS = {
    blindIcon: 'blind',
    playersIcon: 'players',
    buyinIcon: 'buyin',
    prizeIcon: 'prize',
    prizeIconTour: 'prizeTour',
    winnerIconTour: 'winnerTour',
    playersIconTour: 'playersTour',
    ticketIcon: 'ticketIcon',
  } as const
  static readonly GROUPING_ORDER: readonly number[] = [3, 8, 4, 1, 6, 7]
  /** Header of each tournament group; `image` is a key of LOBBY_LIST_DESKTOP. */
  static readonly GROUPING_NAME = {
    1: { name: 'Announced', image: 'group_icon_completed' },
    2: { name: 'Registered', image: 'group_icon_completed' },
    3: { name: 'Late Registration Available', image: 'group_icon_late' },
    4: { name: 'Open', image: 'group_icon_completed' },
    5: { name: 'Live', image: 'group_icon_live' },
    6: { name: 'Live', image: 'group_icon_live' },
    7: { name: 'Finished', image: 'group_icon_completed' },
    8: { name: 'Special', image: 'group_icon_featured' },
  } as const
  /** 0 closes whatever is open. */
  static readonly GAME_POPUP_TYPE = {
    CLOSE_ALL_POPUPS: 0,
    SHOW_GAME_STATS_POPUP: 1,
    SHOW_HAMBURGER_MENU: 2,
    SHOW_SETTINGS_MENU: 3,
    SHOW_MINI_DETAILS: 4,
    SHOW_CHAT_POPUP: 5,
    SHOW_TOOLTIP_POPUP: 6,
    SHOW_HAND_RANKINGS: 7,
    SHOW_HAND_HISTORY_POPUP: 8,
    SHOW_ISFOLD_ACTION_POPUP: 9,
    TAKE_SEAT_ACTION: 10,
    SHOW_INSUFFICIENT_POPUP: 11,
    SHOW_PLAYER_STATISTICS: 12,
    SHOW_TOPUP_POPUP: 13,
    TOURNEY_BREAKS_TIMER: 14,
    SHOW_DAEL_MAKING_POPUP: 15,
    SHOW_LOCATION_PERMISSION_POPUP: 16,
    SHOW_LEAVE_SEAT_POPUP: 17,
    SHOW_BETTING_OPTIONS: 18,
    SHOW_STICKERS_POPUP: 19,
  } as const
  static readonly OPEN_TOURNAMENT_LOBBY = 'open_tournament_lobby'

  // Names in the device's storage
  static readonly LOGGED_IN_USER_INFO = '@Poker_User_Login'

  static themeChangeUpdate(code: string | number = DEFAULT_THEME_CODE): Promise<object> {
    StaticKey.THEME_TYPE = String(code)
    return Promise.resolve({})
  }

  static languageChangeUpdate(code: string = DEFAULT_LANGUAGE_CODE): Promise<object> {
    const tables = StaticKey.COMPLETE_LOCAL_DATA
    StaticKey.LOCALE_DATA = (Object.hasOwn(tables, code) && tables[code]) || PokerTexts.en
    return Promise.resolve({})
  }

  /** A font size for so many entries in a row. */
  static DYNAMIC_FONT_SIZE(count: number, row: number, table: number[][] = []) {
    const column = Math.min(Math.max(Math.ceil(count / 2) - 2, 0), 5)
    return (table.length ? table : FONT_SIZES)[row]?.[column]
  }

  static MAIN_CATEGORY_DATA = () => placeholderCategories(3)
  static SUB_CATEGORY_DATA = () => placeholderCategories(10)
  static SUB_TAB_CATEGORY_DATA = () => placeholderCategories(10)
}

// What goes to the launcher tells the layout that holds at that moment.
OperatorCommunication.orientationType = () => StaticKey.ORIENTATION_TYPE
