import { appControl } from '#platform/appControl'
import { network } from '#platform/network'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey, THEME_KEY } from '#poker/core/StaticKey'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { windowConfig } from '#poker/desktop/windowConfig'
import { leavePoker } from '#poker/services/lobby/leavePoker'
import { leavePageForTable } from '#poker/services/table/openTables/changeScreen'
import { tableInFront } from '#poker/services/table/openTables/strip'
import { goToLobby } from '#poker/services/table/openTables/tableWindow'
import { showOffline, tell } from '#poker/services/tell'
import type { TournamentRecord } from '#poker/services/tournament/linked'
import { openTournamentWindow } from '#poker/services/tournament/tournamentWindow'
import { retryLostConnections } from '#poker/services/transport/SocketioManager'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { hear } from '#shared/EventEmitter'
import { fitGameArea, fitTableArea } from '#shared/fitGameArea'
import { keptValues } from '#shared/keptValues'
import { log } from '#shared/log'
import { GO_TO_TABLE, processValues } from '#shared/processValues'
import { gameAreaChanged } from '#shared/responsiveSheet'
import { isDesktopLayer } from '#shared/settings'
import { ViewState } from '#shared/ViewState'

const RESIZE_QUIET_MS = 200

const { GLOBAL_EMITTER } = StaticKey

const deviceOf = {
  isOnline: network.isOnline,
  onForeground: (report: (inFront: boolean) => void) => appControl.onForeground(report),
  watchNetwork: network.watch,
  keptTheme: () => keptValues.getData(THEME_KEY),
}

/** Which screen of the poker layer is in front. A new value of the same screen draws it again. */
export type ScreenView = {
  screenName: string
  /** The tournament opened last; its page comes back to it. Empty before the first one. */
  tournamentDetails: Partial<TournamentRecord>
}
export type ScreenChange = { screenName: string; tableModel?: TournamentRecord }

export class MainSubScreenController {
  /** Empty until the area is measured, for every size rests on it. */
  readonly view = new ViewState<ScreenView>({ screenName: '', tournamentDetails: {} })
  private isMeasured = false
  private isAway = false
  private resizeTimer: ReturnType<typeof setTimeout> | undefined

  /** A window that shows one thing begins with `first`; the lobby's with the launcher screen. */
  constructor(
    private first: ScreenChange = { screenName: SCREEN_NAMES.LAUNCHER },
    private device: typeof deviceOf = deviceOf,
  ) {}

  /** Begins to listen. Gives the function that ends it. */
  start = () => {
    const endGlobalEvents = hear(
      GLOBAL_EMITTER,
      [PokerEventNames.CHANGE_SCREEN_EVENT, this.onScreenChange],
      [PokerEventNames.OPEN_TOURNAMET_DETAILS_PAGE, this.openTouramentDetailsPage],
      [PokerEventNames.THEME_CHANGE_UPDATE, this.onThemeChangeUpdate],
      [PokerEventNames.LANGUAGE_CHANGE_UPDATE, this.onLanguageChangeUpdate],
    )
    const endBridgeEvents = hear(
      processValues.bridgeBus,
      [PokerEventNames.UPDATE_SCREEN_FROM_LAUNCHER, this.onScreenChange],
      [GO_TO_TABLE, leavePageForTable],
    )
    const endForeground = this.device.onForeground(this.onForeground)
    const endNetwork = this.device.watchNetwork((online) => online && retryLostConnections())
    void this.takeKeptTheme()
    return () => {
      endGlobalEvents()
      endBridgeEvents()
      endForeground()
      endNetwork()
      clearTimeout(this.resizeTimer)
    }
  }

  onScreenChange = ({ screenName, tableModel }: ScreenChange) => {
    if (this.isChild && screenName === SCREEN_NAMES.LOBBY) return goToLobby()
    // The launcher brings this screen back when one of its pages closes; an empty one hides the screen for that time.
    processValues.CURRENT_SCREEN_NAME = screenName || StaticKey.CURRENT_SCREEN_NAME
    const tournamentDetails = tableModel ?? this.view.current.tournamentDetails
    this.view.show({ screenName, tournamentDetails })
    if (screenName) StaticKey.CURRENT_SCREEN_NAME = screenName
    if (isDesktopLayer()) return // the lobby stands in view beside its tables
    // The lobby's rows need not be kept current behind a table or a tournament.
    if (screenName === SCREEN_NAMES.GAME || screenName === SCREEN_NAMES.TOURNAMENTDETAILS)
      tell('MAIN_LOBBY_SOCKET_PAUSE_ACTION', true)
    if (screenName === SCREEN_NAMES.LOBBY && StaticKey.MAIN_LOBBY_SOCKET_PAUSE)
      tell('MAIN_LOBBY_SOCKET_PAUSE_ACTION', false)
  }

  private openTouramentDetailsPage = (tableModel: TournamentRecord) =>
    isDesktopLayer()
      ? openTournamentWindow(tableModel)
      : this.onScreenChange({ screenName: SCREEN_NAMES.TOURNAMENTDETAILS, tableModel })

  onLayoutChange = (layout: { x: number; y: number; width: number; height: number }) => {
    const { isLandscape, ...area } = this.fit(layout)
    Object.assign(StaticKey.GAME_DIMENSION, area)
    StaticKey.SCREEN_DIMENSION = layout
    StaticKey.IS_LANDSCAPE = isLandscape
    StaticKey.IS_DESKTOP_BROWSER = isDesktopLayer()
    StaticKey.ORIENTATION_TYPE = isDesktopLayer() ? 'd' : isLandscape ? 'l' : 'p'
    gameAreaChanged()

    if (this.isMeasured) return this.redrawWhenQuiet()
    this.isMeasured = true
    const { screenName, tableModel: tournamentDetails = {} } = this.first
    if (this.isChild) StaticKey.CURRENT_SCREEN_NAME = screenName
    this.view.show({ screenName, tournamentDetails })
  }

  private get isChild() {
    return this.first.screenName !== SCREEN_NAMES.LAUNCHER
  }

  private fit({ width, height }: { width: number; height: number }) {
    // The settings of a table have its proportions.
    return this.first.screenName === SCREEN_NAMES.GAME || this.first.screenName === 'settings_lobby'
      ? fitTableArea(width, height, windowConfig.aspectRatio)
      : fitGameArea(width, height)
  }

  /** A phone is turned at once; a window that is dragged changes its size many times a second. */
  private redrawWhenQuiet() {
    clearTimeout(this.resizeTimer)
    this.resizeTimer = setTimeout(() => {
      tell('LAYOUT_UPDATE', true)
      this.redraw()
    }, RESIZE_QUIET_MS)
  }

  private redraw = () => this.view.show({ ...this.view.current })

  /** The phone reports "inactive" and then "background": both mean that the player is away. */
  private onForeground = (inFront: boolean) => {
    if (!this.isMeasured || (inFront && !this.isAway)) return
    this.isAway = !inFront
    log('POKER', `App ${inFront ? 'Maximised' : 'Minimised'} --- `, tableInFront()?.boardId ?? '')
    if (!inFront) StaticKey.IS_INTERRUPTED = true
    tell('ON_APP_STATE_CHANGE', inFront)
  }

  private async takeKeptTheme() {
    const theme = await this.device.keptTheme()
    if (typeof theme === 'string') this.onThemeChangeUpdate(theme)
  }

  private onThemeChangeUpdate = (code?: string | number) => {
    void StaticKey.themeChangeUpdate(code)
    this.redraw()
  }

  private onLanguageChangeUpdate = (code?: string) => {
    void StaticKey.languageChangeUpdate(code)
    this.redraw()
  }

  /** The player has read that his session is over. Offline the launcher could not sign him out: he may try again. */
  onSessionExpiry = async () => {
    // The lobby says the same, and signs him out.
    if (this.isChild) return OpenWindow.closeAllChild()
    if (!(await this.device.isOnline())) return showOffline()
    leavePoker()
    this.view.show({ screenName: '', tournamentDetails: {} })
    ExternalBroadcaster.communicateToOperator('logout', 'logout')
  }
}
