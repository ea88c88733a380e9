import type { TournamentEntry } from '#poker/services/protocol/lobbyMessages'
import { TourKind, TourStatus } from '#poker/services/protocol/tournamentCodes'
import type { GameId } from '../tables/options'

/** Amounts are in money, times in minutes. */
export type TournamentSeed = {
  name: string
  kind: number
  gameId?: GameId
  /** Seats at a table, and room for so many entries. */
  seats: number
  room: number
  /** Buy-in and fee. */
  price?: [buyIn: number, fee: number]
  bounty?: [amount: number, fee: number]
  /** The house adds what the buy-ins lack. */
  guaranteed?: number
  /** It begins when it is full, or so soon and then again and again; or it is only on show, with this status. */
  begins: 'full' | { in: number; every: number } | { never: number }

  /** Chips to begin with. */
  chips?: number
  levelMinutes?: number
  /** Latecomers may enter until the end of this level. */
  lateUntil?: number
  /** Whoever is out may enter once more while latecomers may. */
  reEntry?: boolean
  rebuys?: { until: number; each: number }
  /** Once more chips in the first break. */
  addOn?: boolean
  /** Ends with this level; then the stacks share the prizes. */
  endsAfter?: number
  /** The next button goes to whoever won the hand. */
  winTheButton?: boolean
  /** The first places win a ticket to this tournament. */
  ticketsTo?: string
  /** Only a ticket opens it. */
  needsTicket?: boolean
  /** At the last table the players may agree to share the prizes. */
  deals?: boolean
  /** What the lobby's filters look for and nobody plays by. */
  marks?: Partial<Pick<TournamentEntry, 'featured' | 'topOfLobbyDisplay' | 'multiDay' | 'twoDayTournament'>>
}

const EVERY = 16
const DAY = 24 * 60

/** Every other minute one of them begins; each kind, variant, price range and feature of the lobby's filters is there. */
export const usualTournaments: TournamentSeed[] = [
  { name: 'Duel', kind: TourKind.SIT_AND_GO, seats: 2, room: 2, price: [20, 1], begins: 'full', chips: 1000 },
  { name: 'Six-Seat Sprint', kind: TourKind.SIT_AND_GO, seats: 6, room: 6, price: [10, 1], begins: 'full' },
  {
    name: 'Daily Freeroll',
    kind: TourKind.FREE,
    seats: 6,
    room: 18,
    guaranteed: 250,
    begins: { in: 2, every: EVERY },
    lateUntil: 3,
  },
  {
    name: 'Bounty Chase',
    kind: TourKind.BOUNTY,
    seats: 6,
    room: 12,
    price: [50, 5],
    bounty: [25, 2.5],
    begins: { in: 4, every: EVERY },
    lateUntil: 3,
  },
  {
    name: 'Rebuy Rush',
    kind: TourKind.GUARANTEED,
    gameId: 17,
    seats: 6,
    room: 12,
    price: [30, 3],
    guaranteed: 500,
    begins: { in: 6, every: EVERY },
    lateUntil: 3,
    rebuys: { until: 5, each: 3 },
    addOn: true,
  },
  {
    name: 'Early Bird',
    kind: TourKind.GUARANTEED,
    seats: 9,
    room: 18,
    price: [300, 20],
    guaranteed: 5000,
    begins: { in: 8, every: EVERY },
    lateUntil: 2,
  },
  {
    name: 'Road to Harvest',
    kind: TourKind.SATELLITE,
    seats: 6,
    room: 12,
    price: [25, 2.5],
    begins: { in: 10, every: EVERY },
    ticketsTo: 'Ticket Final',
  },
  {
    name: 'Evening 25K',
    kind: TourKind.GUARANTEED,
    seats: 9,
    room: 18,
    price: [1000, 50],
    guaranteed: 25_000,
    begins: { in: 12, every: EVERY },
    lateUntil: 3,
    reEntry: true,
    marks: { featured: 1, topOfLobbyDisplay: 1 },
  },
  {
    name: 'Ticket Final',
    kind: TourKind.TICKET,
    seats: 9,
    room: 18,
    guaranteed: 2000,
    begins: { in: 14, every: EVERY },
    needsTicket: true,
  },
  {
    name: 'Half-Hour Clock',
    kind: TourKind.TIMER,
    seats: 6,
    room: 18,
    price: [20, 2],
    begins: { in: 0, every: EVERY },
    lateUntil: 6,
    endsAfter: 15,
    winTheButton: true,
  },
  {
    name: 'High Tide Omaha',
    kind: TourKind.GUARANTEED,
    gameId: 2,
    seats: 6,
    room: 12,
    price: [100, 10],
    guaranteed: 1500,
    begins: { in: 0, every: EVERY },
    deals: true,
  },
  {
    name: 'Harvest Feast',
    kind: TourKind.GUARANTEED,
    seats: 9,
    room: 900,
    price: [200, 15],
    guaranteed: 10_000,
    begins: { in: DAY, every: DAY },
  },
  {
    name: 'Harvest Flight 1A',
    kind: TourKind.FLIGHT,
    seats: 9,
    room: 2000,
    price: [250, 25],
    guaranteed: 100_000,
    begins: { never: TourStatus.ANNOUNCED },
    marks: { multiDay: 1, twoDayTournament: 1 },
  },
  {
    name: 'Night Owl',
    kind: TourKind.GUARANTEED,
    seats: 9,
    room: 18,
    price: [75, 5],
    guaranteed: 1000,
    begins: { never: TourStatus.FINISHED },
  },
  {
    name: 'Six-Card Classic',
    kind: TourKind.GUARANTEED,
    gameId: 20,
    seats: 6,
    room: 100,
    price: [500, 40],
    guaranteed: 20_000,
    begins: { never: TourStatus.CANCELLED },
  },
  {
    name: 'Two-Day Masters',
    kind: TourKind.GUARANTEED,
    seats: 9,
    room: 150,
    price: [400, 30],
    guaranteed: 50_000,
    begins: { never: TourStatus.PAUSED },
    marks: { twoDayTournament: 1 },
  },
]

/** Every new player finds himself registered here, and a ticket to the other in his pocket. */
export const WELCOME = { entry: 'Harvest Feast', ticket: 'Ticket Final' }
