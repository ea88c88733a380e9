import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { Num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { Reply } from '#poker/services/protocol/envelope'
import type { UserButtonActionResponse } from '#poker/services/protocol/hand'
import type { LocalMessage, ToldAction } from '#poker/services/protocol/tableMessages'
import { tell } from '#poker/services/tell'
import { readMessage } from '#poker/services/transport/readMessage'
import { EventEmitter } from '#shared/EventEmitter'
import type { TournamentMessageModel } from './board/tournamentModels'
import { emptyBoard } from './boardModel'
import * as clocks from './clocks'
import { CoreGameHandler } from './CoreGameHandler'
import { requestsOf, type Requests } from './requests/requestsOf'
import { routeMessage } from './router'
import type { BuyInClock, Send, TableSession, TurnClock } from './session'
import { createLobbyAcitveTableModelData, tableInFront } from './openTables/strip'
import { TableConnection } from './TableConnection'
import type { TableBus } from './TableEvents'
import { GameTournamentHandler } from './tournament/GameTournamentHandler'
import { dispatchers, GameDomDataHandler } from './view/GameDomDataHandler'

/** The open tables' sessions by board id. Looking here never brings a closed table back to life. */
export const sessions = new Map<string, GameDataService>()

/** The constructor fills the requests in. */
const Asking = EventEmitter as new () => TableBus & Requests

/**
 * One open table: its socket, its board, its events. What it can do stands in the modules beside it. Every request
 * answers with `{ err, data }` and never rejects; the board changes by the server's messages alone.
 */
export class GameDataService extends Asking implements TableSession {
  static classIns = sessions

  /** The session of a board id. That of a closed table is made anew: whoever only looks uses `sessions`. */
  static getInstance(boardId: string) {
    const known = sessions.get(boardId)
    if (known) return known
    const made = new GameDataService(boardId)
    sessions.set(boardId, made)
    return made
  }

  static deleteInstance = (boardId: string) => void sessions.delete(boardId)

  boardModel = emptyBoard()
  /** What the list of open tables says of this one. */
  activeTableModel?: ActiveTableModel
  coreGameHandler = new CoreGameHandler()
  tournamentGameHandler = new GameTournamentHandler()
  result?: TournamentMessageModel
  gameDomUpdateHandler: GameDomDataHandler
  connection = new TableConnection(this)
  private isClosed = false

  constructor(public boardId: string) {
    super()
    Object.assign(this, requestsOf(this))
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

  /** Closes the table for good: no timer runs on, and late answers find nobody. */
  disconnectSocket = (boardId: string) => {
    this.isClosed = true
    tell('SHOW_GAME_COMMON_POPUP', StaticKey.GAME_POPUP_TYPE.CLOSE_ALL_POPUPS, { boardId })
    this.connection.close()
    this.coreGameHandler.dispose()
    this.coreGameHandler.stopBuyInTimer()
    this.gameDomUpdateHandler.dispose()
    // Another session may have opened under the same id.
    if (sessions.get(boardId) === this) sessions.delete(boardId)
    if (dispatchers.get(boardId) === this.gameDomUpdateHandler) dispatchers.delete(boardId)
  }

  /** Another table's session takes over, whether or not a view is there to ask for it: the player may be in the lobby. */
  moveTo = ({ boardId, roomId, serverURL }: ActiveTableModel) => {
    const isLeaving = this.connection.state.current.kind === 'leaving'
    this.disconnectSocket(this.boardId)
    const next = GameDataService.getInstance(boardId)
    next.connectToSocket(boardId, serverURL)
    // He has said goodbye to the tournament, wherever it seats him.
    if (isLeaving) return void next.sendExitTableRequest(roomId, boardId)
    // Where he has only watched so far, the picture has no seat of his.
    next.refresh()
  }

  getInitResponse = (boardId: string) => this.connection.getInitResponse(boardId)
  refresh = () => this.connection.refresh()
  reconnect = () => this.connection.reconnect()
  sendExitTableRequest = (roomId: Num, boardId: string) => this.connection.quit(roomId, boardId)

  // Messages

  responseAccumulator = (reply: Pick<Reply, 'data'>) => {
    if (!this.isClosed) routeMessage(this, reply)
  }
  dataParser = readMessage
  private takeLocal = (classObj: LocalMessage) => this.responseAccumulator({ data: { classObj } })
  shuffleSeats = () => this.takeLocal({ action: 'ShuffleSeats' })

  /** Tells the views what has changed: first each seat, card and pot, then whoever follows the whole board. */
  pushUpdatesToCore = (action: ToldAction, extra: object = {}) => {
    this.gameDomUpdateHandler.updateInitData(this.boardModel, action, extra)
    this.emit(PokerEventNames.BOARD_RESPONSE_UPDATE, this.boardModel, action, extra)
  }

  updateCurrentRunningTimer = (turn: TurnClock, extra: object) => clocks.updateCurrentRunningTimer(this, turn, extra)
  updateBuyInTimer = (buyIn: BuyInClock) => clocks.updateBuyInTimer(this, buyIn)
  updatingRemainExtraTimer = (message: UserButtonActionResponse) => clocks.updatingRemainExtraTimer(this, message)

  updateActiveTableModel = (table: ActiveTableModel) => void (this.activeTableModel = table)
  changeActiveTableModelData = (table: ActiveTableModel) => createLobbyAcitveTableModelData(table)

  // Requests

  /** The lobby of the table in front, whichever table asks; without one that of the chosen category. */
  getGameType = () => tableInFront()?.lobbyId || StaticKey.LOBBY_MAIN_CATEGORY?.id

  addDefaultRequestParams = (type: string, fields: object) =>
    this.addDefaultPopupsParams(type, { gameType: this.getGameType(), ...fields })
  addDefaultPopupsParams = (type: string, fields: object) => ({
    type,
    classObj: { sessionId: StaticKey.sockConClientParams.sessionId ?? '', ...fields },
  })
  send: Send = (type, fields, read) => this.connection.send(this.addDefaultRequestParams(type, fields), read)
  sendPlain: Send = (type, fields, read) => this.connection.send(this.addDefaultPopupsParams(type, fields), read)
}
