import { formatMoney, sumAmounts } from '#poker/core/amounts'
import { getNonNullValues } from '#poker/core/maps'
import { toNumber, type NumberLike } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { getToBeDecidedText } from '#poker/core/texts/currentTexts'
import type { TicketEntry } from '#poker/services/protocol/lobbyMessages'
import { formatClockTime } from '#poker/core/formatText'
import { TournamentType, TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { parseServerEntry } from './parseServerEntry'

const COMPLETED_STATES: number[] = [
  TournamentStatusCode.STARTED,
  TournamentStatusCode.FINISHED,
  TournamentStatusCode.CANCELLED,
  TournamentStatusCode.REGISTERED,
]

export const createTicketTablesModelData = (tickets: TicketEntry[] | null | undefined) =>
  getNonNullValues(tickets).map(createTournamentTicketTable)

export function createTournamentTicketTable(receivedEntry: Partial<TicketEntry>) {
  const entry: Partial<TicketEntry> = parseServerEntry(receivedEntry)
  const { lobbyId, tournamentStatus, registrationStatus, lateRegistrationEndTime, tournamentWinAmount } = entry
  const isTournament = lobbyId === StaticKey.LOBBY_TOURNAMENT_ID
  const tourStatus = updateTourTicketStatus(registrationStatus, tournamentStatus)
  const lateRegistrationEnd = toNumber(lateRegistrationEndTime)
  const registrationEnd = lateRegistrationEnd > 0 ? lateRegistrationEnd : toNumber(entry.regEndTime)
  const now = Date.now()
  const hasBegun = tourStatus === TournamentStatusCode.REGISTERED || tourStatus === TournamentStatusCode.STARTED
  return {
    roomId: entry.id ?? 0,
    lobbyId,
    limitCheck: entry.limitCheck,
    tournamentName: entry.tournamentName ?? '',
    tournamentPlayerCount: entry.tournamentPlayerCount ?? 0,
    tournamentMaxPlayerCount: entry.tournamentMaxPlayers ?? 0,
    currentPlayerCount: entry.tournamentPlayerCount,
    maxPlayers: entry.maxPlayers ?? 0,
    gameId: isTournament ? entry.filterType : entry.gameId,
    tourGameId: entry.gameId,
    serverURL: entry.serverURL ?? '',
    tournamentWinAmount,
    tourWinAmount: formatMoney(convertToKLC(toNumber(tournamentWinAmount))),
    noOfPlacesPaid:
      entry.filterType === TournamentType.TIMER && tournamentStatus !== TournamentStatusCode.FINISHED
        ? getToBeDecidedText()
        : entry.noOfPlacesPaid,
    buyIn: isTournament ? sumAmounts(entry.buyIn, entry.entryFee) : entry.buyIn,
    entryFee: entry.entryFee,
    tournamentStatus,
    tournamentStartTime: entry.tournamentStartTime,
    tournamentRegEndTime: registrationEnd > 0 ? convertStampDate(registrationEnd) : '',
    midFilterType: 0,
    tournamentId: entry.id ?? 0,
    registrationStatus,
    tourStatus,
    isCompletedTourney: COMPLETED_STATES.includes(toNumber(tourStatus, -1)),
    isCancelled: hasBegun && lateRegistrationEnd > now,
    isCompleted:
      (tournamentStatus === TournamentStatusCode.FINISHED || tourStatus === TournamentStatusCode.STARTED) &&
      lateRegistrationEnd < now,
    isSng: entry.sitAndGo === 1,
    tourFilterType: entry.filterType,
    tournamentFilterStatus: tourStatus,
    topOfLobbyDisplay: entry.topOfLobbyDisplay,
    featured: isTournament ? entry.featured : 0,
  }
}

/** Returns the tournament status to show on a ticket. */
function updateTourTicketStatus(registrationStatus: NumberLike | undefined, tournamentStatus: NumberLike | undefined) {
  const isRegistered = Number(registrationStatus) === 1
  if (isRegistered && Number(tournamentStatus) === TournamentStatusCode.REGISTERING)
    return TournamentStatusCode.REGISTERED
  if (isRegistered && Number(tournamentStatus) === TournamentStatusCode.LATE_REGISTRATION)
    return TournamentStatusCode.STARTED
  return Number(registrationStatus) === 0 && Number(tournamentStatus) === TournamentStatusCode.STARTED
    ? TournamentStatusCode.FINISHED
    : tournamentStatus
}

/**
 * Shortens an amount to thousands (K), lakhs (L, 100,000) or crores (C, 10 million). The rest of the lobby uses
 * thousands and millions.
 */
export function convertToKLC(amount: number): NumberLike {
  const wholeAmount = Math.floor(amount)
  const [divide, symbol] = wholeAmount >= 1e7 ? [1e7, 'C'] : wholeAmount >= 1e5 ? [1e5, 'L'] : [1e3, 'K']
  return wholeAmount >= 1000 ? `${Math.round((wholeAmount / divide) * 100) / 100}${symbol}` : amount
}

/** Formats a time as "05 Mar, 09:07 PM", in the device's time zone, with day and month in its language. */
export function convertStampDate(time: number) {
  const date = new Date(time)
  // Format the day with the device's locale too, because other calendars, such as the Persian one, have different days.
  const day = date.toLocaleDateString(undefined, { day: '2-digit' })
  return `${day} ${date.toLocaleDateString(undefined, { month: 'short' })}, ${formatClockTime(date)}`
}
