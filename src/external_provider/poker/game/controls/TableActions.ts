import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { NumberLike } from '#poker/core/toNumber'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { AdvanceModel } from '#poker/services/table/board/actionModels'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { showErrorIfRefused } from '#poker/services/table/showErrorIfRefused'
import { findOwnSeat } from '#poker/services/table/players'
import { getErrorMessage, showRequestFailure } from '#poker/services/table/toast'
import { NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import type { ActionLabel } from './footer/actionButtons'
import { type PreAction, getButtonsData } from './footer/preActions'

const { CLOSE_ALL_POPUPS, SHOW_ISFOLD_ACTION_POPUP } = StaticKey.GAME_POPUP_TYPE

/** Sends the player's actions at one table to the server. Cards and chips move only after the server has responded. */
export class TableActions {
  /** Sequence number of the latest pre-action request. Responses to earlier requests don't change the checkboxes. */
  private latestPreActionRequest = 0

  constructor(
    private table: GameDataService,
    private record: ActiveTableModel,
  ) {}

  /** Read again for each request, because the id changes when a tournament moves the player to another table. */
  private get roomId() {
    return this.record.roomId
  }

  private showPopup = (kind: number, isShown?: boolean) =>
    this.table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, kind, isShown)

  onActionButtonPress = (label: ActionLabel, amount: NumberLike = 0) => {
    this.showPopup(CLOSE_ALL_POPUPS)
    if (label === 'Call') void this.table.callRequest(this.roomId)
    else if (label === 'Check') void this.table.checkRequest(this.roomId)
    else if (label === 'Fold') this.foldOrConfirm()
    else void this.table.raiseRequest(this.roomId, amount)
  }

  /** Folds, but asks for confirmation if the player could check. */
  private foldOrConfirm() {
    if (this.table.boardModel.userActions.actionModel.check) this.showPopup(SHOW_ISFOLD_ACTION_POPUP, true)
    else void this.table.foldRequest(this.roomId)
  }

  /** Updates a pre-action checkbox immediately, and restores the previous choice if the server refuses the change. */
  onAdvanceButtonPress = async (
    checkKey: number,
    _label: string,
    checked: boolean,
    amount: NumberLike,
    selection: number,
  ) => {
    const { advanceModel } = this.table.boardModel.userActions
    const previousSelection = advanceModel.advancedSelection
    const updateSelection = (advance: AdvanceModel, selected: number) => {
      advance.advancedSelection = selected
      this.table.emit(PokerEventNames.OWN_ACTIONS_UPDATE)
    }
    updateSelection(advanceModel, selection)
    const requestNumber = ++this.latestPreActionRequest
    this.showPopup(CLOSE_ALL_POPUPS)
    const reply = await this.table.sendAdvancedCheckboxRequest(this.roomId, checked ? checkKey : -1, amount)
    const isLatest = requestNumber === this.latestPreActionRequest
    if (reply.err) {
      if (isLatest) updateSelection(advanceModel, previousSelection)
      // Don't report a lost connection, because the player then gets their turn. But if they wanted to change an earlier
      // choice, tell them, because the server may still carry it out.
      if (reply.err !== NOT_CONNECTED || previousSelection) showRequestFailure(this.table, getErrorMessage(reply))
      return
    }
    // The next turn may have started in the meantime, with new checkboxes. Keep the choice if the same action is still
    // offered at the same price.
    const { advanceModel: latestModel } = this.table.boardModel.userActions
    const isChosenBox = (box: PreAction) => box.checkKey === checkKey && box.amount === amount
    if (isLatest && latestModel !== advanceModel && getButtonsData(latestModel).some(isChosenBox))
      updateSelection(latestModel, selection)
  }

  // Seat actions. The buttons change only after the server has responded. If the server refuses, the player is told why
  // and can press again.

  onAutoBBPress = async (on: boolean) => {
    if (!findOwnSeat(this.table.boardModel)) return
    await showErrorIfRefused(this.table.sendAutoBbRequest({ roomId: this.roomId, status: on ? 1 : 0 }))
  }

  sendAddonLoadRequest = () => {
    const seat = findOwnSeat(this.table.boardModel)
    if (seat)
      void showErrorIfRefused(this.table.sendAddonLoadRequest({ tableIndex: seat.tableIndex, roomId: this.roomId }))
  }

  joinWaitingListClicked = async (add: boolean) => {
    await showErrorIfRefused(this.table.sendJoinWaitingTableRequest(add, this.roomId))
  }
  onSitoutJoinPress = async () => {
    await showErrorIfRefused(this.table.sitOutRequest(false, this.roomId))
  }

  onClickPlayerStats = ({ userId }: Pick<PlayerModel, 'userId'>) => void this.table.sendUserStatsRequest(userId)
  /** Sends which hole cards the player wants to show. The cards are numbered from 1. */
  showCardUpdate = (cardPositions: number[]) => void this.table.sendShowCardRequest(this.roomId, cardPositions)
  onBoardCardClick = () => void this.table.sendRabbitRequest(this.roomId)
}
