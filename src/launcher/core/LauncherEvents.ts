import type { LauncherEventNames } from './LauncherEventNames'

/** The arguments of each event on the launcher's event bus, by the event's key in `LauncherEventNames`. */
type LauncherEventArgs = {
  CHANGE_SCREEN_EVENT: [change: { screenName: string }]
  CHANGE_INAPP_SCREEN_EVENT: [link: string, returnScreen?: string]
  CHANGE_LOGIN_POPUP_EVENT: [screenName: string, direction: string]
  CHANGE_STABLE_SCREEN: []
  CHANGE_BG: [statusBarColor: string, options?: BgOptions, darkenStatusBar?: boolean]
  SHOW_OVERLAY_LOADER: [loader: { show: boolean; text?: string }]
  SHOW_HIDE_LOADER: [loader: { show?: boolean }]
  SHOW_HIDE_LAUNCHER_PAGE: [page: number]
  HIDE_FOOTER: [footer: { show: boolean; redirection?: string }]
  OPEN_GAME_SCREEN: [isOpen: boolean]
  OPEN_OTP_SCREEN: [change: { NextScreen: string }]
  HANDLE_DEEPLINK: []
  SESSION_EXPIRED: [text?: string, heading?: string, isLoginKept?: boolean]
  LOGOUT: [screenName: string]
  RECONNECTED_INTERNET: [isOnline: boolean]
}

export type LauncherEvents = {
  [Event in keyof LauncherEventArgs as (typeof LauncherEventNames)[Event]]: LauncherEventArgs[Event]
}

/** What the background shows: an animation, an image or a colour, in this order of priority. */
export type BgOptions = {
  /** Whether to show the animation in `bgJsonUrl`. */
  bg: boolean
  /** Whether to show the logo in front of the background. */
  logo: boolean
  /** The image to show. */
  customBg?: unknown
  customBgColor?: string
  /** The animation itself, despite the name. */
  bgJsonUrl?: unknown
}
