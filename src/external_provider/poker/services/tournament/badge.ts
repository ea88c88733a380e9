import { TourStatus } from '#poker/services/protocol/tournamentCodes'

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
  [TourStatus.ANNOUNCED, 'announced'],
  [TourStatus.STARTED, 'started'],
  [TourStatus.FINISHED, 'completed'],
  [TourStatus.CANCELLED, 'cancel'],
  [TourStatus.LATE_REGISTRATION, 'lateRegistration'],
  [TourStatus.REGISTERED, 'registered'],
  [TourStatus.PAUSED, 'paused'],
])

/** The mark at the end of a tournament's row: its picture, a key of `LOBBY_TABLE_LIST`, and its text. */
export function badgeOf(tourStatus: number | undefined) {
  const badge = BADGE_OF_STATUS.get(tourStatus) ?? 'register'
  return { badge, status: BADGES[badge] }
}
