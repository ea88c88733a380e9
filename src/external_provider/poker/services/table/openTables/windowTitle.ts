import { StaticKey } from '#poker/core/StaticKey'
import { setWindowTitle } from '#poker/desktop/gameWindows'
import type { BoardModel } from '../boardModel'
import { findOpenTable } from './tableStrip'

/**
 * Returns a title like "Heron - 1/2 (0.5) - 1000002": name, blinds, ante and hand id. For a cash table in a group, the
 * name is that of the game variant.
 */
function formatWindowTitle(board: BoardModel) {
  const { lobbyId, boardInfo, buyInInfo } = board
  const { boardName, miniGameName, smallBlind, bigBlind, playGroupId } = boardInfo
  const isNamed = lobbyId === StaticKey.LOBBY_TOURNAMENT_ID || !findOpenTable(board)?.groupId
  const ante = buyInInfo.ante > 0 ? ` (${buyInInfo.ante})` : ''
  const hand = playGroupId ? ` - ${playGroupId}` : ''
  return `${isNamed ? boardName : miniGameName} - ${smallBlind || 0}/${bigBlind || 0}${ante}${hand}`
}

/** Updates the window title, so that players can tell their tables apart in the taskbar. */
export function updateWindowTitle(board: BoardModel) {
  if (StaticKey.IS_DESKTOP_BROWSER) setWindowTitle(formatWindowTitle(board))
}
