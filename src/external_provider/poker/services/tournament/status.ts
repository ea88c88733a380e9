import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'

const STATUS_TEXTS = new Map<unknown, string>([
  [TournamentStatusCode.ANNOUNCED, 'ANNOUNCED'],
  [TournamentStatusCode.REGISTERING, 'REGISTERING'],
  [TournamentStatusCode.SEATING, 'SEATING'],
  [TournamentStatusCode.STARTED, 'STARTED'],
  [TournamentStatusCode.ON_BREAK, 'ON BREAK'],
  [TournamentStatusCode.FINISHED, 'FINISHED'],
  [TournamentStatusCode.CANCELLED, 'CANCELLED'],
  [TournamentStatusCode.LATE_REGISTRATION, 'LATE REGISTRATION'],
  [TournamentStatusCode.REGISTERED, 'REGISTERED'],
])

/** Returns the text for a `TournamentStatusCode`, or an empty text if it is unknown. */
export const updateTournamentStatusText = (status: number) => STATUS_TEXTS.get(status) ?? ''
