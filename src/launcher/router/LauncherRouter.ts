import { SERVERERRORCODES } from '#config/texts/SERVERERRORCODES'
import { appControl } from '#platform/appControl'
import { network } from '#platform/network'
import { ModuleCommunicator, type OperatorMessage } from '#shared/bridge/ModuleCommunicator'
import { EventEmitter, hear } from '#shared/EventEmitter'
import { log } from '#shared/log'
import { processValues } from '#shared/processValues'
import { ViewState } from '#shared/ViewState'
import { whenSeenFor } from '#shared/whenSeenFor'
import { gameBg, launcherBg } from '../core/BaseBgStyle'
import { DataStorage } from '../core/DataStorage'
import { changeBg, hideLoader, openInAppPage } from '../core/launcherBus'
import { LauncherEventNames as Events } from '../core/LauncherEventNames'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { SCREEN_NAMES } from '../core/screenNames'
import { StaticKey } from '../core/StaticKey'
import { forgetLogin, signOut } from '../session/signOut'

export type RouterView = {
  /** Empty for the preloader, else "authentication" or "launcher"; any other name shows none of the three. */
  screenName: string
  /** The poker layer is mounted, in place of the launcher screen. */
  openGameScreen: boolean
  exitPopup: boolean
  /** Text of the popup that leads back to the sign-in; empty while it is closed. */
  sessionPopup: string
  sessionHeading?: string
  /** The login is as good as before, and opens the game again without a question. */
  isLoginKept?: boolean
  /** He has started anew after a failed launch, and the tables have not come since. */
  isNewStart: boolean
  /** "Reconnecting..." covers the launcher's own screens; at the tables the poker layer tells of it. */
  showReconnecting: boolean
}

/** How long the tables may take to report themselves loaded. */
const LOBBY_TIME = 30_000

const { GLOBAL_EMITTER } = StaticKey
const { MODULE_EMITTER } = ModuleCommunicator

/** Decides which screen of the launcher is in front, and answers what the poker layer asks of it. */
export class LauncherRouter {
  readonly view = new ViewState<RouterView>({
    screenName: '',
    openGameScreen: false,
    exitPopup: false,
    sessionPopup: '',
    isNewStart: false,
    showReconnecting: false,
  })
  /** Told before the screen changes: the sign-in stands ready, and its entrance waits for nothing else. */
  readonly isSigningIn = new ViewState(false)
  private endLobbyWait = () => {}
  private isOffline = false
  constructor(private device = { ...network, exit: appControl.exit, tellHost: appControl.tellHost }) {}

  /** Begins to listen. Gives the function that ends it. */
  start = () => {
    const bridgeBus = (processValues.bridgeBus ??= new EventEmitter())
    const endBridgeEvents = hear(
      bridgeBus,
      [Events.HANDLE_DEEPLINK, this.onHandleDeeplinkData],
      [Events.DEEPLINK_LOADER_COMPLETED, hideLoader],
    )
    const endGlobalEvents = hear(
      GLOBAL_EMITTER,
      [Events.CHANGE_SCREEN_EVENT, this.changeScreen],
      [Events.SESSION_EXPIRED, this.onSessionExpiry],
      [Events.OPEN_GAME_SCREEN, this.showHideGame],
      [Events.LOGOUT, this.logout],
    )
    const endModuleEvents = hear(MODULE_EMITTER, [Events.DISPATCH_URL_INFO, this.gameInfo])
    const endBack = appControl.onBack(this.BackButton)
    const endNetwork = this.device.watch((online) => {
      this.isOffline = !online
      this.show({})
      if (!this.view.current.openGameScreen) GLOBAL_EMITTER.emit(Events.RECONNECTED_INTERNET, online)
    })
    return () => {
      endBridgeEvents()
      endGlobalEvents()
      endModuleEvents()
      endBack()
      endNetwork()
      this.endLobbyWait()
    }
  }

  changeScreen = ({ screenName }: { screenName: string }) => {
    if (screenName === SCREEN_NAMES.AUTHENTICATION) return this.showSignIn()
    if (screenName === SCREEN_NAMES.LAUNCHER) {
      void DataStorage.getInstance().removeData(LauncherStorageKeys.SIGN_IN_PENDING)
    }
    // The password page inside a game asks for the launcher as well; the tables stay open then.
    this.show({ screenName })
  }

  showHideGame = (openGameScreen: boolean) => {
    if (!openGameScreen) return this.showSignIn()
    processValues.isInGameScreen = true
    this.show({ openGameScreen, screenName: SCREEN_NAMES.LAUNCHER })
    this.endLobbyWait()
    this.endLobbyWait = whenSeenFor(LOBBY_TIME, this.lobbyIsLate)
  }

  /** An in-app page has closed: back to the table that was in front, or to a launcher screen. */
  handleredirection = (flag: boolean, screenName: string) => {
    if (flag || screenName !== SCREEN_NAMES.GAMESCREEN) return this.updateBg()
    const { statusBarColor, backgroundColor } = gameBg()
    changeBg(statusBarColor, { bg: false, customBgColor: backgroundColor, logo: false })
    const { CURRENT_SCREEN_NAME, bridgeBus } = processValues
    if (!CURRENT_SCREEN_NAME || !bridgeBus) return
    bridgeBus.emit(Events.UPDATE_GAME_BG_FROM_LAUNCHER)
    bridgeBus.emit(Events.UPDATE_SCREEN_FROM_LAUNCHER, { screenName: CURRENT_SCREEN_NAME })
    openInAppPage('')
  }

  logout = (screenName: string, isOver = false) => {
    signOut({ keepName: true, isOver })
    this.changeScreen({ screenName })
  }

  /**
   * The player has read that his session is over, or that he has to start once more. What has failed twice may lie in the
   * login itself: then he can sign in anew, or somebody else can.
   */
  onSessionButtonPressed = () => {
    const isNewStart = !!this.view.current.isLoginKept && !this.view.current.isNewStart
    this.leaveGame(isNewStart ? '' : SCREEN_NAMES.AUTHENTICATION)
    this.show({ sessionPopup: '', isNewStart })
    if (!isNewStart) this.device.tellHost({ message: 'session_logout' })
    this.device.tellHost({ message: 'on_popup_close' })
  }

  /** The system's own back action never runs: the app is left through the popup alone. */
  BackButton = () => {
    changeBg('transparent', undefined, true)
    this.show({ exitPopup: true })
    return true
  }

  /** The player has answered whether he wants to leave the app. */
  handlepopup = (_closed: boolean, action: string) => {
    changeBg('transparent')
    this.show({ exitPopup: false })
    if (action === 'exit') this.device.exit()
  }

  private show(change: Partial<RouterView>) {
    const next = { ...this.view.current, ...change }
    this.isSigningIn.show(next.screenName === SCREEN_NAMES.AUTHENTICATION)
    this.view.show({ ...next, showReconnecting: this.isOffline && !next.openGameScreen })
  }

  private updateBg = () => changeBg(launcherBg().statusBarColor, { bg: false, customBgColor: '', logo: false })

  /**
   * Nothing of the last session is left there: no game over the form, whose sockets close as it is taken down, and no
   * heartbeat, whose end would be told to whoever is typing.
   */
  private leaveGame(screenName: string) {
    this.endLobbyWait()
    forgetLogin()
    this.show({ screenName, openGameScreen: false })
    openInAppPage('', '')
    hideLoader() // a launch that has lost its session does not take it away
  }

  private showSignIn = () => this.leaveGame(SCREEN_NAMES.AUTHENTICATION)

  /** The tables have not come, or are gone. */
  lobbyIsLate = () => {
    this.showSignIn()
    this.show({ sessionPopup: SERVERERRORCODES[124], sessionHeading: undefined, isLoginKept: true })
  }

  private onSessionExpiry = (text?: string, heading?: string, isLoginKept = false) => {
    this.endLobbyWait()
    hideLoader()
    const isTold = processValues.isLogOut
    processValues.isLogOut = undefined
    // The lobby has told the player already that his account was signed in elsewhere.
    if (isTold && !text) return
    const sessionPopup = text ?? StaticKey.LOCALE_DATA.GLOBAL_POPUP_TXT.sessionExpired
    this.show({ sessionPopup, sessionHeading: heading, isLoginKept })
  }

  /** A link from outside opens a page for a player who is signed in; it never leads past the sign-in. */
  private onHandleDeeplinkData = () => {
    if (this.view.current.screenName === SCREEN_NAMES.LAUNCHER) GLOBAL_EMITTER.emit(Events.HANDLE_DEEPLINK)
  }

  /** What the poker layer asks of the launcher. */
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
        this.endLobbyWait()
        this.show({ isNewStart: false })
        return hideLoader()
      case 'updateGameBg':
        return this.drawBehindGame('', navigateLink)
      case 'updateGameBgBackDrop':
        return this.drawBehindGame(otherData, navigateLink)
      case 'updateGameBackDrop':
        return this.drawBehindGame(otherData, '', false)
    }
  }

  /** `document` is a whole animation, or empty for the plain colour of the game. */
  private drawBehindGame(statusBarColor: string, document: string | object, bg = true) {
    const customBgColor = document ? '' : gameBg().backgroundColor
    changeBg(statusBarColor, { bg, customBgColor, logo: false, bgJsonUrl: document })
  }

  /** He has pressed "Logout", or read that his session is over. */
  private async logoutFromGame(isOver: boolean) {
    if (await this.device.isOnline()) this.logout(SCREEN_NAMES.AUTHENTICATION, isOver)
    else log('LAUNCHER', 'gameInfo: ignoring game logout — device is offline')
  }
}
