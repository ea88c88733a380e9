import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { Reply } from '#poker/services/protocol/envelope'
import { isAtTable, popupTexts, tellRefusal } from '#poker/services/tell'
import { NO_ANSWER, NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { recordAt } from './openTables/strip'
import { ownUserId } from './self'
import type { TableBus } from './TableEvents'

/** A line at the top of one table, for a moment. */
export const toast = (table: TableBus, message: string) =>
  table.emit(`${PokerEventNames.GAME_TOAST}_${ownUserId()}`, { status: true, message })

/** What he has asked for at a table was not done. By now he may be at another one, or in the lobby. */
export function tellFailure(table: TableBus & { boardId: string }, reason: string) {
  const record = recordAt(table)
  if (!record || (record.active && isAtTable())) return toast(table, reason)
  return tellRefusal(`${record.tournamentName}: ${reason}`)
}

/** Why a request came to nothing, in the server's words where it has any. */
export const reasonOf = ({ err }: Pick<Reply, 'err'>) =>
  typeof err === 'string' && err !== NOT_CONNECTED && err !== NO_ANSWER ? err : popupTexts().server_error_txt
