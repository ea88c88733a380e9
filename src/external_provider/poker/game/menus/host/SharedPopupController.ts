import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { emptyHandHistory } from '#poker/core/HandHistory'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { showRoom } from './backdrop'
import * as leaving from './leaving'
import { sendObserveTableRequest } from './observing'
import { type OpenPopup, PopupHost } from './PopupHost'
import * as seated from './seatFeatures'
import { noSharedPopups, type SharedPopups, withoutPopups } from './sharedPopups'

export type PopupOptions = Partial<
  Pick<SharedPopups, 'boardId' | 'roomId' | 'lobbyId' | 'playerType' | 'chatBlock'>
> & {
  status?: boolean
}

const Kind = StaticKey.GAME_POPUP_TYPE

/** The popups that all open tables share. Each acts on the table that asked for one last. */
export class SharedPopupController extends PopupHost {
  start = () => {
    const { GLOBAL_EMITTER } = StaticKey
    GLOBAL_EMITTER.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, this.hideShowCommonPopup)
    GLOBAL_EMITTER.on(PokerEventNames.ON_TABLE_EXIT, this.dropClosedTable)
    GLOBAL_EMITTER.on(PokerEventNames.GAME_EXIT_POPUP, this.exitPopupTable)
    return () => {
      GLOBAL_EMITTER.off(PokerEventNames.SHOW_GAME_COMMON_POPUP, this.hideShowCommonPopup)
      GLOBAL_EMITTER.off(PokerEventNames.ON_TABLE_EXIT, this.dropClosedTable)
      GLOBAL_EMITTER.off(PokerEventNames.GAME_EXIT_POPUP, this.exitPopupTable)
      this.view.show(noSharedPopups())
    }
  }

  /** Other kinds belong to the popups of one table. */
  hideShowCommonPopup = (kind: number, options?: PopupOptions | boolean, message?: unknown) => {
    const asked = typeof options === 'object' && options !== null ? options : {}
    this.openers[kind]?.(asked, typeof message === 'string' ? message : '')
  }

  private openers: Partial<Record<number, (asked: PopupOptions, message: string) => void>> = {
    [Kind.CLOSE_ALL_POPUPS]: () => this.closeAllCommonPopup(),
    [Kind.SHOW_GAME_STATS_POPUP]: (asked) => {
      this.openFor(asked, 'openGameStats')
      void this.table?.sendUsersGameStatisticsRequest(this.view.current.roomId)
    },
    [Kind.SHOW_HAMBURGER_MENU]: (asked) => this.openFor(asked, 'openMenu'),
    [Kind.SHOW_SETTINGS_MENU]: (asked) => this.openFor(asked, 'openSettings'),
    [Kind.SHOW_MINI_DETAILS]: (asked) => {
      this.openFor(asked, 'openMiniDetails')
      void this.table?.getTournamentDetails()
    },
    [Kind.SHOW_CHAT_POPUP]: (asked) => {
      this.change({ playerType: asked.playerType ?? 0, chatBlock: asked.chatBlock ?? 0 })
      this.openFor(asked, 'openChat')
    },
    [Kind.SHOW_TOOLTIP_POPUP]: ({ status = false }, message) =>
      this.change({ openToolTip: status, toolTipMessage: message }),
    [Kind.SHOW_HAND_RANKINGS]: ({ status = false }) => this.updateHandRankings(status),
    [Kind.SHOW_HAND_HISTORY_POPUP]: (asked) => {
      this.openFor(asked, 'openHandHistory')
      if (!asked.status) return
      StaticKey.HAND_HISTORY_MODEL_DATA = emptyHandHistory()
      void this.table?.handHistoryRequest(this.view.current.roomId, 1)
    },
    [Kind.SHOW_DAEL_MAKING_POPUP]: ({ boardId = '0' }) => {
      this.change({ boardId, openDealMakingPopup: true })
      void this.table?.sendDealMakingDetailsRequest()
    },
    [Kind.SHOW_LEAVE_SEAT_POPUP]: (asked) => {
      this.actOn(asked)
      this.leaveSeat()
    },
    [Kind.SHOW_BETTING_OPTIONS]: () => this.change({ openBettingOptions: true }),
  }

  private actOn({ boardId = '0', roomId = 0, lobbyId = 0 }: PopupOptions) {
    this.change({ boardId, roomId, lobbyId })
  }

  private openFor(asked: PopupOptions, popup: OpenPopup) {
    this.actOn(asked)
    this.change({ [popup]: asked.status ?? false })
  }

  closeAllCommonPopup = () => {
    showRoom()
    this.view.show(withoutPopups(this.view.current))
  }

  /** Nobody can answer or be answered at a table that has closed. */
  private dropClosedTable = () => {
    if (this.table) return
    const { openToolTip, toolTipMessage } = this.view.current
    this.view.show({ ...noSharedPopups(), openToolTip, toolTipMessage })
    // Behind the lobby there is no room.
    if (StaticKey.ACTIVE_TABLES_DATA.length > 0) showRoom()
  }

  hideShowTooltip = () => this.change({ openToolTip: false, toolTipMessage: '' })
  closeHamburgerMenu = () => this.change({ openMenu: false })
  openThemePopup = () => this.change({ openTheme: true, openMenu: false })
  updateHandRankings = (openHandStrength: boolean) => this.change({ openHandStrength, openMenu: false })

  /** The table takes the new look once the server has answered. */
  themeEngineChangeRequest = (theme: ThemeEngineObject) => {
    this.close('openTheme')
    void this.table?.themeEngineRequest(theme)
  }
  /** The server knows what it offers for the presets. */
  updateThemeEngineBettingData = (theme: ThemeEngineObject) => {
    const { customBetOptionsPreFlop: _preFlop, customBetOptionsPostFlop: _postFlop, ...saved } = theme
    void this.table?.themeEngineRequest(saved)
  }

  /** The page after the given one, both counted from 1. */
  getHandHistoryInfoForPage = (page: number) => void this.table?.handHistoryRequest(this.view.current.roomId, page + 1)

  exitTable = () => leaving.exitTable(this)
  private exitPopupTable = (record: ActiveTableModel, event: leaving.CloseEvent) =>
    leaving.exitPopupTable(this, record, event)
  isExitTable = (boardId: string, roomId: number) => leaving.isExitTable(this, boardId, roomId)
  leaveSeat = () => leaving.leaveSeat(this)
  isLeaveSeat = () => leaving.isLeaveSeat(this)
  straddleRequest = (value: boolean) => seated.straddleRequest(this, value)
  updateSitOutToogle = (value: boolean) => seated.updateSitOutToogle(this, value)
  updateAutoMuckToggle = (value: boolean) => seated.updateAutoMuckToggle(this, value)
  sendObserveTableRequest = (boardId: string) => void sendObserveTableRequest(this, boardId)
}
