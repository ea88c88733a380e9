import type { LobbyRow } from '#poker/core/lobbyModel'
import { TourKind } from '#poker/services/protocol/tournamentCodes'
import { badgeOf } from '#poker/services/tournament/badge'
import { icon_list, showRegistrationStartTime, validateTableName } from '#poker/core/shortTexts'

/** What the row of a tournament says. Plain values only: a row that says the same rests. */
export function tournamentTexts(row: LobbyRow) {
  const [price, prize, winners, entries] = row.lobbyTableConfig
  return {
    title: validateTableName(row.tournamentName),
    kindIcon: icon_list(row.tourFilterType ?? 0),
    priceIcon: price?.icon,
    price: `${price?.value ?? ''}`,
    prize: `${prize?.value ?? ''}`,
    winners: `${winners?.value ?? ''}`,
    // The cell's own text is as old as the list; these counts are kept current.
    entries: entries ? `${row.tournamentPlayerCount}/${row.tournamentMaxPlayerCount}` : '',
    ...badgeOf(row.tourStatus),
    // One that begins when it is full has no time to tell.
    start:
      row.gameId === TourKind.SIT_AND_GO || !row.tournamentStartTime
        ? ''
        : showRegistrationStartTime(row.tournamentStartTime),
  }
}
export type TournamentTexts = ReturnType<typeof tournamentTexts>
