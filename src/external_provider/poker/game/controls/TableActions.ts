import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { Num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { AdvanceModel } from '#poker/services/table/board/actionModels'
import type { PlayerModel } from '#poker/services/table/board/playerModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { isTaken } from '#poker/services/table/isTaken'
import { ownSeat } from '#poker/services/table/players'
import { reasonOf, tellFailure } from '#poker/services/table/toast'
import type { ActionLabel } from './footer/actionButtons'
import { type AdvanceButton, getButtonsData } from './footer/advanceButtons'

const { CLOSE_ALL_POPUPS, SHOW_ISFOLD_ACTION_POPUP } = StaticKey.GAME_POPUP_TYPE

/** What the player's taps at one table ask of the server. Nothing changes on screen before it answers. */
export class TableActions {
  /** The answer to an earlier tick says nothing of the last one. */
  private lastTick = 0

  constructor(
    private table: GameDataService,
    private record: ActiveTableModel,
  ) {}

  /** A tournament may have moved the player to another room. */
  private get roomId() {
    return this.record.roomId
  }

  private showPopup = (kind: number, isShown?: boolean) =>
    this.table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, kind, isShown)

  // Betting

  onActionButtonPress = (label: ActionLabel, amount: Num = 0) => {
    this.showPopup(CLOSE_ALL_POPUPS)
    if (label === 'Call') void this.table.callRequest(this.roomId)
    else if (label === 'Check') void this.table.checkRequest(this.roomId)
    else if (label === 'Fold') this.fold()
    else void this.table.raiseRequest(this.roomId, amount)
  }

  /** Giving up a hand that costs nothing to see on is asked twice. */
  private fold() {
    if (this.table.boardModel.userActions.actionModel.check) this.showPopup(SHOW_ISFOLD_ACTION_POPUP, true)
    else void this.table.foldRequest(this.roomId)
  }

  /** A refused tick goes back to what the server has. */
  onAdvanceButtonPress = async (checkKey: number, _label: string, checked: boolean, amount: Num, selection: number) => {
    const { advanceModel: asked } = this.table.boardModel.userActions
    const before = asked.advancedSelection
    const tick = (advance: AdvanceModel, chosen: number) => {
      advance.advancedSelection = chosen
      this.table.emit(PokerEventNames.OWN_ACTIONS_UPDATE)
    }
    tick(asked, selection)
    const pressed = ++this.lastTick
    this.showPopup(CLOSE_ALL_POPUPS)
    const reply = await this.table.sendAdvancedCheckboxRequest(this.roomId, checked ? checkKey : -1, amount)
    const isLast = pressed === this.lastTick
    if (reply.err) {
      if (isLast) tick(asked, before)
      return tellFailure(this.table, reasonOf(reply))
    }
    // The next player's turn was told before the server had the tick; it counts for him too, at the same price.
    const { advanceModel: offered } = this.table.boardModel.userActions
    const isSameBox = (box: AdvanceButton) => box.checkKey === checkKey && box.amount === amount
    if (isLast && offered !== asked && getButtonsData(offered).some(isSameBox)) tick(offered, selection)
  }

  // The own seat. The server's answer changes the buttons; a refusal is told, and they can be pressed again.

  onAutoBBPress = async (on: boolean) => {
    if (!ownSeat(this.table.boardModel)) return
    await isTaken(this.table.sendAutoBbRequest({ roomId: this.roomId, status: on ? 1 : 0 }))
  }

  sendAddonLoadRequest = () => {
    const seat = ownSeat(this.table.boardModel)
    if (seat) void isTaken(this.table.sendAddonLoadRequest({ tableIndex: seat.tableIndex, roomId: this.roomId }))
  }

  joinWaitingListClicked = async (add: boolean) => {
    await isTaken(this.table.sendJoinWaitingTableRequest(add, this.roomId))
  }
  onSitoutJoinPress = async () => {
    await isTaken(this.table.sitOutRequest(false, this.roomId))
  }

  // Players and cards

  onClickPlayerStats = ({ userId }: Pick<PlayerModel, 'userId'>) => void this.table.sendUserStatsRequest(userId)
  /** `cards` holds the places, from 1 on, of the own cards to show. */
  showCardUpdate = (cards: number[]) => void this.table.sendShowCardRequest(this.roomId, cards)
  onBoardCardClick = () => void this.table.sendRabbitRequest(this.roomId)
}
