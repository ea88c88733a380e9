import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { tellOpener } from '#poker/desktop/windowMessages'
import { isAtTable, offer, tell, tellAtTables } from '#poker/services/tell'
import type { BoardModel } from '../boardModel'
import { addActiveTable } from './activeTables'
import { playerTableTimerResponse, recordOf, tellOpenTables } from './strip'

/** The table's tile counts the seconds in which he can buy in, or buy back into a tournament. */
export function showHeldSeat(board: BoardModel, mayRebuy = false) {
  playerTableTimerResponse(board, mayRebuy, board)
  tellOpenTables()
}

/** He has waited for the seat, or lost his last chips there. */
export const callToSeat = (board: BoardModel) =>
  call(board, (name) => `Your seat at "${name}" is held for ${board.buyInInfo.totalTimer} seconds.`)
export const callToRebuy = (board: BoardModel, seconds: number) =>
  call(board, (name) => `You can rebuy at "${name}" for ${seconds} seconds.`)

/** By now he may be anywhere. */
function call({ roomId }: BoardModel, textFor: (name: string) => string) {
  // At a desk the table's window comes forward.
  tellOpener({ type: 'focusWindow' })
  const table = recordOf(roomId)
  if (!table || (table.active && isAtTable())) return
  const message = textFor(table.tournamentName)
  // Nothing comes between his finger and the buttons of a running hand; the tile takes him there.
  if (isAtTable()) return tellAtTables(message)
  offer(message, 'Open table', () => {
    addActiveTable(table)
    tell('OPEN_NEW_GAME_TABLE', table.boardId)
    tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.GAME })
  })
}
