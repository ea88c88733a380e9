import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import { StaticKey } from '#poker/core/StaticKey'
import type { LobbyPush, LobbyPushAction } from '#poker/services/protocol/lobbyMessages'
import { tellOpenTables } from '#poker/services/table/openTables'
import type { DataService } from './DataService'
import { tell } from './events'
import { leavePoker } from './leavePoker'
import * as opening from './opening'
import { playerTableCardsResponse, playerTimerResponse } from './openTables'
import { onTournamentRoomRefresh, updateRoomRefreshData, updateTournamentStatusData } from './roomRefresh'

type PushRoutes = {
  [Action in LobbyPushAction]?: (lobby: DataService, push: Extract<LobbyPush, { action: Action }>) => void
}

/** These reach the player at a table too. */
const NEVER_MUTED: LobbyPushAction[] = [
  'TournamentTableStartResponse',
  'LogoutResponse',
  'CashGamePlayedTablesResponse',
  'TournamentGamePlayedTablesResponse',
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
    if (typeof realBalance === 'number') profile.realBalance = realBalance
    if (typeof playMoneyBalance === 'number') profile.practiceBalance = playMoneyBalance
    tell('PLAYER_BALANCE_UPDATE', profile)
  },
  AvatarResponse(_lobby, { avatarNumber, avatarImage }) {
    const avatar = resolveAvatarUrl({ avatarNumber, avatarImage })
    StaticKey.THEME_ENGINE_OBJECT.avatarImage = avatar
    if (StaticKey.PROFILE_INFO_DATA) StaticKey.PROFILE_INFO_DATA.avatar = avatar
    tell('AVATAR_UPDATE', avatar)
  },

  /** First everything is closed, or the lost connections would speak over the reason. */
  LogoutResponse(_lobby, push) {
    leavePoker()
    tell('LOGOUT_SCREEN_EVENT')
    tell('SHOW_ERROR_MESSAGE_POPUP', push)
  },
}

export function takePush(lobby: DataService, push: LobbyPush) {
  if (StaticKey.MAIN_LOBBY_SOCKET_PAUSE && !NEVER_MUTED.includes(push.action)) return
  if (!Object.hasOwn(pushRoutes, push.action)) return
  const route = pushRoutes[push.action] as ((lobby: DataService, push: LobbyPush) => void) | undefined
  route?.(lobby, push)
}
