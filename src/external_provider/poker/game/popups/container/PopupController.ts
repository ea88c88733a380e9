import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { showBackdrop } from '#poker/core/backdrop'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import type { Num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { ViewState } from '#shared/ViewState'
import type { ToldAction } from '#poker/services/protocol/tableMessages'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { BreakTimer, TournamentMessageModel } from '#poker/services/table/board/tournamentModels'
import type { BoardModel } from '#poker/services/table/boardModel'
import { changeActiveTable } from '#poker/services/table/openTables/changeScreen'
import { ownSeat } from '#poker/services/table/players'
import { isOwn, ownUserId } from '#poker/services/table/self'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { popupTexts, tell } from '#poker/services/tell'
import { LONGEST_WAIT } from '#poker/services/transport/SocketioManager'
import { hear } from '#shared/EventEmitter'
import { sendSelfEmojiRequest } from '../../seats/talk/stickers'
import { MoneyOrders } from './MoneyOrders'
import * as open from './openings'
import {
  type Change,
  drop,
  dropLookedAt,
  find,
  isFramed,
  noPopups,
  type Popup,
  type PopupKind,
  put,
  type TopupInfo,
  touched,
} from './popupState'
import { isRefusal, popupReactions } from './reactions'
import * as tournament from './tournamentPopups'

const Kind = StaticKey.GAME_POPUP_TYPE

/** Tables whose player has just been moved there; the views of the old table are gone by the time he sees it. */
const justMoved = new WeakSet<ActiveTableModel>()

/** The popups of one table: what opens them, what closes them and what their buttons ask of the server. */
export class PopupController {
  readonly view = new ViewState(noPopups())
  private isInFront: boolean
  private answerTimer?: ReturnType<typeof setTimeout>

  readonly money: MoneyOrders

  constructor(
    private table: GameDataService,
    private record: ActiveTableModel,
  ) {
    this.isInFront = record.active
    this.money = new MoneyOrders(table, record, this)
  }

  start = () => {
    const { table, record } = this
    const endEvents = hear(
      table,
      [`${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_${record.boardId}`, this.onChangeActiveStatus],
      [PokerEventNames.BOARD_RESPONSE_UPDATE, this.onMessage],
      [PokerEventNames.TAKE_SEAT_ACTION, () => this.change(open.openBuyIn)],
      [`${PokerEventNames.GAME_TOAST}_${ownUserId()}`, ({ message }) => this.toast(message)],
      [PokerEventNames.SHOW_GAME_COMMON_POPUP, this.onPopupAsked],
      [PokerEventNames.SHOW_LAYOUT_EVENTS_POPUP, (show) => this.show({ kind: 'layouts' }, show)],
    )

    const { boardModel: board } = table
    this.change((popups) => ({ ...tournament.standingMessage(board)(popups), lastTournamentMessage: board.message }))
    if (this.isInFront) this.comeToFront()
    this.show({ kind: 'moved' }, justMoved.delete(record))
    return () => {
      endEvents()
      clearTimeout(this.answerTimer)
      this.change(noPopups)
      // Nobody hears the answer for which a control of this table waits.
      releaseGuard()
    }
  }

  change = (change: Change) => {
    const before = this.view.current
    this.view.show(change(before))
    const now = this.view.current
    if (isFramed(before) && !isFramed(now)) showBackdrop()
    if (find(now, 'buyIn') && !find(before, 'buyIn')) this.awaitReservation()
    // Nothing may lie over it, not even a question.
    if (find(now, 'result') && !find(before, 'result'))
      tell('SHOW_GAME_COMMON_POPUP', Kind.CLOSE_ALL_POPUPS, { boardId: this.table.boardId })
  }

  private show = (popup: Popup, isShown: boolean) => this.change(isShown ? put(popup) : drop(popup.kind))
  close = (kind: PopupKind) => this.change(drop(kind))
  private toast = (message: string) => this.change(open.toast(message))

  // What happens at the table

  private onMessage = (board: BoardModel, action: ToldAction, told: object) => {
    if (action === 'TournamentMessageResponse')
      this.change((popups) => ({ ...popups, lastTournamentMessage: told as TournamentMessageModel }))
    // The controls of all tables wait for it, also when he has gone on to another one.
    if (action === 'UserSeatActionResponse' && isOwn((told as { userId?: Num }).userId)) releaseGuard()
    if (!this.isInFront && !isRefusal(action, told)) return
    if (action === 'TableShifting') justMoved.add(this.record)
    if (this.view.current.open.length > 0) this.change(open.dropOutdated(board))

    const react = Object.hasOwn(popupReactions, action) && popupReactions[action as keyof typeof popupReactions]
    if (!react) return
    this.change((popups) => react(popups, told as never, board))
    this.followUp(action, told as { userId?: Num })
  }

  private followUp(action: ToldAction, { userId }: { userId?: Num }) {
    const isOwnTurn = action === 'TimeRemainResponse' || action === 'WinnerResponse'
    if (isOwnTurn && isOwn(userId)) tell('SHOW_GAME_COMMON_POPUP', Kind.CLOSE_ALL_POPUPS, true)
  }

  private onChangeActiveStatus = (isInFront: boolean) => {
    if (isInFront && !this.isInFront) this.comeToFront()
    this.isInFront = isInFront
  }

  private comeToFront() {
    const missed = this.view.current.lastTournamentMessage
    const { boardModel: board, result } = this.table
    if (board.userActions.actionModel.show) this.uncoverButtons()
    // His result comes first.
    if (missed && tournament.endsTable(missed, !!result)) this.leaveTable()
    this.change(tournament.comeToFront(board))
    if (result) this.change(tournament.takeTournamentMessage(result))
  }

  /** What the table's other views ask for, whether or not the table is in front. */
  private onPopupAsked = (kind: number, flag = false, data?: unknown) => {
    switch (kind) {
      case Kind.CLOSE_ALL_POPUPS:
        releaseGuard()
        return this.change(flag ? dropLookedAt(true) : open.closeAllPopups)
      case Kind.SHOW_ISFOLD_ACTION_POPUP:
        return this.show({ kind: 'fold', turn: this.table.boardModel.turn }, flag)
      case Kind.TAKE_SEAT_ACTION:
        return this.change(flag ? open.openBuyIn : drop('buyIn'))
      case Kind.SHOW_INSUFFICIENT_POPUP:
        this.close('topup')
        return this.show({ kind: 'addCash' }, flag)
      case Kind.SHOW_PLAYER_STATISTICS:
        return this.change(open.openStatistics(data as PlayerModel))
      case Kind.SHOW_STICKERS_POPUP:
        return this.change(open.openStatistics(data as PlayerModel, { initialTab: 1, selfEmojiOnly: true }))
      case Kind.SHOW_TOPUP_POPUP:
        return this.change(flag ? open.openTopup(data as TopupInfo) : drop('topup'))
      case Kind.TOURNEY_BREAKS_TIMER:
        return this.change(tournament.tickBreak(data as BreakTimer, this.table.boardModel))
      case Kind.SHOW_LOCATION_PERMISSION_POPUP:
        return this.show({ kind: 'location' }, flag)
    }
  }

  // The buy-in

  /** The reservation fills the popup, or a refusal closes it. */
  private awaitReservation() {
    clearTimeout(this.answerTimer)
    this.answerTimer = setTimeout(() => {
      const popup = find(this.view.current, 'buyIn')
      // Behind another table it is filled when he comes back.
      if (!popup || popup.info || this.table.boardModel.buyInInfo.active) return
      releaseGuard()
      this.close('buyIn')
      this.toast(popupTexts().server_error_txt)
    }, LONGEST_WAIT)
  }

  closeBuyInPopUp = () => {
    const held = find(this.view.current, 'buyIn')?.info
    this.close('buyIn')
    if (held) void this.table.connection.giveSeatBack(held.tableIndex)
  }

  // Other popups

  closeResult = () => {
    this.table.result = undefined
    this.close('result')
    if (this.isDeserted()) this.leaveTable()
  }

  /** The table may be gone by now, or all others with him: there is nothing to watch. */
  private isDeserted() {
    const { boardModel, connection } = this.table
    return connection.state.current.kind !== 'live' || !boardModel.players.some(({ userId }) => userId > 0)
  }

  /** Said about another turn, it would give up the next hand. */
  onPressedFold = () => {
    const isAbout = find(this.view.current, 'fold')?.turn
    if (isAbout === this.table.boardModel.turn) void this.table.foldRequest(this.record.roomId)
    this.close('fold')
  }

  closeLocationPermission = () => {
    releaseGuard()
    this.close('location')
  }

  onClickEmoji = (player: PlayerModel, id: number) => {
    const { table } = this
    const own = ownSeat(table.boardModel)
    if (find(this.view.current, 'statistics')?.selfEmojiOnly || isOwn(player.userId)) sendSelfEmojiRequest(table, id)
    else if (own) void table.sendThrowableEmojiRequest(own.tableIndex, player.tableIndex, id)
  }

  /** What lies over the table that asks him goes; what another table asks waits there. */
  goToTable = (record: ActiveTableModel) => {
    if (record === this.record) this.uncoverButtons()
    changeActiveTable(record)
  }

  private uncoverButtons = () => this.change(drop(...touched(this.view.current)))

  // Leaving

  leaveTable = () => void this.table.sendExitTableRequest(this.record.roomId, this.record.boardId)

  /** A banner has gone by itself; some end the table. */
  onBannerClosed = () => {
    const popups = this.view.current
    const banner = find(popups, 'banner')
    const mayStay = popups.hasResult && (!!find(popups, 'result') || !this.isDeserted())
    if (banner && tournament.endsTable(banner.message, mayStay)) this.leaveTable()
    this.change(tournament.closeBanner)
  }
}

const releaseGuard = () => MultiClickHandler.getInstance().disable()
