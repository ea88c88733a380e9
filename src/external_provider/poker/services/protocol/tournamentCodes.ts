export const TournamentStatusCode = {
  ANNOUNCED: 0,
  REGISTERING: 1,
  SEATING: 2,
  STARTED: 3,
  ON_BREAK: 4,
  FINISHED: 5,
  CANCELLED: 6,
  /** Started, but players can still enter. */
  LATE_REGISTRATION: 8,
  /** Only used in lists, for tournaments that the player has registered for. */
  REGISTERED: 9,
  PAUSED: 10,
} as const

/** Tournament types, sent as `filterType` in lobby rows. */
export const TournamentType = {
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
  HEADS_UP: 13,
} as const
export type TournamentTypeCode = (typeof TournamentType)[keyof typeof TournamentType]

/** What the registration button offers the player. NOTHING and NO_OFFER mean the same. */
export const RegisterType = { NOTHING: 0, MAY_REGISTER: 1, REGISTERED: 2, CANNOT_PAY: 3, NO_OFFER: 4 } as const

/** Coin type of entry fees and prizes that are tickets. */
export const TICKET_COIN = 8

/** Messages from a tournament to its tables, by `messageId`. */
export const TournamentNoticeId = {
  BLINDS_UP: 303,
  /** Closes the table after the message. A player who has received their result may stay. */
  CLOSED: 304,
  /** A long break in a multi-day tournament. */
  LONG_BREAK: 305,
  /** Time until a break starts or ends. */
  BREAK_IN_MINUTES: 306,
  BREAK_IN_SECONDS: 307,
  OWN_RESULT: 308,
  COUNTDOWN: 309,
  /** Stays open until the server sends the message again with `hide` set. */
  HIDEABLE: 311,
  /** A warning whose only button leaves the table. */
  WARNING: 312,
  PLAIN_TEXT: 313,
  /** Opens the message banner if `showPopUp` is set in the `TournamentMessageModel`, otherwise closes it. */
  SHOWN_IF_FLAGGED: 315,
} as const
