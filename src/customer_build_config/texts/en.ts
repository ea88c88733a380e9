/**
 * Labels and messages of the launcher. Some screens also have texts of their own. Leading and trailing spaces are
 * intended. Don't change `liveMode` and `home`: players never see them, but the app compares `liveMode` with the
 * operator's response, and sends `home` with an event. Texts that no screen uses are in `unusedTexts.ts`.
 */
export const en = {
  MAINTENANCE: {
    liveMode: 'Live Mode',
  },
  PRELOADER_TEXTS: {
    logginYouIn: 'Logging you in...',
    checkingAppUpdates: 'Checking for the App updates...',
    newUpdateAvailable: ' New Update Available',
    currentVersionD: '( Current Version - ',
    latestVersion: ' Latest Version: ',
    whatsNew: "What's New",
    later: ' Later ',
    proceed: ' Proceed ',
    downloading: ' Downloading ',
    pleaseWaitText: 'Please wait while we download \n a new update for you  ',
    configLoadError: "We couldn't reach the server. Please check your connection and try again.",
    clientConfigError: "The game settings couldn't be loaded. Please try again in a moment.",
    tryAgain: 'Try again',
  },
  AUTHENTICATION_TEXTS: {
    passwordSuccessTxt: 'Password changed successfully',
    passwordUnconfirmedTxt: 'We got no reply. Your password may have changed.',
    password: 'Password',
    usernameMobilenumber: 'Username',
    FORGOT_PASSWORD: 'Forgot password?',
    loginUsingMobile: 'Login Using Mobile Number',
    login: 'Log in',
    emojiNotAllowed: 'Emojis are not allowed',
    bulletText: '•',
  },
  LOGIN_TXT: {
    rememberMe: 'Remember Me',
    usernameErrMsg: 'Username is required',
    passwordErrMsg: 'Password is required',
    maintenaceTitle: 'DUV-UV',
    maintenaceTitle2: 'for Maintenance',
    maintenaceTitle3: 'Our site is temporarily offline! ',
    maintenanceMsg: "We're making some enhancements and we'll be back to DEAL you in shortly!",
  },
  SET_AUTHENTICATION_TEXTS: {
    authenticationMessage: [
      '3 incorrect attempts in a row will lock your account.',
      'Contact your agent if your account is locked or you forgot your Security Code.',
      'Do not share your Security Code with others. You are solely responsible for any issues caused by sharing.',
    ],
    setAuthenticationMessage: [
      'Create a 6-digit Security Code for authentication',
      'Avoid sequential (123456, 987654) or repeated (111111, 112233) numbers for better security.',
      'Never share your Security Code with anyone.',
    ],
  },
  LAUNCHER_TXT: {
    home: 'Home',
  },
  GLOBAL_POPUP_TXT: {
    areYouSure: 'Are you sure you want to logout?',
    sessionExpired: 'Your session has been expired.\nPlease Re-Login again',
    logout: 'Logout',
    okay: 'Okay',
    reconnecting: 'Reconnecting...',
    holdOnTxt: 'Hold On!',
    proceeed: 'Proceed',
    cancel: 'Cancel',
    exitTableMsg: 'Are you sure you want to exit Brenvale?',
  },
}
