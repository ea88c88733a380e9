import type { NumberLike } from '#poker/core/toNumber'
import type { ShowCardFields } from './seats'

type Room = { roomId: NumberLike }

/**
 * Fields of the table requests, by request name. Each request also contains `sessionId`, and most contain `gameType`.
 * The local server ignores both.
 */
export type TableRequests = TournamentTableRequests & {
  // Connection and seat
  InitRequest: Room & { messageId: number }
  ReservedRequest: Room & { tableIndex: number; reserve: boolean; latitude: NumberLike; longitude: NumberLike }
  JoinTableRequest: Room & { tempBalance: string; tableIndex: number; autoBuyIn: boolean; buyIn: true }
  SitoutRequest: Room & { sitOut: boolean; type: 1 }
  /** Gives up the seat `tableIndex`. The server ignores the request if the player has a different seat by then. */
  StandRequest: Room & { tableIndex: number; isButtonTrigger: number }
  QuitTableRequest: Room
  WaitingListRequest: Room & { add: boolean }
  waitBBStateRequest: Room & { tableIndex: number; status: number; autoPostBBCheckBox: boolean }
  CashGameGroupTableOpenRequest: {
    lobbyId: number
    gameId: number
    groupId?: NumberLike
    userId: NumberLike
    coinType?: NumberLike
  }

  // Betting
  CallRequest: Room
  CheckRequest: Room
  FoldRequest: Room
  /** `betAmount` is the number of chips to add: the "raise to" amount minus the player's current bet. */
  RaiseRequest: Room & { betAmount: number }
  /** Selects a pre-action. `checkKey`: 1 Fold, 2 Fold To Any, 3 Check, 4 Chk/Fold, 5 Call, 6 Call Any, -1 none. */
  AdvancedCheckUpdateAction: Room & { checkKey: number; betAmount: number }
  StraddleRequest: Room & { straddle: boolean }
  AutoMuckRequest: Room & { autoMuck: boolean | number }

  // Chat, notes, emoji and cards
  ChatMessageRequest: Room & { message: string }
  LoadChatRequest: Room & { userId: NumberLike }
  ChatManageRequest: Room & {
    userId: NumberLike
    buttonType: number
    reason: string
    message?: string
    messageId?: NumberLike
    MuteTime?: number
  }
  ContactAdminRequest: Room & { userId: NumberLike; issueType: string; message: string }
  PlayerNotesRequest: Room & {
    message: string
    color: string
    userName: string
    type: 'add'
    clickAction: 'ADD_PLAYER'
  }
  SmilyRequest: { smilyId: NumberLike }
  ThrowObjectRequest: { fromSeatIndex: number; toSeatIndex: number; objectId: NumberLike }
  ShowCardRequest: Room & ShowCardFields
  PlayerRabbitRequest: Room & { userId: NumberLike; tableIndex: number; checkRabbit: true }

  // Statistics and history
  PlayerStatsRequest: { userId: NumberLike; roomId?: NumberLike }
  GameStatisticsRequest: { userId: number; tableId: NumberLike }
  UsersProfitLossRequest: { userId: number; tableId: NumberLike }
  HandHistoryRequest: Room & { handIndex: number }

  // Balance, top-up and preferences
  /** Despite its name, `roomId` usually contains the player's seat number. The server ignores it. */
  BalanceRefreshRequest: Room & { mode: 'demo' | 'real' }
  TopupLoadRequest: { tableId: NumberLike; override: number; tableIndex: number }
  TopupRequest: { tableId: NumberLike; topupAmount: number }
  ThemeEngineRequest: { userId: NumberLike; themeEngineObject: object }
}

/** Requests that only tournaments have. */
export type TournamentTableRequests = {
  TournamentDetailsRequest: Room & { tournamentId: string; userId: NumberLike }
  TournamentObserveTableRequest: { tournamentId: ''; tableId: NumberLike; userId: NumberLike; userName: string }
  DealRequest: Room & { tournamentId: string; userId: NumberLike }
  /**
   * Accepts a proposed deal, or withdraws the player's consent. `terms` is copied from the `DealResponse` that the
   * player has read, if it is present there.
   */
  DealProcessRequest: Room & {
    tournamentId: string
    userId: NumberLike
    dealAccept: boolean
    terms?: string | undefined
  }
  RebuyLoadRequest: Room & { userId: NumberLike }
  RebuyRequest: Room & { userId: NumberLike }
  RebuyAutoButtonRequest: Room & { doubleRebuy: boolean; leaveTourne: boolean; finalRebuy: boolean; userId: NumberLike }
  AddonLoadRequest: Room & { tableIndex: number }
  AddonRequest: Room
  AutoRebuyTargetRequest: Room & { rebuyTarget: number; doubleRebuy: boolean }
  AutoAddonTargetRequest: Room & { addonTarget: number }
}

export type TableRequestType = keyof TableRequests
