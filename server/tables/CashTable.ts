import { EventEmitter } from 'node:events'
import { HOLE_CARD_COUNTS } from '#poker/core/pokerVariants'
import type { ChatRecord } from '#poker/services/protocol/talk'
import type { TableMessage } from '#poker/services/protocol/tableMessages'
import { toCents, type Account, type BalanceType } from '../accounts'
import { getPotSize, type Stakes } from '../engine/betting'
import { secureRandomInt, type RandomInt } from '../engine/deck'
import { fastRandomInt } from './bots'
import { VARIANTS, type TableOptions, type Variant } from './options'
import type { Play } from './Play'
import type { PlayedHand } from './PlayedHand'
import type { Cancel, Player } from './Player'
import type { TournamentRules } from './TournamentRules'

/** The connection of a player who has the table open, seated or not. */
export type Viewer = {
  readonly account: Account
  /** Sends a message to the player, with the room id added. */
  send: (message: TableMessage) => void
  /**
   * Calls `callback` when the client has answered a ping that is sent after this call. By then, it has received all
   * earlier messages.
   */
  afterNextPong: (callback: () => void) => void
  /** Sends a ping, in addition to those that Socket.IO sends every few seconds. */
  ping: () => void
  /**
   * The time of the oldest ping that the client hadn't answered when its last request arrived, from
   * `performance.now()`; undefined if it had answered all. The client sent that request before it received this ping or
   * any later message.
   */
  unansweredPingAt?: number
  disconnect: () => void
}

/**
 * Starts a timer and returns a function that cancels it. Without a delay it uses `setImmediate`, because the minimum of
 * `setTimeout`, 1 ms, would slow down games without pauses.
 */
function startTimer(ms: number, callback: () => void): Cancel {
  if (ms > 0) {
    const timer = setTimeout(callback, ms)
    return () => clearTimeout(timer)
  }
  const immediate = setImmediate(callback)
  return () => clearImmediate(immediate)
}

/**
 * The state of a live table: its seats, its running hand and its viewers. The logic is in the other modules of this
 * folder. Emits "change" when the seats or the waiting list may have changed, so that the lobby can update the table's
 * row. Emits "activity" after each broadcast, so that the lobby can show players their new cards at this table.
 */
export class CashTable extends EventEmitter<{ change: []; activity: [] }> {
  readonly roomId: number
  readonly variant: Variant
  /** The stakes of the next hand. In a tournament, they depend on the level. */
  stakes: Stakes
  readonly buyInLimits: { min: number; max: number }
  readonly balanceType: BalanceType
  readonly tournament: TournamentRules | null
  /** Random source for the cards. */
  readonly cardRandom: RandomInt
  /** Random source for the bots. */
  readonly botRandom: RandomInt
  readonly turnSeconds: number
  readonly timeBankSeconds: number
  readonly reservationSeconds: number

  /** Players by seat number; undefined for a free seat. */
  readonly seats: (Player | undefined)[]
  /** Viewers by user id, because a player can only have the table open once. */
  readonly viewers = new Map<number, Viewer>()
  readonly waitingList: Account[] = []
  /** Functions that cancel the timeout of a disconnected player, by user id. */
  readonly reconnectTimeouts = new Map<number, Cancel>()
  /**
   * Players who have left their seat, by user id, with their state at that time. Until the time in `until`, the stack
   * can limit their next buy-in (see `getBuyInRange`). `hand` is the number of hands dealt at the table before they
   * left.
   */
  readonly formerPlayers = new Map<
    number,
    Pick<Player, 'seat' | 'stack' | 'hasMissedDeal' | 'promptedAt'> & { until: number; hand: number }
  >()
  /** Accounts of all bots, including those that have left. */
  readonly botAccounts: Account[] = []
  readonly chat: ChatRecord[] = []
  /** When muted players may write again, in milliseconds since 1970, by user id. */
  readonly mutedUntil = new Map<number, number>()
  readonly history: PlayedHand[] = []

  play: Play | null = null
  /** Cancels the scheduled deal; null if none is scheduled. */
  cancelNextDeal: Cancel | null = null
  /** The seat that paid the last big blind. */
  lastBigBlindSeat = -1
  /** The seat that gets the next button, in tournaments where the winner of a hand gets the button. */
  nextButtonSeat?: number
  handsPlayed = 0
  /** Whether the table was full, and who was waiting, when the viewers were last notified. */
  lastSentWaitingList = ''
  private isClosed = false
  private readonly timers = new Set<Cancel>()

  constructor(readonly options: TableOptions) {
    super()
    const { gameId, maxPlayers, smallBlind, bigBlind, minBuyIn, maxBuyIn } = options
    this.roomId = options.roomId
    this.variant = VARIANTS[gameId]
    if (maxPlayers * HOLE_CARD_COUNTS[gameId] + 10 > 52) throw new Error(`${options.name}: too many seats for one deck`)
    this.stakes = {
      smallBlind: toCents(smallBlind),
      bigBlind: toCents(bigBlind),
      potLimit: this.variant.potLimit,
    }
    this.buyInLimits = { min: toCents(minBuyIn), max: toCents(maxBuyIn) }
    this.balanceType = options.lobbyId === 4 ? 'practiceBalance' : 'realBalance'
    this.tournament = options.tournament ?? null
    this.cardRandom = options.random ?? secureRandomInt
    this.botRandom = options.random ?? fastRandomInt
    this.turnSeconds = options.turnSeconds ?? 20
    this.timeBankSeconds = options.timeBankSeconds ?? 30
    this.reservationSeconds = options.reservationSeconds ?? 60
    this.seats = Array<undefined>(maxPlayers).fill(undefined)
  }

  /** All players with a seat or a reservation, in the order of the seats. */
  get players() {
    return this.seats.filter((player) => player !== undefined)
  }
  findPlayer = (userId: number) => this.players.find((player) => player.account.userId === userId)

  get isFull() {
    return this.players.length === this.seats.length
  }

  /** All chips on the table, in cents. */
  get chips() {
    const stacks = this.players.reduce((sum, player) => sum + player.stack + player.topUp, 0)
    return stacks + (this.play && !this.play.isSettled ? getPotSize(this.play.hand) : 0)
  }

  broadcast(message: TableMessage, exceptUserId?: number) {
    for (const viewer of this.viewers.values()) if (viewer.account.userId !== exceptUserId) viewer.send(message)
    this.emit('activity')
  }
  /**
   * Pings a player's client and returns the time. Call this when the player's turn times out, and before sending them
   * something new to decide. Requests that arrive before the client has answered belong to an earlier decision (see
   * `isLateRequest`).
   */
  pingPlayer({ account }: Player) {
    this.viewers.get(account.userId)?.ping()
    return performance.now()
  }
  sendTo = (userId: number, message: TableMessage) => this.viewers.get(userId)?.send(message)
  sendToEach(createMessage: (account: Account) => TableMessage) {
    for (const viewer of this.viewers.values()) viewer.send(createMessage(viewer.account))
    this.emit('activity')
  }

  /** Calls `callback` after a delay, unless the returned function is called or the table closes first. */
  runAfter(ms: number, callback: () => void): Cancel {
    if (this.isClosed) return () => {}
    const cancelTimer = startTimer(ms, () => {
      this.timers.delete(cancel)
      callback()
    })
    const cancel = () => {
      this.timers.delete(cancel)
      cancelTimer()
    }
    this.timers.add(cancel)
    return cancel
  }
  /** Like `runAfter`, with the delay scaled by the table's pace. */
  runAfterPause = (ms: number, callback: () => void) => this.runAfter(ms * (this.options.pace ?? 1), callback)

  close() {
    this.isClosed = true
    for (const cancel of this.timers) cancel()
    this.removeAllListeners()
    const viewers = [...this.viewers.values()]
    // Clear the viewers first, so that they aren't notified when the others leave.
    this.viewers.clear()
    for (const viewer of viewers) viewer.disconnect()
  }
}
