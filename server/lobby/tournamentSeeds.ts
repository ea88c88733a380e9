import type { TournamentEntry } from '#poker/services/protocol/lobbyMessages'

/** When things happen, in minutes from the start of the server; the past is below zero. */
export type Schedule = { opens: number; starts: number; lateUntil?: number; ends: number }

/** Cancelled and paused tournaments stay what they are. */
export const CANCELLED = 6
export const PAUSED = 10

type Details = Partial<Omit<TournamentEntry, 'tournamentStatus'>>
export type TournamentSeed = Details & {
  tournamentName: string
  schedule: Schedule
  fixedStatus?: typeof CANCELLED | typeof PAUSED
}

const Kind = { GUARANTEED: 1, FREE: 2, TIMER: 3, BOUNTY: 4, SATELLITE: 5, SIT_AND_GO: 6, TICKET: 7, FLIGHT: 8 }
const HOUR = 60

/** Price, prizes and entries of a tournament: [buy-in, fee], [prize money, places paid], [entries, room for]. */
const numbers = (price: [number, number], prizes: [number, number], entries: [number, number]): Details => ({
  buyIn: price[0],
  entryFee: price[1],
  tournamentWinAmount: prizes[0],
  noOfPlacesPaid: prizes[1],
  tournamentPlayerCount: entries[0],
  tournamentMaxPlayers: entries[1],
})

/** One for each status, kind, variant, price range and feature that the lobby can filter. */
export const tournamentSeeds: TournamentSeed[] = [
  {
    ...numbers([100, 10], [25_000, 36], [214, 500]),
    tournamentName: 'Evening 25K',
    filterType: Kind.GUARANTEED,
    schedule: { opens: -3 * HOUR, starts: 45, lateUntil: 2 * HOUR, ends: 5 * HOUR },
    topOfLobbyDisplay: 1,
    featured: 1,
    reEntryTournament: 1,
  },
  {
    ...numbers([0, 0], [250, 20], [341, 1000]),
    tournamentName: 'Daily Freeroll',
    filterType: Kind.FREE,
    schedule: { opens: -2 * HOUR, starts: 20, lateUntil: 50, ends: 3 * HOUR },
  },
  {
    ...numbers([250, 25], [100_000, 0], [0, 2000]),
    tournamentName: 'Harvest Flight 1A',
    filterType: Kind.FLIGHT,
    schedule: { opens: 90, starts: 4 * HOUR, lateUntil: 6 * HOUR, ends: 10 * HOUR },
    multiDay: 1,
    twoDayTournament: 1,
  },
  {
    ...numbers([20, 2], [1_500, 9], [58, 200]),
    tournamentName: 'Half-Hour Clock',
    filterType: Kind.TIMER,
    schedule: { opens: -HOUR, starts: -6, lateUntil: 12, ends: 30 },
    timerTournament: 1,
    winTheButton: 1,
  },
  {
    ...numbers([10, 1], [60, 2], [3, 6]),
    tournamentName: 'Six-Seat Sprint',
    filterType: Kind.SIT_AND_GO,
    maxPlayers: 6,
    schedule: { opens: -5, starts: 24 * HOUR, ends: 25 * HOUR },
    sitAndGo: 1,
  },
  {
    ...numbers([25, 2.5], [0, 10], [44, 150]),
    tournamentName: 'Road to Harvest',
    filterType: Kind.SATELLITE,
    schedule: { opens: -HOUR, starts: 35, ends: 3 * HOUR },
  },
  {
    ...numbers([0, 0], [5_000, 12], [71, 120]),
    tournamentName: 'Ticket Final',
    filterType: Kind.TICKET,
    schedule: { opens: -HOUR, starts: 75, ends: 4 * HOUR },
    dealMaking: 1,
  },
  {
    ...numbers([50, 5], [4_000, 15], [86, 300]),
    tournamentName: 'Bounty Chase',
    filterType: Kind.BOUNTY,
    schedule: { opens: -HOUR, starts: HOUR, lateUntil: 2 * HOUR, ends: 4 * HOUR },
    bountyTournament: 1,
    bountyAmount: 25,
    bountyEntryFee: 2.5,
    registrationStatus: 1,
  },
  {
    ...numbers([1_000, 50], [80_000, 9], [82, 200]),
    tournamentName: 'High Tide Omaha',
    filterType: Kind.GUARANTEED,
    gameId: 2,
    schedule: { opens: -4 * HOUR, starts: -90, ends: 150 },
    dealMaking: 1,
  },
  {
    ...numbers([300, 20], [15_000, 9], [57, 200]),
    tournamentName: 'Early Bird',
    filterType: Kind.GUARANTEED,
    schedule: { opens: -8 * HOUR, starts: -6 * HOUR, ends: -15 },
  },
  {
    ...numbers([500, 40], [20_000, 6], [2, 100]),
    tournamentName: 'Six-Card Classic',
    filterType: Kind.GUARANTEED,
    gameId: 20,
    schedule: { opens: -5 * HOUR, starts: -HOUR, ends: 2 * HOUR },
    fixedStatus: CANCELLED,
  },
  {
    ...numbers([30, 3], [2_000, 9], [63, 150]),
    tournamentName: 'Five-Card Rebuy',
    filterType: Kind.GUARANTEED,
    gameId: 17,
    schedule: { opens: -5 * HOUR, starts: -2 * HOUR, ends: 2 * HOUR },
    fixedStatus: PAUSED,
    isRebuy: 1,
    isAddon: 1,
  },
]
