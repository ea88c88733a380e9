import type { Num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'

/** The key of an open table: the room's number, at a tournament "<tournament>T<room>". */
export const boardIdOf = (lobbyId: Num, tournamentId: Num | undefined, roomId: Num) =>
  Number(lobbyId) === StaticKey.LOBBY_TOURNAMENT_ID ? `${tournamentId}T${roomId}` : `${roomId}`

/** Both numbers of a board id as text; a cash table has no tournament. */
export function splitBoardId(boardId: string) {
  const [first = '', second] = boardId.split('T')
  return second === undefined ? { tournamentId: '', roomId: first } : { tournamentId: first, roomId: second }
}
