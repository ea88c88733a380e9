import { appControl } from '#platform/appControl'
import { network } from '#platform/network'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { TournamentRecord } from '#poker/core/lobbyModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { ScreenChange } from '#poker/core/PokerEvents'
import { StaticKey, THEME_KEY } from '#poker/core/StaticKey'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { windowConfig } from '#poker/desktop/windowConfig'
import { leavePoker } from '#poker/services/lobby/leavePoker'
import { closePopupsAndShowTable } from '#poker/services/table/openTables/navigation'
import { getTableInFront } from '#poker/services/table/openTables/tableStrip'
import { goToLobby } from '#poker/services/table/openTables/tableWindow'
import { showOfflineMessage, emitPokerEvent, notifyAppLoaded } from '#poker/services/uiEvents'
import { openTournamentWindow } from '#poker/services/tournament/tournamentWindow'
import { closePreparedConnection } from '#poker/services/transport/preparedConnection'
import { retryLostConnections } from '#poker/services/transport/SocketioManager'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { subscribe } from '#shared/EventEmitter'
import { fitGameArea, fitTableArea } from '#shared/fitGameArea'
import { deviceStorage } from '#shared/deviceStorage'
import { log } from '#shared/log'
import { processValues } from '#shared/processValues'
import { invalidateResponsiveSheets } from '#shared/createResponsiveSheet'
import { isDesktopLayer } from '#shared/settings'
import { ViewState } from '#shared/ViewState'

const RESIZE_DEBOUNCE_MS = 200

const { GLOBAL_EMITTER } = StaticKey

const defaultDevice = {
  isOnline: network.isOnline,
  onForeground: (report: (isInFront: boolean) => void) => appControl.onForegroundChange(report),
  watchNetwork: network.watch,
  getStoredTheme: () => deviceStorage.getData(THEME_KEY),
}

/** The current screen of the poker layer. Showing a new object with the same values redraws the screen. */
export type ScreenView = {
  screenName: string
  /**
   * The last opened tournament, so that the tournament page can show it again. Empty until a tournament has been
   * opened.
   */
  tournamentDetails: Partial<TournamentRecord>
}

export class MainSubScreenController {
  /** No screen is shown until the first layout, because all sizes depend on the layout. */
  readonly view = new ViewState<ScreenView>({ screenName: '', tournamentDetails: {} })
  private hasLayout = false
  private isAway = false
  private hasNetworkStatus = false
  private resizeTimer: ReturnType<typeof setTimeout> | undefined

  /** `initialScreen` is set in desktop windows other than the lobby's, each of which shows a single screen. */
  constructor(
    private initialScreen: ScreenChange = { screenName: SCREEN_NAMES.LAUNCHER },
    private device: typeof defaultDevice = defaultDevice,
  ) {}

  /** Subscribes to all events; returns the function that unsubscribes. */
  start = () => {
    const endGlobalEvents = subscribe(
      GLOBAL_EMITTER,
      [PokerEventNames.CHANGE_SCREEN_EVENT, this.onScreenChange],
      [PokerEventNames.OPEN_TOURNAMET_DETAILS_PAGE, this.openTouramentDetailsPage],
      [PokerEventNames.THEME_CHANGE_UPDATE, this.onThemeChangeUpdate],
      [PokerEventNames.LANGUAGE_CHANGE_UPDATE, this.onLanguageChangeUpdate],
    )
    const endBridgeEvents = subscribe(
      processValues.bridgeBus,
      [PokerEventNames.UPDATE_SCREEN_FROM_LAUNCHER, this.onScreenChange],
      ['goToTable', (table) => closePopupsAndShowTable(table as ActiveTableModel)],
    )
    const endForeground = this.device.onForeground(this.onForeground)
    const endNetwork = this.device.watchNetwork(this.onNetworkStatus)
    void this.applyStoredTheme()
    return () => {
      endGlobalEvents()
      endBridgeEvents()
      endForeground()
      endNetwork()
      clearTimeout(this.resizeTimer)
    }
  }

  onScreenChange = ({ screenName, tableModel }: ScreenChange) => {
    if (this.isChildWindow && screenName === SCREEN_NAMES.LOBBY) return goToLobby()
    // While a launcher page is open, `screenName` is empty, which hides the poker screens. When the page closes, the
    // launcher restores the screen that is stored here.
    processValues.CURRENT_SCREEN_NAME = screenName || StaticKey.CURRENT_SCREEN_NAME
    const tournamentDetails = tableModel ?? this.view.current.tournamentDetails
    this.view.show({ screenName, tournamentDetails })
    if (screenName) StaticKey.CURRENT_SCREEN_NAME = screenName
    if (isDesktopLayer()) return // on desktop, the lobby stays visible beside its tables
    // The player's own table can open before the lobby has loaded, while the launcher's loader still covers the game.
    if (screenName === SCREEN_NAMES.GAME) notifyAppLoaded()
    // Pause the updates of the lobby's rows while a table or a tournament covers the lobby.
    if (screenName === SCREEN_NAMES.GAME || screenName === SCREEN_NAMES.TOURNAMENTDETAILS)
      emitPokerEvent('MAIN_LOBBY_SOCKET_PAUSE_ACTION', true)
    if (screenName === SCREEN_NAMES.LOBBY && StaticKey.MAIN_LOBBY_SOCKET_PAUSE)
      emitPokerEvent('MAIN_LOBBY_SOCKET_PAUSE_ACTION', false)
  }

  private openTouramentDetailsPage = (tableModel: TournamentRecord) =>
    isDesktopLayer()
      ? openTournamentWindow(tableModel)
      : this.onScreenChange({ screenName: SCREEN_NAMES.TOURNAMENTDETAILS, tableModel })

  onLayoutChange = (layout: { x: number; y: number; width: number; height: number }) => {
    const { isLandscape, ...area } = this.fitArea(layout)
    Object.assign(StaticKey.GAME_DIMENSION, area)
    StaticKey.SCREEN_DIMENSION = layout
    StaticKey.IS_LANDSCAPE = isLandscape
    StaticKey.IS_DESKTOP_BROWSER = isDesktopLayer()
    StaticKey.ORIENTATION_TYPE = isDesktopLayer() ? 'd' : isLandscape ? 'l' : 'p'
    invalidateResponsiveSheets()

    if (this.hasLayout) return this.redrawAfterResize()
    this.hasLayout = true
    const { screenName, tableModel: tournamentDetails = {} } = this.initialScreen
    if (this.isChildWindow) StaticKey.CURRENT_SCREEN_NAME = screenName
    this.view.show({ screenName, tournamentDetails })
  }

  private get isChildWindow() {
    return this.initialScreen.screenName !== SCREEN_NAMES.LAUNCHER
  }

  private fitArea({ width, height }: { width: number; height: number }) {
    // The settings window shows table popups, whose sizes depend on a table's dimensions.
    return this.initialScreen.screenName === SCREEN_NAMES.GAME || this.initialScreen.screenName === 'settings_lobby'
      ? fitTableArea(width, height, windowConfig.aspectRatio)
      : fitGameArea(width, height)
  }

  /** Redraws when the size has stopped changing, because a window that is being resized reports many sizes a second. */
  private redrawAfterResize() {
    clearTimeout(this.resizeTimer)
    this.resizeTimer = setTimeout(() => {
      emitPokerEvent('LAYOUT_UPDATE', true)
      this.redraw()
    }, RESIZE_DEBOUNCE_MS)
  }

  private redraw = () => this.view.show({ ...this.view.current })

  /**
   * Called when the app goes to the background or returns. A phone may report both "inactive" and "background", which
   * both count as away.
   */
  private onForeground = (isInFront: boolean) => {
    if (!this.hasLayout || (isInFront && !this.isAway)) return
    this.isAway = !isInFront
    log('POKER', `App ${isInFront ? 'Maximised' : 'Minimised'} --- `, getTableInFront()?.boardId ?? '')
    emitPokerEvent('ON_APP_STATE_CHANGE', isInFront)
  }

  /** Called with the current status first, and then after each change of the network. */
  private onNetworkStatus = (isOnline: boolean) => {
    // The prepared connection belongs to the previous network, where it may never get a response.
    if (this.hasNetworkStatus) closePreparedConnection()
    this.hasNetworkStatus = true
    if (isOnline) retryLostConnections()
  }

  private async applyStoredTheme() {
    const theme = await this.device.getStoredTheme()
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

  /**
   * Signs the player out after the session has expired. Offline, the launcher can't do so, and the player can try
   * again.
   */
  onSessionExpiry = async () => {
    // Close all windows except the lobby's, which shows the same message and signs the player out.
    if (this.isChildWindow) return OpenWindow.closeAllChild()
    if (!(await this.device.isOnline())) return showOfflineMessage()
    leavePoker()
    this.view.show({ screenName: '', tournamentDetails: {} })
    ExternalBroadcaster.communicateToOperator('logout', 'logout')
  }
}
