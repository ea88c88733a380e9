/** Keys of the values that the launcher keeps across restarts. */
export const LauncherStorageKeys = {
  ROOT_CONFIG_KEY: 'rootConfig',
  LOGIN_INFO: 'LoginInfo',
  LOGIN_KEY: 'LoginInfo',
  IS_AUTHENTICATED: 'IsLoggedIn',
  /**
   * True from the accepted password until the sign-in is complete. Prevents the player from skipping the security code
   * by restarting the app.
   */
  SIGN_IN_PENDING: 'SignInPending',
  /** If this is set, the player has to enter the password at every start. The app itself never sets it. */
  AUTO_LOGIN_STOP: '_kx_alt',
  /** False if the launcher's sounds are turned off. No screen of this build changes this. */
  SOUND: 'sound',
} as const
