import type { LeaveEvent } from '#platform/windows.types'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { createEmptyHandHistory } from '#poker/core/HandHistory'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { PopupOptions } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { tableSessions } from '#poker/services/table/GameDataService'
import { showErrorIfRefused } from '#poker/services/table/showErrorIfRefused'
import { changeActiveTable } from '#poker/services/table/openTables/navigation'
import { findOpenTable, getTableInFront } from '#poker/services/table/openTables/tableStrip'
import { subscribe } from '#shared/EventEmitter'
import * as leaving from './leaveActions'
import { sendObserveTableRequest } from './observeTable'
import { PopupHost } from './PopupHost'
import { sharedPopupBehaviour, type SharedPopupKind, type PopupTable } from './sharedPopups'

const Kind = StaticKey.GAME_POPUP_TYPE

/** Opens and closes the popups that all tables share. Each popup acts on the table for which it was opened. */
export class SharedPopupController extends PopupHost {
  start = () => {
    const endEvents = subscribe(
      StaticKey.GLOBAL_EMITTER,
      [PokerEventNames.SHOW_GAME_COMMON_POPUP, this.hideShowCommonPopup],
      [PokerEventNames.GAME_EXIT_POPUP, this.exitPopupTable],
      [PokerEventNames.ON_ACTIVE_TABLE_UPDATE, this.closeHiddenTablePopups],
    )
    return () => {
      endEvents()
      this.view.show([])
    }
  }

  /** Opens or closes a shared popup. Other popup types belong to a single table and are ignored here. */
  hideShowCommonPopup = (kind: number, options?: PopupOptions | true, message?: unknown) => {
    const popupOptions = typeof options === 'object' ? options : {}
    this.openers[kind]?.(popupOptions, typeof message === 'string' ? message : '')
  }

  private openers: Partial<Record<number, (popupOptions: PopupOptions, message: string) => void>> = {
    [Kind.CLOSE_ALL_POPUPS]: ({ boardId }) => this.closeAllCommonPopup(boardId),
    [Kind.SHOW_GAME_STATS_POPUP]: (popupOptions) =>
      this.openOrCloseTablePopup(
        popupOptions,
        'gameStats',
        ({ table, roomId }) => void table.sendUsersGameStatisticsRequest(roomId),
      ),
    [Kind.SHOW_HAMBURGER_MENU]: (popupOptions) => this.openOrCloseTablePopup(popupOptions, 'menu'),
    [Kind.SHOW_SETTINGS_MENU]: (popupOptions) => this.openOrCloseTablePopup(popupOptions, 'settings'),
    [Kind.SHOW_MINI_DETAILS]: (popupOptions) =>
      this.openOrCloseTablePopup(popupOptions, 'miniDetails', ({ table }) => void table.getTournamentDetails()),
    [Kind.SHOW_CHAT_POPUP]: (popupOptions) => this.openOrCloseTablePopup(popupOptions, 'chat'),
    [Kind.SHOW_TOOLTIP_POPUP]: ({ status }, message) => (status ? this.showTooltip(message) : this.close('tooltip')),
    [Kind.SHOW_HAND_RANKINGS]: ({ status }) => (status ? this.openHandRankings() : this.close('handRankings')),
    [Kind.SHOW_HAND_HISTORY_POPUP]: (popupOptions) =>
      this.openOrCloseTablePopup(popupOptions, 'handHistory', ({ table, roomId }) => {
        StaticKey.HAND_HISTORY_MODEL_DATA = createEmptyHandHistory()
        void table.handHistoryRequest(roomId, 1)
      }),
    [Kind.SHOW_DAEL_MAKING_POPUP]: (popupOptions) =>
      this.openOrCloseTablePopup(
        { ...popupOptions, status: true },
        'dealMaking',
        ({ table }) => void showErrorIfRefused(table.sendDealMakingDetailsRequest()),
      ),
    [Kind.SHOW_LEAVE_SEAT_POPUP]: (popupOptions) => {
      const popupTable = findPopupTable(popupOptions)
      if (popupTable) leaving.leaveSeat(this, popupTable)
    },
    [Kind.SHOW_BETTING_OPTIONS]: (popupOptions) =>
      this.openOrCloseTablePopup({ ...popupOptions, status: true }, 'bettingOptions'),
  }

  private openOrCloseTablePopup(
    popupOptions: PopupOptions,
    kind: Exclude<SharedPopupKind, 'handRankings' | 'tooltip'>,
    requestData?: (popupTable: PopupTable) => void,
  ) {
    if (!popupOptions.status) return this.close(kind)
    const popupTable = findPopupTable(popupOptions)
    if (!popupTable) return
    this.show({ kind, ...popupTable, playerType: popupOptions.playerType ?? 0 })
    requestData?.(popupTable)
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
   * Closes popups of hidden tables, so that "Yes" can't apply to a table that the player doesn't see. A tournament can
   * bring its table to the front at any time.
   */
  private closeHiddenTablePopups = () =>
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

  private exitPopupTable = (record: ActiveTableModel, event: LeaveEvent) => {
    const popupTable = findPopupTable(record)
    if (popupTable) leaving.exitPopupTable(this, popupTable, event)
  }
  sendObserveTableRequest = (popupTable: PopupTable, boardId: string) =>
    void sendObserveTableRequest(this, popupTable, boardId)
}

/**
 * Returns the table with this `boardId`, by default the table in front, or `undefined` if the player has left the
 * table. Reads `tableSessions`, because `getInstance` would create a new session.
 */
function findPopupTable({ boardId, roomId = 0, lobbyId = 0 }: PopupOptions): PopupTable | undefined {
  const table = tableSessions.get(boardId ?? getTableInFront()?.boardId ?? '')
  return table && { table, roomId, lobbyId }
}
