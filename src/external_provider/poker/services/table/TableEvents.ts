import type { Point } from '#poker/core/BoardGeometry'
import type { HandHistoryModel } from '#poker/core/HandHistory'
import type { NumberLike } from '#poker/core/toNumber'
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
import type { ViewUpdateName } from '#poker/services/protocol/tableMessages'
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

/** The arguments of each event that a table emits to its views, by the event's key in `PokerEventNames`. */
type TableEventArgs = {
  /** The fields of `extra` depend on `action`. */
  BOARD_RESPONSE_UPDATE: [board: BoardModel, action: ViewUpdateName, extra: object]
  /** Makes all views redraw the board without animations. */
  BOARD_UPDATE: [board: BoardModel, kind: BoardUpdate]
  BOARD_DETAILS_UPDATE: [info: BoardInfo, buyIn: BuyInInfo]
  BOARD_CARD: [hasSecondBoard: boolean]
  BOARD_CARD_RESET_UPDATE: [unused: '']
  MAIN_POT_UPDATE: [pot: ChipModel, type: MainPotType]
  SPLIT_POT_UPDATE: [pots: ChipModel[], type: SplitType]
  /** Emitted when no more bets are moving to the pots. */
  START_WINNING_CHIP_ANIMATION: [hasArrived: true]
  HAND_STRENGTH_UPDATE: [handStrength: BoardModel['handStrength']]
  UPDATE_SELF_SEAT: [isSeated: boolean]
  OWN_ACTIONS_UPDATE: []
  STOP_EXTRA_TIMER: []
  BUY_IN_TIMER_UPDATE: [secondsLeft: number]
  BB_UPDATE: [inBigBlinds: number]
  AM_UPDATE: [autoMuck: boolean]
  CHAT_UPDATE: [messages: ChatMessageModel[]]
  GET_CHAT: [chat: ChatHistoryModel]
  MUTE_RESPONSE: [chat: ChatHistoryModel]
  DELETE_RESPONSE: [chat: ChatHistoryModel]
  SHOW_THROWABLE_EMOJI: [thrown: ThrownEmoji]
  /** `kind` is one of `StaticKey.GAME_POPUP_TYPE`; the type of `data` depends on it. */
  SHOW_GAME_COMMON_POPUP: [kind: number, isShown?: boolean, data?: unknown]
  SHOW_LAYOUT_EVENTS_POPUP: [isShown: boolean]
  TAKE_SEAT_ACTION: [reserve: boolean, tableIndex: number, location?: { latitude: string; longitude: string }]
  UPDATE_USER_STATS: [statistics: PlayerStatsResponse & { anonymousTable: number }]
  UPDATE_TOURNAMENT_INFO: [levels: BlindLevelModel[]]
  UPDATE_MINI_TOURNAMENT_DETAILS: [levels: TournamentMainInfo['miniTournamentsInfo']]
  INFO_TOOLTIP_POPUP: [tooltip: { showPopup: boolean; message: string }]
  PLAYER_AVATAR_COLOR_UPDATE: [player: PlayerModel]
}

/** Events whose name ends in "_" and the index of a seat in `players`, unless noted otherwise. */
type IndexedEventArgs = {
  UPDATE_SEAT: [player: PlayerModel]
  PLAYER_DETAILS_UPDATE: [player: PlayerModel]
  PLAYER_SEAT_DETAILS_UPDATE: [player: PlayerModel]
  PLAYER_SEAT_BALANCE_UPDATE: [pot: WinningModel]
  UPDATE_PLAYER_CARD: [player: PlayerModel, state: PlayerCardState]
  PLAYER_ACTION_STATUS: [lastAction: Pick<ChipModel, 'chipAction' | 'dealerRound'>]
  PLAYER_PATCH_INFO: [label: PlayerPatchStatus, isShown: boolean, isReset: boolean]
  TIMER_UPDATE: [countdown: SeatCountdown]
  EXTRA_TIMER: [countdown: SeatCountdown]
  UPDATE_CHIP: [bet: ChipModel, betCount?: number]
  WIN_HIGHLIGHTER: [pots: WinningModel[], state: WinningState | false]
  NET_WINNING: [results: NetWinningModel[]]
  BOUNTY_RESULT: [amount: number]
  WINNING_HAND_STRENGTH_UPDATE: [hands: WinningHandStrength[]]
  CHAT_UPDATE: [message: ChatMessageModel]
  SHOW_EMOJI: [
    emoji: Omit<SmilyResponse, 'smilyUserDetails'> & { tableIndex: NumberLike; userId: NumberLike; showEmoji: boolean },
  ]
  /** The event name ends in the number of a hole card, starting at 1. */
  SHOW_CARD_EVENT: [isShown: boolean]
  /** The event name ends in a slot of the board, from 1 to 10. */
  BOARD_CARD: BoardCardEventArgs
  /** The event name ends in the signed-in player's id. */
  GAME_TOAST: [toast: { status: true; message: string }]
  /** The event name ends in the board id. */
  ON_ACTIVE_TABLE_UPDATE: [isVisible: boolean, isInFront?: boolean]
  /** The event name ends in the table id. The list of players' results may be sent without the other statistics. */
  UPDATE_GAME_STATS: [statistics: SessionStatistics | GameStats['usersProfitLossList']]
}

/** Events that are named after a protocol message. */
type ResponseEvents = {
  HandHistoryResponse: [pages: HandHistoryModel]
  TournamentDetailsResponse: [details: MiniDetailsModel]
  DealRequest: [terms: Omit<DealResponse, 'action'>]
}

type EventNames = typeof PokerEventNames
export type IndexedEvent = EventNames[keyof IndexedEventArgs]
export type TableEvents = ResponseEvents & {
  [Event in keyof TableEventArgs as EventNames[Event]]: TableEventArgs[Event]
} & {
  [Event in keyof IndexedEventArgs as `${EventNames[Event]}_${string}`]: IndexedEventArgs[Event]
}
/** The event emitter that every table extends; it accepts only these events. */
export type TableEventEmitter = EventEmitter<TableEvents>

/** A seat's countdown in seconds. Both values are 0 if no countdown is running. */
export type SeatCountdown = { totalTime: number; timeCounter: number }

/**
 * An emoji thrown from one seat to another. `from` and `to` are the server's seat numbers, `start` and `end` the top
 * left corners of the seats, relative to the table.
 */
export type ThrownEmoji = { start: Point; end: Point; from: NumberLike; to: NumberLike; emojiId: NumberLike }

export type SessionStatistics = { GameStatsModel: GameStats; gameInfo?: GameInfo }

type BoardCardUpdate = { boardCardModel?: BoardCardModel; action: BoardCardState }
export type BoardCardEventArgs =
  | [kind: typeof BoardCardListenerType.BOARD_CARD_UPDATE, update: BoardCardUpdate]
  | [kind: typeof BoardCardListenerType.BOARD_CARD_THEME_UPDATE, theme: ThemeEngineObject]
