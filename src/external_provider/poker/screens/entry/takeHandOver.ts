import { defaultThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { emptyHandHistory } from '#poker/core/HandHistory'
import { StaticKey } from '#poker/core/StaticKey'
import { emptyActiveTables } from '#poker/services/table/openTables/activeTables'
import type { HandOver } from '#shared/gameUrl'
import { processValues } from '#shared/processValues'

/** Who was here last. Without a name nobody can be told from the next one. */
let lastPlayer: string | undefined

/** The store outlives a visit, so that the same player finds his lobby at once. Nobody else may. */
function forgetPlayer() {
  StaticKey.PROFILE_INFO_DATA = undefined
  StaticKey.THEME_ENGINE_OBJECT = defaultThemeEngineObject()
  StaticKey.HAND_HISTORY_MODEL_DATA = emptyHandHistory()
  StaticKey.LOBBY_MAIN_CATEGORY = undefined
  StaticKey.LOBBY_MIDDLE_CATEGORY = undefined
  StaticKey.LOBBY_SUB_CATEGORY = undefined
  StaticKey.LOBBY_TABLE_MODAL_DATA = []
  StaticKey.GROUPING_DATA = {}
  StaticKey.CASH_PRACTICE_FILTER_DATA = []
  StaticKey.TOURNAMENT_FILTER_DATA = []
  emptyActiveTables()
}

/** Takes over from the launcher whom and where to ask for tables. */
export function takeHandOver({ clientParams, serverConfig, gameParams }: HandOver) {
  const player = processValues.loginData?.userData.username
  if (!player || player !== lastPlayer) forgetPlayer()
  lastPlayer = player

  StaticKey.GAME_SERVER_CONFIG = serverConfig as typeof StaticKey.GAME_SERVER_CONFIG
  StaticKey.sockConClientParams = clientParams as typeof StaticKey.sockConClientParams
  StaticKey.autoLoginToken = processValues.loginData?.userData.autoLoginToken ?? ''
  StaticKey.sockConGameParams = gameParams ?? undefined
}
