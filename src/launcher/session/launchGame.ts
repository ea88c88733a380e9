import { EventEmitter } from '#shared/EventEmitter'
import { parseGameUrl } from '#shared/gameUrl'
import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { hideLoader, showRetryPopup, showSessionPopup, showLoader } from '../core/launcherBus'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { canRetry, getServerProblem } from '../services/refusals'
import { HeartBeatHandler } from './HeartBeatHandler'
import { gameLaunchApi } from './sessionRequests'

/** The `midCategoryId` with which the lobby opens, for each main category. */
const midCategories: Partial<Record<number, number>> = { 1: 6, 2: 11, 3: 9 }

/** Opens the poker layer. "Preparing Tables!" is shown until the lobby has loaded or the launch has failed. */
export async function launchGame(mainCategory = 0) {
  processValues.isLogOut = undefined
  processValues.bridgeBus ??= new EventEmitter()
  showLoader('Preparing Tables!')
  processValues.selectedIndexInGame = {
    id: mainCategory,
    subCategoryId: null,
    midCategoryId: midCategories[mainCategory] ?? null,
  }
  const launch = gameLaunchApi()
  processValues.hideGame = false
  if (settings.isAgent) HeartBeatHandler.getInstance().startHeartBeat()

  const result = await launch
  if (!result) return // signed out in the meantime
  const url = result.success?.success === true && result.success.data?.URL
  if (!url || !parseGameUrl(url)) {
    hideLoader()
    // Only a refusal invalidates the login.
    if (canRetry(result)) showRetryPopup(getServerProblem(result))
    else showSessionPopup()
    return
  }
  const token = processValues.loginData?.userData.autoLoginToken ?? ''
  processValues.isInGameScreen = true
  processValues.gameUrl = `${url}&autoLoginToken=${token}&game_through=mobile&rnApp=true&V=1632397272818`
  StaticKey.GLOBAL_EMITTER.emit(LauncherEventNames.OPEN_GAME_SCREEN, true)
}
