import type { NumberLike } from '#poker/core/toNumber'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { openTableData } from '#poker/services/lobby/openTableData'
import type { JoinTableResponse } from '#poker/services/protocol/seats'
import { RegisterType, TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { hasSnapshot } from '#poker/services/table/boardModel'
import { type GameDataService, tableSessions } from '#poker/services/table/GameDataService'
import { findOwnSeat } from '#poker/services/table/players'
import { isOwnUserId } from '#poker/services/table/ownUser'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { readMessage } from '#poker/services/transport/readMessage'
import { NO_RESPONSE, NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { subscribe } from '#shared/EventEmitter'
import type { Account } from '#server/accounts'
import type { RandomInt } from '#server/engine/deck'
import type { RunningServer } from '#server/index'
import type { Tournament } from '#server/tournaments/Tournament'
import { PaymentLedger } from './PaymentLedger'
import { SimulatedPhone } from './SimulatedPhone'

const SECOND = 1000

/** A simulated user who moves between lobby, tables and tournaments, and randomly does what the screen allows. */
export class RandomUser {
  readonly ledger: PaymentLedger
  /** What the player has left on purpose: board ids of cash tables, and ids of tournaments. */
  readonly leftOnPurpose = new Set<string>()
  /** Board ids of the cash tables where the player has given up the seat. */
  readonly leftSeats = new Set<string>()
  /**
   * Ids of tournaments that the player tried to rejoin. Without a connection, the attempt fails, so their tables can be
   * open or closed.
   */
  readonly rejoinedTournaments = new Set<string>()
  /** Ids of tournaments whose table the player has closed after being eliminated or winning. */
  readonly seenResults = new Set<string>()
  /** How strongly this player prefers cash tables to tournaments, from 3 to 8. */
  private readonly cashPreference: number
  /** Id of the last tournament whose result the player has closed, or 0. The player often enters it again. */
  private lastTournamentId = 0
  private readonly playedTables = new WeakSet<GameDataService>()

  constructor(
    private readonly server: RunningServer,
    private readonly phone: SimulatedPhone,
    private readonly account: Account,
    private readonly randomInt: RandomInt,
    private readonly log: (description: string) => void,
  ) {
    this.cashPreference = 3 + randomInt(6)
    this.ledger = new PaymentLedger(account)
  }

  /** Does something random that the current screen offers. */
  doRandomAction() {
    const { phone } = this
    for (const table of tableSessions.values()) this.startPlaying(table)
    if (phone.sessionEndReason !== undefined || this.randomInt(40) === 0) return this.restartApp()
    if (phone.screen === SCREEN_NAMES.LOBBY) return this.doRandomLobbyAction()
    if (phone.screen === SCREEN_NAMES.TOURNAMENTDETAILS) return this.doRandomTournamentPageAction()
    if (phone.screen === SCREEN_NAMES.GAME) return this.doRandomTableAction()
  }

  restartApp() {
    const { phone, account, leftOnPurpose } = this
    const { accounts } = this.server
    const isOver = !accounts.findBySession(phone.session)
    this.log(`restarts the app${isOver ? ' and signs in' : ''}`)
    leftOnPurpose.clear()
    this.leftSeats.clear()
    if (isOver) accounts.signIn((phone.session += '+'), account)
    phone.start()
  }

  private doRandomLobbyAction() {
    const openTables = StaticKey.ACTIVE_TABLES_DATA
    const choice = this.lastTournamentId ? 9 : this.randomInt(10)
    const { isReconnectingToLobby } = this.phone
    if ((choice < 3 || isReconnectingToLobby) && openTables.length) {
      this.log('goes to the tables')
      return emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.GAME })
    }
    // Stop here while "Reconnecting..." is shown, because it covers everything except the table tiles.
    if (isReconnectingToLobby) return
    if (choice < this.cashPreference && this.expectedTableCount < 3) {
      const rows = StaticKey.LOBBY_TABLE_MODAL_DATA
      const row = rows[this.randomInt(rows.length || 1)]
      if (!row) return
      this.log(`opens table ${row.roomId}`)
      this.leftOnPurpose.delete(`${row.roomId}`)
      return void openTableData(row)
    }
    const { tournaments } = this.server.lobby
    const tournamentsOnOffer = tournaments.sharedContext
      .getTournaments()
      .filter((tournament) => tournament.isRunning || tournament.phase === TournamentStatusCode.REGISTERING)
    const entersAgain = this.lastTournamentId && this.randomInt(5) > 0
    const tournament =
      (entersAgain && tournaments.find(this.lastTournamentId)) ||
      tournamentsOnOffer[this.randomInt(tournamentsOnOffer.length)]
    if (!tournament) return
    this.lastTournamentId = 0
    const { id } = tournament
    this.log(`opens the page of tournament ${id}`)
    const record = { tournamentId: id, roomId: id, serverURL: `localhost:${this.server.port}`, tournamentName: '' }
    emitPokerEvent('OPEN_TOURNAMET_DETAILS_PAGE', record)
  }

  private doRandomTournamentPageAction() {
    const { tournamentPage } = this.phone
    const model = DataHandler.tournamentDetailsObject
    if (!tournamentPage || tournamentPage.view.current.showLoader || this.randomInt(4) === 0) {
      this.log('goes back to the lobby')
      return emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY })
    }
    const { buttonText } = model.buttonText
    const id = Number(model.tournamentId)
    this.log(`presses "${buttonText}" in tournament ${id}`)
    if (buttonText.toUpperCase() === 'JOIN NOW') {
      this.rejoinedTournaments.add(`${id}`)
      return tournamentPage.registerButtonPress()
    }
    const { registerType } = model
    if (registerType === RegisterType.MAY_REGISTER && this.expectedTableCount >= StaticKey.MAXIMUM_TABLES) return
    if (registerType === RegisterType.MAY_REGISTER || registerType === RegisterType.REGISTERED)
      void this.toggleRegistration(tournamentPage, id, registerType)
  }

  /** Number of open tables, plus the number of tournaments that will open a table when they start. */
  private get expectedTableCount() {
    const isExpected = ({ findEntrant, phase }: Tournament) =>
      phase === TournamentStatusCode.REGISTERING && findEntrant(this.account.userId)
    return (
      StaticKey.ACTIVE_TABLES_DATA.length +
      this.server.lobby.tournaments.sharedContext.getTournaments().filter(isExpected).length
    )
  }

  private async toggleRegistration(
    page: NonNullable<SimulatedPhone['tournamentPage']>,
    id: number,
    registerType: number,
  ) {
    const { buyIn, fee } = this.server.lobby.tournaments.find(id)!.price
    const isEntry = registerType === RegisterType.MAY_REGISTER
    const request = isEntry ? this.ledger.recordRequest(`entry to ${id}`, buyIn + fee) : undefined
    this.leftOnPurpose.delete(`${id}`)
    this.seenResults.delete(`${id}`)
    const response = await page.onRegistrationOkPress(registerType)
    this.log(response ? `reads "${response.message}"` : 'gets no answer')
    if (request && response) request.outcome = /registered for|Welcome/.test(response.message) ? 'done' : 'refused'
  }

  private doRandomTableAction() {
    const openTables = StaticKey.ACTIVE_TABLES_DATA
    const record = openTables[this.randomInt(openTables.length || 1)]
    const table = record && tableSessions.get(record.boardId)
    const choice = this.randomInt(10)
    if (!table || choice < 3) {
      this.log('goes to the lobby')
      return emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY })
    }
    if (table.result) return this.exitFinishedTournament(table, record)
    const { boardModel: board } = table
    const isWatching = hasSnapshot(board) && !findOwnSeat(board)
    if (record.lobbyId !== StaticKey.LOBBY_TOURNAMENT_ID) {
      if (board.buyInInfo.active) return void this.buyIn(table)
      if (board.waitingTable.active && choice < 7) return this.toggleWaitingListAndGoToLobby(table)
      if (isWatching && choice < 9) return void this.takeSeat(table)
      if (choice < 5) this.exitTable(table, record, record.boardId)
      else if (findOwnSeat(board) && choice < 7) void this.topUp(table)
      else if (typeof table.connection.ownSeat === 'number' && choice > 7) this.leaveTableSeat(table, record)
      return
    }
    const entrant = this.server.lobby.tournaments.find(Number(record.tournamentId))?.findEntrant(this.account.userId)
    // An eliminated player closes the table, perhaps before the result has arrived.
    if (isWatching && !entrant?.table) return this.exitFinishedTournament(table, record)
    // The player is more likely to leave a table whose connection isn't live.
    const isStuck = table.connection.state.current.kind !== 'live'
    if (isWatching || choice < (isStuck ? 9 : 4))
      this.exitTable(table, record, isWatching ? '' : `${record.tournamentId}`)
    else if (board.addOnButton)
      this.buyChips(table, 'add-on', record.tournamentId, () => table.sendAddonRequest(record.roomId))
    else if (choice === 9) void this.proposeDeal(table)
  }

  /** Closes the table of a tournament that is over for the player, who may enter it again later. */
  exitFinishedTournament(table: GameDataService, record: ActiveTableModel) {
    this.lastTournamentId = Number(record.tournamentId)
    this.seenResults.add(`${record.tournamentId}`)
    this.exitTable(table, record, '')
  }

  private leaveTableSeat({ connection }: GameDataService, { boardId, roomId }: ActiveTableModel) {
    this.log(`leaves the seat at ${boardId} (${connection.state.current.kind})`)
    this.leftSeats.add(boardId)
    void connection.leaveSeat(roomId)
  }

  /** Exits a table. Afterwards, the player sometimes repeats the exit, restarts the app or opens the table again. */
  private exitTable(table: GameDataService, record: ActiveTableModel, idLeftOnPurpose: string) {
    const { roomId, boardId } = record
    this.log(`exits table ${boardId} (${table.connection.state.current.kind})`)
    if (idLeftOnPurpose) this.leftOnPurpose.add(idLeftOnPurpose)
    this.rejoinedTournaments.delete(idLeftOnPurpose)
    this.leftSeats.delete(boardId)
    const requestExit = () => void table.sendExitTableRequest(roomId, boardId)
    requestExit()
    const isLeaving = () =>
      StaticKey.ACTIVE_TABLES_DATA.includes(record) && table.connection.state.current.kind === 'leaving'
    const choice = this.randomInt(8)
    if (choice < 2) setTimeout(() => isLeaving() && requestExit(), this.randomInt(90) * SECOND)
    if (choice === 2) setTimeout(() => this.restartApp(), this.randomInt(3) * SECOND)
    if (choice > 5)
      setTimeout(() => isLeaving() && this.reopenTableIfOffered(table, record), this.randomInt(200) * SECOND)
  }

  private reopenTableIfOffered(table: GameDataService, { boardId, serverURL }: ActiveTableModel) {
    const { current } = table.connection.state
    // The app offers to reopen a table only if the server hasn't confirmed the exit in time.
    if (current.kind !== 'leaving' || !current.isUnconfirmed) return
    this.log(`opens table ${boardId} again`)
    this.leftOnPurpose.delete(boardId.replace(/T.*/, ''))
    table.connection.reopen(boardId, serverURL)
  }

  /**
   * Requests a rebuy or an add-on in a tournament. The outcome stays "unknown" in the ledger, because this user doesn't
   * read the server's message about it.
   */
  private buyChips(table: GameDataService, description: string, tournamentId: unknown, sendRequest: () => unknown) {
    const { buyIn, fee } = this.server.lobby.tournaments.find(Number(tournamentId))!.price
    this.log(`${description} at ${table.boardId}`)
    this.ledger.recordRequest(`${description} at ${table.boardId}`, buyIn + fee)
    sendRequest()
  }

  private async proposeDeal(table: GameDataService) {
    this.log(`makes a deal at ${table.boardId}`)
    await table.sendDealMakingDetailsRequest()
    await new Promise((resolve) => setTimeout(resolve, SECOND))
    await table.sendDealMakingRequest(true)
  }

  /** Joins or leaves the waiting list and returns to the lobby. */
  private toggleWaitingListAndGoToLobby(table: GameDataService) {
    const { selected } = table.boardModel.waitingTable
    this.log(`${selected ? 'leaves' : 'joins'} the waiting list of ${table.boardId}`)
    void table.sendJoinWaitingTableRequest(!selected, table.boardModel.roomId)
    emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY })
  }

  private async takeSeat(table: GameDataService) {
    const freeSeat = table.boardModel.players.find(({ seatModel }) => seatModel.isTakeSeat)
    if (!freeSeat) return
    await table.reserveSeatRequest(true, freeSeat.tableIndex)
    await new Promise((resolve) => setTimeout(resolve, 2 * SECOND))
    await this.buyIn(table)
  }

  private async buyIn(table: GameDataService) {
    const { buyInInfo } = table.boardModel
    const { tableIndex, active } = buyInInfo
    if (!active) return
    buyInInfo.active = false
    this.leftSeats.delete(table.boardId)
    await this.requestPayment(`buy-in at ${table.boardId}`, async (buyIn) => {
      const response = await table.joinTableRequest({ buyIn, tableIndex, autoTopup: false })
      const errorCode = readMessage<JoinTableResponse>(response)?.errorCode
      return response.err || (errorCode ? `error ${errorCode}` : null)
    })
  }

  private topUp = (table: GameDataService) =>
    this.requestPayment(`top-up at ${table.boardId}`, async (amount) => {
      let toastMessage = ''
      const toastEvent = `${PokerEventNames.GAME_TOAST}_${this.account.userId}` as const
      const unsubscribe = subscribe(table, [toastEvent, ({ message }) => void (toastMessage = message)])
      const response = await table.sendTopupRequest(table.boardModel.roomId, amount)
      unsubscribe()
      return response.err || (toastMessage.includes("can't") ? toastMessage : null)
    })

  private async requestPayment(description: string, sendRequest: (amount: number) => Promise<unknown>) {
    const cents = this.ledger.createUniqueAmount()
    const paymentRequest = this.ledger.recordRequest(description, cents)
    this.log(`${description}: ${cents / 100}`)
    const err = await sendRequest(cents / 100)
    paymentRequest.outcome = !err ? 'done' : err === NOT_CONNECTED || err === NO_RESPONSE ? 'unknown' : 'refused'
    this.log(`${description}: ${err ? JSON.stringify(err) : 'done'}`)
  }

  /** Starts to play at a table. The player acts at random and sometimes misses a turn. */
  private startPlaying(table: GameDataService) {
    if (this.playedTables.has(table)) return
    this.playedTables.add(table)
    table.on(
      PokerEventNames.BOARD_RESPONSE_UPDATE,
      (board, action, message: { showPopup?: boolean; userId?: NumberLike }) => {
        if (action === 'RebuyAutoButtonResponse' && message.showPopup && this.randomInt(8) === 0)
          this.buyChips(table, 'rebuy', table.boardId.split('T')[0], () => table.sendRebuyRequest(0, board.roomId))
        if (action !== 'TimeRemainResponse') return
        if (isOwnUserId(message.userId) && !board.userActions.actionModel.show)
          console.warn('no action buttons during the turn')
        setTimeout(() => this.takeTurn(table), SECOND)
      },
    )
  }

  private takeTurn(table: GameDataService) {
    const { roomId, userActions, raiseModel, lobbyId } = table.boardModel
    const { show, check, call, raise } = userActions.actionModel
    const choice = this.randomInt(12)
    if (!show || choice === 0) return
    if (raise && choice < 9 && lobbyId === 2) void table.raiseRequest(roomId, raiseModel.scrollMaxValue)
    else if (check) void table.checkRequest(roomId)
    else if (call && choice < 9) void table.callRequest(roomId)
    else void table.foldRequest(roomId)
  }
}
