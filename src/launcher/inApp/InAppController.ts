import { processValues } from '#shared/processValues'
import { subscribe } from '#shared/EventEmitter'
import { ViewState } from '#shared/ViewState'
import { getLauncherColors } from '../core/BaseBgStyle'
import { changeBackground, hideLoader } from '../core/launcherBus'
import { LauncherEventNames as Events } from '../core/LauncherEventNames'
import { SCREEN_NAMES } from '../core/screenNames'
import { StaticKey } from '../core/StaticKey'
import { openCashier } from './cashier'

const { GLOBAL_EMITTER } = StaticKey

/** Pages that a deep link can open. */
const deepLinkPages: string[] = [SCREEN_NAMES.CHANGEPASSWORDSCREEN, SCREEN_NAMES.LOGOUT]
/** Pages that the poker layer links to but this build doesn't have. */
const unavailablePages: string[] = [SCREEN_NAMES.ADDCASH, SCREEN_NAMES.LEADERBOARDSCREEN, SCREEN_NAMES.CASHIER]

/** Decides which in-app page is open: "changepasswordScreen", "AvatarPage", "logOut" or none. */
export class InAppController {
  readonly view = new ViewState<{ screenName: string }>({ screenName: '' })
  private returnScreen = ''
  constructor(
    /** Returns to the game after a page has closed. This is the router's `handleredirection`. */
    private screenChange: (flag: boolean, screenName: string) => void,
    private showTooltip: (text: string) => void,
  ) {}

  /** Subscribes to the launcher's events; returns the function that unsubscribes. */
  start = () => {
    const endEvents = subscribe(
      GLOBAL_EMITTER,
      [Events.CHANGE_INAPP_SCREEN_EVENT, this.onScreenChange],
      [Events.CHANGE_STABLE_SCREEN, () => this.view.show({ screenName: '' })],
      [Events.OPEN_OTP_SCREEN, ({ NextScreen }) => this.view.show({ screenName: NextScreen })],
      [Events.HANDLE_DEEPLINK, this.onHandleDeeplinkData],
    )
    GLOBAL_EMITTER.emit(Events.SHOW_HIDE_LAUNCHER_PAGE, 0)
    return endEvents
  }

  /** Closes the page, and returns to the game if the page was opened from there. */
  goBack = () => {
    this.view.show({ screenName: '' })
    if (this.returnScreen === SCREEN_NAMES.GAMESCREEN) this.screenChange(false, SCREEN_NAMES.GAMESCREEN)
  }

  closeLogout = () => {
    this.view.show({ screenName: '' })
    GLOBAL_EMITTER.emit(Events.HIDE_FOOTER, { show: true, redirection: StaticKey.LOCALE_DATA.LAUNCHER_TXT.home })
    changeBackground(getLauncherColors().statusBarColor)
  }

  /** Logs the player out. Called after the player has confirmed the logout. */
  goToAuthentication = () => {
    GLOBAL_EMITTER.emit(Events.LOGOUT, SCREEN_NAMES.AUTHENTICATION)
    this.closeLogout()
    GLOBAL_EMITTER.emit(Events.HIDE_FOOTER, { show: false })
  }

  private onScreenChange = (link: string, returnScreen: string = SCREEN_NAMES.GAMESCREEN) => {
    this.returnScreen = returnScreen
    const screenName = link === SCREEN_NAMES.BUYCHIPS ? SCREEN_NAMES.ADDCASH : link
    if (!unavailablePages.includes(screenName)) return this.view.show({ screenName })
    if (screenName !== SCREEN_NAMES.ADDCASH || !openCashier()) this.showTooltip("This page isn't available yet.")
    // No page opens, so return to the game, which also restores its background.
    this.goBack()
  }

  private onHandleDeeplinkData = () => {
    const { Location, Screen } = processValues.DEEPLINK_DATA ?? {}
    if (!Location || !deepLinkPages.includes(Location)) return
    if (Screen === 'Launcher') this.view.show({ screenName: '' })
    if (Screen !== 'Operator') return
    this.view.show({ screenName: Location })
    hideLoader()
  }
}
