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

/** Creates a table with its popups. Requests are recorded instead of sent, and succeed unless `refuse` is called. */
export function createPopupScene({ active = true, seated = false } = {}) {
  const { table, board } = createTestTable(createTestBoard(seated ? { 0: OWN_PLAYER } : { 3: { userId: 5 } }))
  const { requests: asked, reply } = recordRequests(table, [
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
    connection: { state, releaseReservedSeat: (seat: number) => asked.push(['releaseReservedSeat', seat]) },
  })
  const record = { boardId: '7', roomId: 7, lobbyId: 1, active } as ActiveTableModel
  const controller = new PopupController(table, record)
  const stop = controller.start()
  return {
    board,
    state,
    asked,
    controller,
    record,
    table,
    stop,
    open: () => controller.view.current.open.map(({ kind }) => kind),
    shown: <Kind extends PopupKind>(kind: Kind) => findPopup(controller.view.current, kind),
    refuse: (reason: string) => (reply.err = reason),
    tell: <Action extends keyof PopupMessages>(action: Action, told: Partial<PopupMessages[Action]>) =>
      table.emit(PokerEventNames.BOARD_RESPONSE_UPDATE, board, action, told),
    ask: (kind: number, isShown?: boolean, about?: unknown) =>
      table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, kind, isShown, about),
    bringToFront: (isInFront = true) => table.emit(`${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_7`, isInFront),
    tapSeat: () => table.emit(PokerEventNames.TAKE_SEAT_ACTION, true, 4),
  }
}

/** Creates a tournament message as the table's session emits it. */
export const createTournamentNotice = (message: Partial<TournamentMessageModel>) => ({
  ...emptyTournamentMessageModel(),
  showPopUp: true,
  ...message,
})
