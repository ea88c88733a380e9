import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { createEmptyHandHistory } from '#poker/core/HandHistory'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { tableSessions } from '#poker/services/table/GameDataService'
import { wasAccepted } from '#poker/services/table/wasAccepted'
import { changeActiveTable } from '#poker/services/table/openTables/navigation'
import { findOpenTable, getTableInFront } from '#poker/services/table/openTables/tableStrip'
import { subscribe } from '#shared/EventEmitter'
import * as leaving from './leaveActions'
import { sendObserveTableRequest } from './observeTable'
import { PopupHost } from './PopupHost'
import { sharedPopupBehaviour, type SharedPopupKind, type PopupTable } from './sharedPopups'

export type PopupOptions = {
  status?: boolean
  boardId?: string
  roomId?: number
  lobbyId?: number
  playerType?: number
}

const Kind = StaticKey.GAME_POPUP_TYPE

/** Opens and closes the popups that all tables share. Each popup acts on the table for which it was opened. */
export class SharedPopupController extends PopupHost {
  start = () => {
    const endEvents = subscribe(
      StaticKey.GLOBAL_EMITTER,
      [PokerEventNames.SHOW_GAME_COMMON_POPUP, this.hideShowCommonPopup],
      [PokerEventNames.GAME_EXIT_POPUP, this.exitPopupTable],
      [PokerEventNames.ON_ACTIVE_TABLE_UPDATE, this.closeBackgroundTablePopups],
    )
    return () => {
      endEvents()
      this.view.show([])
    }
  }

  /** Opens or closes a shared popup. Other popup types belong to a single table and are ignored here. */
  hideShowCommonPopup = (kind: number, options?: PopupOptions | boolean, message?: unknown) => {
    const asked = typeof options === 'object' && options !== null ? options : {}
    this.openers[kind]?.(asked, typeof message === 'string' ? message : '')
  }

  private openers: Partial<Record<number, (asked: PopupOptions, message: string) => void>> = {
    [Kind.CLOSE_ALL_POPUPS]: ({ boardId }) => this.closeAllCommonPopup(boardId),
    [Kind.SHOW_GAME_STATS_POPUP]: (asked) =>
      this.openOrCloseTablePopup(
        asked,
        'gameStats',
        ({ table, roomId }) => void table.sendUsersGameStatisticsRequest(roomId),
      ),
    [Kind.SHOW_HAMBURGER_MENU]: (asked) => this.openOrCloseTablePopup(asked, 'menu'),
    [Kind.SHOW_SETTINGS_MENU]: (asked) => this.openOrCloseTablePopup(asked, 'settings'),
    [Kind.SHOW_MINI_DETAILS]: (asked) =>
      this.openOrCloseTablePopup(asked, 'miniDetails', ({ table }) => void table.getTournamentDetails()),
    [Kind.SHOW_CHAT_POPUP]: (asked) => this.openOrCloseTablePopup(asked, 'chat'),
    [Kind.SHOW_TOOLTIP_POPUP]: ({ status }, message) => (status ? this.showTooltip(message) : this.close('tooltip')),
    [Kind.SHOW_HAND_RANKINGS]: ({ status }) => (status ? this.openHandRankings() : this.close('handRankings')),
    [Kind.SHOW_HAND_HISTORY_POPUP]: (asked) =>
      this.openOrCloseTablePopup(asked, 'handHistory', ({ table, roomId }) => {
        StaticKey.HAND_HISTORY_MODEL_DATA = createEmptyHandHistory()
        void table.handHistoryRequest(roomId, 1)
      }),
    [Kind.SHOW_DAEL_MAKING_POPUP]: (asked) =>
      this.openOrCloseTablePopup(
        { ...asked, status: true },
        'dealMaking',
        ({ table }) => void wasAccepted(table.sendDealMakingDetailsRequest()),
      ),
    [Kind.SHOW_LEAVE_SEAT_POPUP]: (asked) => {
      const where = findPopupTable(asked)
      if (where) leaving.leaveSeat(this, where)
    },
    [Kind.SHOW_BETTING_OPTIONS]: (asked) => this.openOrCloseTablePopup({ ...asked, status: true }, 'bettingOptions'),
  }

  private openOrCloseTablePopup(
    asked: PopupOptions,
    kind: Exclude<SharedPopupKind, 'handRankings' | 'tooltip'>,
    ask?: (at: PopupTable) => void,
  ) {
    if (!asked.status) return this.close(kind)
    const where = findPopupTable(asked)
    if (!where) return
    this.show({ kind, ...where, playerType: asked.playerType ?? 0 })
    ask?.(where)
  }

  /**
   * Closes all popups except confirmations and the tooltip, so that the player sees the game. With `boardId`, closes
   * all popups of that table instead, including its confirmations.
   */
  closeAllCommonPopup = (boardId?: string) =>
    this.closeMatchingPopups(({ kind, table }) =>
      boardId ? table?.boardId === boardId : !sharedPopupBehaviour[kind].staysDuringTurn,
    )

  /**
   * Closes popups of tables that are no longer in front, so that "Yes" can't apply to a table that the player doesn't
   * see. A tournament can bring its table to the front at any time.
   */
  private closeBackgroundTablePopups = () =>
    this.closeMatchingPopups(({ table }) => !!table && !findOpenTable(table)?.active)

  /** Brings a waiting table to the front. Also closes the popups, because they may cover that table. */
  openWaitingTable = (table: ActiveTableModel) => {
    this.closeMatchingPopups(({ kind }) => !sharedPopupBehaviour[kind].ignoresTouches)
    changeActiveTable(table)
  }

  openThemePopup = ({ table, roomId, lobbyId }: PopupTable) => {
    this.close('menu')
    this.show({ kind: 'theme', table, roomId, lobbyId })
  }
  openHandRankings = () => {
    this.close('menu')
    this.show({ kind: 'handRankings' })
  }

  private exitPopupTable = (record: ActiveTableModel, event: leaving.WindowCloseEvent) => {
    const where = findPopupTable(record)
    if (where) leaving.exitPopupTable(this, where, event)
  }
  sendObserveTableRequest = (at: PopupTable, boardId: string) => void sendObserveTableRequest(this, at, boardId)
}

/**
 * Returns the table with this `boardId`, by default the table in front, or `undefined` if the player has left the
 * table. Reads `tableSessions`, because `getInstance` would create a new session.
 */
function findPopupTable({ boardId, roomId = 0, lobbyId = 0 }: PopupOptions): PopupTable | undefined {
  const table = tableSessions.get(boardId ?? getTableInFront()?.boardId ?? '')
  return table && { table, roomId, lobbyId }
}
