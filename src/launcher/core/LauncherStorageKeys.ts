/** What the launcher keeps across starts. */
export const LauncherStorageKeys = {
  ROOT_CONFIG_KEY: 'rootConfig',
  LOGIN_INFO: 'LoginInfo',
  LOGIN_KEY: 'LoginInfo',
  IS_AUTHENTICATED: 'IsLoggedIn',
  /** True from the password until the launcher screen: a restart in between must not skip the security code. */
  SIGN_IN_PENDING: 'SignInPending',
  /** Set from outside the app to make it ask for the password. */
  AUTO_LOGIN_STOP: '_kx_alt',
  /** False when the player has switched the launcher's sounds off. */
  SOUND: 'sound',
} as const
