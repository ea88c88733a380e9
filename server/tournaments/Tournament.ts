import type { TournamentStart } from '#poker/services/protocol/lobbyMessages'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import type { TournamentLobbyPush } from '#poker/services/protocol/tournamentDetails'
import { toCents, type Account } from '../accounts'
import type { RandomInt } from '../engine/deck'
import type { BotCharacter } from '../tables/bots'
import type { CashTable } from '../tables/CashTable'
import { VARIANTS, type Variant } from '../tables/options'
import { findHandPlayer } from '../tables/Play'
import type { Player } from '../tables/Player'
import type { TournamentSeed } from './seeds'

/** A player or bot in a tournament. Amounts of money are in cents. */
export type Entrant = {
  readonly account: Account
  readonly bot: BotCharacter | null
  /** Amount that the player gets back when they unregister before the start. */
  refund: number
  /** The player's table; null before the start and when the tournament is over for them. */
  table: CashTable | null
  /** The table where the tournament ended for the player, until they have received their result there. */
  resultAt: CashTable | null
  /**
   * Tables that the player was moved away from and may still have open. The value is whether the client has been told
   * to open the new table, which isn't possible while the old one is disconnected.
   */
  readonly movedFrom: Map<CashTable, boolean>
  /** Whether the player has left. They keep their seat and can return at any time. */
  hasLeft: boolean
  rebuys: number
  addOns: number
  /** Seconds left to answer a rebuy offer; 0 if there is none. */
  offer: number
  /** What to buy automatically: one or two rebuys at once, and the add-on. */
  auto: { rebuy: 0 | 1 | 2; addOn: boolean }
  knockouts: number
  bountyWon: number
  prize: number
  ticketWon: boolean
}

/** A player who has lost all chips in a hand, and their stack before the hand. */
export type Loser = { readonly entrant: Entrant; readonly openingStack: number }

/** A deal to share the prizes among the last players, and the players who agree to it. */
export type Deal = {
  /** Identifies the hand and the stacks for which the shares were calculated. */
  readonly fingerprint: string
  /** The players with chips, largest stack first, and the share of each in cents. */
  readonly players: readonly Entrant[]
  readonly amounts: readonly number[]
  /** All shares as one string. A client that agrees to a deal sends it back to identify the deal. */
  readonly terms: string
  /** User ids of the players whose clients have received these terms. */
  readonly receivers: Set<number>
  /**
   * The players who agree, by user id. The value is how many bets they had made since the first raise of the hand. If
   * that number grows, they no longer agree.
   */
  readonly consents: Map<number, number>
  /** Whether the other players were notified that one of them wants a deal. */
  isAnnounced: boolean
  /** The rows of the final deal. Kept for players who still have the popup open when the tables are empty. */
  finalRows?: { userId: number; dealStatus: boolean }[]
}

/** A client that has the tournament's lobby open. */
export type Visitor = { readonly account: Account; send: (message: TournamentLobbyPush) => void }

/** Settings, accounts and functions shared by all tournaments. */
export type TournamentContext = {
  /** "host:port" of the tables. */
  serverURL: string
  /** The operator's account, which receives the fees and pays for guaranteed prizes. */
  operatorAccount: Account
  /** The bots that play tournaments. */
  tournamentBots: readonly Account[]
  random: RandomInt
  /** Random source for the cards and the bots' actions, set by tests to make hands repeatable. */
  cardRandom?: RandomInt
  pace: number
  /** Real milliseconds per second of tournament time. */
  secondMs: number
  /** Returns whether the tournaments' clocks are running. Otherwise no hands are dealt. */
  areClocksRunning: () => boolean
  /** Sends a message through the main lobby that makes a player's client open their table. */
  sendTableStart: (account: Account, start: TournamentStart) => void
  /** Called after each broadcast at a table, to update its players who are in the lobby. */
  onTableActivity: (table: CashTable) => void
  getTournaments: () => readonly Tournament[]
  /** Tickets by user id. Each ticket is the name of a tournament. */
  tickets: Map<number, string[]>
}

/** The state of one tournament, from announcement to result. The logic is in the other modules of this folder. */
export class Tournament {
  readonly variant: Variant
  readonly chips: number
  readonly levelMinutes: number
  /** In cents, like all other amounts of money here. */
  readonly price: { buyIn: number; fee: number; bounty: number; bountyFee: number }

  /** A `TournamentStatusCode`. */
  phase: number
  /** Seconds left in this phase. During play, seconds left in the current level. */
  secondsLeft = 0
  level = 1
  startsAt = 0
  endedAt = 0

  /** All players who have entered. A player who has entered again is listed only once. */
  readonly entrants: Entrant[] = []
  /** Players for whom the tournament is over, last place first. At the end, this includes the winner. */
  readonly eliminatedEntrants: Entrant[] = []
  /** Players without chips who have no final place yet because some of them may still rebuy. Grouped by hand. */
  readonly losers: Loser[][] = []
  entries = 0
  rebuys = 0
  addOns = 0
  /** Sum of all buy-ins so far, without fees and bounties. Includes those for rebuys and add-ons. */
  collected = 0
  /** Bounty money that hasn't been paid out yet. */
  bounties = 0
  /** Prizes, first place first. Once they are set, no more entries, rebuys or add-ons are possible. */
  prizes: number[] | null = null

  /** The latest proposal for a deal among the last players; null until one of them has requested it. */
  deal: Deal | null = null

  readonly tables: CashTable[] = []
  /** Closed tables whose players were moved. Kept for clients that still have them open, and for the hand history. */
  readonly closedTables: CashTable[] = []
  readonly visitors = new Set<Visitor>()
  /** Whether anything shown in the tournament's lobby has changed since the last update. */
  hasChanged = false

  constructor(
    readonly id: number,
    readonly seed: TournamentSeed,
    readonly context: TournamentContext,
  ) {
    const { begins, gameId = 1, price = [0, 0], bounty = [0, 0], chips = 1500, levelMinutes = 2 } = seed
    this.variant = VARIANTS[gameId]
    this.chips = chips
    this.levelMinutes = levelMinutes
    this.price = {
      buyIn: toCents(price[0]),
      fee: toCents(price[1]),
      bounty: toCents(bounty[0]),
      bountyFee: toCents(bounty[1]),
    }
    this.phase = typeof begins === 'object' && 'never' in begins ? begins.never : TournamentStatusCode.REGISTERING
  }

  get gameId() {
    return this.seed.gameId ?? 1
  }
  /** Players who still have a seat. */
  get playing() {
    return this.entrants.filter(({ table }) => table !== null)
  }
  get isRunning() {
    return this.phase >= TournamentStatusCode.SEATING && this.phase <= TournamentStatusCode.ON_BREAK
  }

  findEntrant = (userId: number) => this.entrants.find(({ account }) => account.userId === userId)
  findTable = (roomId: number) => [...this.tables, ...this.closedTables].find((table) => table.roomId === roomId)

  close() {
    for (const table of [...this.tables, ...this.closedTables]) table.close()
    this.visitors.clear()
  }
}

/** Returns the price of an entry in cents, which is also the price of a rebuy or an add-on. */
export const getEntryPrice = ({ price: { buyIn, fee, bounty, bountyFee } }: Tournament) =>
  buyIn + fee + bounty + bountyFee

export const getSeatedPlayer = ({ table, account }: Entrant) => table?.findPlayer(account.userId)

/** Returns all chips that a player has at a table. During a hand, that includes the chips they have put in. */
export const getPlayerChips = ({ play }: CashTable, player: Player) =>
  player.stack + player.topUp + (findHandPlayer(play, player)?.total ?? 0)

export function getStack(entrant: Entrant) {
  const player = getSeatedPlayer(entrant)
  return player ? getPlayerChips(entrant.table!, player) : 0
}

/** Returns the remaining players, largest stack first. */
export const getPlayersByStack = ({ playing }: Tournament) => playing.toSorted((a, b) => getStack(b) - getStack(a))

/** Returns the current ranking: the remaining players by stack, then the others by place. */
export const getRanking = (tournament: Tournament) => [
  ...getPlayersByStack(tournament),
  ...tournament.eliminatedEntrants.toReversed(),
]
