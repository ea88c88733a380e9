import { processValues } from '#shared/processValues'
import { hear } from '#shared/EventEmitter'
import { ViewState } from '#shared/ViewState'
import { launcherBg } from '../core/BaseBgStyle'
import { changeBg, hideLoader } from '../core/launcherBus'
import { LauncherEventNames as Events } from '../core/LauncherEventNames'
import { SCREEN_NAMES } from '../core/screenNames'
import { StaticKey } from '../core/StaticKey'
import { openCashier } from './cashier'

const { GLOBAL_EMITTER } = StaticKey

/** Pages that a link from outside may open. */
const linkedPages: string[] = [SCREEN_NAMES.CHANGEPASSWORDSCREEN, SCREEN_NAMES.LOGOUT]
/** Known to the poker layer, and not drawn in this build. */
const missingPages: string[] = [SCREEN_NAMES.ADDCASH, SCREEN_NAMES.LEADERBOARDSCREEN, SCREEN_NAMES.CASHIER]

/** The page over everything else that the launcher draws: "changepasswordScreen", "AvatarPage", "logOut", or none. */
export class InAppController {
  readonly view = new ViewState<{ screenName: string }>({ screenName: '' })
  private returnScreen = ''
  constructor(
    /** The router's `handleredirection`. */
    private screenChange: (flag: boolean, screenName: string) => void,
    private showTooltip: (text: string) => void,
  ) {}

  /** Begins to listen. Gives the function that ends it. */
  start = () => {
    const endEvents = hear(
      GLOBAL_EMITTER,
      [Events.CHANGE_INAPP_SCREEN_EVENT, this.onScreenChange],
      [Events.CHANGE_STABLE_SCREEN, () => this.view.show({ screenName: '' })],
      [Events.OPEN_OTP_SCREEN, ({ NextScreen }: { NextScreen: string }) => this.view.show({ screenName: NextScreen })],
      [Events.HANDLE_DEEPLINK, this.onHandleDeeplinkData],
    )
    GLOBAL_EMITTER.emit(Events.SHOW_HIDE_LAUNCHER_PAGE, 0)
    return endEvents
  }

  /** The back control of a page. */
  goBack = () => {
    this.view.show({ screenName: '' })
    if (this.returnScreen === SCREEN_NAMES.GAMESCREEN) this.screenChange(false, SCREEN_NAMES.GAMESCREEN)
  }

  closeLogout = () => {
    this.view.show({ screenName: '' })
    GLOBAL_EMITTER.emit(Events.HIDE_FOOTER, { show: true, redirection: StaticKey.LOCALE_DATA.LAUNCHER_TXT.home })
    changeBg(launcherBg().statusBarColor)
  }

  /** The player has confirmed the logout. */
  goToAuthentication = () => {
    GLOBAL_EMITTER.emit(Events.LOGOUT, SCREEN_NAMES.AUTHENTICATION)
    this.closeLogout()
    GLOBAL_EMITTER.emit(Events.HIDE_FOOTER, { show: false })
  }

  private onScreenChange = (link: string, returnScreen: string = SCREEN_NAMES.GAMESCREEN) => {
    this.returnScreen = returnScreen
    const screenName = link === SCREEN_NAMES.BUYCHIPS ? SCREEN_NAMES.ADDCASH : link
    if (!missingPages.includes(screenName)) return this.view.show({ screenName })
    if (screenName !== SCREEN_NAMES.ADDCASH || !openCashier()) this.showTooltip('This page is not available yet.')
    // The poker layer has emptied its own screen for the page; without a way back the player would see nothing.
    this.goBack()
  }

  private onHandleDeeplinkData = () => {
    const { Location, Screen } = processValues.DEEPLINK_DATA ?? {}
    if (!Location || !linkedPages.includes(Location)) return
    if (Screen === 'Launcher') this.view.show({ screenName: '' })
    if (Screen !== 'Operator') return
    this.view.show({ screenName: Location })
    hideLoader()
  }
}
