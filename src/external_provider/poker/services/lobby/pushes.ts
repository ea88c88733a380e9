import { num } from '#poker/core/num'
import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import { StaticKey } from '#poker/core/StaticKey'
import { tellChildren } from '#poker/desktop/windowMessages'
import type { LobbyPush, LobbyPushAction } from '#poker/services/protocol/lobbyMessages'
import { tellOpenTables } from '#poker/services/table/openTables/strip'
import { tell } from '#poker/services/tell'
import * as opening from './opening'
import { tellBalance } from './player'
import { onTournamentRoomRefresh, updateRoomRefreshData, updateTournamentStatusData } from './roomRefresh'
import type { LobbySession } from './session'
import { playerTableCardsResponse, playerTimerResponse } from './tableRecords'

type PushRoutes = {
  [Action in LobbyPushAction]?: (lobby: LobbySession, push: Extract<LobbyPush, { action: Action }>) => void
}

/** These reach the player at a table too. */
const NEVER_MUTED: LobbyPushAction[] = [
  'TournamentTableStartResponse',
  'LogoutResponse',
  'CashGamePlayedTablesResponse',
  'TournamentGamePlayedTablesResponse',
  // A tournament takes its price while its first table is already in front.
  'BalanceRefreshResponse',
]

const pushRoutes: PushRoutes = {
  RoomRefreshResponse: updateRoomRefreshData,
  PlayMoneyRingGamesRoomRefreshResponse: updateRoomRefreshData,
  privateCashGamesRoomRefreshResponse: updateRoomRefreshData,
  TournamentRoomRefreshResponse: onTournamentRoomRefresh,
  UserTournamentStatusResponse: (_lobby, push) => updateTournamentStatusData(push),

  CashGamePlayedTablesResponse: (_lobby, push) => opening.cashGamePlayedTableResponse(push),
  TournamentGamePlayedTablesResponse: opening.openTournamentTable,
  TournamentTableStartResponse: opening.tournamentStartResponse,
  CashGameGroupTableOpenResponse: (_lobby, push) => opening.openGroupTable(push),
  PlayerTableCardsResponse(_lobby, push) {
    playerTableCardsResponse(push)
    tellOpenTables()
  },
  PlayerTimerResponse(_lobby, push) {
    playerTimerResponse(push)
    tellOpenTables()
  },

  BalanceRefreshResponse(_lobby, { realBalance, playMoneyBalance }) {
    const profile = StaticKey.PROFILE_INFO_DATA
    if (!profile) return
    // An empty purse is news as well; only a missing balance is none.
    profile.realBalance = num(realBalance, profile.realBalance)
    profile.practiceBalance = num(playMoneyBalance, profile.practiceBalance)
    tellBalance(profile)
  },
  AvatarResponse(_lobby, { avatarNumber, avatarImage }) {
    const avatar = resolveAvatarUrl({ avatarNumber, avatarImage })
    StaticKey.THEME_ENGINE_OBJECT.avatarImage = avatar
    if (StaticKey.PROFILE_INFO_DATA) StaticKey.PROFILE_INFO_DATA.avatar = avatar
    tell('AVATAR_UPDATE', avatar)
  },

  /** The popup layer first closes everything, or the lost connections would speak over the reason. */
  LogoutResponse(_lobby, push) {
    tellChildren({ message: 'logout', data: push })
    tell('LOGOUT_SCREEN_EVENT')
    tell('SHOW_ERROR_MESSAGE_POPUP', push)
  },
}

export function takePush(lobby: LobbySession, push: LobbyPush) {
  if (StaticKey.MAIN_LOBBY_SOCKET_PAUSE && !NEVER_MUTED.includes(push.action)) return
  if (!Object.hasOwn(pushRoutes, push.action)) return
  const route = pushRoutes[push.action] as ((lobby: LobbySession, push: LobbyPush) => void) | undefined
  route?.(lobby, push)
}
