import type { GameId } from '#poker/core/pokerVariants'
import type { TournamentEntry } from '#poker/services/protocol/lobbyMessages'
import { TournamentType, type TournamentTypeCode, TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'

/** The settings of a tournament. Amounts are in currency units, times in minutes. */
export type TournamentSeed = {
  name: string
  /** Decides the tab in the lobby. */
  kind: TournamentTypeCode
  gameId?: GameId
  /** Seats per table. */
  seats: number
  /** Maximum number of entries. */
  room: number
  price?: [buyIn: number, fee: number]
  bounty?: [amount: number, fee: number]
  /** Minimum prize pool. The operator adds what the buy-ins don't cover. */
  guaranteed?: number
  /**
   * When the tournament starts: when it's full, or in `in` minutes and then every `every` minutes. With `never`, it's
   * only listed with this `TournamentStatusCode`.
   */
  begins: 'full' | { in: number; every: number } | { never: number }

  /** Starting stack in chips. */
  chips?: number
  levelMinutes?: number
  /** The last level in which late registration is open. */
  lateUntil?: number
  /** Eliminated players may enter again during late registration. */
  reEntry?: boolean
  /** Each player can buy `each` rebuys, until the end of level `until`. */
  rebuys?: { until: number; each: number }
  /** Players can buy extra chips once, in the first break. */
  addOn?: boolean
  /** The last level. After it, the prize pool is split in proportion to the stacks. */
  endsAfter?: number
  /** The winner of a hand gets the next button. */
  winTheButton?: boolean
  /** Name of the tournament that the prizes are tickets for. */
  ticketsTo?: string
  /** Players can only enter with a ticket. */
  needsTicket?: boolean
  /** The players at the final table may agree to share the prizes. */
  deals?: boolean
  /** Properties that only affect how the lobby lists, filters and describes the tournament, not how it is played. */
  marks?: Partial<Pick<TournamentEntry, 'featured' | 'topOfLobbyDisplay' | 'multiDay' | 'twoDayTournament'>>
}

const START_INTERVAL_MINUTES = 16
const MINUTES_PER_DAY = 24 * 60

/**
 * The default tournaments. At least one starts every two minutes, and each of the lobby's filters matches at least one.
 */
export const defaultTournaments: TournamentSeed[] = [
  {
    name: 'Duel',
    kind: TournamentType.SIT_AND_GO,
    seats: 2,
    room: 2,
    price: [20, 1],
    begins: 'full',
    chips: 1000,
  },
  { name: 'Six-Seat Sprint', kind: TournamentType.SIT_AND_GO, seats: 6, room: 6, price: [10, 1], begins: 'full' },
  {
    name: 'Daily Freeroll',
    kind: TournamentType.FREE,
    seats: 6,
    room: 18,
    guaranteed: 250,
    begins: { in: 2, every: START_INTERVAL_MINUTES },
    lateUntil: 3,
  },
  {
    name: 'Bounty Chase',
    kind: TournamentType.BOUNTY,
    seats: 6,
    room: 12,
    price: [50, 5],
    bounty: [25, 2.5],
    begins: { in: 4, every: START_INTERVAL_MINUTES },
    lateUntil: 3,
  },
  {
    name: 'Rebuy Rush',
    kind: TournamentType.GUARANTEED,
    gameId: 17,
    seats: 6,
    room: 12,
    price: [30, 3],
    guaranteed: 500,
    begins: { in: 6, every: START_INTERVAL_MINUTES },
    lateUntil: 3,
    rebuys: { until: 5, each: 3 },
    addOn: true,
  },
  {
    name: 'Early Bird',
    kind: TournamentType.GUARANTEED,
    seats: 9,
    room: 18,
    price: [300, 20],
    guaranteed: 5000,
    begins: { in: 8, every: START_INTERVAL_MINUTES },
    lateUntil: 2,
  },
  {
    name: 'Road to Harvest',
    kind: TournamentType.SATELLITE,
    seats: 6,
    room: 12,
    price: [25, 2.5],
    begins: { in: 10, every: START_INTERVAL_MINUTES },
    ticketsTo: 'Ticket Final',
  },
  {
    name: 'Evening 25K',
    kind: TournamentType.GUARANTEED,
    seats: 9,
    room: 18,
    price: [1000, 50],
    guaranteed: 25_000,
    begins: { in: 12, every: START_INTERVAL_MINUTES },
    lateUntil: 3,
    reEntry: true,
    marks: { featured: 1, topOfLobbyDisplay: 1 },
  },
  {
    name: 'Ticket Final',
    kind: TournamentType.TICKET,
    seats: 9,
    room: 18,
    guaranteed: 2000,
    begins: { in: 14, every: START_INTERVAL_MINUTES },
    needsTicket: true,
  },
  {
    name: 'Half-Hour Clock',
    kind: TournamentType.TIMER,
    seats: 6,
    room: 18,
    price: [20, 2],
    begins: { in: 0, every: START_INTERVAL_MINUTES },
    lateUntil: 6,
    endsAfter: 15,
    winTheButton: true,
  },
  {
    name: 'High Tide Omaha',
    kind: TournamentType.GUARANTEED,
    gameId: 2,
    seats: 6,
    room: 12,
    price: [100, 10],
    guaranteed: 1500,
    begins: { in: 0, every: START_INTERVAL_MINUTES },
    deals: true,
  },
  {
    name: 'Harvest Feast',
    kind: TournamentType.GUARANTEED,
    seats: 9,
    room: 900,
    price: [200, 15],
    guaranteed: 10_000,
    begins: { in: MINUTES_PER_DAY, every: MINUTES_PER_DAY },
  },
  {
    name: 'Harvest Flight 1A',
    kind: TournamentType.FLIGHT,
    seats: 9,
    room: 2000,
    price: [250, 25],
    guaranteed: 100_000,
    begins: { never: TournamentStatusCode.ANNOUNCED },
    marks: { multiDay: 1, twoDayTournament: 1 },
  },
  {
    name: 'Night Owl',
    kind: TournamentType.GUARANTEED,
    seats: 9,
    room: 18,
    price: [75, 5],
    guaranteed: 1000,
    begins: { never: TournamentStatusCode.FINISHED },
  },
  {
    name: 'Six-Card Classic',
    kind: TournamentType.GUARANTEED,
    gameId: 20,
    seats: 6,
    room: 100,
    price: [500, 40],
    guaranteed: 20_000,
    begins: { never: TournamentStatusCode.CANCELLED },
  },
  {
    name: 'Two-Day Masters',
    kind: TournamentType.GUARANTEED,
    seats: 9,
    room: 150,
    price: [400, 30],
    guaranteed: 50_000,
    begins: { never: TournamentStatusCode.PAUSED },
    marks: { twoDayTournament: 1 },
  },
]

/** New players are registered for the first tournament, and get a ticket for the second. */
export const WELCOME_GIFTS = { entry: 'Harvest Feast', ticket: 'Ticket Final' }
