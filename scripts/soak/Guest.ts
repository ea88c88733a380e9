import type { Num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { openTableData } from '#poker/services/lobby/openTableData'
import type { JoinTableResponse } from '#poker/services/protocol/seats'
import { RegisterType, TourStatus } from '#poker/services/protocol/tournamentCodes'
import { isFilled } from '#poker/services/table/boardModel'
import { type GameDataService, sessions } from '#poker/services/table/GameDataService'
import { ownSeat } from '#poker/services/table/players'
import { isOwn } from '#poker/services/table/self'
import { tell } from '#poker/services/tell'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { readMessage } from '#poker/services/transport/readMessage'
import { NO_ANSWER, NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { hear } from '#shared/EventEmitter'
import type { Account } from '#server/accounts'
import type { Chance } from '#server/engine/deck'
import type { RunningServer } from '#server/index'
import type { Tournament } from '#server/tournaments/Tournament'
import { Ledger } from './Ledger'
import { Phone } from './Phone'

const SECOND = 1000

/** Goes from the lobby to tables and tournaments and back, and does there what a hand on the screen could do. */
export class Guest {
  readonly ledger: Ledger
  /** What he has left on purpose: cash tables by their board id, tournaments by their number. */
  readonly left = new Set<string>()
  /** Cash tables at which he has given up his seat, by their board id. */
  readonly gotUp = new Set<string>()
  /** Tournaments to which he has asked to return; without a line he has been told that he cannot. */
  readonly mayBeBack = new Set<string>()
  /** Tournaments whose results he has read. */
  readonly hasRead = new Set<string>()
  /** One evening he likes cash tables more, another one tournaments. */
  private readonly taste: number
  /** Where he was thrown out last; he likes to try again. */
  private lostIn = 0
  private readonly heard = new WeakSet<GameDataService>()

  constructor(
    private readonly server: RunningServer,
    private readonly phone: Phone,
    private readonly account: Account,
    private readonly chance: Chance,
    private readonly log: (what: string) => void,
  ) {
    this.taste = 3 + chance(6)
    this.ledger = new Ledger(account)
  }

  /** Does whatever the screen in front of him offers. */
  act() {
    const { phone } = this
    for (const table of sessions.values()) this.follow(table)
    if (phone.ended !== undefined || this.chance(40) === 0) return this.restart()
    if (phone.screen === SCREEN_NAMES.LOBBY) return this.inLobby()
    if (phone.screen === SCREEN_NAMES.TOURNAMENTDETAILS) return this.atTournament()
    if (phone.screen === SCREEN_NAMES.GAME) return this.atTables()
  }

  restart() {
    const { phone, account, left } = this
    const { accounts } = this.server
    const isOver = !accounts.ofSession(phone.session)
    this.log(`starts the app anew${isOver ? ' and signs in' : ''}`)
    left.clear()
    this.gotUp.clear()
    if (isOver) accounts.signIn((phone.session += '+'), account)
    phone.start()
  }

  private inLobby() {
    const open = StaticKey.ACTIVE_TABLES_DATA
    const kind = this.lostIn ? 9 : this.chance(10)
    const { isLobbyLost } = this.phone
    if ((kind < 3 || isLobbyLost) && open.length) {
      this.log('goes to his tables')
      return tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.GAME })
    }
    // Its cover lies over everything but the tiles of his tables.
    if (isLobbyLost) return
    if (kind < this.taste && this.places < 3) {
      const rows = StaticKey.LOBBY_TABLE_MODAL_DATA
      const row = rows[this.chance(rows.length || 1)]
      if (!row) return
      this.log(`opens table ${row.roomId}`)
      this.left.delete(`${row.roomId}`)
      return void openTableData(row)
    }
    const { tournaments } = this.server.lobby
    const offered = tournaments.around.all().filter((one) => one.isRunning || one.phase === TourStatus.REGISTERING)
    const isBack = this.lostIn && this.chance(5) > 0
    const tournament = (isBack && tournaments.find(this.lostIn)) || offered[this.chance(offered.length)]
    if (!tournament) return
    this.lostIn = 0
    const { id } = tournament
    this.log(`opens the page of tournament ${id}`)
    const record = { tournamentId: id, roomId: id, serverURL: `localhost:${this.server.port}`, tournamentName: '' }
    tell('OPEN_TOURNAMET_DETAILS_PAGE', record)
  }

  private atTournament() {
    const { page } = this.phone
    const model = DataHandler.tournamentDetailsObject
    if (!page || page.view.current.showLoader || this.chance(4) === 0) {
      this.log('goes back to the lobby')
      return tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY })
    }
    const { buttonText } = model.buttonText
    const id = Number(model.tournamentId)
    this.log(`presses "${buttonText}" in tournament ${id}`)
    if (buttonText.toUpperCase() === 'JOIN NOW') {
      this.mayBeBack.add(`${id}`)
      return page.registerButtonPress()
    }
    const { registerType } = model
    if (registerType === RegisterType.MAY_REGISTER && this.places >= StaticKey.MAXIMUM_TABLES) return
    if (registerType === RegisterType.MAY_REGISTER || registerType === RegisterType.REGISTERED)
      void this.register(page, id, registerType)
  }

  /** Open tables, and those that he will be called to. */
  private get places() {
    const isExpected = ({ entrantOf, phase }: Tournament) =>
      phase === TourStatus.REGISTERING && entrantOf(this.account.userId)
    return StaticKey.ACTIVE_TABLES_DATA.length + this.server.lobby.tournaments.around.all().filter(isExpected).length
  }

  private async register(page: NonNullable<Phone['page']>, id: number, registerType: number) {
    const { buyIn, fee } = this.server.lobby.tournaments.find(id)!.price
    const isEntry = registerType === RegisterType.MAY_REGISTER
    const press = isEntry ? this.ledger.press(`entry to ${id}`, buyIn + fee) : undefined
    this.left.delete(`${id}`)
    this.hasRead.delete(`${id}`)
    const answer = await page.onRegistrationOkPress(registerType)
    this.log(answer ? `reads "${answer.message}"` : 'hears nothing')
    if (press && answer) press.told = /registered for|Welcome/.test(answer.message) ? 'done' : 'refused'
  }

  private atTables() {
    const open = StaticKey.ACTIVE_TABLES_DATA
    const record = open[this.chance(open.length || 1)]
    const table = record && sessions.get(record.boardId)
    const kind = this.chance(10)
    if (!table || kind < 3) {
      this.log('goes to the lobby')
      return tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY })
    }
    if (table.result) return this.readResult(table, record)
    const { boardModel: board } = table
    const isWatching = isFilled(board) && !ownSeat(board)
    if (record.lobbyId !== StaticKey.LOBBY_TOURNAMENT_ID) {
      if (board.buyInInfo.active) return void this.buyIn(table)
      if (board.waitingTable.active && kind < 7) return this.wait(table)
      if (isWatching && kind < 9) return void this.sit(table)
      if (kind < 5) this.exit(table, record, record.boardId)
      else if (ownSeat(board) && kind < 7) void this.topUp(table)
      else if (typeof table.connection.ownSeat === 'number' && kind > 7) this.getUp(table, record)
      return
    }
    const entrant = this.server.lobby.tournaments.find(Number(record.tournamentId))?.entrantOf(this.account.userId)
    // Whoever is out closes the table, perhaps before his result has come.
    if (isWatching && !entrant?.table) return this.readResult(table, record)
    // Where nothing moves he loses patience.
    const isStuck = table.connection.state.current.kind !== 'live'
    if (isWatching || kind < (isStuck ? 9 : 4)) this.exit(table, record, isWatching ? '' : `${record.tournamentId}`)
    else if (board.addOnButton)
      this.buyChips(table, 'add-on', record.tournamentId, () => table.sendAddonRequest(record.roomId))
    else if (kind === 9) void this.deal(table)
  }

  /** He leaves the table from it, and may enter again. */
  readResult(table: GameDataService, record: ActiveTableModel) {
    this.lostIn = Number(record.tournamentId)
    this.hasRead.add(`${record.tournamentId}`)
    this.exit(table, record, '')
  }

  private getUp({ connection }: GameDataService, { boardId, roomId }: ActiveTableModel) {
    this.log(`leaves his seat at ${boardId} (${connection.state.current.kind})`)
    this.gotUp.add(boardId)
    void connection.leaveSeat(roomId)
  }

  private exit(table: GameDataService, record: ActiveTableModel, left: string) {
    const { roomId, boardId } = record
    this.log(`exits table ${boardId} (${table.connection.state.current.kind})`)
    if (left) this.left.add(left)
    this.mayBeBack.delete(left)
    this.gotUp.delete(boardId)
    const press = () => void table.sendExitTableRequest(roomId, boardId)
    press()
    const isLeaving = () =>
      StaticKey.ACTIVE_TABLES_DATA.includes(record) && table.connection.state.current.kind === 'leaving'
    const mood = this.chance(8)
    if (mood < 2) setTimeout(() => isLeaving() && press(), this.chance(90) * SECOND)
    if (mood === 2) setTimeout(() => this.restart(), this.chance(3) * SECOND)
    if (mood > 5) setTimeout(() => isLeaving() && this.stay(table, record), this.chance(200) * SECOND)
  }

  private stay(table: GameDataService, { boardId, serverURL }: ActiveTableModel) {
    const { current } = table.connection.state
    // Until then no button offers it.
    if (current.kind !== 'leaving' || !current.isUnheard) return
    this.log(`opens table ${boardId} again`)
    this.left.delete(boardId.replace(/T.*/, ''))
    table.connection.reopen(boardId, serverURL)
  }

  /** Whether it was done he reads on his stack. */
  private buyChips(table: GameDataService, what: string, tournamentId: unknown, press: () => unknown) {
    const { buyIn, fee } = this.server.lobby.tournaments.find(Number(tournamentId))!.price
    this.log(`${what} at ${table.boardId}`)
    this.ledger.press(`${what} at ${table.boardId}`, buyIn + fee)
    press()
  }

  private async deal(table: GameDataService) {
    this.log(`makes a deal at ${table.boardId}`)
    await table.sendDealMakingDetailsRequest()
    await new Promise((read) => setTimeout(read, SECOND))
    await table.sendDealMakingRequest(true)
  }

  /** Meanwhile he goes somewhere else. */
  private wait(table: GameDataService) {
    const { selected } = table.boardModel.waitingTable
    this.log(`${selected ? 'leaves' : 'joins'} the waiting list of ${table.boardId}`)
    void table.sendJoinWaitingTableRequest(!selected, table.boardModel.roomId)
    tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY })
  }

  private async sit(table: GameDataService) {
    const free = table.boardModel.players.find(({ seatModel }) => seatModel.isTakeSeat)
    if (!free) return
    await table.reserveSeatRequest(true, free.tableIndex)
    await new Promise((read) => setTimeout(read, 2 * SECOND))
    await this.buyIn(table)
  }

  private async buyIn(table: GameDataService) {
    const { buyInInfo } = table.boardModel
    const { tableIndex, active } = buyInInfo
    if (!active) return
    buyInInfo.active = false
    this.gotUp.delete(table.boardId)
    await this.pay(`buy-in at ${table.boardId}`, async (buyIn) => {
      const reply = await table.joinTableRequest({ buyIn, tableIndex, autoTopup: false })
      const errorCode = readMessage<JoinTableResponse>(reply)?.errorCode
      return reply.err || (errorCode ? `error ${errorCode}` : null)
    })
  }

  private topUp = (table: GameDataService) =>
    this.pay(`top-up at ${table.boardId}`, async (amount) => {
      let word = ''
      const toasts = `${PokerEventNames.GAME_TOAST}_${this.account.userId}` as const
      const end = hear(table, [toasts, ({ message }) => void (word = message)])
      const reply = await table.sendTopupRequest(table.boardModel.roomId, amount)
      end()
      return reply.err || (word.includes('cannot') ? word : null)
    })

  private async pay(what: string, press: (amount: number) => Promise<unknown>) {
    const cents = this.ledger.newAmount()
    const made = this.ledger.press(what, cents)
    this.log(`${what}: ${cents / 100}`)
    const err = await press(cents / 100)
    made.told = !err ? 'done' : err === NOT_CONNECTED || err === NO_ANSWER ? 'nothing' : 'refused'
    this.log(`${what}: ${err ? JSON.stringify(err) : 'done'}`)
  }

  /** He plays without sense, and sometimes sleeps. */
  private follow(table: GameDataService) {
    if (this.heard.has(table)) return
    this.heard.add(table)
    table.on(PokerEventNames.BOARD_RESPONSE_UPDATE, (board, action, told: { showPopup?: boolean; userId?: Num }) => {
      if (action === 'RebuyAutoButtonResponse' && told.showPopup && this.chance(8) === 0)
        this.buyChips(table, 'rebuy', table.boardId.split('T')[0], () => table.sendRebuyRequest(0, board.roomId))
      if (action !== 'TimeRemainResponse') return
      if (isOwn(told.userId) && !board.userActions.actionModel.show) console.warn('In his turn he has no buttons')
      setTimeout(() => this.bet(table), SECOND)
    })
  }

  private bet(table: GameDataService) {
    const { roomId, userActions, raiseModel, lobbyId } = table.boardModel
    const { show, check, call, raise } = userActions.actionModel
    const mood = this.chance(12)
    if (!show || mood === 0) return
    if (raise && mood < 9 && lobbyId === 2) void table.raiseRequest(roomId, raiseModel.scrollMaxValue)
    else if (check) void table.checkRequest(roomId)
    else if (call && mood < 9) void table.callRequest(roomId)
    else void table.foldRequest(roomId)
  }
}
