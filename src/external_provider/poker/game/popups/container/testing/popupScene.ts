import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { TournamentMessageModel } from '#poker/services/table/board/tournamentModels'
import type { ConnectionState } from '#poker/services/table/TableConnection'
import { createTestBoard, recordRequests, OWN_PLAYER, createTestTable } from '#poker/services/table/testing/scene'
import { emptyTournamentMessageModel } from '#poker/services/table/tournament/notices'
import { ViewState } from '#shared/ViewState'
import { PopupController } from '../PopupController'
import { findPopup, type PopupKind } from '../popupState'
import type { PopupMessages } from '../popupReactions'

/** Creates a table with its popups. Requests are recorded, not sent, and succeed unless `refuseRequests` is called. */
export function createPopupScene({ active = true, seated = false } = {}) {
  const { table, board } = createTestTable(createTestBoard(seated ? { 0: OWN_PLAYER } : { 3: { userId: 5 } }))
  const { requests, reply } = recordRequests(table, [
    'foldRequest',
    'joinTableRequest',
    'sendExitTableRequest',
    'sendRebuyRequest',
    'manualRebuyRequest',
    'sendAddonRequest',
    'sendTopupRequest',
  ])
  const state = new ViewState<ConnectionState>({ kind: 'live' })
  Object.assign(table, {
    connection: {
      state,
      releaseReservedSeat: (tableIndex: number) => requests.push(['releaseReservedSeat', tableIndex]),
    },
  })
  const record = { boardId: '7', roomId: 7, lobbyId: 1, active } as ActiveTableModel
  const controller = new PopupController(table, record)
  const stop = controller.start()
  return {
    board,
    state,
    requests,
    controller,
    record,
    table,
    stop,
    getOpenPopups: () => controller.view.current.open.map(({ kind }) => kind),
    getPopup: <Kind extends PopupKind>(kind: Kind) => findPopup(controller.view.current, kind),
    refuseRequests: (reason: string) => (reply.err = reason),
    receive: <Action extends keyof PopupMessages>(action: Action, payload: Partial<PopupMessages[Action]>) =>
      table.emit(PokerEventNames.BOARD_RESPONSE_UPDATE, board, action, payload),
    requestPopup: (kind: number, isShown?: boolean, data?: unknown) =>
      table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, kind, isShown, data),
    setVisible: (isVisible = true) => table.emit(`${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_7`, isVisible),
    tapSeat: () => table.emit(PokerEventNames.TAKE_SEAT_ACTION, true, 4),
  }
}

/** Creates a tournament message as the table's session emits it. */
export const createTournamentNotice = (message: Partial<TournamentMessageModel>) => ({
  ...emptyTournamentMessageModel(),
  showPopUp: true,
  ...message,
})
