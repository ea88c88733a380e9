/** The launcher's screens, sign-in pages and in-app pages, compared letter for letter. */
export const SCREEN_NAMES = {
  // Screens of the router; none of them means the preloader
  AUTHENTICATION: 'authentication',
  LAUNCHER: 'launcher',
  GAMESCREEN: 'gamescreen',

  // Sign-in pages
  LOGINSCREEN: 'loginScreen',
  VERIFICATION: 'verification',
  SETAUTHENTICATION: 'SetAuthentication',
  CHANGEPASSWORD: 'changepasswordScreen',
  USERNAMEPASSWORDLOGIN: 'userNamePasswordLogin',
  LOGIN: 'login',
  LOGINREGISTERSCREEN: 'loginRegisterScreen',
  FORGOTPASSWORD: 'ForgotPasswordScreen',

  // In-app pages
  CHANGEPASSWORDSCREEN: 'changepasswordScreen',
  MAINTENANCE: 'maintenance',
  LOGOUT: 'logOut',
  ADDCASH: 'Add Cash',
  BUYCHIPS: 'buychips',
  PROFILESCREEN: 'profileScreen',
  PROMOTION: 'Promotions',
  LEADERBOARDSCREEN: 'Leaderboard',
  GAMELOADINGSCREEN: 'gameLoadingScreen',
  CASHIER: 'Cashier',
  AVATARPAGE: 'AvatarPage',
} as const

export const EnvironmentInfo = { os: { android: 'android', ios: 'ios', web: 'web' } } as const
