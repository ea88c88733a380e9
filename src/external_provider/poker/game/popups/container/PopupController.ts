import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import type { Num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SocketActions } from '#poker/core/SocketActions'
import { StaticKey } from '#poker/core/StaticKey'
import { tableBackground } from '#poker/core/tableBackground'
import { ViewState } from '#shared/ViewState'
import type { BoardModel, BreakTimer, OwnTurn, PlayerModel } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { ownSeat } from '#poker/services/table/players'
import type { BuyIn } from '#poker/services/table/requests/seats'
import { isOwn, ownUserId } from '#poker/services/table/self'
import { popupTexts, tell } from '#poker/services/tell'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import type { Handler } from '#shared/EventEmitter'
import { sendSelfEmojiRequest } from '../stickers'
import * as open from './openings'
import { isFramed, noPopups, type PopupState, type TopupInfo } from './popupState'
import { popupReactions } from './reactions'
import * as tournament from './tournamentPopups'

const Kind = StaticKey.GAME_POPUP_TYPE
/** By then the server has answered, or it never will. */
const ANSWER_WITHIN = 15_000

/** Tables whose player has just been moved there; the views of the old table are gone by the time he sees it. */
const justMoved = new WeakSet<ActiveTableModel>()

/** The popups of one table: what opens them, what closes them and what their buttons ask of the server. */
export class PopupController {
  readonly view = new ViewState(noPopups())
  private isInFront: boolean
  private answerTimer?: ReturnType<typeof setTimeout>
  /** The turn in which he was asked whether to fold. */
  private foldTurn?: OwnTurn

  constructor(
    private table: GameDataService,
    private record: ActiveTableModel,
  ) {
    this.isInFront = record.active
  }

  start = () => {
    const { table, record } = this
    const heard: [name: string, handler: Handler][] = [
      [`${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_${record.boardId}`, this.onChangeActiveStatus],
      [PokerEventNames.BOARD_RESPONSE_UPDATE, this.onMessage],
      [PokerEventNames.TAKE_SEAT_ACTION, () => this.change(open.openBuyIn)],
      [`${PokerEventNames.GAME_TOAST}_${ownUserId()}`, ({ message }: { message: string }) => this.toast(message)],
      [PokerEventNames.SHOW_GAME_COMMON_POPUP, this.onPopupAsked],
      [PokerEventNames.SHOW_LAYOUT_EVENTS_POPUP, (show: boolean) => this.change(open.showLayouts(show))],
    ]
    for (const [name, handler] of heard) table.on(name, handler)

    this.change(tournament.standingMessage(table.boardModel))
    this.change((popups) => ({
      ...popups,
      lastTournamentMessage: table.boardModel.message,
      tableShiftNotice: justMoved.delete(record),
    }))
    return () => {
      for (const [name, handler] of heard) table.off(name, handler)
      clearTimeout(this.answerTimer)
      this.change(noPopups)
    }
  }

  change = (change: open.Change) => {
    const before = this.view.current
    this.view.show(change(before))
    const now = this.view.current
    if (isFramed(before) && !isFramed(now)) showPlainRoom()
    if (now.openBuyIn && !before.openBuyIn) this.awaitReservation()
  }

  private toast = (message: string) => this.change(open.toast(message))

  // What happens at the table

  private onMessage = (board: BoardModel, action: string, told: object) => {
    if (action === SocketActions.TOURNAMENT_MESSAGE_RESPONSE)
      this.change((popups) => ({ ...popups, lastTournamentMessage: told as PopupState['lastTournamentMessage'] }))
    if (!this.isInFront) return
    if (action === SocketActions.TABLE_SHIFTING) justMoved.add(this.record)
    // A late "Okay" would give up the next hand.
    if (this.view.current.foldActionPopUp && !board.userActions.actionModel.show)
      this.change(open.showFoldConfirmation(false))

    const react = Object.hasOwn(popupReactions, action) && popupReactions[action as keyof typeof popupReactions]
    if (!react) return
    this.change((popups) => react(popups, told as never, board))
    this.followUp(action, told as { userId?: Num })
  }

  private followUp(action: string, { userId }: { userId?: Num }) {
    const isOwnTurn = action === SocketActions.TIMER_RESPONSE || action === SocketActions.WINNER_RESPONSE
    if (isOwnTurn && isOwn(userId)) tell('SHOW_GAME_COMMON_POPUP', Kind.CLOSE_ALL_POPUPS, true)
    if (action === SocketActions.USER_SEAT_ACTION_RESPONSE && isOwn(userId)) releaseGuard()
  }

  private onChangeActiveStatus = (isInFront: boolean) => {
    if (isInFront && !this.isInFront) {
      const missed = this.view.current.lastTournamentMessage
      if (missed && tournament.endsTable(missed)) this.leaveTable()
      this.change(tournament.comeToFront(this.table.boardModel))
    }
    this.isInFront = isInFront
  }

  /** What the table's other views ask for, whether or not the table is in front. */
  private onPopupAsked = (kind: number, flag = false, data?: unknown) => {
    switch (kind) {
      case Kind.CLOSE_ALL_POPUPS:
        releaseGuard()
        return this.change(open.closeAllPopups(flag))
      case Kind.SHOW_ISFOLD_ACTION_POPUP:
        this.foldTurn = this.table.boardModel.turn
        return this.change(open.showFoldConfirmation(flag))
      case Kind.SHOW_INSUFFICIENT_POPUP:
        return this.change(open.showInsufficientBalance(flag))
      case Kind.SHOW_PLAYER_STATISTICS:
        return this.change(open.openStatistics(data as PlayerModel))
      case Kind.SHOW_STICKERS_POPUP:
        return this.change(open.openStatistics(data as PlayerModel, { initialTab: 1, selfEmojiOnly: true }))
      case Kind.SHOW_TOPUP_POPUP:
        return this.change(flag ? open.openTopup(data as TopupInfo) : open.closeTopup)
      case Kind.TOURNEY_BREAKS_TIMER:
        return this.change(tournament.tickBreak(data as BreakTimer))
      case Kind.SHOW_LOCATION_PERMISSION_POPUP:
        return this.change((popups) => ({ ...popups, showlocationPermissionPopup: flag }))
    }
  }

  // The buy-in

  /** The reservation fills the popup, or a refusal closes it. */
  private awaitReservation() {
    clearTimeout(this.answerTimer)
    this.answerTimer = setTimeout(() => {
      const { openBuyIn, storedBuyInInfo } = this.view.current
      if (!openBuyIn || storedBuyInInfo) return
      releaseGuard()
      this.change(open.closeBuyIn)
      this.toast(popupTexts().server_error_txt)
    }, ANSWER_WITHIN)
  }

  /** Gives the seat back. */
  closeBuyInPopUp = async () => {
    const { active, tableIndex } = this.table.boardModel.buyInInfo
    if (active) await this.table.reserveSeatRequest(false, tableIndex)
    this.change(open.closeBuyIn)
  }

  /** False when the server has not heard of it, so that the player can try again. */
  onBuyInPressed = async (choice: BuyIn) => {
    const { buyInInfo } = this.table.boardModel
    buyInInfo.active = false
    const { err } = await this.table.joinTableRequest(choice)
    if (!err) return true
    buyInInfo.active = true
    this.toast(popupTexts().server_error_txt)
    return false
  }

  // Other popups

  /** Said about another turn, it would give up the next hand. */
  onPressedFold = () => {
    if (this.foldTurn === this.table.boardModel.turn) void this.table.foldRequest(this.record.roomId)
    this.change(open.showFoldConfirmation(false))
  }

  /** False when the server has not heard of it. */
  sendTopupAmount = async (amount: number) => {
    const { tableId = this.record.roomId } = this.view.current.topupInfo
    const { err } = await this.table.sendTopupRequest(tableId, amount)
    if (err) this.toast(popupTexts().server_error_txt)
    return !err
  }

  /** The player has read the server's notice; the next offer comes without it. */
  confirmTopup = () => {
    const { tableId = this.record.roomId } = this.view.current.topupInfo
    this.change(open.openTopup())
    void this.table.topupLoadRequest(tableId, true)
  }

  /** Money is brought in outside the table. */
  onAddCashPressed = () => {
    this.change(open.showInsufficientBalance(false))
    tell('OPERATIONAL_INTEGRATION', 'deposit')
  }

  closeLocationPermission = () => {
    releaseGuard()
    this.change((popups) => ({ ...popups, showlocationPermissionPopup: false }))
  }

  onClickEmoji = (player: PlayerModel, id: number) => {
    const { table } = this
    const own = ownSeat(table.boardModel)
    if (this.view.current.statisticsSelfEmojiOnly || isOwn(player.userId)) sendSelfEmojiRequest(table, id)
    else if (own) void table.sendThrowableEmojiRequest(own.tableIndex, player.tableIndex, id)
  }

  /** 0 rebuy, 1 double rebuy, -1 leave the tournament. */
  sendRebuyRequest = async (answer = -1) => {
    this.change((popups) => ({ ...popups, disableReBuyPopUpCloseBtn: true }))
    const { err } = await this.table.sendRebuyRequest(answer, this.record.roomId)
    if (!err) return
    this.change(open.showRebuy(false))
    this.toast(popupTexts().server_error_txt)
  }

  // Leaving

  leaveTable = () => void this.table.sendExitTableRequest(this.record.roomId, this.record.boardId)

  /** The result is read. A player who still has a seat stays. */
  exitTable = () => {
    if (ownSeat(this.table.boardModel)) this.toast('You still have a seat at this table.')
    else this.leaveTable()
  }

  /** A banner has gone, by itself or by a tap; some end the table. */
  onBannerClosed = () => {
    const { tableMessage, resultInfo } = this.view.current
    if (tableMessage && tournament.endsTable(tableMessage, !!resultInfo)) this.leaveTable()
    this.change(tournament.showBanner(false))
  }
}

const releaseGuard = () => MultiClickHandler.getInstance().disable()

/** The launcher's room behind the table, no longer dimmed. */
function showPlainRoom() {
  if (!StaticKey.IS_DESKTOP_BROWSER) ExternalBroadcaster.communicateToOperator('updateGameBg', tableBackground())
}
