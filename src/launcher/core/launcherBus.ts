import { LauncherEventNames } from './LauncherEventNames'
import { StaticKey } from './StaticKey'

/** What the background shows: an animation document, else a picture, else a colour; and the logo over it. */
export type BgOptions = {
  bg: boolean
  logo: boolean
  customBg?: unknown
  customBgColor?: string
  bgJsonUrl?: unknown
}

const bus = StaticKey.GLOBAL_EMITTER

/** A colour alone changes only the strip behind the status bar; options replace the whole background. */
export const changeBg = (statusBarColor: string, options?: BgOptions, darkStrip = false) =>
  void bus.emit(LauncherEventNames.CHANGE_BG, statusBarColor, options, darkStrip)

export const showLoader = (text: string) =>
  void bus.emit(LauncherEventNames.SHOW_OVERLAY_LOADER, { show: text !== '', text })
export const hideLoader = () => showLoader('')

export const changeScreen = (screenName: string) =>
  void bus.emit(LauncherEventNames.CHANGE_SCREEN_EVENT, { screenName })

/** Opens an in-app page; an empty name closes the open one. */
export const openInAppPage = (link: string, returnScreen?: string) =>
  void bus.emit(LauncherEventNames.CHANGE_INAPP_SCREEN_EVENT, link, returnScreen)

/** The one popup of the launcher. Without a text it tells that the session has ended. */
export const sessionExpired = (text?: string, heading?: string) =>
  void bus.emit(LauncherEventNames.SESSION_EXPIRED, text, heading)

/** The server could not be reached, which says nothing against the player's login. */
export const unreached = () =>
  void bus.emit(
    LauncherEventNames.SESSION_EXPIRED,
    StaticKey.LOCALE_DATA.PRELOADER_TEXTS.configLoadError,
    undefined,
    true,
  )
