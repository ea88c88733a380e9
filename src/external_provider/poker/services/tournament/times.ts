import dayjs from 'dayjs'
import customParseFormat from 'dayjs/plugin/customParseFormat'
import type { TournamentLobbyFigures } from '#poker/services/protocol/tournamentDetails'

dayjs.extend(customParseFormat)

const TIME_FORMAT = 'MMM DD, YYYY HH:mm'
const UTC_OFFSET_PATTERN = /[+-]\d\d:\d\d$/

/** Parses "Dec 05, 2025 18:30" in the player's time zone; returns milliseconds since 1970. */
export const parseLocalTime = (text: string | null | undefined) => dayjs(text ?? '', TIME_FORMAT).valueOf()

/** Converts a time with a UTC offset to the player's time zone. Times without an offset are already local. */
const toLocalTime = <Time extends string | null | undefined>(time: Time) =>
  time && UTC_OFFSET_PATTERN.test(time) ? dayjs(time, `${TIME_FORMAT} Z`).format(TIME_FORMAT) : time

export const convertTimesToLocal = (details: TournamentLobbyFigures): TournamentLobbyFigures => ({
  ...details,
  tournmentStartTime: toLocalTime(details.tournmentStartTime),
  tournmentEndTime: toLocalTime(details.tournmentEndTime),
  tournamentPauseTime: toLocalTime(details.tournamentPauseTime),
  tournamentResumeTime: toLocalTime(details.tournamentResumeTime),
})
