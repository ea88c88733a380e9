import { LauncherEventNames } from './LauncherEventNames'
import type { BgOptions } from './LauncherEvents'
import { StaticKey } from './StaticKey'

const eventBus = StaticKey.GLOBAL_EMITTER

/** Changes the background. A colour without `options` only changes the area behind the status bar. */
export const changeBackground = (statusBarColor: string, options?: BgOptions, darkenStatusBar = false) =>
  void eventBus.emit(LauncherEventNames.CHANGE_BG, statusBarColor, options, darkenStatusBar)

export const showLoader = (text: string) =>
  void eventBus.emit(LauncherEventNames.SHOW_OVERLAY_LOADER, { show: text !== '', text })
export const hideLoader = () => showLoader('')

export const changeScreen = (screenName: string) =>
  void eventBus.emit(LauncherEventNames.CHANGE_SCREEN_EVENT, { screenName })

/** Opens an in-app page, or closes the open page if `link` is empty. */
export const openInAppPage = (link: string, returnScreen?: string) =>
  void eventBus.emit(LauncherEventNames.CHANGE_INAPP_SCREEN_EVENT, link, returnScreen)

/**
 * Shows a message in a popup that leads to the sign-in. The default message says that the session has expired. With
 * `isLoginKept`, the player can also try again without entering the password.
 */
export const showSessionPopup = (text?: string, heading?: string, isLoginKept?: boolean) =>
  void eventBus.emit(LauncherEventNames.SESSION_EXPIRED, text, heading, isLoginKept)

/**
 * Tells the player why the game can't start, and offers to try again. The login stays valid. The default reason is that
 * the server can't be reached.
 */
export const showRetryPopup = (reason = StaticKey.LOCALE_DATA.PRELOADER_TEXTS.configLoadError) =>
  showSessionPopup(reason, undefined, true)
