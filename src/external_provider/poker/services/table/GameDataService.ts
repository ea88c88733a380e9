import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { Num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SocketActions } from '#poker/core/SocketActions'
import { StaticKey } from '#poker/core/StaticKey'
import type { Reply } from '#poker/services/protocol/envelope'
import type { UserButtonActionResponse } from '#poker/services/protocol/hand'
import type { LocalMessage } from '#poker/services/protocol/tableMessages'
import type { TableRequests, TableRequestType } from '#poker/services/protocol/tableRequests'
import { readMessage } from '#poker/services/transport/readMessage'
import { EventEmitter } from '#shared/EventEmitter'
import { emptyBoard } from './boardModel'
import * as clocks from './clocks'
import { CoreGameHandler } from './hand/CoreGameHandler'
import { createLobbyAcitveTableModelData } from './openTables'
import { dispatchers, sessions } from './registry'
import * as account from './requests/account'
import * as betting from './requests/betting'
import * as seats from './requests/seats'
import * as talk from './requests/talk'
import * as tournament from './requests/tournament'
import { routeMessage } from './router'
import { ownUserId } from './self'
import { TableConnection, type Read } from './TableConnection'
import { GameTournamentHandler } from './tournament/GameTournamentHandler'
import { GameDomDataHandler } from './view/GameDomDataHandler'

type Fields<Type extends TableRequestType> = TableRequests[Type]

/**
 * One open table: its socket, its board, its events. What it can do stands in the modules beside it. Every request
 * answers with `{ err, data }` and never rejects; the board changes by the server's messages alone.
 */
export class GameDataService extends EventEmitter {
  static classIns = sessions

  /** The session of a board id. That of a closed table is made anew: whoever only looks uses the registry. */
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
  gameDomUpdateHandler: GameDomDataHandler
  private connection = new TableConnection(this)
  private isClosed = false

  constructor(public boardId: string) {
    super()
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
    this.connection.close()
    this.coreGameHandler.dispose()
    this.coreGameHandler.stopBuyInTimer()
    this.gameDomUpdateHandler.dispose()
    // Another session may have opened under the same id.
    if (sessions.get(boardId) === this) sessions.delete(boardId)
    if (dispatchers.get(boardId) === this.gameDomUpdateHandler) dispatchers.delete(boardId)
  }

  /** Another table's session takes over, whether or not a view is there to ask for it: the player may be in the lobby. */
  moveTo = ({ boardId, serverURL }: ActiveTableModel) => {
    this.disconnectSocket(this.boardId)
    GameDataService.getInstance(boardId).connectToSocket(boardId, serverURL)
  }

  getInitResponse = (boardId: string) => this.connection.getInitResponse(boardId)
  /** Asks for the whole table again, when a message could not be applied. */
  refresh = () => this.connection.refresh()

  // Messages

  responseAccumulator = (reply: Pick<Reply, 'data'>) => {
    if (!this.isClosed) routeMessage(this, reply)
  }
  dataParser = readMessage
  private takeLocal = (classObj: LocalMessage) => this.responseAccumulator({ data: { classObj } })
  shuffleSeats = () => this.takeLocal({ action: SocketActions.SHUFFLE_SEATS })

  /** Tells the views what has changed: first each seat, card and pot, then whoever follows the whole board. */
  pushUpdatesToCore = (action: string, extra: object = {}) => {
    this.gameDomUpdateHandler.updateInitData(this.boardModel, action, extra)
    this.emit(PokerEventNames.BOARD_RESPONSE_UPDATE, this.boardModel, action, extra)
  }

  updateCurrentRunningTimer = (turn: clocks.TurnClock, extra: object, message: { roomId?: number }) =>
    clocks.updateCurrentRunningTimer(this, turn, extra, message)
  updateBuyInTimer = (buyIn: clocks.BuyInClock) => clocks.updateBuyInTimer(this, buyIn)
  updatingRemainExtraTimer = (message: UserButtonActionResponse) => clocks.updatingRemainExtraTimer(this, message)

  updateActiveTableModel = (table: ActiveTableModel) => void (this.activeTableModel = table)
  changeActiveTableModelData = (table: ActiveTableModel) => createLobbyAcitveTableModelData(table)

  // Requests

  /** The lobby of the table in front, whichever table asks; without one that of the chosen category. */
  getGameType = () =>
    StaticKey.ACTIVE_TABLES_DATA.find(({ active }) => active)?.lobbyId || StaticKey.LOBBY_MAIN_CATEGORY?.id

  addDefaultRequestParams = (type: string, fields: object) =>
    this.addDefaultPopupsParams(type, { gameType: this.getGameType(), ...fields })
  addDefaultPopupsParams = (type: string, fields: object) => ({
    type,
    classObj: { sessionId: StaticKey.sockConClientParams.sessionId ?? '', ...fields },
  })
  send = <Type extends TableRequestType>(type: Type, fields: Fields<Type>, read?: Read) =>
    this.connection.send(this.addDefaultRequestParams(type, fields), read)
  /** Without the lobby. */
  sendPlain = <Type extends TableRequestType>(type: Type, fields: Fields<Type>, read?: Read) =>
    this.connection.send(this.addDefaultPopupsParams(type, fields), read)

  // Seats
  reserveSeatRequest = (reserve: boolean, tableIndex: number, location?: seats.SeatLocation) =>
    seats.reserveSeatRequest(this, reserve, tableIndex, location)
  joinTableRequest = (buyIn: seats.BuyIn) => seats.joinTableRequest(this, buyIn)
  sitOutRequest = (sitOut: boolean, roomId: Num) => this.send('SitoutRequest', { sitOut, type: 1, roomId })
  sendLeaveSeatRequest = (seat: Fields<'StandRequest'>) => this.send('StandRequest', seat)
  sendExitTableRequest = (roomId: Num, boardId: string) => this.connection.quit(roomId, boardId)
  sendJoinWaitingTableRequest = (add: boolean, roomId: Num) => this.send('WaitingListRequest', { add, roomId })
  sendAutoBbRequest = (choice: seats.BigBlindChoice) => seats.sendAutoBbRequest(this, choice)
  findSeat = () => seats.findSeat(this)

  // Betting
  callRequest = (roomId: Num) => this.send('CallRequest', { roomId })
  checkRequest = (roomId: Num) => this.send('CheckRequest', { roomId })
  foldRequest = (roomId: Num) => this.send('FoldRequest', { roomId })
  raiseRequest = (roomId: Num, amount: Num) => betting.raiseRequest(this, roomId, amount)
  sendAdvancedCheckboxRequest = (roomId: Num, checkKey: number, amount?: Num) =>
    betting.sendAdvancedCheckboxRequest(this, roomId, checkKey, amount)
  straddleRequest = (active: boolean, boardId: string, roomId: Num) =>
    betting.straddleRequest(this, active, boardId, roomId)
  autoMuckRequest = (choice: Fields<'AutoMuckRequest'>) => this.send('AutoMuckRequest', choice)

  // Chat, notes, emoji and cards
  sendChatMsg = (message: string, roomId: Num) => this.send('ChatMessageRequest', { message, roomId })
  loadAllChats = (whose: Fields<'LoadChatRequest'>) => talk.loadAllChats(this, whose)
  sendSubAdminActions = (line: talk.ChatToManage, buttonType: number, reason?: string) =>
    talk.sendSubAdminActions(this, line, buttonType, reason)
  sendContactAdminRequest = (complaint: talk.Complaint) => talk.sendContactAdminRequest(this, complaint)
  sendPlayerNotesRequest = (note: talk.NoteToSave) =>
    this.send('PlayerNotesRequest', { ...note, type: 'add', clickAction: 'ADD_PLAYER' })
  sendEmojiRequest = (smilyId: Num) => this.sendPlain('SmilyRequest', { smilyId }, this.responseAccumulator)
  /** Both seats by the server's numbers. */
  sendThrowableEmojiRequest = (fromSeatIndex: number, toSeatIndex: number, objectId: Num) =>
    this.sendPlain('ThrowObjectRequest', { fromSeatIndex, toSeatIndex, objectId }, this.responseAccumulator)
  sendShowCardRequest = (roomId: Num, cards: number[]) => talk.sendShowCardRequest(this, roomId, cards)
  sendRabbitRequest = (roomId: Num) => talk.sendRabbitRequest(this, roomId)

  // Statistics, balance and preferences
  sendUserStatsRequest = (userId: Num) =>
    this.sendPlain('PlayerStatsRequest', { userId, roomId: this.boardModel.roomId }, this.responseAccumulator)
  sendUsersGameStatisticsRequest = (tableId: Num) =>
    this.sendPlain('GameStatisticsRequest', { userId: ownUserId(), tableId }, this.responseAccumulator)
  sendUsersProfitLossRequest = (tableId: Num) =>
    this.sendPlain('UsersProfitLossRequest', { userId: ownUserId(), tableId }, this.responseAccumulator)
  handHistoryRequest = (roomId: Num, handIndex: number) => account.handHistoryRequest(this, roomId, handIndex)
  balanceRefreshRequest = (roomId: Num) => account.balanceRefreshRequest(this, roomId)
  topupLoadRequest = (tableId: Num, override?: unknown) => account.topupLoadRequest(this, tableId, override)
  sendTopupRequest = (tableId: Num, topupAmount: Num) => account.sendTopupRequest(this, tableId, topupAmount)
  themeEngineRequest = (theme: account.ThemeToSave) => account.themeEngineRequest(this, theme)

  // Tournaments
  getTournamentDetails = () => tournament.getTournamentDetails(this)
  sendObserveTableRequest = (tableId: Num) => tournament.sendObserveTableRequest(this, tableId)
  sendDealMakingDetailsRequest = () => tournament.sendDealMakingDetailsRequest(this)
  sendDealMakingRequest = (dealAccept: boolean) => tournament.sendDealMakingRequest(this, dealAccept)
  sendRebuyLoadRequest = (roomId: Num) => tournament.sendRebuyLoadRequest(this, roomId)
  manualRebuyRequest = (roomId: Num) => tournament.manualRebuyRequest(this, roomId)
  sendRebuyRequest = (choice: number, roomId: Num) => tournament.sendRebuyRequest(this, choice, roomId)
  sendAddonLoadRequest = (seat: Fields<'AddonLoadRequest'>) =>
    this.send('AddonLoadRequest', seat, this.responseAccumulator)
  sendAddonRequest = (roomId: Num) => this.send('AddonRequest', { roomId })
  sendAutoRebuyRequest = (choice: Fields<'AutoRebuyTargetRequest'>) => this.send('AutoRebuyTargetRequest', choice)
  sendAutoAddonRequest = (choice: Fields<'AutoAddonTargetRequest'>) => this.send('AutoAddonTargetRequest', choice)
}
