/** Events that the launcher sends and receives. `LauncherEvents.ts` lists the payloads. */
export const LauncherEventNames = {
  // On the launcher's event bus
  CHANGE_SCREEN_EVENT: 'changeScreenEvent',
  SHOW_OVERLAY_LOADER: 'showOverlayLoader',
  SHOW_HIDE_LOADER: 'SHOW_HIDE_LOADER',
  CHANGE_INAPP_SCREEN_EVENT: 'changeInAppScreenEvent',
  CHANGE_BG: 'changeBg',
  SESSION_EXPIRED: 'sessionExpiry',
  OPEN_GAME_SCREEN: 'openGameScreen',
  LOGOUT: 'logout',
  CHANGE_LOGIN_POPUP_EVENT: 'changeLoginPopup',
  RECONNECTED_INTERNET: 'reconnectedInternet',
  LOADER_ANIMATE_EVENT: 'loaderanimationEvent',
  UPDATE_BASE_BG: 'updateBaseBg',
  SHOW_HIDE_LAUNCHER_PAGE: 'showHideLauncherPage',
  HIDE_FOOTER: 'hideFooter',
  CHANGE_STABLE_SCREEN: 'CHANGE_STABLE_SCREEN',
  OPEN_OTP_SCREEN: 'openotpscreen',
  VERIFICATION_STATUS: 'verificationstatus',
  CHANGEPROFILEDATA: 'changeprofiledata',
  UPDATEPROFILEDATA: 'updateprofiledata',

  // To and from the poker layer, which uses the same names and values
  HANDLE_DEEPLINK: 'handledeeplink',
  DEEPLINK_LOADER_COMPLETED: 'deeplinkloadercompleted', // the poker layer of this build doesn't have this event
  DISPATCH_URL_INFO: 'sendUrlInfo',
  UPDATE_SCREEN_FROM_LAUNCHER: 'updateScreenFromLauncher',
  UPDATE_GAME_BG_FROM_LAUNCHER: 'updateGameBgFromLauncher',
  UPDATE_CATEGORY_FROM_LAUNCHER: 'updateCategoryFromLauncher',
  DESTROY_SOCKET_FROM_LAUNCHER: 'destroySocketFronLauncher',
  REFRESH_MAINLOBBY: 'refreshmainlobby',
  AVATAR_HEADER_UPDATE: 'avatarheaderupdate',

  // The poker layer uses other values for these two names, so neither layer receives the other's events
  CHANGE_MAIN_EVENT: 'changemainscreen',
  GAME_EXIT_POPUP: 'gameExitPopup',

  // React Native's event for the phone's back button
  HARDWARE_BACKBUTTON_PRESS: 'hardwareBackPress',
} as const
