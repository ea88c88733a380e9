import type * as account from './account'
import type * as hand from './hand'
import type { InitResponse } from './initResponse'
import type { ThemeEngineResponse } from './preferences'
import type * as seats from './seats'
import type * as talk from './talk'
import type * as tournament from './tournament'

/**
 * The messages from a table that `services/table/router.ts` passes to a handler, both server pushes and responses. All
 * other responses are handled where the request is sent.
 */
export type TableMessage =
  | InitResponse
  // Seats
  | seats.JoinTableResponse
  | seats.UserJoinActionResponse
  | seats.UserSeatActionResponse
  | seats.UserStandActionResponse
  | seats.SitOutResponse
  | seats.StateChangeResponse
  | seats.WaitingListResponse
  | seats.ReservedAutoResponse
  | seats.WaitBBStateResponse
  | seats.AvatarResponse
  | seats.IpBlockResponse
  // The hand
  | hand.SpectatorResponse
  | hand.StartGameResponse
  | hand.TimeRemainResponse
  | hand.UserButtonActionResponse
  | hand.RoundResponse
  | hand.FlipCardResponse
  | hand.WinnerResponse
  | hand.ResetResponse
  | hand.NextRoundResponse
  | hand.RoundStopResponse
  | hand.ShowCardResponse
  | hand.RabbitAutoButtonResponse
  | hand.ResetRabbitAutoButtonResponse
  | hand.RabbitResponse
  // Chat, notes, emoji
  | talk.ChatMessageResponse
  | talk.WarnResponse
  | talk.MuteResponse
  | talk.DeleteResponse
  | talk.PlayerNotesResponse
  | talk.SmilyResponse
  | talk.ThrowObjectResponse
  | talk.PromotionalMessageResponse
  // Preferences, balance, statistics
  | ThemeEngineResponse
  | account.BalanceRefreshResponse
  | account.TopupResponse
  | account.PlayerStatsResponse
  | account.GameStatisticsResponse
  | account.UserProfitLossResponse
  | account.HandHistoryResponse
  | TournamentTableMessage

/** Messages that only tournaments have. */
export type TournamentTableMessage =
  | tournament.TournamentMessageResponse
  | tournament.TournamentTableWindowRefreshResponse
  | tournament.TournamentInfoResponse
  | tournament.AddonAutoButtonShowHideResponse
  | tournament.AddonLoadResponse
  | tournament.AddonResponse
  | tournament.RebuyAutoButtonResponse
  | tournament.ResetRebuyAutoButtonResponse
  | tournament.RebuyAutoResponse
  | tournament.BountyEliminatedResponse
  | tournament.BurstPopupResponse

export type TableAction = TableMessage['action']
export type MessageOf<Action extends TableAction> = Extract<TableMessage, { action: Action }>

/** Messages that the client creates itself and handles like server messages. They are never sent over the network. */
export type LocalMessage =
  { action: 'ShuffleSeats' } | { action: 'QuitTableResponse'; roomId: number | string; boardId: string }
export type LocalAction = LocalMessage['action']

/** Names of view updates. Most are named after the message that causes them. */
export type ViewUpdateName =
  | TableAction
  | LocalAction
  | 'AvatarUpdateResponse'
  | 'TableShifting'
  | 'CurrentPlayerTimerResponse'
  | 'LoadChatResponse'
  | 'ChatManageResponse'
  | 'RebuyLoadResponse'
  | 'RebuyResponse'
