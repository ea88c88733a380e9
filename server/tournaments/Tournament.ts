import type { TournamentStart } from '#poker/services/protocol/lobbyMessages'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import type { TournamentLobbyPush } from '#poker/services/protocol/tournamentDetails'
import { inCents, type Account } from '../accounts'
import type { Chance } from '../engine/deck'
import type { BotCharacter } from '../tables/bots'
import type { CashTable } from '../tables/CashTable'
import { VARIANTS } from '../tables/options'
import { handOf } from '../tables/Play'
import type { Player } from '../tables/Player'
import type { TournamentSeed } from './seeds'

/** One player of the house or of ours in a tournament. Amounts of money are in cents. */
export type Entrant = {
  readonly account: Account
  readonly bot: BotCharacter | null
  /** What he gets back when he changes his mind before the start. */
  paid: number
  /** Where he sits; none before the start and once he is out. */
  table: CashTable | null
  /** Where he was thrown out, until he has surely read his result there. */
  resultAt: CashTable | null
  /** Where he sat before he was moved, until he knows of it, and whether he was told there: his line may be down just then. */
  readonly takenFrom: Map<CashTable, boolean>
  /** He has said goodbye; his seat stays, and he comes back when he wants to. */
  hasLeft: boolean
  rebuys: number
  addOns: number
  /** Seconds left to answer whether he buys in again. */
  offer: number
  /** Buys by himself: one rebuy, two at once, the add-on. */
  auto: { rebuy: 0 | 1 | 2; addOn: boolean }
  knockouts: number
  bountyWon: number
  prize: number
  ticketWon: boolean
}

/** One who has lost everything in a hand, and what he had before it. */
export type Loser = { readonly entrant: Entrant; readonly opening: number }

/** What the prizes come to when they are shared now, and who wants that. */
export type Deal = {
  /** The chips as they lay when this was worked out. */
  readonly chips: string
  /** Whoever has chips, most of them first, and what each gets. */
  readonly players: readonly Entrant[]
  readonly amounts: readonly number[]
  /** Who gets what, as one text: a consent names by it what it is about. */
  readonly terms: string
  /** User ids of those who know these figures, and of those who agree to them, with how often they had bet by then. */
  readonly readers: Set<number>
  readonly agreed: Map<number, number>
  /** The others have heard that somebody wants it. */
  isTold: boolean
  /** As it was made, for those who still look at it: the tables are empty by then. */
  made?: { userId: number; dealStatus: boolean }[]
}

/** Somebody who has the tournament's lobby open. */
export type Visitor = { readonly account: Account; push: (message: TournamentLobbyPush) => void }

/** What all tournaments share. */
export type Surroundings = {
  /** "host:port" of the tables. */
  serverURL: string
  /** Takes the fees and pays what was promised. */
  house: Account
  /** Players of the house who like tournaments. */
  regulars: readonly Account[]
  chance: Chance
  /** For tests that want their cards to repeat themselves. */
  cards?: Chance
  pace: number
  /** How long a second of a tournament lasts, in milliseconds. */
  second: number
  /** Nobody deals while nobody is here. */
  isOpen: () => boolean
  /** Calls a player to his table, wherever he is. */
  call: (account: Account, start: TournamentStart) => void
  /** Something has happened at a table, for players who are in the lobby meanwhile. */
  news: (table: CashTable) => void
  all: () => readonly Tournament[]
  /** A player's tickets, each by the name of its tournament. */
  tickets: Map<number, string[]>
}

/** One tournament from its announcement to its result. What happens in it stands in the modules beside it. */
export class Tournament {
  readonly variant: (typeof VARIANTS)[keyof typeof VARIANTS]
  readonly chips: number
  readonly levelMinutes: number
  /** Cents, as everything here that is money. */
  readonly price: { buyIn: number; fee: number; bounty: number; bountyFee: number }

  /** A `TourStatus`. */
  phase: number
  /** Seconds left of this phase; while playing, of this level. */
  secondsLeft = 0
  level = 1
  startsAt = 0
  endedAt = 0

  /** Everybody who has entered, once each. */
  readonly entrants: Entrant[] = []
  /** Those who are out, in the order of their leaving. */
  readonly out: Entrant[] = []
  /** Hand by hand, those without chips who have no place yet: some of them may still buy in again. */
  readonly losers: Loser[][] = []
  entries = 0
  rebuys = 0
  addOns = 0
  /** Buy-ins so far, and the bounties of those still playing. */
  collected = 0
  bounties = 0
  /** What each place wins, the first one first; nobody can enter or buy any more once this stands. */
  prizes: number[] | null = null

  /** What the last players would share, once one of them has asked. */
  deal: Deal | null = null

  readonly tables: CashTable[] = []
  /** Their players have moved on; whoever still looks at them may leave in peace. */
  readonly emptied: CashTable[] = []
  readonly visitors = new Set<Visitor>()
  /** Something that its visitors see has changed since they were last told. */
  isNews = false

  constructor(
    readonly id: number,
    readonly seed: TournamentSeed,
    readonly around: Surroundings,
  ) {
    const { begins, gameId = 1, price = [0, 0], bounty = [0, 0], chips = 1500, levelMinutes = 2 } = seed
    this.variant = VARIANTS[gameId]
    this.chips = chips
    this.levelMinutes = levelMinutes
    this.price = {
      buyIn: inCents(price[0]),
      fee: inCents(price[1]),
      bounty: inCents(bounty[0]),
      bountyFee: inCents(bounty[1]),
    }
    this.phase = typeof begins === 'object' && 'never' in begins ? begins.never : TourStatus.REGISTERING
  }

  get gameId() {
    return this.seed.gameId ?? 1
  }
  /** Those who still have a seat. */
  get playing() {
    return this.entrants.filter(({ table }) => table !== null)
  }
  get isRunning() {
    return this.phase >= TourStatus.SEATING && this.phase <= TourStatus.ON_BREAK
  }

  entrantOf = (userId: number) => this.entrants.find(({ account }) => account.userId === userId)
  tableOf = (roomId: number) => [...this.tables, ...this.emptied].find((table) => table.roomId === roomId)

  close() {
    for (const table of [...this.tables, ...this.emptied]) table.close()
    this.visitors.clear()
  }
}

/** What an entry costs; a rebuy and an add-on cost the same. */
export const priceOf = ({ price: { buyIn, fee, bounty, bountyFee } }: Tournament) => buyIn + fee + bounty + bountyFee

export const playerOf = ({ table, account }: Entrant) => table?.playerOf(account.userId)

/** All that a player owns at his table. What he has put into the pot counts until the hand is over. */
export const chipsOf = ({ play }: CashTable, player: Player) =>
  player.stack + player.topUp + (handOf(play, player)?.total ?? 0)

export function stackOf(entrant: Entrant) {
  const player = playerOf(entrant)
  return player ? chipsOf(entrant.table!, player) : 0
}

/** Those who still play, most chips first. */
export const standing = ({ playing }: Tournament) => playing.toSorted((one, other) => stackOf(other) - stackOf(one))

/** The order in which they stand now: those who still play, then whoever went out last. */
export const ranking = (tournament: Tournament) => [...standing(tournament), ...tournament.out.toReversed()]
