import dayjs from 'dayjs'
import type { TournamentDetailsResponse } from '#poker/services/protocol/tournament'
import { RegisterType, TICKET_COIN, TourStatus } from '#poker/services/protocol/tournamentCodes'
import type {
  ChildTournament,
  LinkedTournament,
  TournamentLobbyDetails,
  TournamentLobbyFigures,
  TournamentLobbyInfo,
} from '#poker/services/protocol/tournamentDetails'
import { inMoney, type Account } from '../accounts'
import { blindText, CHIP, stakeLevels } from './levels'
import { currentBlinds, stacks } from './picture'
import { hasTicket, ladderOf, payoutTable, placesPaid, poolOf } from './prizes'
import { offerTo } from './registration'
import { isLateOpen, lateMinutes, levelMinutesLeft, lobbyStatus, minutesToBreak } from './status'
import { chipsOf, ranking, stackOf, type Entrant, type Tournament } from './Tournament'

/** With the zone, for the player's clock may show another hour. */
const time = (ms: number) => (ms ? dayjs(ms).format('MMM DD, YYYY HH:mm Z') : '')
/** One that lasts two days plays for some hours and goes on at the same time tomorrow. */
const FIRST_DAY = 5 * 3_600_000
const DAY = 24 * 3_600_000
const flag = (has: unknown) => (has ? 1 : 0)

/** What does not change while the tournament lives. */
export function tournamentInfo(tournament: Tournament): TournamentLobbyInfo {
  const { id, seed, price, chips, gameId } = tournament
  return {
    action: 'TournamentInfoResponse',
    tournamentId: id,
    tournamentName: seed.name,
    tournamentStakeLevel: stakeLevels(tournament),
    startingChips: chips,
    gameId,
    playersPerTable: seed.seats,
    sitAndGoTournament: flag(seed.begins === 'full'),
    rebuyAvailable: flag(seed.rebuys ?? seed.reEntry),
    rebuyCount: seed.rebuys?.each ?? 0,
    rebuyEndLevel: seed.rebuys?.until ?? (seed.reEntry ? (seed.lateUntil ?? null) : null),
    rebuyAmount: inMoney(price.buyIn + price.fee),
    addonAvailable: flag(seed.addOn),
    addonAmount: inMoney(price.buyIn + price.fee),
    bountyTournament: flag(price.bounty),
    bountyAmount: inMoney(price.bounty),
    bountyEntryFee: inMoney(price.bountyFee),
  }
}

/** The whole tournament as one player sees it, in its lobby and beside its tables. */
export function tournamentDetails(
  tournament: Tournament,
  account: Account,
): TournamentLobbyDetails & Omit<TournamentDetailsResponse, 'tournamentWinnerList'> {
  const { id, seed, isRunning, phase } = tournament
  const entrant = tournament.entrantOf(account.userId)
  const parent = parentOf(tournament)
  const offer = offerTo(tournament, account)
  return {
    action: 'TournamentDetailsResponse',
    tournamentId: id,
    registerType: offer,
    joinNow: isRunning && !!entrant?.table,
    playerCurrentTableId: entrant?.table?.roomId ?? 0,
    // One that he can't enter now leaves it to the next edition.
    ticketAvailable: offer === RegisterType.MAY_REGISTER && hasTicket(tournament, account.userId),
    isRegisteredUser: entrant && !tournament.out.includes(entrant) ? 'true' : 'false',
    lateRegAvailable: isLateOpen(tournament) || (phase === TourStatus.REGISTERING && !!seed.lateUntil),
    dealMakingEnabled: seed.deals === true,
    tournamentPlayerList: players(tournament),
    tournamentPriceList: ladderOf(tournament).map(({ amount, share }, place) => ({
      lable: `${place + 1}`,
      value: prizeText(tournament, amount, share),
    })),
    tournamentWinnerList: phase === TourStatus.FINISHED ? winners(tournament) : null,
    tournamentTablesList: tables(tournament),
    parentTournamentDetails: parent ? linked(parent) : null,
    childTournamentDetails: children(tournament, account),
    prizeStructureData: seed.ticketsTo || seed.endsAfter ? null : payoutTable(),
    details: figures(tournament),
  }
}

const prizeText = ({ seed }: Tournament, amount: number, share: number) =>
  seed.ticketsTo ? '1 Ticket' : `${inMoney(amount)} ${Math.round(share)}%`

function players(tournament: Tournament) {
  const hasStarted = tournament.phase !== TourStatus.REGISTERING
  const listed = hasStarted ? ranking(tournament) : tournament.entrants
  return listed.map((entrant, place) => ({
    rank: hasStarted ? place + 1 : null,
    userName: entrant.account.userName,
    walletAmount: hasStarted ? Math.round(stackOf(entrant) / CHIP) : null,
    bountyCount: entrant.knockouts,
    earnedBountyAmount: inMoney(entrant.bountyWon),
  }))
}

function winners(tournament: Tournament) {
  const pool = poolOf(tournament) || 1
  const won = ({ prize, ticketWon }: Entrant) => prize > 0 || ticketWon
  return ranking(tournament)
    .slice(0, placesPaid(tournament))
    .filter(won)
    .map((entrant, place) => ({
      rank: place + 1,
      userName: entrant.account.userName,
      prize: inMoney(entrant.prize),
      prizeDetails: prizeText(tournament, entrant.prize, (100 * entrant.prize) / pool),
    }))
}

const tables = ({ id, tables: open }: Tournament) =>
  open
    .filter((table) => table.players.length > 0)
    .map((table) => {
      const { roomId, players: seated } = table
      const chips = seated.map((player) => Math.round(chipsOf(table, player) / CHIP))
      return {
        tableId: roomId,
        tournamentId: id,
        tableName: `Table ${roomId % 100}`,
        status: 1,
        largestStake: Math.max(...chips),
        smallestStake: Math.min(...chips),
        currentPlayersCount: seated.length,
      }
    })

// --- Satellites and what they lead to ---

const linked = ({ id, seed, around }: Tournament): LinkedTournament => ({
  id,
  serverURL: around.serverURL,
  tournamentName: seed.name,
})

const parentOf = ({ seed, around }: Tournament) =>
  around.all().find((other) => other.seed.name === seed.ticketsTo && other.phase === TourStatus.REGISTERING)

function children({ seed, around }: Tournament, { userId }: Account): ChildTournament[] | null {
  const satellites = around.all().filter((other) => other.seed.ticketsTo === seed.name && !other.endedAt)
  if (!satellites.length) return null
  return satellites.map((satellite) => ({
    ...linked(satellite),
    buyIn: inMoney(satellite.price.buyIn),
    entryFee: inMoney(satellite.price.fee),
    tournamentStartTime: satellite.startsAt,
    tournamentPlayerCount: satellite.entries,
    tournamentMaxPlayers: satellite.seed.room,
    tournamentStatus: lobbyStatus(satellite),
    registrationStatus: flag(satellite.entrantOf(userId)),
    noOfWinners: placesPaid(satellite),
  }))
}

// --- Figures ---

type Figures = TournamentLobbyFigures & TournamentDetailsResponse['details']

const seatsText = (seats: number) => (seats === 2 ? 'heads-up' : `${seats} to a table`)

function figures(tournament: Tournament): Figures {
  const { seed, price, level, phase, isRunning, levelMinutes, chips, variant, playing, entries } = tournament
  const { largest = '', average = '', smallest = '' } = stacks(tournament) ?? {}
  const isOnBreak = phase === TourStatus.ON_BREAK
  return {
    tournmentName: seed.name,
    tournmentDesc: `${variant.name}, ${seatsText(seed.seats)}. ${chips} chips, levels of ${levelMinutes} minutes.`,
    // During a break it still runs: that it rests stands in `isBreak`.
    tournmentStatus: lobbyStatus(tournament),
    tournmentCoinType: seed.needsTicket ? TICKET_COIN : 1,
    tournmentBuyIn: inMoney(price.buyIn),
    tournmentEntryFee: inMoney(price.fee),
    bountyTournament: flag(price.bounty),
    tournmentBountyAmount: inMoney(price.bounty),
    tournmentBountyEntryFee: inMoney(price.bountyFee),
    tournmentPrize: inMoney(poolOf(tournament)),
    tournmentMaxEntries: seed.room,
    tournmentStartTime: time(tournament.startsAt),
    tournmentEndTime: tournament.endedAt ? time(tournament.endedAt) : null,
    tournamentPauseTime: seed.marks?.twoDayTournament ? time(tournament.startsAt + FIRST_DAY) : null,
    tournamentResumeTime: seed.marks?.twoDayTournament ? time(tournament.startsAt + DAY) : null,
    timerTournament: flag(seed.endsAfter),
    tournamentEndLevel: seed.endsAfter ?? null,
    multiDay: seed.marks?.multiDay ?? 0,
    twoDayTournament: seed.marks?.twoDayTournament ?? 0,
    reEntryTournament: flag(seed.reEntry),
    tournmentAddOnCount: tournament.addOns,
    // Whoever comes back is an entry more, but no player more.
    tournmentRebuyInCount: tournament.rebuys + entries - tournament.entrants.length,
    smallestStake: smallest,
    averageStake: average,
    largestStake: largest,
    currentLevel: currentBlinds(tournament),
    nextBreak: isRunning && !isOnBreak ? minutesToBreak(tournament) : '',
    isBreak: isOnBreak ? '1' : '0',
    lateRegEndTime: lateMinutes(tournament),
    // Only the drawer beside a table asks for these.
    nextLevel: blindText(level + 1),
    nextLevelIn: levelMinutesLeft(tournament),
    tournmentRegPlayerCount: entries,
    activeTournamentPlayersCount: playing.length,
    lateRegAvailable: isLateOpen(tournament),
    addonAvailable: seed.addOn === true,
    rebuyAvailable: seed.rebuys !== undefined || seed.reEntry === true,
    rebuyCount: seed.rebuys?.each ?? 0,
  }
}
