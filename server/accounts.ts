import { EventEmitter } from 'node:events'
import type { ThemeFields } from '#poker/core/ThemeEngineObject'
import type { CustomBetChoice, CustomBetOptions } from '#poker/services/protocol/preferences'
import type { NotesByName } from '#poker/services/protocol/talk'

/** The two balances of an account: real money and practice chips. */
export type BalanceType = 'realBalance' | 'practiceBalance'

export type AccountDetails = {
  userId: number
  userName: string
  avatarNumber?: number
  realBalance: number
  practiceBalance: number
  /** Whether the player can warn and mute others in the chat, and delete messages. */
  isModerator?: boolean
}

export type Preferences = ThemeFields & { customBet: CustomBetChoice }

/** Options for the bet presets, ascending, with "max" last. The client adds the "%" to postflop options. */
export const BET_OPTIONS: CustomBetOptions = {
  preFlop: { 1: '2x', 2: '2.5x', 3: '3x', 4: '4x', 5: '5x', 6: 'max' },
  postFlop: { 1: '25', 2: '33', 3: '50', 4: '67', 5: '75', 6: '100', 7: 'max' },
}

const createDefaultPreferences = (): Preferences => ({
  showBBDetails: 0,
  showAutoTableSwitching: 0,
  seatPreferenceDetails: null,
  vibration: 1,
  soundType: 1,
  backGroundType: 0,
  tableType: 0,
  backCardType: 0,
  frontCardType: 0,
  autoMuck: 0,
  orientation: 0,
  showHandStrength: 1,
  customBet: {
    blind: 1,
    preFlop: { 1: '2x', 2: '3x', 3: '4x', 4: 'max' },
    postFlop: { 1: '33%', 2: '50%', 3: '75%', 4: 'max' },
  },
})

/**
 * Totals over all of a player's hands, from which statistics such as VPIP are calculated. `putMoneyIn` counts the hands
 * in which the player called or raised before the flop.
 */
export type HandCounts = Record<
  | 'hands'
  | 'putMoneyIn'
  | 'raisedPreflop'
  | 'threeBetChances'
  | 'threeBets'
  | 'facedThreeBets'
  | 'foldedToThreeBet'
  | 'continuationChances'
  | 'continuations'
  | 'facedContinuations'
  | 'foldedToContinuation'
  | 'stealChances'
  | 'steals'
  | 'checkRaiseChances'
  | 'checkRaises'
  | 'flopsSeen'
  | 'showdowns'
  | 'showdownsWon',
  number
>

export const createEmptyHandCounts = (): HandCounts => ({
  hands: 0,
  putMoneyIn: 0,
  raisedPreflop: 0,
  threeBetChances: 0,
  threeBets: 0,
  facedThreeBets: 0,
  foldedToThreeBet: 0,
  continuationChances: 0,
  continuations: 0,
  facedContinuations: 0,
  foldedToContinuation: 0,
  stealChances: 0,
  steals: 0,
  checkRaiseChances: 0,
  checkRaises: 0,
  flopsSeen: 0,
  showdowns: 0,
  showdownsWon: 0,
})

/** A player's tournament record. Winnings are in currency units, not cents. */
export type Career = Record<'tournamentsPlayed' | 'tournamentsWon' | 'tournamentsCashed' | 'totalWinnings', number>
export const createEmptyCareer = (): Career => ({
  tournamentsPlayed: 0,
  tournamentsWon: 0,
  tournamentsCashed: 0,
  totalWinnings: 0,
})

export const toCents = (amount: number) => Math.round(amount * 100)
export const centsToMoney = (cents: number) => cents / 100

/** A player's account, shared by all their sessions and tables. */
export class Account {
  readonly userId: number
  userName: string
  avatarNumber: number
  readonly isModerator: boolean
  preferences = createDefaultPreferences()
  /** The player's notes, by player name. Has no prototype, because a player can be called "constructor". */
  readonly notes: NotesByName = Object.create(null) as NotesByName
  readonly counts = createEmptyHandCounts()
  readonly career = createEmptyCareer()
  private readonly cents: Record<BalanceType, number>

  constructor(
    details: AccountDetails,
    private readonly onBalanceChange: (account: Account) => void = () => {},
  ) {
    this.userId = details.userId
    this.userName = details.userName
    this.avatarNumber = details.avatarNumber ?? (details.userId % 8) + 1
    this.isModerator = details.isModerator ?? false
    this.cents = { realBalance: toCents(details.realBalance), practiceBalance: toCents(details.practiceBalance) }
  }

  get realBalance() {
    return centsToMoney(this.cents.realBalance)
  }
  get practiceBalance() {
    return centsToMoney(this.cents.practiceBalance)
  }

  /** Returns a balance in whole cents, the unit used at the tables. */
  getBalance = (balanceType: BalanceType) => this.cents[balanceType]

  /** Adds cents to a balance, or subtracts them if negative. Throws if the result would be negative or a fraction. */
  changeBalance(balanceType: BalanceType, cents: number) {
    if (!Number.isSafeInteger(cents) || this.cents[balanceType] + cents < 0) {
      throw new Error(`${cents} cents cannot be moved to or from the balance of ${this.userId}`)
    }
    if (cents === 0) return
    this.cents[balanceType] += cents
    this.onBalanceChange(this)
  }
}

/**
 * All accounts and their sessions. Emits "balance" with the account when a balance changes, and "signOut" with the
 * session id when a session ends.
 */
export class Accounts extends EventEmitter<{ balance: [Account]; signOut: [string] }> {
  private readonly sessions = new Map<string, Account>()
  private readonly byId = new Map<number, Account>()

  constructor() {
    super()
    // No listener limit, because every open connection listens for the end of its session.
    this.setMaxListeners(0)
  }

  /** Creates a session. A returning player keeps their balances and preferences. */
  signIn(sessionId: string, details: AccountDetails): Account {
    const existing = this.byId.get(details.userId)
    const account = existing ?? new Account(details, (changed) => this.emit('balance', changed))
    this.byId.set(account.userId, account)
    this.sessions.set(sessionId, account)
    return account
  }

  signOut(sessionId: string) {
    if (this.sessions.delete(sessionId)) this.emit('signOut', sessionId)
  }

  /** Ends all sessions that the same player opened before this one. */
  endOlderSessions(sessionId: string) {
    const account = this.sessions.get(sessionId)
    for (const [older, owner] of this.sessions) {
      if (older === sessionId) return
      if (owner === account) this.signOut(older)
    }
  }

  findBySession = (sessionId: string) => this.sessions.get(sessionId)
  findByUserId = (userId: number) => this.byId.get(userId)
  getAccounts = () => [...this.byId.values()]
}
