import { platformName } from '#poker/core/environment'
import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { sendToOtherWindows } from '#poker/desktop/windowMessages'
import type { LobbyRequests, PlayerInfo } from '#poker/services/protocol/lobbyMessages'
import {
  hasLauncherCategory,
  getPopupTranslations,
  showMessage,
  emitPokerEvent,
  notifyAppLoaded,
} from '#poker/services/uiEvents'
import { NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { getSessionId } from './connectionParams'
import { showLoadFailure } from './loadFailure'
import { createLobbyProfileModelData } from './profile'
import { applyLauncherCategory } from './selection'
import type { LobbyReply, LobbySession } from './session'
import { createTicketTablesModelData } from './tickets'

/** Requests for the signed-in player's profile, alias and tickets. */

const ALIAS_REQUIRED = 210
/** The same on every device, because the server identifies players by their session. */
const DEVICE_UNIQUE_ID = '7b1c6a52-90d4-4e0f-8a3e-2f6d5c417be9'

const createPlayerInfoRequest = (alias: string): LobbyRequests['PlayerInfoRequest'] => ({
  authToken: getSessionId(),
  aliasName: alias || (StaticKey.sockConClientParams.displayPlayerName ?? ''),
  aliasNameRequest: 1,
  deviceUniqueId: DEVICE_UNIQUE_ID,
  buildVersion: '',
  packVersion: '1.1.43',
  mobileRequest: 1,
  isIOSFlag: platformName === 'ios' ? 1 : 0,
  gameType: 1,
  appType: 4,
  browserName: 'Chrome',
  deviceModel: 'NA',
  deviceType: StaticKey.IS_DESKTOP_BROWSER ? 1 : 2,
  operatingSystem: 'Android 5.0',
  screenSize: '1080 x 1920',
})

/** Loads the player's profile, then the table list. */
export async function loadPlayerInfo(lobby: LobbySession, alias = '') {
  const reply = await lobby.sendRequest('PlayerInfoRequest', createPlayerInfoRequest(alias))
  if (await handlePlayerInfoReply(lobby, reply)) return
  // Do nothing while disconnected, because the profile is loaded again after the reconnect. Also ignore a late error if
  // a newer request has loaded the profile in the meantime.
  if (reply.err === NOT_CONNECTED || lobby.isProfileCurrent) return
  showLoadFailure()
  // The player can still use the lobby with the previous profile.
  if (StaticKey.PROFILE_INFO_DATA && StaticKey.LOBBY_MAIN_CATEGORY)
    await lobby.getLobbyTables(StaticKey.LOBBY_MAIN_CATEGORY)
}

/** Sends the player's new alias. If the server accepts it, also loads the profile and the table list. */
export async function updateAliasName(lobby: LobbySession, alias: string) {
  const reply = await lobby.sendRequest('PlayerInfoRequest', createPlayerInfoRequest(alias))
  await handlePlayerInfoReply(lobby, reply)
  return reply
}

/**
 * Handles the response to a profile request, including errors and requests for an alias. Returns false if there is no
 * response, or if the profile lists no lobby categories.
 */
async function handlePlayerInfoReply(lobby: LobbySession, { answer }: LobbyReply<'PlayerInfoRequest'>) {
  if (!answer) return false
  const info = { data: { classObj: answer } }
  const needsAlias = answer.errorCode === ALIAS_REQUIRED
  if (answer.errorMessage || needsAlias) {
    if (hasLauncherCategory()) notifyAppLoaded()
    emitPokerEvent(needsAlias ? 'ALIAS_UPDATE_INFO' : 'SHOW_ERROR_MESSAGE_POPUP', info)
    emitPokerEvent('INITIAL_LOADER', false)
    return true
  }
  const profile = createLobbyProfileModelData(answer as PlayerInfo)
  if (!profile) return false
  lobby.isProfileCurrent = true
  applyLauncherCategory(lobby)
  // Request the rows first, because drawing the lobby takes a while on a slow phone.
  const rowsLoaded = StaticKey.LOBBY_MAIN_CATEGORY && lobby.getLobbyTables(StaticKey.LOBBY_MAIN_CATEGORY)
  emitPokerEvent('ALIAS_UPDATE_INFO', info)
  emitPokerEvent('PLAYER_INFO_UPDATE', profile)
  // Send the balance and the avatar again, because they may have changed while the connection was down.
  broadcastBalance(profile)
  broadcastAvatar(profile.avatar)
  await rowsLoaded
  return true
}

/** Sends the balance to all views that show it, in this window and in the others. */
export function broadcastBalance(profile: ProfileInfo) {
  emitPokerEvent('PLAYER_BALANCE_UPDATE', profile)
  sendToOtherWindows({ type: 'balance', realBalance: profile.realBalance, playMoneyBalance: profile.practiceBalance })
}

/** Sends the player's avatar to all menus that show it, in this window and in the others. */
export function broadcastAvatar(avatar: string) {
  emitPokerEvent('AVATAR_UPDATE', avatar)
  sendToOtherWindows({ type: 'avatar', avatar })
}

export async function loadMyTickets(lobby: LobbySession) {
  const userId = StaticKey.PROFILE_INFO_DATA?.userId
  const { err, answer } = await lobby.sendRequest('AllTicketRequest', {
    sessionId: getSessionId(),
    gameType: 1,
    userId,
  })
  if (answer) emitPokerEvent('MYTICKET_UPDATE', createTicketTablesModelData(answer.myTicketTournaments))
  else if (err !== NOT_CONNECTED) showMessage(getPopupTranslations().server_error_txt)
}
