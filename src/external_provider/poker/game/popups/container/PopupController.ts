import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { showBackdrop } from '#poker/core/backdrop'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import type { NumberLike } from '#poker/core/toNumber'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { ViewState } from '#shared/ViewState'
import type { ViewUpdateName } from '#poker/services/protocol/tableMessages'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { BreakTimer, TournamentMessageModel } from '#poker/services/table/board/tournamentModels'
import type { BoardModel } from '#poker/services/table/boardModel'
import { changeActiveTable } from '#poker/services/table/openTables/navigation'
import { findOwnSeat } from '#poker/services/table/players'
import { isOwnUserId, getOwnUserId } from '#poker/services/table/ownUser'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { getPopupTranslations, emitPokerEvent } from '#poker/services/uiEvents'
import { REQUEST_TIMEOUT_MS } from '#poker/services/transport/SocketioManager'
import { subscribe } from '#shared/EventEmitter'
import { sendSelfEmojiRequest } from '../../seats/talk/stickers'
import { ChipPurchases } from './ChipPurchases'
import * as changes from './popupChanges'
import {
  type PopupChange,
  closePopups,
  closePopupsOnAction,
  findPopup,
  isStatusBarTinted,
  createEmptyPopupState,
  type Popup,
  type PopupKind,
  openPopup,
  type TopupInfo,
  getTouchablePopups,
} from './popupState'
import { isSeatRejected, popupReactions } from './popupReactions'
import * as tournament from './tournamentPopups'

const Kind = StaticKey.GAME_POPUP_TYPE

/**
 * Tables to which a tournament has just moved the player. The new table's popup controller shows the message about the
 * move, because the old table's popups are already closed.
 */
const justMovedTables = new WeakSet<ActiveTableModel>()

/** Opens and closes the popups of a table, and handles their buttons. */
export class PopupController {
  readonly view = new ViewState(createEmptyPopupState())
  private isVisible: boolean
  private reservationTimer?: ReturnType<typeof setTimeout>

  readonly purchases: ChipPurchases

  constructor(
    private table: GameDataService,
    private record: ActiveTableModel,
  ) {
    this.isVisible = record.active
    this.purchases = new ChipPurchases(table, record, this)
  }

  start = () => {
    const { table, record } = this
    const endEvents = subscribe(
      table,
      [`${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_${record.boardId}`, this.onChangeActiveStatus],
      [PokerEventNames.BOARD_RESPONSE_UPDATE, this.onMessage],
      [PokerEventNames.TAKE_SEAT_ACTION, () => this.change(changes.openBuyIn)],
      [`${PokerEventNames.GAME_TOAST}_${getOwnUserId()}`, ({ message }) => this.showToast(message)],
      [PokerEventNames.SHOW_GAME_COMMON_POPUP, this.onPopupRequested],
      [PokerEventNames.SHOW_LAYOUT_EVENTS_POPUP, (show) => this.setShown({ kind: 'layouts' }, show)],
    )

    const { boardModel: board } = table
    this.change((popups) => ({
      ...tournament.syncLongBreakBanner(board)(popups),
      lastTournamentMessage: board.message,
    }))
    if (this.isVisible) this.onTableVisible()
    this.setShown({ kind: 'moved' }, justMovedTables.delete(record))
    return () => {
      endEvents()
      clearTimeout(this.reservationTimer)
      this.change(createEmptyPopupState)
      // Release the tap guard, because a control of this table may still be waiting for a response that will no longer
      // arrive.
      releaseTapGuard()
    }
  }

  change = (change: PopupChange) => {
    const before = this.view.current
    this.view.show(change(before))
    const after = this.view.current
    if (isStatusBarTinted(before) && !isStatusBarTinted(after)) showBackdrop()
    if (findPopup(after, 'buyIn') && !findPopup(before, 'buyIn')) this.startReservationTimeout()
    // Also close this table's shared popups, because they would cover the tournament result.
    if (findPopup(after, 'result') && !findPopup(before, 'result'))
      emitPokerEvent('SHOW_GAME_COMMON_POPUP', Kind.CLOSE_ALL_POPUPS, { boardId: this.table.boardId })
  }

  private setShown = (popup: Popup, isShown: boolean) =>
    this.change(isShown ? openPopup(popup) : closePopups(popup.kind))
  close = (kind: PopupKind) => this.change(closePopups(kind))
  private showToast = (message: string) => this.change(changes.openToast(message))

  // Table events

  private onMessage = (board: BoardModel, action: ViewUpdateName, payload: object) => {
    if (action === 'TournamentMessageResponse')
      this.change((popups) => ({ ...popups, lastTournamentMessage: payload as TournamentMessageModel }))
    // The tap guard blocks the controls of all tables, so release it even if this table is hidden.
    if (action === 'UserSeatActionResponse' && isOwnUserId((payload as { userId?: NumberLike }).userId))
      releaseTapGuard()
    if (!this.isVisible && !isSeatRejected(action, payload)) return
    if (action === 'TableShifting') justMovedTables.add(this.record)
    if (this.view.current.open.length > 0) this.change(changes.closeOutdatedPopups(board))

    const reaction = Object.hasOwn(popupReactions, action) && popupReactions[action as keyof typeof popupReactions]
    if (!reaction) return
    this.change((popups) => reaction(popups, payload as never, board))
    this.closeSharedPopupsOnTurnOrWin(action, payload as { userId?: NumberLike })
  }

  private closeSharedPopupsOnTurnOrWin(action: ViewUpdateName, { userId }: { userId?: NumberLike }) {
    const isTurnOrWin = action === 'TimeRemainResponse' || action === 'WinnerResponse'
    if (isTurnOrWin && isOwnUserId(userId)) emitPokerEvent('SHOW_GAME_COMMON_POPUP', Kind.CLOSE_ALL_POPUPS, true)
  }

  private onChangeActiveStatus = (isVisible: boolean) => {
    if (isVisible && !this.isVisible) this.onTableVisible()
    this.isVisible = isVisible
  }

  private onTableVisible() {
    const missed = this.view.current.lastTournamentMessage
    const { boardModel: board, result } = this.table
    if (board.userActions.actionModel.show) this.closePopupsOverButtons()
    // If there is a result to show, the player stays at the table although it has been closed.
    if (missed && tournament.shouldLeaveTable(missed, !!result)) this.leaveTable()
    this.change(tournament.showMissedPopups(board))
    if (result) this.change(tournament.showTournamentMessage(result))
  }

  /**
   * Opens or closes a popup when the table's session or another view requests it, even if the table is in the
   * background.
   */
  private onPopupRequested = (kind: number, flag = false, data?: unknown) => {
    switch (kind) {
      case Kind.CLOSE_ALL_POPUPS:
        releaseTapGuard()
        return this.change(flag ? closePopupsOnAction(true) : changes.closeAllPopups)
      case Kind.SHOW_ISFOLD_ACTION_POPUP:
        return this.setShown({ kind: 'fold', turn: this.table.boardModel.turn }, flag)
      case Kind.TAKE_SEAT_ACTION:
        return this.change(flag ? changes.openBuyIn : closePopups('buyIn'))
      case Kind.SHOW_INSUFFICIENT_POPUP:
        this.close('topup')
        return this.setShown({ kind: 'addCash' }, flag)
      case Kind.SHOW_PLAYER_STATISTICS:
        return this.change(changes.openStatistics(data as PlayerModel))
      case Kind.SHOW_STICKERS_POPUP:
        return this.change(changes.openStatistics(data as PlayerModel, { initialTab: 1, selfEmojiOnly: true }))
      case Kind.SHOW_TOPUP_POPUP:
        return this.change(flag ? changes.openTopup(data as TopupInfo) : closePopups('topup'))
      case Kind.TOURNEY_BREAKS_TIMER:
        return this.change(tournament.updateBreakCountdown(data as BreakTimer, this.table.boardModel))
      case Kind.SHOW_LOCATION_PERMISSION_POPUP:
        return this.setShown({ kind: 'location' }, flag)
    }
  }

  // The buy-in

  /** Closes the buy-in with an error message if the server doesn't respond to the seat reservation in time. */
  private startReservationTimeout() {
    clearTimeout(this.reservationTimer)
    this.reservationTimer = setTimeout(() => {
      const popup = findPopup(this.view.current, 'buyIn')
      // Nothing to do if the seat has been reserved. If that happened while the table was hidden, the popup gets its
      // data when the player returns.
      if (!popup || popup.info || this.table.boardModel.buyInInfo.active) return
      releaseTapGuard()
      this.close('buyIn')
      this.showToast(getPopupTranslations().server_error_txt)
    }, REQUEST_TIMEOUT_MS)
  }

  closeBuyInPopUp = () => {
    const reservation = findPopup(this.view.current, 'buyIn')?.info
    this.close('buyIn')
    if (reservation) void this.table.connection.releaseReservedSeat(reservation.tableIndex)
  }

  // Other popups

  /** Ends the rebuy offer when its time is up, because some servers don't send a message for that. */
  endRebuyOffer = () => {
    this.close('rebuy')
    const message = { action: 'ResetRebuyAutoButtonResponse', userDetails: { [getOwnUserId()]: {} } }
    this.table.responseAccumulator({ data: { classObj: message } })
  }

  closeResult = () => {
    this.table.result = undefined
    this.close('result')
    if (this.hasNothingToWatch()) this.leaveTable()
  }

  /** Returns whether the player has nothing left to watch, because the connection is down or all players have left. */
  private hasNothingToWatch() {
    const { boardModel, connection } = this.table
    return connection.state.current.kind !== 'live' || !boardModel.players.some(({ userId }) => userId > 0)
  }

  /** Folds only if it is still the turn in which the player was asked. Otherwise, this could fold a later hand. */
  onPressedFold = () => {
    const confirmedTurn = findPopup(this.view.current, 'fold')?.turn
    if (confirmedTurn === this.table.boardModel.turn) void this.table.foldRequest(this.record.roomId)
    this.close('fold')
  }

  closeLocationPermission = () => {
    releaseTapGuard()
    this.close('location')
  }

  onClickEmoji = (player: PlayerModel, id: number) => {
    const { table } = this
    const ownSeat = findOwnSeat(table.boardModel)
    if (findPopup(this.view.current, 'statistics')?.selfEmojiOnly || isOwnUserId(player.userId))
      sendSelfEmojiRequest(table, id)
    else if (ownSeat) void table.sendThrowableEmojiRequest(ownSeat.tableIndex, player.tableIndex, id)
  }

  /** Brings a waiting table to the front. If it is this table, closes the popups that cover its action buttons. */
  openWaitingTable = (record: ActiveTableModel) => {
    if (record === this.record) this.closePopupsOverButtons()
    changeActiveTable(record)
  }

  private closePopupsOverButtons = () => this.change(closePopups(...getTouchablePopups(this.view.current)))

  // Leaving

  leaveTable = () => void this.table.sendExitTableRequest(this.record.roomId, this.record.boardId)

  /** Called when a banner has disappeared. After some tournament messages the player leaves the table. */
  onBannerClosed = () => {
    const popups = this.view.current
    const banner = findPopup(popups, 'banner')
    const mayStay = popups.hasResult && (!!findPopup(popups, 'result') || !this.hasNothingToWatch())
    if (banner && tournament.shouldLeaveTable(banner.message, mayStay)) this.leaveTable()
    this.change(tournament.closeBannerAndCountdown)
  }
}

const releaseTapGuard = () => MultiClickHandler.getInstance().disable()
