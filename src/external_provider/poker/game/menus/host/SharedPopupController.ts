import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { emptyHandHistory } from '#poker/core/HandHistory'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { sessions } from '#poker/services/table/GameDataService'
import { isTaken } from '#poker/services/table/isTaken'
import { changeActiveTable } from '#poker/services/table/openTables/changeScreen'
import { recordAt, tableInFront } from '#poker/services/table/openTables/strip'
import { hear } from '#shared/EventEmitter'
import * as leaving from './leaving'
import { sendObserveTableRequest } from './observing'
import { PopupHost } from './PopupHost'
import { sharedNatures, type SharedKind, type Where } from './sharedPopups'

export type PopupOptions = {
  status?: boolean
  boardId?: string
  roomId?: number
  lobbyId?: number
  playerType?: number
}

const Kind = StaticKey.GAME_POPUP_TYPE

/** The popups that all open tables share. Each acts on the table that it was opened for. */
export class SharedPopupController extends PopupHost {
  start = () => {
    const endEvents = hear(
      StaticKey.GLOBAL_EMITTER,
      [PokerEventNames.SHOW_GAME_COMMON_POPUP, this.hideShowCommonPopup],
      [PokerEventNames.GAME_EXIT_POPUP, this.exitPopupTable],
      [PokerEventNames.ON_ACTIVE_TABLE_UPDATE, this.closeBehind],
    )
    return () => {
      endEvents()
      this.view.show([])
    }
  }

  /** Other kinds belong to the popups of one table. */
  hideShowCommonPopup = (kind: number, options?: PopupOptions | boolean, message?: unknown) => {
    const asked = typeof options === 'object' && options !== null ? options : {}
    this.openers[kind]?.(asked, typeof message === 'string' ? message : '')
  }

  private openers: Partial<Record<number, (asked: PopupOptions, message: string) => void>> = {
    [Kind.CLOSE_ALL_POPUPS]: ({ boardId }) => this.closeAllCommonPopup(boardId),
    [Kind.SHOW_GAME_STATS_POPUP]: (asked) =>
      this.openFor(asked, 'gameStats', ({ table, roomId }) => void table.sendUsersGameStatisticsRequest(roomId)),
    [Kind.SHOW_HAMBURGER_MENU]: (asked) => this.openFor(asked, 'menu'),
    [Kind.SHOW_SETTINGS_MENU]: (asked) => this.openFor(asked, 'settings'),
    [Kind.SHOW_MINI_DETAILS]: (asked) =>
      this.openFor(asked, 'miniDetails', ({ table }) => void table.getTournamentDetails()),
    [Kind.SHOW_CHAT_POPUP]: (asked) => this.openFor(asked, 'chat'),
    [Kind.SHOW_TOOLTIP_POPUP]: ({ status }, message) => (status ? this.showTooltip(message) : this.close('tooltip')),
    [Kind.SHOW_HAND_RANKINGS]: ({ status }) => (status ? this.openHandRankings() : this.close('handRankings')),
    [Kind.SHOW_HAND_HISTORY_POPUP]: (asked) =>
      this.openFor(asked, 'handHistory', ({ table, roomId }) => {
        StaticKey.HAND_HISTORY_MODEL_DATA = emptyHandHistory()
        void table.handHistoryRequest(roomId, 1)
      }),
    [Kind.SHOW_DAEL_MAKING_POPUP]: (asked) =>
      this.openFor(
        { ...asked, status: true },
        'dealMaking',
        ({ table }) => void isTaken(table.sendDealMakingDetailsRequest()),
      ),
    [Kind.SHOW_LEAVE_SEAT_POPUP]: (asked) => {
      const where = whereOf(asked)
      if (where) leaving.leaveSeat(this, where)
    },
    [Kind.SHOW_BETTING_OPTIONS]: (asked) => this.openFor({ ...asked, status: true }, 'bettingOptions'),
  }

  private openFor(
    asked: PopupOptions,
    kind: Exclude<SharedKind, 'handRankings' | 'tooltip'>,
    ask?: (at: Where) => void,
  ) {
    if (!asked.status) return this.close(kind)
    const where = whereOf(asked)
    if (!where) return
    this.show({ kind, ...where, playerType: asked.playerType ?? 0 })
    ask?.(where)
  }

  /**
   * The game comes first: all go but a question that the player is being asked, and the tooltip. A table that is named takes
   * the questions about it along: nobody can answer them any more.
   */
  closeAllCommonPopup = (boardId?: string) =>
    this.closeWhere(({ kind, table }) => (boardId ? table?.boardId === boardId : !sharedNatures[kind].stays))

  /** A tournament may bring its table to the front at any time; "Yes" would mean the one that he no longer sees. */
  private closeBehind = () => this.closeWhere(({ table }) => !!table && !recordAt(table)?.active)

  /** He is asked there, perhaps at the very table below. */
  goToTable = (table: ActiveTableModel) => {
    this.closeWhere(({ kind }) => !sharedNatures[kind].takesNoTouch)
    changeActiveTable(table)
  }

  openThemePopup = ({ table, roomId, lobbyId }: Where) => {
    this.close('menu')
    this.show({ kind: 'theme', table, roomId, lobbyId })
  }
  openHandRankings = () => {
    this.close('menu')
    this.show({ kind: 'handRankings' })
  }

  private exitPopupTable = (record: ActiveTableModel, event: leaving.CloseEvent) => {
    const where = whereOf(record)
    if (where) leaving.exitPopupTable(this, where, event)
  }
  sendObserveTableRequest = (at: Where, boardId: string) => void sendObserveTableRequest(this, at, boardId)
}

/**
 * The table that is named, else the one in front. Nothing once it has been left: asking for its session would bring it
 * back to life.
 */
function whereOf({ boardId, roomId = 0, lobbyId = 0 }: PopupOptions): Where | undefined {
  const table = sessions.get(boardId ?? tableInFront()?.boardId ?? '')
  return table && { table, roomId, lobbyId }
}
