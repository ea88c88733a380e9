import { EventEmitter } from 'node:events'
import type { ChatLine } from '#poker/services/protocol/talk'
import type { TableMessage } from '#poker/services/protocol/tableMessages'
import { inCents, type Account, type Purse } from '../accounts'
import { potOf, type Stakes } from '../engine/betting'
import { secureChance, type Chance } from '../engine/deck'
import { cheapChance } from './bots'
import { VARIANTS, type TableOptions } from './options'
import type { Play } from './Play'
import type { PlayedHand } from './PlayedHand'
import type { Cancel, Player } from './Player'
import type { TournamentRules } from './TournamentRules'

/** Somebody who has the table open, seated or not. */
export type Viewer = {
  readonly account: Account
  /** Delivers a push; the table's number is added on the way. */
  send: (message: TableMessage) => void
  /** Calls back once his line has answered again; what was sent before has arrived. */
  whenHeard: (act: () => void) => void
  /** If his line has stood still: what was sent later, in milliseconds since 1970, he had not heard when he said his last word. */
  heardUntil?: number
  disconnect: () => void
}

/** At full speed a timer's own millisecond would be most of the game. */
function start(ms: number, act: () => void): Cancel {
  if (ms > 0) {
    const timer = setTimeout(act, ms)
    return () => clearTimeout(timer)
  }
  const immediate = setImmediate(act)
  return () => clearImmediate(immediate)
}

/**
 * One live table: its seats, its running hand and whoever looks on. What happens at it stands in the modules
 * beside it. "change" goes out when seats or the waiting list have changed, for the lobby's rows; "news" whenever the
 * table has something to say, for players who are in the lobby meanwhile.
 */
export class CashTable extends EventEmitter<{ change: []; news: [] }> {
  readonly roomId: number
  readonly variant: (typeof VARIANTS)[keyof typeof VARIANTS]
  /** Those of the next hand; in a tournament they rise. */
  stakes: Stakes
  readonly limits: { min: number; max: number }
  readonly purse: Purse
  readonly tournament: TournamentRules | null
  /** Shuffles the cards. */
  readonly chance: Chance
  /** Moves the bots. */
  readonly mood: Chance
  readonly turnSeconds: number
  readonly timeBankSeconds: number
  readonly reservationSeconds: number

  /** By seat number. */
  readonly seats: (Player | undefined)[]
  /** By user id: a player has the table open once. */
  readonly viewers = new Map<number, Viewer>()
  readonly waitingList: Account[] = []
  /** Ends the time that somebody without a line has to come back, by user id. */
  readonly linesAwaited = new Map<number, Cancel>()
  /** How players have left, by user id: with what, until when they have to bring it back, and after how many hands. */
  readonly leftWith = new Map<
    number,
    Pick<Player, 'seat' | 'stack' | 'hasMissedDeal' | 'askedAt'> & { until: number; hand: number }
  >()
  /** Accounts of the house's players, also of those who have left. */
  readonly botAccounts: Account[] = []
  readonly chat: ChatLine[] = []
  readonly muted = new Map<number, number>()
  readonly history: PlayedHand[] = []

  play: Play | null = null
  /** The next deal is on its way. */
  nextDeal: Cancel | null = null
  /** The seat that paid it last. */
  bigBlind = -1
  /** The seat that has the button in the next hand, where one wins it. */
  wonButton?: number
  handsPlayed = 0
  /** What the viewers were last told about the waiting list. */
  toldWaiting = ''
  private isClosed = false
  private readonly pending = new Set<Cancel>()

  constructor(readonly options: TableOptions) {
    super()
    const { gameId, maxPlayers, smallBlind, bigBlind, minBuyIn, maxBuyIn } = options
    this.roomId = options.roomId
    this.variant = VARIANTS[gameId]
    if (maxPlayers * this.variant.holeCards + 10 > 52) throw new Error(`${options.name}: too many seats for one deck`)
    this.stakes = {
      smallBlind: inCents(smallBlind),
      bigBlind: inCents(bigBlind),
      potLimit: this.variant.potLimit,
    }
    this.limits = { min: inCents(minBuyIn), max: inCents(maxBuyIn) }
    this.purse = options.lobbyId === 4 ? 'practiceBalance' : 'realBalance'
    this.tournament = options.tournament ?? null
    this.chance = options.chance ?? secureChance
    this.mood = options.chance ?? cheapChance
    this.turnSeconds = options.turnSeconds ?? 20
    this.timeBankSeconds = options.timeBankSeconds ?? 30
    this.reservationSeconds = options.reservationSeconds ?? 60
    this.seats = Array<undefined>(maxPlayers).fill(undefined)
  }

  /** Everybody on a seat, in the order of the seats. */
  get players() {
    return this.seats.filter((player) => player !== undefined)
  }
  playerOf = (userId: number) => this.players.find((player) => player.account.userId === userId)

  get isFull() {
    return this.players.length === this.seats.length
  }

  /** All chips on the table, in cents. */
  get chips() {
    const stacks = this.players.reduce((sum, player) => sum + player.stack + player.topUp, 0)
    return stacks + (this.play && !this.play.isSettled ? potOf(this.play.hand) : 0)
  }

  push(message: TableMessage, except?: number) {
    for (const viewer of this.viewers.values()) if (viewer.account.userId !== except) viewer.send(message)
    this.emit('news')
  }
  tell = (userId: number, message: TableMessage) => this.viewers.get(userId)?.send(message)
  tellEach(build: (account: Account) => TableMessage) {
    for (const viewer of this.viewers.values()) viewer.send(build(viewer.account))
    this.emit('news')
  }

  /** Does something later, unless it is cancelled or the table closes first. */
  after(ms: number, act: () => void): Cancel {
    if (this.isClosed) return () => {}
    const stop = start(ms, () => {
      this.pending.delete(cancel)
      act()
    })
    const cancel = () => {
      this.pending.delete(cancel)
      stop()
    }
    this.pending.add(cancel)
    return cancel
  }
  /** Like `after`, at the pace of the game. */
  paced = (ms: number, act: () => void) => this.after(ms * (this.options.pace ?? 1), act)

  close() {
    this.isClosed = true
    for (const cancel of this.pending) cancel()
    this.removeAllListeners()
    const viewers = [...this.viewers.values()]
    // Nobody is left who would have to hear of the others' leaving.
    this.viewers.clear()
    for (const viewer of viewers) viewer.disconnect()
  }
}
