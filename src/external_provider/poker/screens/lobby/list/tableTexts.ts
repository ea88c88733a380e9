import { formatKLCValueWithSlash } from '#poker/core/amounts'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { shownTexts } from '#poker/core/texts/shownTexts'
import { isGroupedView } from '#poker/services/lobby/joinState'
import { shortened } from '#shared/text'

const NAME_LENGTH = 18

/** What a tap does, in the player's words. The server picks the table of a group, so there it is always "play". */
export type Join = 'join' | 'wait' | 'playing' | 'play'

function joinOf({ cashGameStatus }: LobbyRow): Join {
  const { PLAYING, JOINWL } = StaticKey.CASH_GAME_STATUS
  if (isGroupedView()) return 'play'
  if (cashGameStatus === JOINWL) return 'wait'
  return cashGameStatus === PLAYING ? 'playing' : 'join'
}

const shortName = (name: string) =>
  StaticKey.IS_LANDSCAPE ? name : shortened(name, NAME_LENGTH - 1, NAME_LENGTH, '..')

/** What the row of a cash, practice or private table says. Plain values only: a row that says the same rests. */
export function tableTexts(row: LobbyRow) {
  const isGroup = isGroupedView()
  const games: Record<number, string | undefined> = shownTexts().LOBBY_TXT.gameNameList
  const game = games[row.gameId ?? 0] ?? ''
  return {
    title: isGroup ? game : shortName(row.tournamentName),
    game: isGroup ? '' : game,
    seats: isGroup ? `${row.maxPlayers}` : '',
    blinds: formatKLCValueWithSlash(row.lobbyTableConfig[0]?.value),
    buyIn: formatKLCValueWithSlash(`${row.minBuyIn}/${row.maxBuyIn}`),
    blindsLabel: (isGroup && row.lobbyTableConfig[0]?.title) || '',
    buyInLabel: (isGroup && row.lobbyTableConfig[1]?.title) || '',
    players: isGroup ? `${row.currentPlayerCount} Playing` : `${row.currentPlayerCount}/${row.maxPlayers}`,
    join: joinOf(row),
    isAnonymous: row.anonymousTable,
    isRunItTwice: row.runItTwiceTable,
    isStraddle: row.straddle,
    isTurbo: row.turbo,
  }
}
export type TableTexts = ReturnType<typeof tableTexts>
