import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { environment } from '#poker/core/environment'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { MessagePopup, ScreenChange } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { TableController } from '#poker/game/stage/TableController'
import { storeGameUrlData } from '#poker/screens/entry/storeGameUrlData'
import { DataService } from '#poker/services/lobby/DataService'
import { leavePoker } from '#poker/services/lobby/leavePoker'
import { prepareLobbyConnection } from '#poker/services/lobby/prepareConnections'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { TournamentDetailsController } from '#poker/tournament_details/TournamentDetailsController'
import { subscribe } from '#shared/EventEmitter'

const { GAME, LOBBY, PRELOADER, TOURNAMENTDETAILS } = SCREEN_NAMES

/**
 * Simulates a phone that runs the app without its views: changes screens on request and opens the tables of the game
 * screen.
 */
export class SimulatedPhone {
  screen = ''
  /** Whether "Reconnecting..." covers all screens except the tables. */
  isReconnectingToLobby = false
  isLoading = false
  /** The reason why the session has ended, or `undefined`. After the end, the player must sign in again. */
  sessionEndReason: unknown
  tournamentPage?: TournamentDetailsController
  /** Number of app starts so far. The player no longer taps OK on a message that was open before the latest start. */
  private startCount = 0
  private closeTournamentPage = () => {}
  private readonly closeHandlers = new Map<string, () => void>()
  private isDrawScheduled = false

  constructor(
    public session: string,
    private readonly port: number,
    private readonly log: (description: string) => void,
  ) {
    subscribe(
      StaticKey.GLOBAL_EMITTER,
      [PokerEventNames.CHANGE_SCREEN_EVENT, this.changeScreen],
      [
        PokerEventNames.OPEN_TOURNAMET_DETAILS_PAGE,
        (tableModel) => this.changeScreen({ screenName: TOURNAMENTDETAILS, tableModel }),
      ],
      [PokerEventNames.PLAYER_INFO_UPDATE, () => this.screen === PRELOADER && this.changeScreen({ screenName: LOBBY })],
      [PokerEventNames.ACTIVE_TABLE_CHANGE_EVENT, () => this.scheduleDraw()],
      [
        PokerEventNames.ON_TABLE_EXIT,
        () =>
          this.screen === GAME &&
          !StaticKey.ACTIVE_TABLES_DATA.length &&
          emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: LOBBY }),
      ],
      [PokerEventNames.LOADER_ANIMATE_EVENT, ({ status }) => void (this.isLoading = status)],
      [PokerEventNames.SHOW_DISCONNECTION_POPUP, (isLost) => void (this.isReconnectingToLobby = isLost)],
      [PokerEventNames.SHOW_MESSAGE, this.confirmMessage],
      [PokerEventNames.SHOW_ERROR_MESSAGE_POPUP, (reason) => this.handleSessionEnd(reason)],
      [PokerEventNames.LOGOUT_SCREEN_EVENT, leavePoker],
    )
  }

  /** Starts or restarts the app, without any previous state. */
  start() {
    this.startCount += 1
    leavePoker()
    Object.assign(this, { sessionEndReason: undefined, isReconnectingToLobby: false, isLoading: false })
    const serverConfig = { ws: 'ws', server: 'localhost', port: this.port }
    storeGameUrlData({ clientParams: { sessionId: this.session, serverConfig }, serverConfig, gameParams: null })
    prepareLobbyConnection()
    this.changeScreen({ screenName: PRELOADER })
    DataService.getInstance(environment.socketConfig.nameSpaceMainLobby)
  }

  private handleSessionEnd(reason: unknown) {
    this.log(`reads that the session has ended: ${typeof reason === 'string' ? reason : JSON.stringify(reason)}`)
    Object.assign(this, { sessionEndReason: reason, isReconnectingToLobby: false, isLoading: false })
  }

  /** Confirms a message after one second, as a player would. */
  private confirmMessage = (popup: MessagePopup) => {
    if (!popup.status) return
    this.log(`reads "${popup.message}"`)
    const { startCount } = this
    // `status` is false if the message has been withdrawn in the meantime.
    setTimeout(() => startCount === this.startCount && popup.status && popup.onOkay?.(), 1000)
  }

  changeScreen = ({ screenName, tableModel }: ScreenChange) => {
    if (screenName !== this.screen) this.log(`sees ${screenName}`)
    this.screen = screenName
    StaticKey.CURRENT_SCREEN_NAME = screenName
    this.closeTournamentPage()
    this.closeTournamentPage = () => {}
    this.tournamentPage = undefined
    if (screenName === TOURNAMENTDETAILS && tableModel) {
      this.tournamentPage = new TournamentDetailsController()
      this.closeTournamentPage = this.tournamentPage.start(tableModel)
    }
    this.scheduleDraw()
    if (screenName === GAME || screenName === TOURNAMENTDETAILS) emitPokerEvent('MAIN_LOBBY_SOCKET_PAUSE_ACTION', true)
    if (screenName === LOBBY && StaticKey.MAIN_LOBBY_SOCKET_PAUSE)
      emitPokerEvent('MAIN_LOBBY_SOCKET_PAUSE_ACTION', false)
  }

  /** Schedules one redraw of the screen for all changes of the current task. */
  private scheduleDraw() {
    if (this.isDrawScheduled) return
    this.isDrawScheduled = true
    queueMicrotask(() => {
      this.isDrawScheduled = false
      this.drawScreen()
    })
  }

  protected drawScreen() {
    const shownTables = this.screen === GAME ? StaticKey.ACTIVE_TABLES_DATA : []
    for (const [boardId, close] of this.closeHandlers) {
      if (shownTables.some((table) => table.boardId === boardId)) continue
      this.closeHandlers.delete(boardId)
      close()
    }
    for (const record of shownTables) if (!this.closeHandlers.has(record.boardId)) this.startTable(record)
  }

  private startTable(record: ActiveTableModel) {
    this.closeHandlers.set(record.boardId, new TableController(record, () => this.scheduleDraw()).start())
  }
}
