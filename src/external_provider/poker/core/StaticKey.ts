import { OperatorCommunication } from '#shared/bridge/OperatorCommunication'
import { EventEmitter } from '#shared/EventEmitter'
import type { ActiveTableModel } from './ActiveTableModel'
import type {
  BetChipAnchor,
  ValuesBySeat,
  ChipConstants,
  ChipMerge,
  ChipWidths,
  CardPosition,
  Offset,
  Point,
  HoleCardValues,
  WinnerChipOffset,
} from './BoardGeometry'
import { EnvironmentInfo, platformName, type SocketConfig } from './environment'
import { createEmptyHandHistory } from './HandHistory'
import type { FilterGroup, LobbyCategory, LobbyRow, ProfileInfo } from './lobbyModel'
import type { NumberLike } from './toNumber'
import type { PokerEvents } from './PokerEvents'
import { HOLE_CARD_COUNTS } from './pokerVariants'
import { PokerTexts, type PokerTextTable } from './texts/PokerTexts'
import { createDefaultThemeEngineObject } from './ThemeEngineObject'

export const DEFAULT_LANGUAGE_CODE = 'en'
export const DEFAULT_THEME_CODE = 0
export const THEME_CODE = { LIGHT: '', DARK: '_dt1' } as const
/** Storage key of the player's theme. */
export const THEME_KEY = 'themeData'

/** The game server's address and connection options, as received from the launcher. Fields may be missing. */
export type GameServerConfig = Partial<SocketConfig> & { server?: string }

/** Data about the signed-in player that the launcher passes to the poker layer. */
export type ClientParams = {
  sessionId?: string
  displayPlayerName?: string
  serverConfig?: GameServerConfig | null
  [field: string]: unknown
}

/** Prefix of the keys in a style sheet: "p" for portrait, "l" for landscape, "d" for desktop. */
export type OrientationType = 'p' | 'l' | 'd'

const createInitialSize = () => ({ width: 960, height: 540, x: 0, y: 0 })

/** Returns placeholder categories for a lobby that is still loading. No screen of this build shows them. */
const createPlaceholderCategories = (count: number): LobbyCategory[] =>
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

/** Font sizes for lists with up to 4, 6, 8, 10 and 12 entries, and for longer lists. */
const LIST_FONT_SIZES = [
  [19.91624125, 17.55171109, 15.18718094, 13.82265078, 10.458120624, 8.093590468],
  [11.64039199, 10.310342993, 8.980293994, 7.650244995, 6.320195996, 4.990146997],
]

/** The shared state of the poker layer. Any module may read and write the fields directly. */
export class StaticKey {
  /** The event bus of the poker layer. The launcher has a separate one. */
  static readonly GLOBAL_EMITTER = new EventEmitter<PokerEvents>()
  /** Browsers have no native driver for animations. */
  static readonly USE_NATIVE_DRIVER = platformName !== EnvironmentInfo.os.web

  // Texts and theme
  static readonly COMPLETE_LOCAL_DATA: Record<string, PokerTextTable> = PokerTexts
  /** Empty until the first `languageChangeUpdate`, so don't read texts while a module is loading. */
  static LOCALE_DATA = {} as PokerTextTable
  /** Error messages by code. Unused, because no language has any: the player sees the server's own messages. */
  static readonly ERROR_TEXT: Readonly<Record<string, unknown>> = {}
  static readonly ERROR_DATA: { fit_error_codes: Readonly<Record<string, unknown>> } = { fit_error_codes: {} }
  static readonly CLIENT_ERROR_TEXT: Readonly<Record<string, unknown>> = {}
  /** Suffix of the style keys: "_dt1" for the dark theme, empty for the light theme. */
  static THEME_TYPE = '_dt1'

  // Data from the launcher
  static sockConClientParams: ClientParams = {}
  static sockConGameParams: string | object | undefined = {}
  static GAME_SERVER_CONFIG: GameServerConfig | null | undefined = null
  static autoLoginToken = ''
  /** Unused. The lobby reads the launcher's category from `processValues.selectedIndexInGame`. */
  static selectedIndexInGame: { id?: number; subCategoryId?: number; midCategoryId?: number } | null | undefined

  // The player and the lobby
  static PROFILE_INFO_DATA: ProfileInfo | undefined
  static LOBBY_MAIN_CATEGORY: LobbyCategory | undefined
  static LOBBY_MIDDLE_CATEGORY: LobbyCategory | undefined
  static LOBBY_SUB_CATEGORY: LobbyCategory | undefined
  static LOBBY_TABLE_MODAL_DATA: LobbyRow[] = []
  static GROUPING_DATA: Record<string, unknown> = {}
  static CASH_PRACTICE_FILTER_DATA: FilterGroup[] = []
  static TOURNAMENT_FILTER_DATA: FilterGroup[] = []
  /** Data of the tournament whose details page was opened last. */
  static tournamentInfo: Record<string, unknown> = {}
  /**
   * If true, the lobby will request the tables where the player has a seat, as soon as the next table list has arrived.
   */
  static CALL_USER_PLAYED_REQUEST = true
  static SHOW_PRELODER_SHIMMER = true
  static MAIN_LOBBY_SOCKET_PAUSE = false

  // The tables
  static ACTIVE_TABLES_DATA: ActiveTableModel[] = []
  static readonly MAXIMUM_TABLES = 4
  static readonly MAXIMUM_TABLES_DESKTOP = 6
  /** Unused. */
  static IS_INTERRUPTED = false
  /** Whether a card is being dealt. */
  static IS_ANIMATING = false
  static HAND_HISTORY_MODEL_DATA = createEmptyHandHistory()
  static THEME_ENGINE_OBJECT = createDefaultThemeEngineObject()
  static GEO_COORDINATES: { latitude: NumberLike; longitude: NumberLike; isPermissionDenied: boolean } = {
    latitude: '',
    longitude: '',
    isPermissionDenied: false,
  }
  static readonly GET_TOTAL_PLAYER_CARDS_BY_GAME_ID: Readonly<Record<number, number>> = HOLE_CARD_COUNTS

  // The screen
  static CURRENT_SCREEN_NAME = ''
  /** Size of the screen in points. Each layout change assigns a new object. */
  static SCREEN_DIMENSION = createInitialSize()
  /** Size of the game area in points. Changed in place, so that existing references see the new size. */
  static readonly GAME_DIMENSION = createInitialSize()
  static readonly DEFAULT_DIMENSION = createInitialSize()
  static IS_LANDSCAPE = true
  static ORIENTATION_TYPE: OrientationType = 'p'
  static IS_DESKTOP_BROWSER = false

  // Table geometry in points, computed again for each layout
  static BOARD_DIMENSION: { width?: number; height?: number } = {}
  static BOARD_PLAYER_POSITION: ValuesBySeat<Point> = {}
  static BOARD_PLAYER_CARD_INITIAL_POSITION: Record<number, Record<number, HoleCardValues<Point>>> = {}
  static BOARD_PLAYER_CARD_INITIAL_SELF_MID_POSITION: Record<number, Offset[]> = {}
  static BOARD_PLAYER_CARD_MOVING_POSITION: Record<number, Record<number, HoleCardValues<CardPosition>>> = {}
  static WINNING_PLAYER_CARD_MOVING_POSITION: Record<number, ValuesBySeat<Point[]>> = {}
  static BOARD_CARD_POSITIONS: Record<number, { x: number }> = {}
  static BOARD_CHIP_POSITION: ValuesBySeat<BetChipAnchor> = {}
  static BOARD_CHIP_MOVING_POSITION: ValuesBySeat<Point> = {}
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

  // Ids and types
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
  /** Headers of the groups in the tournament list. `image` is a key of `LOBBY_LIST_DESKTOP`. */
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
  /**
   * Popups that a `SHOW_GAME_COMMON_POPUP` event opens or closes. `SharedPopupController` handles the events on the
   * poker layer's bus, and `PopupController` those of a table.
   */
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

  // Keys in the device's storage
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

  /**
   * Returns the font size for a list with `count` entries. `row` selects a row of `table` (default: `LIST_FONT_SIZES`).
   */
  static DYNAMIC_FONT_SIZE(count: number, row: number, table: number[][] = []) {
    const column = Math.min(Math.max(Math.ceil(count / 2) - 2, 0), 5)
    return (table.length ? table : LIST_FONT_SIZES)[row]?.[column]
  }

  static MAIN_CATEGORY_DATA = () => createPlaceholderCategories(3)
  static SUB_CATEGORY_DATA = () => createPlaceholderCategories(10)
  static SUB_TAB_CATEGORY_DATA = () => createPlaceholderCategories(10)
}

// Pass a function, because each message to the launcher includes the orientation at the time of sending.
OperatorCommunication.orientationType = () => StaticKey.ORIENTATION_TYPE
