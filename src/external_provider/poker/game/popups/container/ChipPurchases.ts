import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { getCurrentTexts } from '#poker/core/texts/currentTexts'
import type { Reply } from '#poker/services/protocol/envelope'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { findOwnSeat } from '#poker/services/table/players'
import type { BuyIn } from '#poker/services/table/requests/seats'
import { getErrorMessage, showRequestFailure } from '#poker/services/table/toast'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { NO_RESPONSE, NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import type { ViewState } from '#shared/ViewState'
import { openTopup } from './popupChanges'
import { type PopupChange, closePopups, findPopup, type PopupKind, type PopupState } from './popupState'

type PopupStore = { view: ViewState<PopupState>; change: (change: PopupChange) => void }

/** Requests for buying chips. Each purchase returns whether the server accepted it. */
export class ChipPurchases {
  constructor(
    private table: GameDataService,
    private record: ActiveTableModel,
    private popups: PopupStore,
  ) {}

  /**
   * Returns whether the server accepted a purchase, and shows the error if it didn't. Without a response, the server
   * may still have sold the chips, so the player is told to check the balance.
   */
  private async completePurchase(request: Promise<Reply>, popup?: PopupKind) {
    const isSent = this.table.connection.state.current.kind === 'live'
    const { err } = await request
    const isUnsure = err === NO_RESPONSE || (isSent && err === NOT_CONNECTED)
    if (err)
      showRequestFailure(this.table, isUnsure ? getCurrentTexts().GAME_TEXT.look_for_chips : getErrorMessage({ err }))
    // Also close the popup if the result is unknown, so that a second tap can't pay twice. After any other error, the
    // popup stays open for another attempt.
    if (popup && (!err || isUnsure)) this.popups.change(closePopups(popup))
    return !err
  }

  onBuyInPressed = async (choice: BuyIn) => {
    const { buyInInfo } = this.table.boardModel
    buyInInfo.active = false
    const isAccepted = await this.completePurchase(this.table.joinTableRequest(choice))
    // The reservation may have ended in the meantime.
    if (!isAccepted) buyInInfo.active = !!findOwnSeat(this.table.boardModel)?.seatModel.isReserved
    return isAccepted
  }

  private get topupTableId() {
    return findPopup(this.popups.view.current, 'topup')?.info.tableId ?? this.record.roomId
  }
  /** Buys more chips. Chips bought during a hand are added to the stack after the hand. */
  sendTopupAmount = (amount: number) =>
    this.completePurchase(this.table.sendTopupRequest(this.topupTableId, amount), 'topup')

  /** Requests the top-up offer again after the player has confirmed the server's notice. */
  confirmTopup = () => {
    const { topupTableId } = this
    this.popups.change(openTopup())
    void this.table.topupLoadRequest(topupTableId, true)
  }

  /**
   * Accepts a rebuy offer. `choice` is 0 for a rebuy, 1 for a double rebuy. The server's next message closes the popup.
   */
  sendRebuyRequest = (choice: number) => this.completePurchase(this.table.sendRebuyRequest(choice, this.record.roomId))

  buyAgain = () => this.completePurchase(this.table.manualRebuyRequest(this.record.roomId), 'manualRebuy')
  buyAddOn = () => this.completePurchase(this.table.sendAddonRequest(this.record.roomId), 'addOn')

  /** Opens the operator's deposit page. */
  onAddCashPressed = () => {
    this.popups.change(closePopups('addCash', 'topup'))
    emitPokerEvent('OPERATIONAL_INTEGRATION', 'deposit')
  }
}
