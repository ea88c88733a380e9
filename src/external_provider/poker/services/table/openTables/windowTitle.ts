import { StaticKey } from '#poker/core/StaticKey'
import { setWindowTitle } from '#poker/desktop/gameWindows'
import type { BoardModel } from '../boardModel'
import { recordAt } from './strip'

/** "Heron - 1/2 (0.5) - 1000002": the table, its blinds and ante, the hand. Tables of one group bear the game's name. */
function titleOf(board: BoardModel) {
  const { lobbyId, boardInfo, buyInInfo } = board
  const { boardName, miniGameName, smallBlind, bigBlind, playGroupId } = boardInfo
  const isNamed = lobbyId === StaticKey.LOBBY_TOURNAMENT_ID || !recordAt(board)?.groupId
  const ante = buyInInfo.ante > 0 ? ` (${buyInInfo.ante})` : ''
  const hand = playGroupId ? ` - ${playGroupId}` : ''
  return `${isNamed ? boardName : miniGameName} - ${smallBlind || 0}/${bigBlind || 0}${ante}${hand}`
}

/** The other windows and the system's bar tell the tables apart by their titles. */
export function showInTitle(board: BoardModel) {
  if (StaticKey.IS_DESKTOP_BROWSER) setWindowTitle(titleOf(board))
}
