import type { LobbyRow } from '#poker/core/lobbyModel'
import { showRegistrationStartTime, validateTableName } from '#poker/core/formatText'
import type { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { TournamentType, type TournamentTypeCode } from '#poker/services/protocol/tournamentCodes'
import { getTournamentBadge } from '#poker/services/tournament/badge'

type IconName = keyof typeof LOBBY_LIST_DESKTOP

const TOURNAMENT_ICONS: Record<TournamentTypeCode, IconName> = {
  [TournamentType.GUARANTEED]: 'tourney_icon_gtd',
  [TournamentType.FREE]: 'tourney_icon_free',
  [TournamentType.TIMER]: 'tourney_icon_timer',
  [TournamentType.BOUNTY]: 'tourney_icon_cash',
  [TournamentType.SATELLITE]: 'tourney_icon_satelite',
  [TournamentType.SIT_AND_GO]: 'tourney_icon_sng',
  [TournamentType.TICKET]: 'tourney_icon_ticket',
  [TournamentType.FLIGHT]: 'tourney_icon_flight',
  [TournamentType.FREEZEOUT]: 'tourney_icon_cash',
  [TournamentType.REBUY]: 'tourney_icon_cash',
  [TournamentType.HEADS_UP]: 'tourney_icon_headsup',
}

/** Returns the icon name for a tournament type in the lobby's list. */
const icon_list = (tournamentType = 0) =>
  (TOURNAMENT_ICONS as Partial<Record<number, IconName>>)[tournamentType] ?? 'tourney_icon_cash'

/** Returns what a tournament's row shows. All values are primitive, so that `memo` can compare them. */
export function getTournamentTexts(row: LobbyRow) {
  const [price, prize, winners, entries] = row.lobbyTableConfig
  return {
    title: validateTableName(row.tournamentName),
    kindIcon: icon_list(row.tourFilterType),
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
