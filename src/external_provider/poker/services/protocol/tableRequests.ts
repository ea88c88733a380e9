import type { Num } from '#poker/core/num'

type Room = { roomId: Num }

/** The fields of every table request by the request's name. `sessionId` and `gameType` go along; no server trusts them. */
export type TableRequests = {
  // Connection and seat
  InitRequest: Room & { messageId: number }
  ReservedRequest: Room & { tableIndex: number; reserve: boolean; latitude: Num; longitude: Num }
  JoinTableRequest: Room & { tempBalance: string; tableIndex: number; autoBuyIn: boolean; buyIn: true }
  SitoutRequest: Room & { sitOut: boolean; type: 1 }
  /** `tableIndex` may be the place in the client's own list. */
  StandRequest: Room & { tableIndex: number; isButtonTrigger: number }
  QuitTableRequest: Room
  WaitingListRequest: Room & { add: boolean }
  waitBBStateRequest: Room & { tableIndex: number; status: number; autoPostBBCheckBox: boolean }
  CashGameGroupTableOpenRequest: { lobbyId: number; gameId: number; groupId?: Num; userId: Num; coinType?: Num }

  // Betting
  CallRequest: Room
  CheckRequest: Room
  FoldRequest: Room
  /** The chips to add now: "raise to" less what already lies in front. */
  RaiseRequest: Room & { betAmount: number }
  /** 1 Fold, 2 Fold To Any, 3 Check, 4 Chk/Fold, 5 Call, 6 Call Any, -1 nothing. */
  AdvancedCheckUpdateAction: Room & { checkKey: number; betAmount: number }
  StraddleRequest: Room & { straddle: boolean }
  AutoMuckRequest: Room & { autoMuck: boolean | number }

  // Chat, notes, emoji and cards
  ChatMessageRequest: Room & { message: string }
  LoadChatRequest: Room & { userId: Num }
  ChatManageRequest: Room & {
    userId: Num
    buttonType: number
    reason: string
    message?: string
    messageId?: Num
    MuteTime?: number
  }
  ContactAdminRequest: Room & { userId: Num; issueType: string; message: string }
  PlayerNotesRequest: Room & {
    message: string
    color: string
    userName: string
    type: 'add'
    clickAction: 'ADD_PLAYER'
  }
  SmilyRequest: { smilyId: Num }
  ThrowObjectRequest: { fromSeatIndex: number; toSeatIndex: number; objectId: Num }
  ShowCardRequest: Room & Record<`showCardNo${1 | 2 | 3 | 4 | 5 | 6}`, number>
  PlayerRabbitRequest: Room & { userId: Num; tableIndex: number; checkRabbit: true }

  // Statistics and history
  PlayerStatsRequest: { userId: Num; roomId?: Num }
  GameStatisticsRequest: { userId: number; tableId: Num }
  UsersProfitLossRequest: { userId: number; tableId: Num }
  HandHistoryRequest: Room & { handIndex: number }

  // Tournament
  TournamentDetailsRequest: Room & { tournamentId: string; userId: Num }
  TournamentObserveTableRequest: { tournamentId: ''; tableId: Num; userId: Num; userName: string }
  DealRequest: Room & { tournamentId: string; userId: Num }
  /** `terms` as the server has named them, where it does. */
  DealProcessRequest: Room & { tournamentId: string; userId: Num; dealAccept: boolean; terms?: string | undefined }
  RebuyLoadRequest: Room & { userId: Num }
  RebuyRequest: Room & { userId: Num }
  RebuyAutoButtonRequest: Room & { doubleRebuy: boolean; leaveTourne: boolean; finalRebuy: boolean; userId: Num }
  AddonLoadRequest: Room & { tableIndex: number }
  AddonRequest: Room
  AutoRebuyTargetRequest: Room & { rebuyTarget: number; doubleRebuy: boolean }
  AutoAddonTargetRequest: Room & { addonTarget: number }

  // Balance, top-up and preferences
  /** `roomId` is a seat number here. */
  BalanceRefreshRequest: Room & { mode: 'demo' | 'real' }
  TopupLoadRequest: { tableId: Num; override: number; tableIndex: number }
  TopupRequest: { tableId: Num; topupAmount: number }
  ThemeEngineRequest: { userId: Num; themeEngineObject: object }
}
export type TableRequestType = keyof TableRequests
