/** Where a tournament stands. */
export const TourStatus = {
  ANNOUNCED: 0,
  REGISTERING: 1,
  SEATING: 2,
  STARTED: 3,
  ON_BREAK: 4,
  FINISHED: 5,
  CANCELLED: 6,
  /** It has started, and may still be entered. */
  LATE_REGISTRATION: 8,
  /** Only in lists: the player himself is registered. */
  REGISTERED: 9,
  PAUSED: 10,
} as const

/** What a tournament is, by the `filterType` of its row. */
export const TourKind = {
  GUARANTEED: 1,
  FREE: 2,
  TIMER: 3,
  BOUNTY: 4,
  SATELLITE: 5,
  SIT_AND_GO: 6,
  TICKET: 7,
  FLIGHT: 8,
  FREEZEOUT: 9,
  REBUY: 11,
} as const

/** What the player's registration allows him; NOTHING and NO_OFFER say the same. */
export const RegisterType = { NOTHING: 0, MAY_REGISTER: 1, REGISTERED: 2, CANNOT_PAY: 3, NO_OFFER: 4 } as const

/** The coin type of an entry or a prize that is a ticket. */
export const TICKET_COIN = 8

/** What a tournament tells its tables, by `messageId`. */
export const Notice = {
  BLINDS_UP: 303,
  /** Closes the table once it has been read, unless the reader still looks at his result. */
  CLOSED: 304,
  /** Of a tournament of several days. */
  LONG_BREAK: 305,
  /** How long a break still lasts, or how soon it begins. */
  BREAK_IN_MINUTES: 306,
  BREAK_IN_SECONDS: 307,
  OWN_RESULT: 308,
  COUNTDOWN: 309,
  HIDEABLE: 311,
  /** Its one button leaves the table. */
  WARNING: 312,
  PLAIN: 313,
  /** Its flag alone shows or hides it. */
  BY_ITS_FLAG: 315,
} as const
