/** Keys of the values that the launcher keeps across restarts. */
export const LauncherStorageKeys = {
  ROOT_CONFIG_KEY: 'rootConfig',
  LOGIN_INFO: 'LoginInfo',
  LOGIN_KEY: 'LoginInfo',
  IS_AUTHENTICATED: 'IsLoggedIn',
  /** True between the password and the launcher screen, so that a restart can't skip the security code. */
  SIGN_IN_PENDING: 'SignInPending',
  /** Turns off auto-login if it is set from outside the app, so that the player has to enter the password. */
  AUTO_LOGIN_STOP: '_kx_alt',
  /** False if the player has turned off the launcher's sounds. */
  SOUND: 'sound',
} as const
