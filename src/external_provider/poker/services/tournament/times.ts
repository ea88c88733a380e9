import dayjs from 'dayjs'
import customParseFormat from 'dayjs/plugin/customParseFormat'
import type { TournamentLobbyFigures } from '#poker/services/protocol/tournamentDetails'

dayjs.extend(customParseFormat)

const FORMAT = 'MMM DD, YYYY HH:mm'
const WITH_ZONE = /[+-]\d\d:\d\d$/

/** "Dec 05, 2025 18:30" where the player is, in milliseconds. */
export const readTime = (text: string | null | undefined) => dayjs(text ?? '', FORMAT).valueOf()

/** A time that names its zone, as the player's clock shows it; one without is his already. */
const localTime = <Time extends string | null | undefined>(time: Time) =>
  time && WITH_ZONE.test(time) ? dayjs(time, `${FORMAT} Z`).format(FORMAT) : time

export const inLocalTime = (details: TournamentLobbyFigures): TournamentLobbyFigures => ({
  ...details,
  tournmentStartTime: localTime(details.tournmentStartTime),
  tournmentEndTime: localTime(details.tournmentEndTime),
  tournamentPauseTime: localTime(details.tournamentPauseTime),
  tournamentResumeTime: localTime(details.tournamentResumeTime),
})
