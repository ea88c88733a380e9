import { StaticKey } from '#poker/core/StaticKey'
import { ViewState } from '#shared/ViewState'
import type { OwnTurn } from '#poker/services/table/board/actionModels'
import type { ToldAction } from '#poker/services/protocol/tableMessages'
import { type BoardModel, isFilled } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { ownSeat } from '#poker/services/table/players'
import type { TableActions } from '../TableActions'
import { RaiseController } from '../raise/RaiseController'
import { type ActionButton, type ActionLabel, actionButtonsOf } from './actionButtons'
import { type AdvanceButton, getButtonsData } from './advanceButtons'

/** Everything below the table that depends on the hand and on the player's seat. */
export type FooterView = {
  /** Empty unless it is his turn. */
  actions: ActionButton[]
  advances: AdvanceButton[]
  showRaiseBar: boolean
  waitingTableButton: BoardModel['waitingTable']
  playerWaitList: BoardModel['playerWaitList']
  autobbButton: BoardModel['autobbButton']
  sitoutJoinNowButton: boolean
  showAddonBtn: boolean
}

type Table = Pick<GameDataService, 'boardModel'>
type Asked = Pick<TableActions, 'onActionButtonPress' | 'onAdvanceButtonPress'>

const HEARD = new Set<ToldAction>([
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

/** What the player can press below one table, and what a press means. */
export class FooterController {
  readonly view: ViewState<FooterView>
  readonly raise: RaiseController
  /** The turn in which he has opened the raise bar: in the next one the same press would send a raise. */
  private raiseBarRequested?: OwnTurn

  constructor(
    private table: Table,
    private ask: Asked,
    /** The table is in front. */
    private footerActive: boolean,
    private vibrate: () => void = () => {},
  ) {
    this.raise = new RaiseController(table)
    this.view = new ViewState(this.read())
    this.raise.follow()
  }

  private read(): FooterView {
    const board = this.table.boardModel
    const actions = actionButtonsOf(board)
    const canRaise = actions.some(({ label }) => label === 'Raise' || label === 'Bet')
    // At a desk there is room for it all the time.
    const isBarOpen = StaticKey.IS_DESKTOP_BROWSER || this.raiseBarRequested === board.turn
    return {
      actions,
      advances: getButtonsData(board.userActions.advanceModel),
      showRaiseBar: canRaise && isBarOpen,
      waitingTableButton: { ...board.waitingTable },
      playerWaitList: { ...board.playerWaitList },
      autobbButton: { ...board.autobbButton },
      sitoutJoinNowButton: board.sitoutJoinButton,
      showAddonBtn: board.addOnButton && !!ownSeat(board),
    }
  }

  /** The board has changed by a message, or by what he has just done. */
  updateFooterState = () => {
    const next = this.read()
    // Most messages change nothing down here.
    if (JSON.stringify(next) !== JSON.stringify(this.view.current)) this.view.show(next)
    this.raise.follow()
  }

  private change = (part: Partial<FooterView>) => this.view.show({ ...this.view.current, ...part })

  onBoardResponse = (_board: BoardModel, action: ToldAction) => {
    if (!this.footerActive || !HEARD.has(action)) return
    this.updateFooterState()
  }

  onActiveTableUpdate = (active: boolean) => {
    this.footerActive = active
    if (active) this.updateFooterState()
  }

  onButtonPress = (label: ActionLabel) => {
    const { boardModel: board } = this.table
    if (!isFilled(board) || !actionButtonsOf(board).length) return
    if (label === 'Raise' || label === 'Bet') return this.onRaisePress()
    if (label === 'Fold' && StaticKey.THEME_ENGINE_OBJECT.vibration === 1) this.vibrate()
    this.ask.onActionButtonPress(label)
  }

  /** The first press opens the raise bar, unless there is only one amount to choose. */
  private onRaisePress() {
    const { raiseModel, turn } = this.table.boardModel
    const isChosen = this.view.current.showRaiseBar || raiseModel.scrollMinValue >= raiseModel.scrollMaxValue
    if (isChosen) return this.sendRaise()
    this.raiseBarRequested = turn
    this.change({ showRaiseBar: true })
  }

  /** A bet is a raise too. */
  sendRaise = () => {
    this.raiseBarRequested = undefined
    this.ask.onActionButtonPress('Raise', this.raise.chipsToAdd)
  }

  closeRaiseBar = () => {
    this.raiseBarRequested = undefined
    this.change({ showRaiseBar: false })
  }

  /** Ticks a box, or takes the tick away. */
  onAdvancePress = ({ checkKey, label, amount, selection, isTicked }: AdvanceButton) => {
    void this.ask.onAdvanceButtonPress(checkKey, label, !isTicked, amount, isTicked ? 0 : selection)
  }
}
