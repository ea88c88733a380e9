import type { TicketEntry, TournamentCount, TournamentEntry } from '#poker/services/protocol/lobbyMessages'
import { inMoney, type Account } from '../accounts'
import { placesPaid, poolOf } from './prizes'
import { lateMinutes, lobbyStatus } from './status'
import { OnShow, WELCOME } from './seeds'
import type { Tournament } from './Tournament'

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

export const countOf = (tournament: Tournament): TournamentCount => ({
  id: tournament.id,
  tournamentPlayerCount: tournament.entries,
  tournamentStatus: lobbyStatus(tournament),
  tournamentStartTime: tournament.startsAt,
})

/** A player's tickets: one to use or used, the one he came in with, and one whose time is over. */
export function ticketsOf(all: readonly Tournament[], account: Account): TicketEntry[] {
  const tickets: TicketEntry[] = []
  const add = (name: string, more: Partial<TicketEntry> = {}) => {
    const tournament = all.findLast(({ seed }) => seed.name === name)
    if (!tournament) return
    const entry = entryOf(tournament, account)
    tickets.push({ ...entry, lateRegistrationEndTime: 0, regEndTime: tournament.startsAt, ...more })
  }
  const holds = all.some(({ around, seed }) => around.tickets.get(account.userId)?.has(seed.name))
  const hasUsed = all.some((tournament) => tournament.seed.needsTicket && tournament.entrantOf(account.userId))
  if (holds || hasUsed) add(WELCOME.ticket)
  add(WELCOME.entry)
  add('Night Owl', { tournamentStatus: OnShow.PAUSED, registrationStatus: 0, regEndTime: Date.now() - 360 * MINUTE })
  return tickets
}
