/** Where a tournament stands, as the server writes it. */
export const TourStatus = {
  ANNOUNCED: 0,
  REGISTERING: 1,
  SEATING: 2,
  STARTED: 3,
  ON_BREAK: 4,
  FINISHED: 5,
  CANCELLED: 6,
  LATE_REGISTRATION: 8,
  /** Only in lists: the player himself is registered. */
  REGISTERED: 9,
  PAUSED: 10,
} as const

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

/** What the player's registration allows him. */
export const RegisterType = { NOTHING: 0, MAY_REGISTER: 1, REGISTERED: 2, CANNOT_PAY: 3, NO_OFFER: 4 } as const

/** The coin type of a tournament that is entered with a ticket. */
export const TICKET_COIN = 8
