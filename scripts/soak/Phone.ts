import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { environment } from '#poker/core/environment'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { TableStage } from '#poker/game/stage/TableStage'
import { takeHandOver } from '#poker/screens/entry/takeHandOver'
import { DataService } from '#poker/services/lobby/DataService'
import { leavePoker } from '#poker/services/lobby/leavePoker'
import { type MessagePopup, tell } from '#poker/services/tell'
import type { TournamentRecord } from '#poker/services/tournament/linked'
import { TournamentDetailsController } from '#poker/tournament_details/TournamentDetailsController'
import type { Handler } from '#shared/EventEmitter'

const { GAME, LOBBY, PRELOADER, TOURNAMENTDETAILS } = SCREEN_NAMES
const { GLOBAL_EMITTER: bus } = StaticKey

/** The app without anything to look at: its screens come and go as they are asked for, and tables open on theirs. */
export class Phone {
  screen = ''
  /** "Reconnecting..." lies over every screen but the tables. */
  isLobbyLost = false
  isLoading = false
  /** Why he has to sign in anew. */
  ended: unknown
  page?: TournamentDetailsController
  /** Nobody presses what an earlier one has shown. */
  private starts = 0
  private closePage = () => {}
  private readonly stages = new Map<string, () => void>()
  private isDrawing = false

  constructor(
    public session: string,
    private readonly port: number,
    private readonly log: (what: string) => void,
  ) {
    const heard: [keyof typeof PokerEventNames, Handler][] = [
      ['CHANGE_SCREEN_EVENT', this.goTo],
      ['OPEN_TOURNAMET_DETAILS_PAGE', (tableModel) => this.goTo({ screenName: TOURNAMENTDETAILS, tableModel })],
      ['PLAYER_INFO_UPDATE', () => this.screen === PRELOADER && this.goTo({ screenName: LOBBY })],
      ['ACTIVE_TABLE_CHANGE_EVENT', () => this.drawLater()],
      [
        'ON_TABLE_EXIT',
        () =>
          this.screen === GAME &&
          !StaticKey.ACTIVE_TABLES_DATA.length &&
          tell('CHANGE_SCREEN_EVENT', { screenName: LOBBY }),
      ],
      ['LOADER_ANIMATE_EVENT', ({ status }) => void (this.isLoading = status)],
      ['SHOW_DISCONNECTION_POPUP', (isLost = false) => void (this.isLobbyLost = isLost)],
      ['SHOW_MESSAGE', this.read],
      ['SHOW_ERROR_MESSAGE_POPUP', (reason) => this.end(reason)],
      ['LOGOUT_SCREEN_EVENT', leavePoker],
    ]
    for (const [name, handler] of heard) bus.on(PokerEventNames[name], handler)
  }

  /** The app begins, and knows nothing of an earlier visit. */
  start() {
    this.starts += 1
    leavePoker()
    Object.assign(this, { ended: undefined, isLobbyLost: false, isLoading: false })
    const serverConfig = { ws: 'ws', server: 'localhost', port: this.port }
    takeHandOver({ clientParams: { sessionId: this.session, serverConfig }, serverConfig, gameParams: null })
    this.goTo({ screenName: PRELOADER })
    DataService.getInstance(environment.socketConfig.nameSpaceMainLobby)
  }

  private end(reason: unknown) {
    this.log(`reads that his session is over: ${typeof reason === 'string' ? reason : JSON.stringify(reason)}`)
    Object.assign(this, { ended: reason, isLobbyLost: false, isLoading: false })
  }

  /** Every message is read and taken away. */
  private read = ({ message, status, onOkay }: MessagePopup) => {
    if (!status) return
    this.log(`reads "${message}"`)
    const { starts } = this
    setTimeout(() => starts === this.starts && onOkay?.(), 1000)
  }

  goTo = ({ screenName, tableModel }: { screenName: string; tableModel?: TournamentRecord }) => {
    if (screenName !== this.screen) this.log(`sees ${screenName}`)
    this.screen = screenName
    StaticKey.CURRENT_SCREEN_NAME = screenName
    this.closePage()
    this.closePage = () => {}
    this.page = undefined
    if (screenName === TOURNAMENTDETAILS && tableModel) {
      this.page = new TournamentDetailsController()
      this.closePage = this.page.start(tableModel)
    }
    this.drawLater()
    if (screenName === GAME || screenName === TOURNAMENTDETAILS) tell('MAIN_LOBBY_SOCKET_PAUSE_ACTION', true)
    if (screenName === LOBBY && StaticKey.MAIN_LOBBY_SOCKET_PAUSE) tell('MAIN_LOBBY_SOCKET_PAUSE_ACTION', false)
  }

  /** Whatever has been changed in one go is drawn once. */
  private drawLater() {
    if (this.isDrawing) return
    this.isDrawing = true
    queueMicrotask(() => {
      this.isDrawing = false
      this.draw()
    })
  }

  protected draw() {
    const shown = this.screen === GAME ? StaticKey.ACTIVE_TABLES_DATA : []
    for (const [boardId, close] of this.stages) {
      if (shown.some((table) => table.boardId === boardId)) continue
      this.stages.delete(boardId)
      close()
    }
    for (const record of shown) if (!this.stages.has(record.boardId)) this.stage(record)
  }

  private stage(record: ActiveTableModel) {
    this.stages.set(record.boardId, new TableStage(record, () => this.drawLater()).start())
  }
}
