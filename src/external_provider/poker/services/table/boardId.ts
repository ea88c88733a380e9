import type { NumberLike } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'

/** Returns the id of an open table: the room number, or "<tournament id>T<room number>" in a tournament. */
export const createBoardId = (lobbyId: NumberLike, tournamentId: NumberLike | undefined, roomId: NumberLike) =>
  Number(lobbyId) === StaticKey.LOBBY_TOURNAMENT_ID ? `${tournamentId}T${roomId}` : `${roomId}`

/** Splits a board id into its tournament id and room number. The tournament id of a cash table is empty. */
export function splitBoardId(boardId: string) {
  const [first = '', second] = boardId.split('T')
  return second === undefined ? { tournamentId: '', roomId: first } : { tournamentId: first, roomId: second }
}
