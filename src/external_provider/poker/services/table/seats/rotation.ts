import { StaticKey } from '#poker/core/StaticKey'
import type { BoardModel } from '../boardModel'
import { ownSeat } from '../players'

/** Turns the list so that this seat comes first; the order around the table stays. */
export function turnToSeat(board: BoardModel, tableIndex: number) {
  const { players } = board
  const place = players.findIndex((player) => player.tableIndex === tableIndex)
  if (place > 0) board.players = [...players.slice(place), ...players.slice(0, place)]
}

/** The own seat is drawn at the bottom of the table; watchers see the server's order. */
export function shufflePlayerSeats(board: BoardModel) {
  const own = ownSeat(board)
  if (own) turnToSeat(board, own.tableIndex)
}

/**
 * Which free seats are offered: all of them to a watcher and to whoever has only reserved one, none to a seated player
 * and none at a tournament.
 */
export function updateLoggedInUserInfo(board: BoardModel) {
  const isTournament = board.lobbyId === StaticKey.LOBBY_TOURNAMENT_ID
  const own = ownSeat(board)
  if (own) {
    // One that is only held has neither chips nor a time bank to show.
    own.seatModel.isSeatTaken = own.seatModel.isLoggedInUser = !own.seatModel.isReserved
    own.seatModel.isTakeSeat = false
    own.seatModel.isEmpty = false
  }
  const mayChoose = !isTournament && !own?.seatModel.isSeatTaken
  for (const { userId, seatModel } of board.players) {
    // Beside an own seat only the empty ones change.
    if (own && userId !== 0) continue
    const isFree = !seatModel.isSeatTaken && !seatModel.isReserved
    seatModel.isTakeSeat = isFree && mayChoose
    seatModel.isEmpty = isFree && !mayChoose
  }
}
