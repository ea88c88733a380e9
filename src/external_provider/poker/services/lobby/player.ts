import { platformName } from '#poker/core/environment'
import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { tellChildren } from '#poker/desktop/windowMessages'
import type { LobbyRequests, PlayerInfo } from '#poker/services/protocol/lobbyMessages'
import {
  hideLoader,
  isHintPending,
  popupTexts,
  showMessage,
  tell,
  tellAppLoaded,
  tellClosed,
} from '#poker/services/tell'
import { NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { sessionId } from './connection'
import { createLobbyProfileModelData } from './profile'
import { applyHint } from './selection'
import type { Answer, LobbySession } from './session'
import { createTicketTablesModelData } from './tickets'

/** The signed-in player: his profile, his alias, his tickets. */

const ALIAS_WANTED = 210
/** The same on every device: the server tells players apart by their session. */
const DEVICE_UNIQUE_ID = '7b1c6a52-90d4-4e0f-8a3e-2f6d5c417be9'

const playerInfoRequest = (alias: string): LobbyRequests['PlayerInfoRequest'] => ({
  authToken: sessionId(),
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

/** Asked on every connection. A player who gets no answer can ask again. */
export async function getPlayerInfo(lobby: LobbySession, alias = '') {
  const reply = await lobby.ask('PlayerInfoRequest', playerInfoRequest(alias))
  if (await takeAnswer(lobby, reply)) return
  // The next connection asks by itself.
  if (reply.err !== NOT_CONNECTED) tellClosed(() => void getPlayerInfo(lobby, alias).finally(hideLoader))
}

/** The alias popup shows by itself that no answer came. */
export async function updateAliasName(lobby: LobbySession, alias: string) {
  const reply = await lobby.ask('PlayerInfoRequest', playerInfoRequest(alias))
  await takeAnswer(lobby, reply)
  return reply
}

/** False when the server has said nothing that the lobby could open with. */
async function takeAnswer(lobby: LobbySession, reply: Answer<'PlayerInfoRequest'>) {
  const { answer } = reply
  if (!answer) return false
  const needsAlias = answer.errorCode === ALIAS_WANTED
  if (answer.errorMessage || needsAlias) {
    if (isHintPending()) tellAppLoaded()
    tell(needsAlias ? 'ALIAS_UPDATE_INFO' : 'SHOW_ERROR_MESSAGE_POPUP', reply)
    tell('INITIAL_LOADER', false)
    return true
  }
  const profile = createLobbyProfileModelData(answer as PlayerInfo)
  if (!profile) return false
  applyHint(lobby)
  tell('ALIAS_UPDATE_INFO', reply)
  tell('PLAYER_INFO_UPDATE', profile)
  // Money that moved while the line was down was told to nobody.
  tellBalance(profile)
  if (StaticKey.LOBBY_MAIN_CATEGORY) await lobby.getLobbyTables(StaticKey.LOBBY_MAIN_CATEGORY)
  return true
}

/** To whatever shows the balance, here and in the windows beside the lobby. */
export function tellBalance(profile: ProfileInfo) {
  tell('PLAYER_BALANCE_UPDATE', profile)
  tellChildren({ type: 'balance', realBalance: profile.realBalance, playMoneyBalance: profile.practiceBalance })
}

export async function getMyTickets(lobby: LobbySession) {
  const userId = StaticKey.PROFILE_INFO_DATA?.userId
  const { err, answer } = await lobby.ask('AllTicketRequest', { sessionId: sessionId(), gameType: 1, userId })
  if (answer) tell('MYTICKET_UPDATE', createTicketTablesModelData(answer.myTicketTournaments))
  else if (err !== NOT_CONNECTED) showMessage(popupTexts().server_error_txt)
}
