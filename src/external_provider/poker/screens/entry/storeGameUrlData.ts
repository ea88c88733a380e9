import { createDefaultThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { createEmptyHandHistory } from '#poker/core/HandHistory'
import { StaticKey } from '#poker/core/StaticKey'
import { clearActiveTables } from '#poker/services/table/openTables/activeTables'
import type { LaunchParams } from '#shared/gameUrl'
import { processValues } from '#shared/processValues'

/** User name of the last player, if known. A player without a user name is treated as a new player. */
let lastPlayer: string | undefined

/**
 * Clears the previous player's data, which is kept between visits so that a returning player sees the lobby
 * immediately.
 */
function clearPlayerData() {
  StaticKey.PROFILE_INFO_DATA = undefined
  StaticKey.THEME_ENGINE_OBJECT = createDefaultThemeEngineObject()
  StaticKey.HAND_HISTORY_MODEL_DATA = createEmptyHandHistory()
  StaticKey.LOBBY_MAIN_CATEGORY = undefined
  StaticKey.LOBBY_MIDDLE_CATEGORY = undefined
  StaticKey.LOBBY_SUB_CATEGORY = undefined
  StaticKey.LOBBY_TABLE_MODAL_DATA = []
  StaticKey.GROUPING_DATA = {}
  StaticKey.CASH_PRACTICE_FILTER_DATA = []
  StaticKey.TOURNAMENT_FILTER_DATA = []
  clearActiveTables()
}

/**
 * Stores the session and the server configuration from the game URL. Also clears the previous player's data, unless the
 * same player has returned.
 */
export function storeGameUrlData({ clientParams, serverConfig, gameParams }: LaunchParams) {
  const player = processValues.loginData?.userData.username
  if (!player || player !== lastPlayer) clearPlayerData()
  lastPlayer = player

  StaticKey.GAME_SERVER_CONFIG = serverConfig as typeof StaticKey.GAME_SERVER_CONFIG
  StaticKey.sockConClientParams = clientParams as typeof StaticKey.sockConClientParams
  StaticKey.autoLoginToken = processValues.loginData?.userData.autoLoginToken ?? ''
  StaticKey.sockConGameParams = gameParams ?? undefined
}
