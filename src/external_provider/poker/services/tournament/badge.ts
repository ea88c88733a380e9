import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'

const BADGE_LABELS = {
  announced: 'ANNOUNCED',
  register: 'REGISTER',
  started: 'STARTED',
  completed: 'COMPLETED',
  cancel: 'CANCELLED',
  lateRegistration: 'LATE REG',
  registered: 'REGISTERED',
  paused: 'PAUSED',
} as const
export type Badge = keyof typeof BADGE_LABELS

const BADGE_BY_STATUS = new Map<number | undefined, Badge>([
  [TournamentStatusCode.ANNOUNCED, 'announced'],
  [TournamentStatusCode.STARTED, 'started'],
  [TournamentStatusCode.FINISHED, 'completed'],
  [TournamentStatusCode.CANCELLED, 'cancel'],
  [TournamentStatusCode.LATE_REGISTRATION, 'lateRegistration'],
  [TournamentStatusCode.REGISTERED, 'registered'],
  [TournamentStatusCode.PAUSED, 'paused'],
])

/** Returns a tournament's badge. `badge` is the key of its image in `LOBBY_TABLE_LIST`, `status` is its label. */
export function getTournamentBadge(tourStatus: number | undefined) {
  const badge = BADGE_BY_STATUS.get(tourStatus) ?? 'register'
  return { badge, status: BADGE_LABELS[badge] }
}
