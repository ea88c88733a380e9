import type { NumberLike } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { findSeatIndex, type BoardModel } from '../boardModel'
import { findOwnSeat } from '../players'

/** Rotates `players` so that this seat comes first. */
export function rotateToSeat(board: BoardModel, tableIndex: NumberLike | undefined) {
  const { players } = board
  const index = findSeatIndex(board, tableIndex)
  if (index > 0) board.players = [...players.slice(index), ...players.slice(0, index)]
}

/**
 * Rotates `players` so that the signed-in player's seat comes first, because the first seat is drawn at the bottom of
 * the table. For watchers, the order doesn't change.
 */
export function shufflePlayerSeats(board: BoardModel) {
  const ownSeat = findOwnSeat(board)
  if (ownSeat) rotateToSeat(board, ownSeat.tableIndex)
}

/**
 * Updates which free seats the signed-in player can take: all of them until the player has bought in, then none.
 * Tournaments never offer seats.
 */
export function updateLoggedInUserInfo(board: BoardModel) {
  const isTournament = board.lobbyId === StaticKey.LOBBY_TOURNAMENT_ID
  const ownSeat = findOwnSeat(board)
  if (ownSeat) {
    // Don't mark a reserved seat as taken, because it has no chips and no time bank to show yet.
    ownSeat.seatModel.isSeatTaken = ownSeat.seatModel.isLoggedInUser = !ownSeat.seatModel.isReserved
    ownSeat.seatModel.isTakeSeat = false
    ownSeat.seatModel.isEmpty = false
  }
  const canTakeSeat = !isTournament && !ownSeat?.seatModel.isSeatTaken
  for (const { userId, seatModel } of board.players) {
    // If the player has a seat, only update the empty seats.
    if (ownSeat && userId !== 0) continue
    const isFree = !seatModel.isSeatTaken && !seatModel.isReserved
    seatModel.isTakeSeat = isFree && canTakeSeat
    seatModel.isEmpty = isFree && !canTakeSeat
  }
}
