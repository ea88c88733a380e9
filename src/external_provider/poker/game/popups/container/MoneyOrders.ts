import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { shownTexts } from '#poker/core/texts/shownTexts'
import type { Reply } from '#poker/services/protocol/envelope'
import type { GameDataService } from '#poker/services/table/GameDataService'
import type { BuyIn } from '#poker/services/table/requests/seats'
import { reasonOf, tellFailure } from '#poker/services/table/toast'
import { tell } from '#poker/services/tell'
import { NO_ANSWER, NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import type { ViewState } from '#shared/ViewState'
import { openTopup } from './openings'
import { type Change, drop, find, type PopupKind, type PopupState } from './popupState'

type Popups = { view: ViewState<PopupState>; change: (change: Change) => void }

/** Chips that a popup asks for. Each order tells whether the server has taken it; what it has not can be tried again. */
export class MoneyOrders {
  constructor(
    private table: GameDataService,
    private record: ActiveTableModel,
    private popups: Popups,
  ) {}

  /** The server may have heard an order whose answer is lost: nobody is told to pay again. */
  private async isTaken(order: Promise<Reply>, popup?: PopupKind) {
    const isSent = this.table.connection.state.current.kind === 'live'
    const { err } = await order
    const isUnsure = err === NO_ANSWER || (isSent && err === NOT_CONNECTED)
    if (err) tellFailure(this.table, isUnsure ? shownTexts().GAME_TEXT.look_for_chips : reasonOf({ err }))
    // Nobody pays twice with a second press. What was refused, or never sent, can be tried again.
    if (popup && (!err || isUnsure)) this.popups.change(drop(popup))
    return !err
  }

  onBuyInPressed = async (choice: BuyIn) => {
    const { buyInInfo } = this.table.boardModel
    buyInInfo.active = false
    const isTaken = await this.isTaken(this.table.joinTableRequest(choice))
    if (!isTaken) buyInInfo.active = true
    return isTaken
  }

  private get topupTable() {
    return find(this.popups.view.current, 'topup')?.info.tableId ?? this.record.roomId
  }
  /** Opened anew it says what he has by then: chips bought in a hand are seen nowhere else. */
  sendTopupAmount = (amount: number) => this.isTaken(this.table.sendTopupRequest(this.topupTable, amount), 'topup')

  /** The player has read the server's notice; the next offer comes without it. */
  confirmTopup = () => {
    const { topupTable } = this
    this.popups.change(openTopup())
    void this.table.topupLoadRequest(topupTable, true)
  }

  /** 0 rebuy, 1 double rebuy. The server's next word closes the offer. */
  sendRebuyRequest = (answer: number) => this.isTaken(this.table.sendRebuyRequest(answer, this.record.roomId))

  buyAgain = () => this.isTaken(this.table.manualRebuyRequest(this.record.roomId), 'manualRebuy')
  buyAddOn = () => this.isTaken(this.table.sendAddonRequest(this.record.roomId), 'addOn')

  /** Money is brought in outside the table. */
  onAddCashPressed = () => {
    this.popups.change(drop('addCash', 'topup'))
    tell('OPERATIONAL_INTEGRATION', 'deposit')
  }
}
