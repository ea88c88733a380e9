import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { Reply } from '#poker/services/protocol/envelope'
import { isAtTable, getPopupTranslations, showErrorOnCurrentScreen } from '#poker/services/uiEvents'
import { NO_RESPONSE, NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { findOpenTable } from './openTables/tableStrip'
import { getOwnUserId } from './ownUser'
import type { TableEventEmitter } from './TableEvents'

/** Shows a short message at one table. */
export const showTableToast = (table: TableEventEmitter, message: string) =>
  table.emit(`${PokerEventNames.GAME_TOAST}_${getOwnUserId()}`, { status: true, message })

/** Tells the player that a request at this table failed, even if they are now at another table or in the lobby. */
export function showRequestFailure(table: TableEventEmitter & { boardId: string }, reason: string) {
  const record = findOpenTable(table)
  if (!record || (record.active && isAtTable())) return showTableToast(table, reason)
  return showErrorOnCurrentScreen(`${record.tournamentName}: ${reason}`)
}

/** Returns the server's reason for a failed request, or a general error message if there is none. */
export const getErrorMessage = ({ err }: Pick<Reply, 'err'>) =>
  typeof err === 'string' && err !== NOT_CONNECTED && err !== NO_RESPONSE
    ? err
    : getPopupTranslations().server_error_txt
