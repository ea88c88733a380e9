import { toNumber } from '#poker/core/toNumber'
import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import { StaticKey } from '#poker/core/StaticKey'
import { sendToOtherWindows } from '#poker/desktop/windowMessages'
import type { LobbyPush, LobbyPushAction } from '#poker/services/protocol/lobbyMessages'
import { emitAllTileUpdates } from '#poker/services/table/openTables/tableStrip'
import { emitPokerEvent } from '#poker/services/uiEvents'
import * as tableOpening from './tableOpening'
import { broadcastAvatar, broadcastBalance } from './player'
import { onTournamentRoomRefresh, updateRoomRefreshData, updateTournamentStatusData } from './roomRefresh'
import type { LobbySession } from './session'
import { playerTableCardsResponse, playerTimerResponse } from './tableRecords'

type PushRoutes = {
  [Action in LobbyPushAction]: (lobby: LobbySession, push: Extract<LobbyPush, { action: Action }>) => void
}

/** Server pushes that are handled even while a table or a tournament page covers the lobby. */
const ALWAYS_HANDLED_ACTIONS: LobbyPushAction[] = [
  'TournamentTableStartResponse',
  'LogoutResponse',
  'CashGamePlayedTablesResponse',
  'TournamentGamePlayedTablesResponse',
  // The balance and the avatar can change while the lobby is covered, for example when the player enters a tournament
  // or opens the avatar page.
  'BalanceRefreshResponse',
  'AvatarResponse',
]

const pushRoutes: PushRoutes = {
  RoomRefreshResponse: updateRoomRefreshData,
  PlayMoneyRingGamesRoomRefreshResponse: updateRoomRefreshData,
  privateCashGamesRoomRefreshResponse: updateRoomRefreshData,
  TournamentRoomRefreshResponse: onTournamentRoomRefresh,
  UserTournamentStatusResponse: (_lobby, push) => updateTournamentStatusData(push),

  CashGamePlayedTablesResponse: (_lobby, push) => tableOpening.cashGamePlayedTableResponse(push),
  TournamentGamePlayedTablesResponse: tableOpening.openTournamentTable,
  TournamentTableStartResponse: tableOpening.tournamentStartResponse,
  CashGameGroupTableOpenResponse: (_lobby, push) => tableOpening.openGroupTable(push),
  PlayerTableCardsResponse(_lobby, push) {
    playerTableCardsResponse(push)
    emitAllTileUpdates()
  },
  PlayerTimerResponse(_lobby, push) {
    playerTimerResponse(push)
    emitAllTileUpdates()
  },

  BalanceRefreshResponse(_lobby, { realBalance, playMoneyBalance }) {
    const profile = StaticKey.PROFILE_INFO_DATA
    if (!profile) return
    // A balance of 0 is valid. Keep the old balance only if the field is missing.
    profile.realBalance = toNumber(realBalance, profile.realBalance)
    profile.practiceBalance = toNumber(playMoneyBalance, profile.practiceBalance)
    broadcastBalance(profile)
  },
  AvatarResponse(_lobby, { avatarNumber, avatarImage }) {
    const avatar = resolveAvatarUrl({ avatarNumber, avatarImage })
    StaticKey.THEME_ENGINE_OBJECT.avatarImage = avatar
    if (StaticKey.PROFILE_INFO_DATA) StaticKey.PROFILE_INFO_DATA.avatar = avatar
    broadcastAvatar(avatar)
  },

  /** `LOGOUT_SCREEN_EVENT` closes all connections, so that no connection error covers the reason for the logout. */
  LogoutResponse(_lobby, push) {
    sendToOtherWindows({ message: 'logout', data: push })
    emitPokerEvent('LOGOUT_SCREEN_EVENT')
    emitPokerEvent('SHOW_ERROR_MESSAGE_POPUP', push)
  },

  /** Ignored, because the tables apply changed preferences. */
  ThemeEngineResponse() {},
}

export function handleLobbyPush(lobby: LobbySession, push: LobbyPush) {
  if (StaticKey.MAIN_LOBBY_SOCKET_PAUSE && !ALWAYS_HANDLED_ACTIONS.includes(push.action)) return
  if (!Object.hasOwn(pushRoutes, push.action)) return
  const route = pushRoutes[push.action] as (lobby: LobbySession, push: LobbyPush) => void
  route(lobby, push)
}
