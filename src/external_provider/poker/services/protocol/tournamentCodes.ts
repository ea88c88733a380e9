/** What a tournament tells its tables, by `messageId`. */
export const Notice = {
  BLINDS_UP: 303,
  /** Closes the table once it has been read, unless the reader still looks at his result. */
  CLOSED: 304,
  /** Of a tournament of several days. */
  LONG_BREAK: 305,
  /** What is left of a break, or of the time until then. */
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
