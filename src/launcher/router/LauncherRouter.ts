import { SERVERERRORCODES } from '#config/texts/SERVERERRORCODES'
import { appControl } from '#platform/appControl'
import { network } from '#platform/network'
import { ModuleCommunicator, type OperatorMessage } from '#shared/bridge/ModuleCommunicator'
import { EventEmitter, subscribe } from '#shared/EventEmitter'
import { log } from '#shared/log'
import { processValues } from '#shared/processValues'
import { ViewState } from '#shared/ViewState'
import { startForegroundTimer } from '#shared/startForegroundTimer'
import { getGameColors, getLauncherColors } from '../core/BaseBgStyle'
import { DataStorage } from '../core/DataStorage'
import { changeBackground, hideLoader, openInAppPage } from '../core/launcherBus'
import { LauncherEventNames as Events } from '../core/LauncherEventNames'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { SCREEN_NAMES } from '../core/screenNames'
import { StaticKey } from '../core/StaticKey'
import { clearLoginState, signOut } from '../session/signOut'

export type RouterView = {
  /** "authentication" or "launcher"; empty until the start has decided which. */
  screenName: string
  /** True while the poker layer is shown instead of the launcher screen. */
  openGameScreen: boolean
  isExitPopupShown: boolean
  /** Text of the session popup, which leads to the sign-in. Empty while the popup is closed. */
  sessionPopup: string
  sessionHeading?: string
  /** True if the login may still be valid. The session popup then also offers to try again. */
  isLoginKept?: boolean
  /** How often the player has retried the start. */
  launchRetries: number
  /** True while the preloader is shown. A signed-in player's game already launches behind its logo. */
  isLogoShown: boolean
  /** True while "Reconnecting..." covers the launcher's screens. The poker layer reports lost connections itself. */
  showReconnecting: boolean
}

/** Time in ms in which the lobby has to report that it has loaded. Only time in the foreground counts. */
const LOBBY_TIMEOUT_MS = 30_000

const { GLOBAL_EMITTER } = StaticKey
const { MODULE_EMITTER } = ModuleCommunicator

/** Decides which screen of the launcher is shown, and handles requests from the poker layer. */
export class LauncherRouter {
  readonly view = new ViewState<RouterView>({
    screenName: '',
    openGameScreen: false,
    isExitPopupShown: false,
    sessionPopup: '',
    launchRetries: 0,
    isLogoShown: true,
    showReconnecting: false,
  })
  /** Whether the sign-in is shown. Updated before `view`, so that the pre-rendered sign-in slides in without delay. */
  readonly isSigningIn = new ViewState(false)
  private cancelLobbyTimeout = () => {}
  private isOffline = false
  /** Shows the background that the game has chosen while the logo was shown. The logo is part of the background. */
  private showGameBackground?: () => void
  constructor(private device = { ...network, exit: appControl.exit, notifyHost: appControl.notifyHost }) {}

  /** Subscribes to all events; returns the function that unsubscribes. */
  start = () => {
    const bridgeBus = (processValues.bridgeBus ??= new EventEmitter())
    const endBridgeEvents = subscribe(
      bridgeBus,
      [Events.HANDLE_DEEPLINK, this.onHandleDeeplinkData],
      [Events.DEEPLINK_LOADER_COMPLETED, hideLoader],
    )
    const endGlobalEvents = subscribe(
      GLOBAL_EMITTER,
      [Events.CHANGE_SCREEN_EVENT, this.changeScreen],
      [Events.SESSION_EXPIRED, this.onSessionExpiry],
      [Events.OPEN_GAME_SCREEN, this.showHideGame],
      [Events.LOGOUT, this.logout],
    )
    const endModuleEvents = subscribe(MODULE_EMITTER, [Events.DISPATCH_URL_INFO, this.gameInfo])
    const endBack = appControl.onBack(this.BackButton)
    const endNetwork = this.device.watch((online) => {
      this.isOffline = !online
      this.updateView({})
      if (!this.view.current.openGameScreen) GLOBAL_EMITTER.emit(Events.RECONNECTED_INTERNET, online)
    })
    return () => {
      endBridgeEvents()
      endGlobalEvents()
      endModuleEvents()
      endBack()
      endNetwork()
      this.cancelLobbyTimeout()
    }
  }

  changeScreen = ({ screenName }: { screenName: string }) => {
    if (screenName === SCREEN_NAMES.AUTHENTICATION) return this.showSignIn()
    if (screenName === SCREEN_NAMES.LAUNCHER) {
      void DataStorage.getInstance().removeData(LauncherStorageKeys.SIGN_IN_PENDING)
    }
    // Don't close the game here, because the password page requests the launcher screen even while it covers the game.
    this.updateView({ screenName })
  }

  /** Called when the start has shown its logo long enough. Shows the game, or the loader if it is still launching. */
  hideLogo = () => {
    this.showGameBackground?.()
    this.updateView({ isLogoShown: false })
  }

  showHideGame = (openGameScreen: boolean) => {
    if (!openGameScreen) return this.showSignIn()
    processValues.isInGameScreen = true
    this.updateView({ openGameScreen, screenName: SCREEN_NAMES.LAUNCHER })
    this.restartLobbyTimeout()
  }

  /**
   * Also called when the code of the poker layer has loaded. On a slow network, that alone can take most of the time.
   */
  restartLobbyTimeout = () => {
    this.cancelLobbyTimeout()
    this.cancelLobbyTimeout = startForegroundTimer(LOBBY_TIMEOUT_MS, this.onLobbyFailed)
  }

  /**
   * After an in-app page has closed, returns to the poker screen that was in front. If `flag` is true or `screenName`
   * isn't the game screen, only resets the background.
   */
  handleredirection = (flag: boolean, screenName: string) => {
    if (flag || screenName !== SCREEN_NAMES.GAMESCREEN) return this.updateBg()
    this.setGameBackground(getGameColors().statusBarColor, '', false)
    const { CURRENT_SCREEN_NAME, bridgeBus } = processValues
    if (!CURRENT_SCREEN_NAME || !bridgeBus) return
    bridgeBus.emit(Events.UPDATE_GAME_BG_FROM_LAUNCHER)
    bridgeBus.emit(Events.UPDATE_SCREEN_FROM_LAUNCHER, { screenName: CURRENT_SCREEN_NAME })
    openInAppPage('')
  }

  logout = (screenName: string, isSessionOver = false) => {
    signOut({ keepName: true, isSessionOver })
    this.changeScreen({ screenName })
  }

  /** Handles "Try again" in the session popup: starts again with the stored login. */
  retryLaunch = () => {
    this.closeGameAndClearLogin('')
    this.updateView({ sessionPopup: '', launchRetries: this.view.current.launchRetries + 1 })
    this.device.notifyHost({ message: 'on_popup_close' })
  }

  /** Handles the button of the session popup that opens the sign-in. */
  openSignInFromPopup = () => {
    this.showSignIn()
    this.updateView({ sessionPopup: '' })
    this.device.notifyHost({ message: 'session_logout' })
    this.device.notifyHost({ message: 'on_popup_close' })
  }

  /** Asks the player to confirm leaving the app. Returns true to prevent the system's own back action. */
  BackButton = () => {
    changeBackground('transparent', undefined, true)
    this.updateView({ isExitPopupShown: true })
    return true
  }

  /** Handles the player's answer in the exit popup. */
  handlepopup = (_closed: boolean, action: string) => {
    changeBackground('transparent')
    this.updateView({ isExitPopupShown: false })
    if (action === 'exit') this.device.exit()
  }

  private updateView(change: Partial<RouterView>) {
    const next = { ...this.view.current, ...change }
    this.isSigningIn.show(next.screenName === SCREEN_NAMES.AUTHENTICATION)
    this.view.show({ ...next, showReconnecting: this.isOffline && !next.openGameScreen })
  }

  private updateBg = () =>
    changeBackground(getLauncherColors().statusBarColor, { bg: false, customBgColor: '', logo: false })

  /**
   * Closes the game, which also closes its connections, and clears the login state. This stops the heartbeat, whose
   * "session expired" popup could otherwise appear while the player is signing in again.
   */
  private closeGameAndClearLogin(screenName: string) {
    this.cancelLobbyTimeout()
    clearLoginState()
    this.showGameBackground = undefined
    this.updateView({ screenName, openGameScreen: false, isLogoShown: screenName === '' })
    openInAppPage('', '')
    hideLoader() // a launch that is still running no longer hides it, because its session has ended
  }

  private showSignIn = () => this.closeGameAndClearLogin(SCREEN_NAMES.AUTHENTICATION)

  /** Closes the game and shows an error message, because the tables didn't load or have crashed. */
  onLobbyFailed = () => {
    this.showSignIn()
    this.updateView({ sessionPopup: SERVERERRORCODES[124], sessionHeading: undefined, isLoginKept: true })
  }

  private onSessionExpiry = (text?: string, heading?: string, isLoginKept = false) => {
    this.cancelLobbyTimeout()
    hideLoader()
    const isReported = processValues.isLogOut
    processValues.isLogOut = undefined
    // Show no second popup if the poker layer has already told the player about a sign-in on another device.
    if (isReported && !text) return
    const sessionPopup = text ?? StaticKey.LOCALE_DATA.GLOBAL_POPUP_TXT.sessionExpired
    this.updateView({ sessionPopup, sessionHeading: heading, isLoginKept })
  }

  /** Forwards a deep link only if the player is signed in, so that it can't bypass the sign-in. */
  private onHandleDeeplinkData = () => {
    if (this.view.current.screenName === SCREEN_NAMES.LAUNCHER) GLOBAL_EMITTER.emit(Events.HANDLE_DEEPLINK)
  }

  /** Handles a message from the poker layer. */
  private gameInfo = (message: OperatorMessage) => {
    const { navigationType, navigateLink, otherData = '' } = message
    switch (navigationType) {
      case 'closeWindowLink':
        return this.handleredirection(false, SCREEN_NAMES.GAMESCREEN)
      case 'exitPoker':
        this.logout(SCREEN_NAMES.AUTHENTICATION)
        return this.updateBg()
      case 'openWindowLink':
      case 'logout':
        if (navigateLink === 'logout') void this.logoutFromGame(navigationType === 'logout')
        else if (typeof navigateLink === 'string' && navigateLink) openInAppPage(navigateLink)
        return
      case 'appLoaded':
        this.cancelLobbyTimeout()
        return hideLoader()
      case 'updateGameBg':
        return this.setGameBackground('', navigateLink)
      case 'updateGameBgBackDrop':
        return this.setGameBackground(otherData, navigateLink)
      case 'updateGameBackDrop':
        return this.setGameBackground(otherData, '', false)
    }
  }

  /** Sets the game's background once the logo is hidden. `document` is an animation, or empty for a plain colour. */
  private setGameBackground(statusBarColor: string, document: string | object, bg = true) {
    const showBackground = () => {
      const customBgColor = document ? '' : getGameColors().backgroundColor
      changeBackground(statusBarColor, { bg, customBgColor, logo: false, bgJsonUrl: document })
    }
    if (this.view.current.isLogoShown) this.showGameBackground = showBackground
    else showBackground()
  }

  /**
   * Logs out after the player has pressed "Logout" in the game or closed the "session expired" message. Does nothing
   * while the device is offline.
   */
  private async logoutFromGame(isSessionOver: boolean) {
    if (await this.device.isOnline()) this.logout(SCREEN_NAMES.AUTHENTICATION, isSessionOver)
    else log('LAUNCHER', 'gameInfo: ignoring game logout — device is offline')
  }
}
