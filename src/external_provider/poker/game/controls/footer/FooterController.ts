import { StaticKey } from '#poker/core/StaticKey'
import { ViewState } from '#shared/ViewState'
import type { OwnTurn } from '#poker/services/table/board/actionModels'
import type { ViewUpdateName } from '#poker/services/protocol/tableMessages'
import { type BoardModel, hasSnapshot } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { findOwnSeat } from '#poker/services/table/players'
import type { TableActions } from '../TableActions'
import { RaiseController } from '../raise/RaiseController'
import { type ActionButton, type ActionLabel, getActionButtons } from './actionButtons'
import { type PreAction, getButtonsData } from './preActions'

/** The buttons and checkboxes that the footer shows, and whether the raise bar is open. */
export type FooterView = {
  /** Empty unless it is the player's turn. */
  actions: ActionButton[]
  advances: PreAction[]
  showRaiseBar: boolean
  waitingTableButton: BoardModel['waitingTable']
  playerWaitList: BoardModel['playerWaitList']
  autobbButton: BoardModel['autobbButton']
  sitoutJoinNowButton: boolean
  showAddonBtn: boolean
}

type Table = Pick<GameDataService, 'boardModel'>
type ActionSender = Pick<TableActions, 'onActionButtonPress' | 'onAdvanceButtonPress'>

const FOOTER_MESSAGES = new Set<ViewUpdateName>([
  'RoundResponse',
  'WinnerResponse',
  'ResetResponse',
  'RoundStopResponse',
  'InitResponse',
  'StartGameResponse',
  'UserSeatActionResponse',
  'JoinTableResponse',
  'UserButtonActionResponse',
  'TimeRemainResponse',
  'NextRoundResponse',
  'UserStandActionResponse',
  'WaitingListResponse',
  'WaitBBStateResponse',
  'AddonAutoButtonShowHideResponse',
  'AddonLoadResponse',
  'AddonResponse',
  'SitOutResponse',
  'StateChangeResponse',
])

/** Decides which buttons a table's footer shows. Handles the action buttons, the pre-actions and the raise bar. */
export class FooterController {
  readonly view: ViewState<FooterView>
  readonly raise: RaiseController
  /**
   * The turn in which the player opened the raise bar. The bar closes with that turn, so that the next turn's first
   * press on "Raise" doesn't send a bet.
   */
  private raiseBarRequested?: OwnTurn

  constructor(
    private table: Table,
    private actionSender: ActionSender,
    /** Whether the table is visible. */
    private footerActive: boolean,
    private vibrate: () => void = () => {},
  ) {
    this.raise = new RaiseController(table)
    this.view = new ViewState(this.createView())
    this.raise.syncWithTurn()
  }

  private createView(): FooterView {
    const board = this.table.boardModel
    const actions = getActionButtons(board)
    const canRaise = actions.some(({ label }) => label === 'Raise' || label === 'Bet')
    // On desktop, there is room for the raise bar, so it is open whenever the player can raise.
    const isBarOpen = StaticKey.IS_DESKTOP_BROWSER || this.raiseBarRequested === board.turn
    return {
      actions,
      advances: getButtonsData(board.userActions.advanceModel),
      showRaiseBar: canRaise && isBarOpen,
      waitingTableButton: { ...board.waitingTable },
      playerWaitList: { ...board.playerWaitList },
      autobbButton: { ...board.autobbButton },
      sitoutJoinNowButton: board.sitoutJoinButton,
      showAddonBtn: board.addOnButton && !!findOwnSeat(board),
    }
  }

  /** Updates the footer and the raise amount to match the current board. */
  updateFooterState = () => {
    const next = this.createView()
    // Most messages don't change the footer, so avoid rendering it again.
    if (JSON.stringify(next) !== JSON.stringify(this.view.current)) this.view.show(next)
    this.raise.syncWithTurn()
  }

  private updateView = (part: Partial<FooterView>) => this.view.show({ ...this.view.current, ...part })

  onBoardResponse = (_board: BoardModel, action: ViewUpdateName) => {
    if (!this.footerActive || !FOOTER_MESSAGES.has(action)) return
    this.updateFooterState()
  }

  onActiveTableUpdate = (isVisible: boolean) => {
    this.footerActive = isVisible
    if (isVisible) this.updateFooterState()
  }

  onButtonPress = (label: ActionLabel) => {
    const { boardModel: board } = this.table
    if (!hasSnapshot(board) || !getActionButtons(board).length) return
    if (label === 'Raise' || label === 'Bet') return this.onRaisePress()
    if (label === 'Fold' && StaticKey.THEME_ENGINE_OBJECT.vibration === 1) this.vibrate()
    this.actionSender.onActionButtonPress(label)
  }

  /** Sends the raise if the raise bar is open or only one amount is possible. Otherwise, opens the bar. */
  private onRaisePress() {
    const { raiseModel, turn } = this.table.boardModel
    const canSend = this.view.current.showRaiseBar || raiseModel.scrollMinValue >= raiseModel.scrollMaxValue
    if (canSend) return this.sendRaise()
    this.raiseBarRequested = turn
    this.updateView({ showRaiseBar: true })
  }

  /** Sends a raise. The first bet of a street uses the same request. */
  sendRaise = () => {
    this.raiseBarRequested = undefined
    this.actionSender.onActionButtonPress('Raise', this.raise.chipsToAdd)
  }

  closeRaiseBar = () => {
    this.raiseBarRequested = undefined
    this.updateView({ showRaiseBar: false })
  }

  /** Ticks or unticks a pre-action. */
  onAdvancePress = ({ checkKey, label, amount, selection, isTicked }: PreAction) => {
    void this.actionSender.onAdvanceButtonPress(checkKey, label, !isTicked, amount, isTicked ? 0 : selection)
  }
}
