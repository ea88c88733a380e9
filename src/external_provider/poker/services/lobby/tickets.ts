import { money, sum } from '#poker/core/amounts'
import { valuesOf } from '#poker/core/maps'
import { num, type Num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { toBeDecided } from '#poker/core/texts/shownTexts'
import type { TicketEntry } from '#poker/services/protocol/lobbyMessages'
import { clockText } from '#poker/core/shortTexts'
import { TourKind, TourStatus } from '#poker/services/protocol/tournamentCodes'
import { readEntry } from './readEntry'

const OVER: number[] = [TourStatus.STARTED, TourStatus.FINISHED, TourStatus.CANCELLED, TourStatus.REGISTERED]

/** One of the player's tickets, with what the details of its tournament need. */
export type TicketTableRow = ReturnType<typeof createTournamentTicketTable>

export const createTicketTablesModelData = (tickets: TicketEntry[] | null | undefined) =>
  valuesOf(tickets).map(createTournamentTicketTable)

export function createTournamentTicketTable(sent: Partial<TicketEntry>) {
  const entry: Partial<TicketEntry> = readEntry(sent)
  const { lobbyId, tournamentStatus, registrationStatus, lateRegistrationEndTime, tournamentWinAmount } = entry
  const isTournament = lobbyId === StaticKey.LOBBY_TOURNAMENT_ID
  const tourStatus = updateTourTicketStatus(registrationStatus, tournamentStatus)
  const lateEnd = num(lateRegistrationEndTime)
  const regEnd = lateEnd > 0 ? lateEnd : num(entry.regEndTime)
  const now = Date.now()
  const hasBegun = tourStatus === TourStatus.REGISTERED || tourStatus === TourStatus.STARTED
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
    tourWinAmount: money(convertToKLC(num(tournamentWinAmount))),
    noOfPlacesPaid:
      entry.filterType === TourKind.TIMER && tournamentStatus !== TourStatus.FINISHED
        ? toBeDecided()
        : entry.noOfPlacesPaid,
    buyIn: isTournament ? sum(entry.buyIn, entry.entryFee) : entry.buyIn,
    entryFee: entry.entryFee,
    tournamentStatus,
    tournamentStartTime: entry.tournamentStartTime,
    tournamentRegEndTime: regEnd > 0 ? convertStampDate(regEnd) : '',
    midFilterType: 0,
    tournamentId: entry.id ?? 0,
    registrationStatus,
    tourStatus,
    isCompletedTourney: OVER.includes(num(tourStatus, -1)),
    isCancelled: hasBegun && lateEnd > now,
    isCompleted: (tournamentStatus === TourStatus.FINISHED || tourStatus === TourStatus.STARTED) && lateEnd < now,
    isSng: entry.sitAndGo === 1,
    tourFilterType: entry.filterType,
    tournamentFilterStatus: tourStatus,
    topOfLobbyDisplay: entry.topOfLobbyDisplay,
    featured: isTournament ? entry.featured : 0,
  }
}

/** The state of the tournament as the holder of a ticket sees it. */
function updateTourTicketStatus(registration: Num | undefined, status: Num | undefined) {
  const isRegistered = Number(registration) === 1
  if (isRegistered && Number(status) === TourStatus.REGISTERING) return TourStatus.REGISTERED
  if (isRegistered && Number(status) === TourStatus.LATE_REGISTRATION) return TourStatus.STARTED
  return Number(registration) === 0 && Number(status) === TourStatus.STARTED ? TourStatus.FINISHED : status
}

/** Tickets count in thousands, lakhs and crores; the rest of the lobby in thousands and millions. */
export function convertToKLC(amount: number): Num {
  const whole = Math.floor(amount)
  const [divide, symbol] = whole >= 1e7 ? [1e7, 'C'] : whole >= 1e5 ? [1e5, 'L'] : [1e3, 'K']
  return whole >= 1000 ? `${Math.round((whole / divide) * 100) / 100}${symbol}` : amount
}

/** "05 Mar, 09:07 PM", in the device's time zone and language. */
export function convertStampDate(time: number) {
  const date = new Date(time)
  // A Persian month needs a Persian day.
  const day = date.toLocaleDateString(undefined, { day: '2-digit' })
  return `${day} ${date.toLocaleDateString(undefined, { month: 'short' })}, ${clockText(date)}`
}
