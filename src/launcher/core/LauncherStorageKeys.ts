/** Keys of the values that the launcher keeps across restarts. */
export const LauncherStorageKeys = {
  ROOT_CONFIG_KEY: 'rootConfig',
  LOGIN_INFO: 'LoginInfo',
  LOGIN_KEY: 'LoginInfo',
  IS_AUTHENTICATED: 'IsLoggedIn',
  /**
   * True after the password was accepted, until the sign-in is complete. Prevents the player from skipping the security
   * code by restarting the app.
   */
  SIGN_IN_PENDING: 'SignInPending',
  /** If a value is stored, the player has to enter the password at every start. No code in this build stores one. */
  AUTO_LOGIN_STOP: '_kx_alt',
  /** False if the launcher's sounds are turned off. This build has no setting for it. */
  SOUND: 'sound',
} as const
