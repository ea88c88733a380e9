import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { TournamentMessageModel } from '#poker/services/table/board/tournamentModels'
import type { ConnectionState } from '#poker/services/table/TableConnection'
import { boardWith, keepRequests, OWN, tableWith } from '#poker/services/table/testing/scene'
import { emptyTournamentMessageModel } from '#poker/services/table/tournament/notices'
import { ViewState } from '#shared/ViewState'
import { PopupController } from '../PopupController'
import { find, type PopupKind } from '../popupState'
import type { Told } from '../reactions'

/** A table with its popups; requests are kept, and the server hears them. */
export function popupScene({ active = true, seated = false } = {}) {
  const { table, board } = tableWith(boardWith(seated ? { 0: OWN } : { 3: { userId: 5 } }))
  const { asked, reply } = keepRequests(table, [
    'foldRequest',
    'joinTableRequest',
    'sendExitTableRequest',
    'sendRebuyRequest',
    'manualRebuyRequest',
    'sendAddonRequest',
    'sendTopupRequest',
  ])
  const state = new ViewState<ConnectionState>({ kind: 'live' })
  Object.assign(table, { connection: { state, giveSeatBack: (seat: number) => asked.push(['giveSeatBack', seat]) } })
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
    shown: <Kind extends PopupKind>(kind: Kind) => find(controller.view.current, kind),
    refuse: (reason: string) => (reply.err = reason),
    tell: <Action extends keyof Told>(action: Action, told: Partial<Told[Action]>) =>
      table.emit(PokerEventNames.BOARD_RESPONSE_UPDATE, board, action, told),
    ask: (kind: number, isShown?: boolean, about?: unknown) =>
      table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, kind, isShown, about),
    bringToFront: (isInFront = true) => table.emit(`${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_7`, isInFront),
    tapSeat: () => table.emit(PokerEventNames.TAKE_SEAT_ACTION, true, 4),
  }
}

/** A tournament's message, as the session tells it. */
export const notice = (message: Partial<TournamentMessageModel>) => ({
  ...emptyTournamentMessageModel(),
  showPopUp: true,
  ...message,
})
