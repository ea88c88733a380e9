/** Names of the launcher's screens, sign-in pages and in-app pages; case-sensitive. */
export const SCREEN_NAMES = {
  // Screens of the router; an empty name stands for the preloader
  AUTHENTICATION: 'authentication',
  LAUNCHER: 'launcher',
  GAMESCREEN: 'gamescreen', // only used for returning from an in-app page to the game

  // Sign-in pages
  LOGINSCREEN: 'loginScreen',
  VERIFICATION: 'verification',
  SETAUTHENTICATION: 'SetAuthentication',
  CHANGEPASSWORD: 'changepasswordScreen',

  // In-app pages, which open above the current screen
  CHANGEPASSWORDSCREEN: 'changepasswordScreen',
  MAINTENANCE: 'maintenance',
  LOGOUT: 'logOut',
  ADDCASH: 'Add Cash',
  BUYCHIPS: 'buychips',
  LEADERBOARDSCREEN: 'Leaderboard',
  CASHIER: 'Cashier',
  AVATARPAGE: 'AvatarPage',
} as const
