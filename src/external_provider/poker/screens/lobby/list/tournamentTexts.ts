import type { LobbyTableRow } from '#poker/core/lobbyModel'
import { icon_list, showRegistrationStartTime, validateTableName } from '#poker/services/table/rowTexts'

const SIT_AND_GO = 6

const BADGES = {
  announced: 'ANNOUNCED',
  register: 'REGISTER',
  started: 'STARTED',
  completed: 'COMPLETED',
  cancel: 'CANCELLED',
  lateRegistration: 'LATE REG',
  registered: 'REGISTERED',
  paused: 'PAUSED',
} as const
export type Badge = keyof typeof BADGES

const BADGE_OF_STATUS = new Map<number | undefined, Badge>([
  [0, 'announced'],
  [3, 'started'],
  [5, 'completed'],
  [6, 'cancel'],
  [8, 'lateRegistration'],
  [9, 'registered'],
  [10, 'paused'],
])

/** What the row of a tournament says. Plain values only: a row that says the same rests. */
export function tournamentTexts(row: LobbyTableRow) {
  const [price, prize, winners, entries] = row.lobbyTableConfig
  const badge = BADGE_OF_STATUS.get(row.tourStatus) ?? 'register'
  return {
    title: validateTableName(row.tournamentName),
    kindIcon: icon_list(row.tourFilterType ?? 0),
    priceIcon: price?.icon,
    price: `${price?.value ?? ''}`,
    prize: `${prize?.value ?? ''}`,
    winners: `${winners?.value ?? ''}`,
    // The cell's own text is as old as the list; these counts are kept current.
    entries: entries ? `${row.tournamentPlayerCount}/${row.tournamentMaxPlayerCount}` : '',
    badge,
    status: BADGES[badge],
    // One that begins when it is full has no time to tell.
    start:
      row.gameId === SIT_AND_GO || !row.tournamentStartTime ? '' : showRegistrationStartTime(row.tournamentStartTime),
  }
}
export type TournamentTexts = ReturnType<typeof tournamentTexts>
