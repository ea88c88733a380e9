import { EventEmitter } from '#shared/EventEmitter'
import { readGameUrl } from '#shared/gameUrl'
import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { hideLoader, sessionExpired, showLoader, unreached } from '../core/launcherBus'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { HeartBeatHandler } from './HeartBeatHandler'
import { gameLaunchApi, isRefusal } from './sessionCalls'

/** Middle category to open with, by the place of its main category. */
const midCategories: Partial<Record<number, number>> = { 1: 6, 2: 11, 3: 9 }

/** Takes the signed-in player to the tables; "Preparing Tables!" stays until the lobby reports itself loaded. */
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
  if (!result) return // signed out meanwhile
  const url = result.success?.success === true && result.success.data?.URL
  if (!url || !readGameUrl(url)) {
    hideLoader()
    // A lost line leaves his login as it was: he reads the same as at a start without one.
    if (result.error && !isRefusal(result.error)) unreached()
    else sessionExpired()
    return
  }
  const token = processValues.loginData?.userData.autoLoginToken ?? ''
  processValues.isInGameScreen = true
  processValues.gameUrl = `${url}&autoLoginToken=${token}&game_through=mobile&rnApp=true&V=1632397272818`
  StaticKey.GLOBAL_EMITTER.emit(LauncherEventNames.OPEN_GAME_SCREEN, true)
}
