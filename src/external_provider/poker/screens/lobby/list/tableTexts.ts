import { formatKLCValueWithSlash } from '#poker/core/amounts'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { getCurrentTexts } from '#poker/core/texts/currentTexts'
import { isGroupedView } from '#poker/services/lobby/joinState'
import { shortenText } from '#shared/text'

const MAX_NAME_LENGTH = 18

/** What a tap on the row does. For a group, the action is always "play", because the server chooses the table. */
export type JoinAction = 'join' | 'wait' | 'playing' | 'play'

function getJoinAction({ cashGameStatus }: LobbyRow): JoinAction {
  const { PLAYING, JOINWL } = StaticKey.CASH_GAME_STATUS
  if (isGroupedView()) return 'play'
  if (cashGameStatus === JOINWL) return 'wait'
  return cashGameStatus === PLAYING ? 'playing' : 'join'
}

const shortenTableName = (name: string) =>
  StaticKey.IS_LANDSCAPE ? name : shortenText(name, MAX_NAME_LENGTH - 1, MAX_NAME_LENGTH, '..')

/**
 * Returns what the row of a cash, practice or private table shows. All values are primitive, so that `memo` can compare
 * them.
 */
export function getTableTexts(row: LobbyRow) {
  const isGroup = isGroupedView()
  const games: Record<number, string | undefined> = getCurrentTexts().LOBBY_TXT.gameNameList
  const game = games[row.gameId ?? 0] ?? ''
  return {
    title: isGroup ? game : shortenTableName(row.tournamentName),
    game: isGroup ? '' : game,
    seats: isGroup ? `${row.maxPlayers}` : '',
    blinds: formatKLCValueWithSlash(row.lobbyTableConfig[0]?.value),
    buyIn: formatKLCValueWithSlash(`${row.minBuyIn}/${row.maxBuyIn}`),
    blindsLabel: (isGroup && row.lobbyTableConfig[0]?.title) || '',
    buyInLabel: (isGroup && row.lobbyTableConfig[1]?.title) || '',
    players: isGroup ? `${row.currentPlayerCount} Playing` : `${row.currentPlayerCount}/${row.maxPlayers}`,
    join: getJoinAction(row),
    isAnonymous: row.anonymousTable,
    isRunItTwice: row.runItTwiceTable,
    isStraddle: row.straddle,
    isTurbo: row.turbo,
  }
}
export type TableTexts = ReturnType<typeof getTableTexts>
