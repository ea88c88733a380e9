import { TourStatus } from '#poker/services/protocol/tournamentCodes'

const TEXTS = new Map<unknown, string>([
  [TourStatus.ANNOUNCED, 'ANNOUNCED'],
  [TourStatus.REGISTERING, 'REGISTERING'],
  [TourStatus.SEATING, 'SEATING'],
  [TourStatus.STARTED, 'STARTED'],
  [TourStatus.ON_BREAK, 'ON BREAK'],
  [TourStatus.FINISHED, 'FINISHED'],
  [TourStatus.CANCELLED, 'CANCELLED'],
  [TourStatus.LATE_REGISTRATION, 'LATE REGISTRATION'],
  [TourStatus.REGISTERED, 'REGISTERED'],
])

export const updateTournamentStatusText = (status: number) => TEXTS.get(status) ?? ''
