import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { TournamentRecord } from '#poker/core/lobbyModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import type { ScreenChange } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { getWindowApi } from '#poker/desktop/windowApi'
import { onBeforeWindowClose } from '#poker/desktop/gameWindows'
import { resizeService } from '#poker/desktop/resizeService'
import { tileCascadeComponent } from '#poker/desktop/TileCascadeComponent'
import {
  type WindowStartData,
  subscribeToWindowMessages,
  sendToLobby,
  sendToOpener,
  type WindowRecord,
} from '#poker/desktop/windowMessages'
import { addActiveTable } from '#poker/services/table/openTables/activeTables'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { ViewState } from '#shared/ViewState'
import { childRoutes } from './childRoutes'
import { provideDeviceServices } from './provideDeviceServices'

const REQUEST_INTERVAL_MS = 250
const OPENER_TIMEOUT_MS = 5000

export type ChildView =
  { kind: 'waiting' | 'orphaned' } | { kind: 'open'; initialScreen: ScreenChange; record: WindowRecord }

/**
 * Asks the opener what to show. Also asks the lobby, because a tournament window that was reloaded doesn't know the
 * tables that it has opened.
 */
function requestStartData() {
  sendToOpener({ type: 'ready' })
  tileCascadeComponent.setOpener()
  sendToLobby({ type: 'ready' })
}
const reportVisit = (isTyping: boolean) => sendToLobby({ type: 'windowUsed', isTyping })

/**
 * Starts a desktop window other than the lobby's. No sign-in is needed, because the window's opener passes on the
 * session.
 */
export class ChildEntry {
  readonly view = new ViewState<ChildView>({ kind: 'waiting' })
  constructor(private module: string) {}

  /**
   * Requests data from the opener until a response arrives, for up to `OPENER_TIMEOUT_MS`. If the opener has closed,
   * the lobby responds instead. Returns the cleanup function.
   */
  start = () => {
    const requestTimer = setInterval(requestStartData, REQUEST_INTERVAL_MS)
    const openerTimeout = setTimeout(() => {
      clearInterval(requestTimer)
      this.view.show({ kind: 'orphaned' })
    }, OPENER_TIMEOUT_MS)
    const stopRequests = () => {
      clearInterval(requestTimer)
      clearTimeout(openerTimeout)
    }
    const unsubscribe = subscribeToWindowMessages({
      ...childRoutes,
      startData: (message) => {
        if (this.view.current.kind !== 'waiting') return
        stopRequests()
        this.applyStartData(message)
      },
    })
    requestStartData()
    const cleanups = this.module === 'game' ? [enableCloseConfirmation(), resizeService.init()] : []
    // Don't report visits to an operator's page. Typing there can't be detected, so a waiting table could cover the
    // page while the player types.
    if (this.module !== 'external') cleanups.push(getWindowApi().onPlayerActivity(reportVisit))
    return () => {
      stopRequests()
      for (const cleanUp of cleanups) cleanUp()
      unsubscribe()
    }
  }

  private applyStartData({ record, profile, clientParams, autoLoginToken, themeObject }: WindowStartData) {
    StaticKey.GAME_SERVER_CONFIG = clientParams.serverConfig
    StaticKey.sockConClientParams = clientParams
    StaticKey.autoLoginToken = autoLoginToken
    StaticKey.PROFILE_INFO_DATA = profile
    StaticKey.THEME_ENGINE_OBJECT = themeObject
    provideDeviceServices()
    void StaticKey.languageChangeUpdate()
    if (this.module === 'game') {
      // The table may already be waiting for the player. Reset this, because only changes are reported to the lobby.
      record.timerActive = false
      addActiveTable(record as ActiveTableModel)
    }
    // Report that the player uses this window, unless they have switched to another one while it was loading.
    if (this.module !== 'external' && getWindowApi().isInFront()) reportVisit(false)
    sendToLobby({ type: 'opened', record })
    this.view.show({ kind: 'open', initialScreen: this.getInitialScreen(record), record })
  }

  /**
   * Returns the screen that the window shows. It has the same name as the module, except in the tournament window.
   */
  private getInitialScreen = (record: WindowRecord): ScreenChange =>
    this.module === 'tournament_details'
      ? { screenName: SCREEN_NAMES.TOURNAMENTDETAILS, tableModel: record as TournamentRecord }
      : { screenName: this.module }
}

/**
 * Makes the browser ask for confirmation if a seated player closes the window. If the player stays, the exit popup
 * opens.
 */
const enableCloseConfirmation = () =>
  onBeforeWindowClose((event) => {
    const [record] = StaticKey.ACTIVE_TABLES_DATA
    if (record) emitPokerEvent('GAME_EXIT_POPUP', record, event)
  })
