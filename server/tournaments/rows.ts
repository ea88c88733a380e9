import type { TicketEntry, TournamentCount, TournamentEntry } from '#poker/services/protocol/lobbyMessages'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { inMoney, type Account } from '../accounts'
import { placesPaid, poolOf } from './prizes'
import { lateMinutes, lobbyStatus } from './status'
import { WELCOME } from './seeds'
import type { Surroundings, Tournament } from './Tournament'

const MINUTE = 60_000
const flag = (has: unknown) => (has ? 1 : 0)

const isRegistered = (tournament: Tournament, { userId }: Account) => {
  const entrant = tournament.entrantOf(userId)
  return entrant !== undefined && !tournament.out.includes(entrant)
}

/** A tournament as the lobby lists it; without a player as it looks to everybody. */
export function entryOf(tournament: Tournament, account?: Account): TournamentEntry {
  const { id, seed, price, around, variant, startsAt } = tournament
  const { marks = {} } = seed
  return {
    id,
    lobbyId: 2,
    gameId: tournament.gameId,
    filterType: seed.kind,
    tournamentName: seed.name,
    limitCheck: variant.potLimit ? 2 : 1,
    serverURL: around.serverURL,
    coinType: 1,
    maxPlayers: seed.seats,
    buyIn: inMoney(price.buyIn),
    entryFee: inMoney(price.fee),
    bountyTournament: flag(price.bounty),
    bountyAmount: inMoney(price.bounty),
    bountyEntryFee: inMoney(price.bountyFee),
    tournamentWinAmount: inMoney(poolOf(tournament)),
    noOfPlacesPaid: placesPaid(tournament),
    tournamentPlayerCount: tournament.entries,
    tournamentMaxPlayers: seed.room,
    tournamentStatus: lobbyStatus(tournament),
    registrationStatus: flag(account && isRegistered(tournament, account)),
    tournamentStartTime: startsAt,
    lateRegistrationEndTime: seed.lateUntil ? Math.max(Date.now(), startsAt) + lateMinutes(tournament) * MINUTE : 0,
    tournamentEndTime: tournament.endedAt,
    featured: marks.featured ?? 0,
    topOfLobbyDisplay: marks.topOfLobbyDisplay ?? 0,
    sitAndGo: flag(seed.begins === 'full'),
    timerTournament: flag(seed.endsAfter),
    multiDay: marks.multiDay ?? 0,
    twoDayTournament: marks.twoDayTournament ?? 0,
    dealMaking: flag(seed.deals),
    isRebuy: flag(seed.rebuys),
    isAddon: flag(seed.addOn),
    reEntryTournament: flag(seed.reEntry),
    winTheButton: flag(seed.winTheButton),
    parentTournamentId: around.all().find(({ seed: { name } }) => name === seed.ticketsTo)?.id ?? 0,
  }
}

/** What changes of it; its player's own state as well, for he may be out and in again. */
export const countOf = (tournament: Tournament, account?: Account): TournamentCount => ({
  id: tournament.id,
  registrationStatus: flag(account && isRegistered(tournament, account)),
  tournamentPlayerCount: tournament.entries,
  tournamentStatus: lobbyStatus(tournament),
  tournamentStartTime: tournament.startsAt,
  tournamentWinAmount: inMoney(poolOf(tournament)),
  noOfPlacesPaid: placesPaid(tournament),
})

/** A player's tickets: those to use, those he has used or came in with, and one whose time is over. */
export function ticketsOf({ all, tickets }: Surroundings, account: Account): TicketEntry[] {
  const ticketTo = (tournament: Tournament, more: Partial<TicketEntry> = {}): TicketEntry => ({
    ...entryOf(tournament, account),
    lateRegistrationEndTime: 0,
    regEndTime: tournament.startsAt,
    ...more,
  })
  const next = (name: string, more?: Partial<TicketEntry>) => {
    const tournament = all().findLast(({ seed }) => seed.name === name)
    return tournament ? [ticketTo(tournament, more)] : []
  }
  const isUsed = ({ seed, entrantOf }: Tournament) =>
    (seed.needsTicket || seed.name === WELCOME.entry) && entrantOf(account.userId)?.paid === 0
  return [
    ...(tickets.get(account.userId) ?? []).flatMap((name) => next(name, { registrationStatus: 0 })),
    ...all()
      .filter(isUsed)
      .map((tournament) => ticketTo(tournament)),
    ...next('Night Owl', { tournamentStatus: TourStatus.PAUSED, registrationStatus: 0 }),
  ]
}
