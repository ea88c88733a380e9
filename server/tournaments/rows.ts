import type { TicketEntry, TournamentRowUpdate, TournamentEntry } from '#poker/services/protocol/lobbyMessages'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { centsToMoney, type Account } from '../accounts'
import { countPaidPlaces, getPrizePool } from './prizes'
import { getLateRegistrationMinutesLeft, getLobbyStatus } from './status'
import { WELCOME_GIFTS } from './seeds'
import type { TournamentContext, Tournament } from './Tournament'

const MINUTE = 60_000
const toFlag = (value: unknown) => (value ? 1 : 0)

const isRegistered = (tournament: Tournament, { userId }: Account) => {
  const entrant = tournament.findEntrant(userId)
  return entrant !== undefined && !tournament.eliminatedEntrants.includes(entrant)
}

/** Returns a tournament's row in the lobby. Without an account, `registrationStatus` is 0. */
export function createTournamentRow(tournament: Tournament, account?: Account): TournamentEntry {
  const { id, seed, price, context, variant, startsAt } = tournament
  const { marks = {} } = seed
  return {
    id,
    lobbyId: 2,
    gameId: tournament.gameId,
    filterType: seed.kind,
    tournamentName: seed.name,
    limitCheck: variant.potLimit ? 2 : 1,
    serverURL: context.serverURL,
    coinType: 1,
    maxPlayers: seed.seats,
    buyIn: centsToMoney(price.buyIn),
    entryFee: centsToMoney(price.fee),
    bountyTournament: toFlag(price.bounty),
    bountyAmount: centsToMoney(price.bounty),
    bountyEntryFee: centsToMoney(price.bountyFee),
    tournamentWinAmount: centsToMoney(getPrizePool(tournament)),
    noOfPlacesPaid: countPaidPlaces(tournament),
    tournamentPlayerCount: tournament.entries,
    tournamentMaxPlayers: seed.room,
    tournamentStatus: getLobbyStatus(tournament),
    registrationStatus: toFlag(account && isRegistered(tournament, account)),
    tournamentStartTime: startsAt,
    lateRegistrationEndTime: seed.lateUntil
      ? Math.max(Date.now(), startsAt) + getLateRegistrationMinutesLeft(tournament) * MINUTE
      : 0,
    tournamentEndTime: tournament.endedAt,
    featured: marks.featured ?? 0,
    topOfLobbyDisplay: marks.topOfLobbyDisplay ?? 0,
    sitAndGo: toFlag(seed.begins === 'full'),
    timerTournament: toFlag(seed.endsAfter),
    multiDay: marks.multiDay ?? 0,
    twoDayTournament: marks.twoDayTournament ?? 0,
    dealMaking: toFlag(seed.deals),
    isRebuy: toFlag(seed.rebuys),
    isAddon: toFlag(seed.addOn),
    reEntryTournament: toFlag(seed.reEntry),
    winTheButton: toFlag(seed.winTheButton),
    parentTournamentId: context.getTournaments().find(({ seed: { name } }) => name === seed.ticketsTo)?.id ?? 0,
  }
}

/** Returns the update for a row. It includes the registration, because eliminated players may enter again. */
export const createTournamentRowUpdate = (tournament: Tournament, account?: Account): TournamentRowUpdate => ({
  id: tournament.id,
  registrationStatus: toFlag(account && isRegistered(tournament, account)),
  tournamentPlayerCount: tournament.entries,
  tournamentStatus: getLobbyStatus(tournament),
  tournamentStartTime: tournament.startsAt,
  tournamentWinAmount: centsToMoney(getPrizePool(tournament)),
  noOfPlacesPaid: countPaidPlaces(tournament),
})

/**
 * Returns a player's tickets: the unused ones, those used for listed tournaments (including the free first entry), and
 * an expired one.
 */
export function getTickets({ getTournaments, tickets }: TournamentContext, account: Account): TicketEntry[] {
  const createTicket = (tournament: Tournament, changes: Partial<TicketEntry> = {}): TicketEntry => ({
    ...createTournamentRow(tournament, account),
    lateRegistrationEndTime: 0,
    regEndTime: tournament.startsAt,
    ...changes,
  })
  const createTicketsByName = (tournamentName: string, changes?: Partial<TicketEntry>) => {
    const tournament = getTournaments().findLast(({ seed }) => seed.name === tournamentName)
    return tournament ? [createTicket(tournament, changes)] : []
  }
  const isUsed = ({ seed, findEntrant }: Tournament) =>
    (seed.needsTicket || seed.name === WELCOME_GIFTS.entry) && findEntrant(account.userId)?.refund === 0
  return [
    ...(tickets.get(account.userId) ?? []).flatMap((name) => createTicketsByName(name, { registrationStatus: 0 })),
    ...getTournaments()
      .filter(isUsed)
      .map((tournament) => createTicket(tournament)),
    ...createTicketsByName('Night Owl', { tournamentStatus: TournamentStatusCode.PAUSED, registrationStatus: 0 }),
  ]
}
