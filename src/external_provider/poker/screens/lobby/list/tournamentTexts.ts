import type { LobbyRow } from '#poker/core/lobbyModel'
import { TournamentType } from '#poker/services/protocol/tournamentCodes'
import { getTournamentBadge } from '#poker/services/tournament/badge'
import { icon_list, showRegistrationStartTime, validateTableName } from '#poker/core/formatText'

/** Returns what a tournament's row shows. All values are primitive, so that `memo` can compare them. */
export function getTournamentTexts(row: LobbyRow) {
  const [price, prize, winners, entries] = row.lobbyTableConfig
  return {
    title: validateTableName(row.tournamentName),
    kindIcon: icon_list(row.tourFilterType ?? 0),
    priceIcon: price?.icon,
    price: `${price?.value ?? ''}`,
    prize: `${prize?.value ?? ''}`,
    winners: `${winners?.value ?? ''}`,
    entries: entries ? `${row.tournamentPlayerCount}/${row.tournamentMaxPlayerCount}` : '',
    ...getTournamentBadge(row.tourStatus),
    // Show no start time for a sit-and-go, because it starts when it is full.
    start:
      row.gameId === TournamentType.SIT_AND_GO || !row.tournamentStartTime
        ? ''
        : showRegistrationStartTime(row.tournamentStartTime),
  }
}
export type TournamentTexts = ReturnType<typeof getTournamentTexts>
