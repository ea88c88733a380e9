import type { Point } from '#poker/core/BoardGeometry'
import type { HandHistoryModel } from '#poker/core/HandHistory'
import type { Num } from '#poker/core/num'
import type {
  BoardCardListenerType,
  BoardCardState,
  BoardUpdate,
  MainPotType,
  PlayerCardState,
  SplitType,
} from '#poker/core/PokerEnums'
import type { PokerEventNames } from '#poker/core/PokerEventNames'
import type { PlayerPatchStatus, WinningState } from '#poker/core/TableEnums'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import type { GameStats, PlayerStatsResponse } from '#poker/services/protocol/account'
import type { ToldAction } from '#poker/services/protocol/tableMessages'
import type { SmilyResponse } from '#poker/services/protocol/talk'
import type { DealResponse } from '#poker/services/protocol/tournament'
import type { EventEmitter } from '#shared/EventEmitter'
import type { BoardCardModel } from './board/cardModels'
import type { ChatHistoryModel, ChatMessageModel } from './board/chatModels'
import type { ChipModel } from './board/chipModel'
import type { NetWinningModel, PlayerModel, WinningHandStrength, WinningModel } from './board/playerModel'
import type { BoardInfo, BuyInInfo, GameInfo } from './board/tableInfo'
import type { TournamentMainInfo } from './board/tournamentModels'
import type { BoardModel } from './boardModel'
import type { BlindLevelModel } from './tournament/blindLevels'
import type { MiniDetailsModel } from './tournament/miniDetails'

/** What a table's views hear of it, by the names in `PokerEventNames`, and the values that come with each. */
type TableNews = {
  /** What comes with the action depends on it. */
  BOARD_RESPONSE_UPDATE: [board: BoardModel, action: ToldAction, told: object]
  /** Every view shows the board as it stands. */
  BOARD_UPDATE: [board: BoardModel, kind: BoardUpdate]
  BOARD_DETAILS_UPDATE: [info: BoardInfo, buyIn: BuyInInfo]
  BOARD_CARD: [hasSecondBoard: boolean]
  BOARD_CARD_RESET_UPDATE: [nothing: '']
  MAIN_POT_UPDATE: [pot: ChipModel, why: MainPotType]
  SPLIT_POT_UPDATE: [pots: ChipModel[], why: SplitType]
  /** The last bet has reached the middle. */
  START_WINNING_CHIP_ANIMATION: [hasArrived: true]
  HAND_STRENGTH_UPDATE: [own: BoardModel['handStrength']]
  UPDATE_SELF_SEAT: [isSeated: boolean]
  OWN_ACTIONS_UPDATE: []
  STOP_EXTRA_TIMER: []
  BUY_IN_TIMER_UPDATE: [secondsLeft: number]
  BB_UPDATE: [inBigBlinds: number]
  AM_UPDATE: [autoMuck: boolean]
  CHAT_UPDATE: [lines: ChatMessageModel[]]
  GET_CHAT: [chat: ChatHistoryModel]
  MUTE_RESPONSE: [chat: ChatHistoryModel]
  DELETE_RESPONSE: [chat: ChatHistoryModel]
  SHOW_THROWABLE_EMOJI: [thrown: Throw]
  /** The kind is one of `StaticKey.GAME_POPUP_TYPE`; what the popup is about depends on it. */
  SHOW_GAME_COMMON_POPUP: [kind: number, isShown?: boolean, about?: unknown]
  SHOW_LAYOUT_EVENTS_POPUP: [isShown: boolean]
  TAKE_SEAT_ACTION: [reserve: boolean, tableIndex: number, location?: { latitude: string; longitude: string }]
  UPDATE_USER_STATS: [answer: PlayerStatsResponse & { anonymousTable: number }]
  UPDATE_TOURNAMENT_INFO: [levels: BlindLevelModel[]]
  UPDATE_MINI_TOURNAMENT_DETAILS: [infos: TournamentMainInfo['miniTournamentsInfo']]
  INFO_TOOLTIP_POPUP: [tip: { showPopup: boolean; message: string }]
  PLAYER_AVATAR_COLOR_UPDATE: [player: PlayerModel]
}

/** The same for names with "_" and a number behind them: a seat's place in the list, unless it says otherwise. */
type NumberedNews = {
  UPDATE_SEAT: [player: PlayerModel]
  PLAYER_DETAILS_UPDATE: [player: PlayerModel]
  PLAYER_SEAT_DETAILS_UPDATE: [player: PlayerModel]
  PLAYER_SEAT_BALANCE_UPDATE: [pot: WinningModel]
  UPDATE_PLAYER_CARD: [player: PlayerModel, why: PlayerCardState]
  PLAYER_ACTION_STATUS: [last: Pick<ChipModel, 'chipAction' | 'dealerRound'>]
  PLAYER_PATCH_INFO: [note: PlayerPatchStatus, isShown: boolean, isReset: boolean]
  TIMER_UPDATE: [clock: Clock]
  EXTRA_TIMER: [clock: Clock]
  UPDATE_CHIP: [bet: ChipModel, betsSwept?: number]
  WIN_HIGHLIGHTER: [pots: WinningModel[], state: WinningState | false]
  NET_WINNING: [results: NetWinningModel[]]
  BOUNTY_RESULT: [amount: number]
  WINNING_HAND_STRENGTH_UPDATE: [hands: WinningHandStrength[]]
  CHAT_UPDATE: [line: ChatMessageModel]
  SHOW_EMOJI: [emoji: Omit<SmilyResponse, 'smilyUserDetails'> & { tableIndex: Num; userId: Num; showEmoji: boolean }]
  /** An own card, from 1 on. */
  SHOW_CARD_EVENT: [isShown: boolean]
  /** A slot of the board, from 1 to 10. */
  BOARD_CARD: BoardCardNews
  /** The signed-in player's id. */
  GAME_TOAST: [toast: { status: true; message: string }]
  /** The board id. */
  ON_ACTIVE_TABLE_UPDATE: [isInSight: boolean, isInFront?: boolean]
  /** The table's id. The list of players may come alone. */
  UPDATE_GAME_STATS: [figures: SessionFigures | GameStats['usersProfitLossList']]
}

/** Answers of the server that the views hear under a name from the wire. */
type Answers = {
  HandHistoryResponse: [pages: HandHistoryModel]
  TournamentDetailsResponse: [details: MiniDetailsModel]
  DealRequest: [terms: Omit<DealResponse, 'action'>]
}

type Names = typeof PokerEventNames
export type NumberedEvent = Names[keyof NumberedNews]
export type TableEvents = Answers & { [Event in keyof TableNews as Names[Event]]: TableNews[Event] } & {
  [Event in keyof NumberedNews as `${Names[Event]}_${string}`]: NumberedNews[Event]
}
/** What every table is: an emitter of these events and no others. */
export type TableBus = EventEmitter<TableEvents>

/** A seat's countdown in seconds; both 0 while none runs there. */
export type Clock = { totalTime: number; timeCounter: number }

/** `from` and `to` are the server's seat numbers, `start` and `end` the corners of their boxes. */
export type Throw = { start: Point; end: Point; from: Num; to: Num; emojiId: Num }

export type SessionFigures = { GameStatsModel: GameStats; gameInfo?: GameInfo }

type CardUpdate = { boardCardModel?: BoardCardModel; action: BoardCardState }
export type BoardCardNews =
  | [kind: typeof BoardCardListenerType.BOARD_CARD_UPDATE, update: CardUpdate]
  | [kind: typeof BoardCardListenerType.BOARD_CARD_THEME_UPDATE, theme: ThemeEngineObject]
