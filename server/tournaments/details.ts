import dayjs from 'dayjs'
import type { TournamentDetailsResponse } from '#poker/services/protocol/tournament'
import { RegisterType, TICKET_COIN, TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import type {
  ChildTournament,
  LinkedTournament,
  TournamentLobbyDetails,
  TournamentLobbyFigures,
  TournamentLobbyInfo,
} from '#poker/services/protocol/tournamentDetails'
import { centsToMoney, type Account } from '../accounts'
import { formatBlinds, UNITS_PER_CHIP, getBlindLevels } from './levels'
import { formatCurrentBlinds, getStackRange } from './snapshotFields'
import { hasTicket, getPayouts, createPayoutTable, countPaidPlaces, getPrizePool } from './prizes'
import { getRegisterType } from './registration'
import {
  isLateRegistrationOpen,
  getLateRegistrationMinutesLeft,
  getLevelMinutesLeft,
  getLobbyStatus,
  getMinutesToBreak,
} from './status'
import { getPlayerChips, getRanking, getStack, type Entrant, type Tournament } from './Tournament'

/** Formats a date and time with the time zone, because the player's time zone may be different. Returns "" for 0. */
const formatDateTime = (timestamp: number) => (timestamp ? dayjs(timestamp).format('MMM DD, YYYY HH:mm Z') : '')
/** Playing time on the first day of a two-day tournament, in ms. The second day begins 24 hours after the start. */
const FIRST_DAY_MS = 5 * 3_600_000
const DAY_MS = 24 * 3_600_000
const toFlag = (value: unknown) => (value ? 1 : 0)

/** Returns the details of a tournament that never change. */
export function createTournamentInfo(tournament: Tournament): TournamentLobbyInfo {
  const { id, seed, price, chips, gameId } = tournament
  return {
    action: 'TournamentInfoResponse',
    tournamentId: id,
    tournamentName: seed.name,
    tournamentStakeLevel: getBlindLevels(tournament),
    startingChips: chips,
    gameId,
    playersPerTable: seed.seats,
    sitAndGoTournament: toFlag(seed.begins === 'full'),
    rebuyAvailable: toFlag(seed.rebuys ?? seed.reEntry),
    rebuyCount: seed.rebuys?.each ?? 0,
    rebuyEndLevel: seed.rebuys?.until ?? (seed.reEntry ? (seed.lateUntil ?? null) : null),
    rebuyAmount: centsToMoney(price.buyIn + price.fee),
    addonAvailable: toFlag(seed.addOn),
    addonAmount: centsToMoney(price.buyIn + price.fee),
    bountyTournament: toFlag(price.bounty),
    bountyAmount: centsToMoney(price.bounty),
    bountyEntryFee: centsToMoney(price.bountyFee),
  }
}

/** Returns all details of a tournament for one player, shown in its lobby and next to its tables. */
export function createTournamentDetails(
  tournament: Tournament,
  account: Account,
): TournamentLobbyDetails & Omit<TournamentDetailsResponse, 'tournamentWinnerList'> {
  const { id, seed, isRunning, phase } = tournament
  const entrant = tournament.findEntrant(account.userId)
  const parent = findParentTournament(tournament)
  const registerType = getRegisterType(tournament, account)
  return {
    action: 'TournamentDetailsResponse',
    tournamentId: id,
    registerType,
    joinNow: isRunning && !!entrant?.table,
    playerCurrentTableId: entrant?.table?.roomId ?? 0,
    // If the player can't enter now, the ticket is kept for the next tournament of this kind.
    ticketAvailable: registerType === RegisterType.MAY_REGISTER && hasTicket(tournament, account.userId),
    isRegisteredUser: entrant && !tournament.eliminatedEntrants.includes(entrant) ? 'true' : 'false',
    lateRegAvailable:
      isLateRegistrationOpen(tournament) || (phase === TournamentStatusCode.REGISTERING && !!seed.lateUntil),
    dealMakingEnabled: seed.deals === true,
    tournamentPlayerList: createPlayerRows(tournament),
    tournamentPriceList: getPayouts(tournament).map(({ amount, share }, index) => ({
      lable: `${index + 1}`,
      value: formatPrize(tournament, amount, share),
    })),
    tournamentWinnerList: phase === TournamentStatusCode.FINISHED ? createWinnerRows(tournament) : null,
    tournamentTablesList: createTableRows(tournament),
    parentTournamentDetails: parent ? toLinkedTournament(parent) : null,
    childTournamentDetails: getChildTournaments(tournament, account),
    prizeStructureData: seed.ticketsTo || seed.endsAfter ? null : createPayoutTable(),
    details: createDetailFields(tournament),
  }
}

const formatPrize = ({ seed }: Tournament, amount: number, share: number) =>
  seed.ticketsTo ? '1 Ticket' : `${centsToMoney(amount)} ${Math.round(share)}%`

function createPlayerRows(tournament: Tournament) {
  const hasStarted = tournament.phase !== TournamentStatusCode.REGISTERING
  const entrants = hasStarted ? getRanking(tournament) : tournament.entrants
  return entrants.map((entrant, index) => ({
    rank: hasStarted ? index + 1 : null,
    userName: entrant.account.userName,
    walletAmount: hasStarted ? Math.round(getStack(entrant) / UNITS_PER_CHIP) : null,
    bountyCount: entrant.knockouts,
    earnedBountyAmount: centsToMoney(entrant.bountyWon),
  }))
}

function createWinnerRows(tournament: Tournament) {
  const pool = getPrizePool(tournament) || 1
  const hasWon = ({ prize, ticketWon }: Entrant) => prize > 0 || ticketWon
  return getRanking(tournament)
    .slice(0, countPaidPlaces(tournament))
    .filter(hasWon)
    .map((entrant, index) => ({
      rank: index + 1,
      userName: entrant.account.userName,
      prize: centsToMoney(entrant.prize),
      prizeDetails: formatPrize(tournament, entrant.prize, (100 * entrant.prize) / pool),
    }))
}

const createTableRows = ({ id, tables }: Tournament) =>
  tables
    .filter((table) => table.players.length > 0)
    .map((table) => {
      const { roomId, players } = table
      const chips = players.map((player) => Math.round(getPlayerChips(table, player) / UNITS_PER_CHIP))
      return {
        tableId: roomId,
        tournamentId: id,
        tableName: `Table ${roomId % 100}`,
        status: 1,
        largestStake: Math.max(...chips),
        smallestStake: Math.min(...chips),
        currentPlayersCount: players.length,
      }
    })

// --- Satellites and the tournaments that they lead to ---

const toLinkedTournament = ({ id, seed, context }: Tournament): LinkedTournament => ({
  id,
  serverURL: context.serverURL,
  tournamentName: seed.name,
})

const findParentTournament = ({ seed, context }: Tournament) =>
  context
    .getTournaments()
    .find((other) => other.seed.name === seed.ticketsTo && other.phase === TournamentStatusCode.REGISTERING)

function getChildTournaments({ seed, context }: Tournament, { userId }: Account): ChildTournament[] | null {
  const satellites = context.getTournaments().filter((other) => other.seed.ticketsTo === seed.name && !other.endedAt)
  if (!satellites.length) return null
  return satellites.map((satellite) => ({
    ...toLinkedTournament(satellite),
    buyIn: centsToMoney(satellite.price.buyIn),
    entryFee: centsToMoney(satellite.price.fee),
    tournamentStartTime: satellite.startsAt,
    tournamentPlayerCount: satellite.entries,
    tournamentMaxPlayers: satellite.seed.room,
    tournamentStatus: getLobbyStatus(satellite),
    registrationStatus: toFlag(satellite.findEntrant(userId)),
    noOfWinners: countPaidPlaces(satellite),
  }))
}

// --- Detail fields ---

type DetailFields = TournamentLobbyFigures & TournamentDetailsResponse['details']

const formatSeats = (seats: number) => (seats === 2 ? 'heads-up' : `${seats}-max`)

function createDetailFields(tournament: Tournament): DetailFields {
  const { seed, price, level, phase, isRunning, levelMinutes, chips, variant, playing, entries } = tournament
  const { largest = '', average = '', smallest = '' } = getStackRange(tournament) ?? {}
  const isOnBreak = phase === TournamentStatusCode.ON_BREAK
  return {
    tournmentName: seed.name,
    tournmentDesc: `${variant.name}, ${formatSeats(seed.seats)}. ${chips} chips, ${levelMinutes}-minute levels.`,
    // Doesn't change during a break, which is shown by `isBreak`.
    tournmentStatus: getLobbyStatus(tournament),
    tournmentCoinType: seed.needsTicket ? TICKET_COIN : 1,
    tournmentBuyIn: centsToMoney(price.buyIn),
    tournmentEntryFee: centsToMoney(price.fee),
    bountyTournament: toFlag(price.bounty),
    tournmentBountyAmount: centsToMoney(price.bounty),
    tournmentBountyEntryFee: centsToMoney(price.bountyFee),
    tournmentPrize: centsToMoney(getPrizePool(tournament)),
    tournmentMaxEntries: seed.room,
    tournmentStartTime: formatDateTime(tournament.startsAt),
    tournmentEndTime: tournament.endedAt ? formatDateTime(tournament.endedAt) : null,
    tournamentPauseTime: seed.marks?.twoDayTournament ? formatDateTime(tournament.startsAt + FIRST_DAY_MS) : null,
    tournamentResumeTime: seed.marks?.twoDayTournament ? formatDateTime(tournament.startsAt + DAY_MS) : null,
    timerTournament: toFlag(seed.endsAfter),
    tournamentEndLevel: seed.endsAfter ?? null,
    multiDay: seed.marks?.multiDay ?? 0,
    twoDayTournament: seed.marks?.twoDayTournament ?? 0,
    reEntryTournament: toFlag(seed.reEntry),
    tournmentAddOnCount: tournament.addOns,
    // Includes re-entries, which increase the number of entries, but not the number of players.
    tournmentRebuyInCount: tournament.rebuys + entries - tournament.entrants.length,
    smallestStake: smallest,
    averageStake: average,
    largestStake: largest,
    currentLevel: formatCurrentBlinds(tournament),
    nextBreak: isRunning && !isOnBreak ? getMinutesToBreak(tournament) : '',
    isBreak: isOnBreak ? '1' : '0',
    lateRegEndTime: getLateRegistrationMinutesLeft(tournament),
    // Only used by the drawer next to a table.
    nextLevel: formatBlinds(level + 1),
    nextLevelIn: getLevelMinutesLeft(tournament),
    tournmentRegPlayerCount: entries,
    activeTournamentPlayersCount: playing.length,
    lateRegAvailable: isLateRegistrationOpen(tournament),
    addonAvailable: seed.addOn === true,
    rebuyAvailable: seed.rebuys !== undefined || seed.reEntry === true,
    rebuyCount: seed.rebuys?.each ?? 0,
  }
}
