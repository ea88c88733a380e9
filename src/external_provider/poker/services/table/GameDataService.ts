import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { NumberLike } from '#poker/core/toNumber'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { Reply } from '#poker/services/protocol/envelope'
import type { UserButtonActionResponse } from '#poker/services/protocol/hand'
import type { LocalMessage, ViewUpdateName } from '#poker/services/protocol/tableMessages'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { readMessage } from '#poker/services/transport/readMessage'
import { EventEmitter } from '#shared/EventEmitter'
import type { TournamentMessageModel } from './board/tournamentModels'
import { createEmptyBoard } from './boardModel'
import * as clocks from './clocks'
import { CoreGameHandler } from './CoreGameHandler'
import { createTableRequests, type Requests } from './requests/createTableRequests'
import { routeMessage } from './router'
import type { BuyInCountdown, SendRequest, TableSession, TurnCountdown } from './session'
import { createLobbyAcitveTableModelData, getTableInFront } from './openTables/tableStrip'
import { TableConnection } from './TableConnection'
import type { TableEventEmitter } from './TableEvents'
import { GameTournamentHandler } from './tournament/GameTournamentHandler'
import { eventDispatchers, GameDomDataHandler } from './view/GameDomDataHandler'

/** The sessions of all tables, by board id. Unlike `getInstance`, reading this map never creates a session. */
export const tableSessions = new Map<string, GameDataService>()

/** `EventEmitter`, typed with the request methods that the constructor of `GameDataService` adds. */
const EmitterWithRequests = EventEmitter as new () => TableEventEmitter & Requests

/**
 * The session of one table: its connection, board and events. The modules in this folder do most of the work. `send`
 * never rejects: it resolves to `{ err, data }` even if the request fails. The board changes when the server's messages
 * arrive.
 */
export class GameDataService extends EmitterWithRequests implements TableSession {
  static classIns = tableSessions

  /** Returns the session of a table; creates it if there is none. To only look it up, use `tableSessions`. */
  static getInstance(boardId: string) {
    const existing = tableSessions.get(boardId)
    if (existing) return existing
    const created = new GameDataService(boardId)
    tableSessions.set(boardId, created)
    return created
  }

  static deleteInstance = (boardId: string) => void tableSessions.delete(boardId)

  boardModel = createEmptyBoard()
  /** This table's entry in the list of open tables. */
  activeTableModel?: ActiveTableModel
  coreGameHandler = new CoreGameHandler()
  tournamentGameHandler = new GameTournamentHandler()
  result?: TournamentMessageModel
  gameDomUpdateHandler: GameDomDataHandler
  connection = new TableConnection(this)
  private isClosed = false

  constructor(public boardId: string) {
    super()
    Object.assign(this, createTableRequests(this))
    this.gameDomUpdateHandler = GameDomDataHandler.getInstance(boardId, this)
  }

  get connectionManager() {
    return this.connection.manager
  }

  // The connection

  connectToSocket = (boardId: string, serverURL: string) => this.createSocketConnection(boardId, serverURL)
  createSocketConnection = (boardId: string, serverURL: string) => {
    this.boardId = boardId
    this.isClosed = false
    this.connection.open(boardId, serverURL)
  }

  /** Ends the session: closes the table's popups and its connection, stops the timers and ignores late messages. */
  disconnectSocket = (boardId: string) => {
    this.isClosed = true
    emitPokerEvent('SHOW_GAME_COMMON_POPUP', StaticKey.GAME_POPUP_TYPE.CLOSE_ALL_POPUPS, { boardId })
    this.connection.close()
    this.coreGameHandler.dispose()
    this.coreGameHandler.stopBuyInTimer()
    this.gameDomUpdateHandler.dispose()
    // Keep a newer session that was opened with the same board id.
    if (tableSessions.get(boardId) === this) tableSessions.delete(boardId)
    if (eventDispatchers.get(boardId) === this.gameDomUpdateHandler) eventDispatchers.delete(boardId)
  }

  /**
   * Ends this session and connects to the player's new table in the tournament. Works without a mounted view, because
   * the player may be in the lobby.
   */
  moveToTable = ({ boardId, roomId, serverURL }: ActiveTableModel) => {
    const isLeaving = this.connection.state.current.kind === 'leaving'
    this.disconnectSocket(this.boardId)
    const newTable = GameDataService.getInstance(boardId)
    newTable.connectToSocket(boardId, serverURL)
    // The player is leaving the tournament, so leave the new table too.
    if (isLeaving) return void newTable.sendExitTableRequest(roomId, boardId)
    // Request a new snapshot. If the player was already watching the new table, the last one doesn't include their
    // seat.
    newTable.refresh()
  }

  getInitResponse = (boardId: string) => this.connection.getInitResponse(boardId)
  refresh = () => this.connection.refresh()
  reconnect = () => this.connection.reconnect()
  sendExitTableRequest = (roomId: NumberLike, boardId: string) => this.connection.leaveTable(roomId, boardId)

  // Messages

  responseAccumulator = (reply: Pick<Reply, 'data'>) => {
    if (!this.isClosed) routeMessage(this, reply)
  }
  dataParser = readMessage
  private handleLocalMessage = (classObj: LocalMessage) => this.responseAccumulator({ data: { classObj } })
  shuffleSeats = () => this.handleLocalMessage({ action: 'ShuffleSeats' })

  /**
   * Notifies the views of a change: first the views of single seats, cards and pots, then the listeners for the whole
   * board.
   */
  pushUpdatesToCore = (action: ViewUpdateName, extra: object = {}) => {
    this.gameDomUpdateHandler.updateInitData(this.boardModel, action, extra)
    this.emit(PokerEventNames.BOARD_RESPONSE_UPDATE, this.boardModel, action, extra)
  }

  updateCurrentRunningTimer = (turn: TurnCountdown, extra: object) =>
    clocks.updateCurrentRunningTimer(this, turn, extra)
  updateBuyInTimer = (buyIn: BuyInCountdown) => clocks.updateBuyInTimer(this, buyIn)
  updatingRemainExtraTimer = (message: UserButtonActionResponse) => clocks.updatingRemainExtraTimer(this, message)

  updateActiveTableModel = (table: ActiveTableModel) => void (this.activeTableModel = table)
  /** Marks a table as the only visible one. */
  changeActiveTableModelData = (table: ActiveTableModel) => createLobbyAcitveTableModelData(table)

  // Requests

  /**
   * Returns the lobby id to send with requests: that of the table in front, even if another table sends the request. If
   * no table is open, returns the id of the selected lobby category.
   */
  getGameType = () => getTableInFront()?.lobbyId || StaticKey.LOBBY_MAIN_CATEGORY?.id

  addDefaultRequestParams = (type: string, fields: object) =>
    this.addDefaultPopupsParams(type, { gameType: this.getGameType(), ...fields })
  addDefaultPopupsParams = (type: string, fields: object) => ({
    type,
    classObj: { sessionId: StaticKey.sockConClientParams.sessionId ?? '', ...fields },
  })
  send: SendRequest = (type, fields, onReply) =>
    this.connection.send(this.addDefaultRequestParams(type, fields), onReply)
  sendWithoutLobbyId: SendRequest = (type, fields, onReply) =>
    this.connection.send(this.addDefaultPopupsParams(type, fields), onReply)
}
