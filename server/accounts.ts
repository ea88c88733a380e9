import { EventEmitter } from 'node:events'
import type { ThemeFields } from '#poker/core/ThemeEngineObject'
import type { CustomBetChoice, CustomBetOptions } from '#poker/services/protocol/preferences'
import type { NotesByName } from '#poker/services/protocol/talk'

/** Real money, or the chips of the practice tables. */
export type Purse = 'realBalance' | 'practiceBalance'

export type AccountDetails = {
  userId: number
  userName: string
  avatarNumber?: number
  realBalance: number
  practiceBalance: number
  /** May warn and mute others in the chat. */
  isModerator?: boolean
}

export type Preferences = ThemeFields & { customBet: CustomBetChoice }

export const BET_OPTIONS: CustomBetOptions = {
  preFlop: { 1: '2x', 2: '2.5x', 3: '3x', 4: '4x', 5: '5x', 6: 'max' },
  postFlop: { 1: '25', 2: '33', 3: '50', 4: '67', 5: '75', 6: '100', 7: 'max' },
}

const newPreferences = (): Preferences => ({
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

/** What a player has done in all his hands; the percentages of his statistics are made from it. */
export type Counts = Record<
  | 'hands'
  | 'putIn'
  | 'raisedFirst'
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

export const noCounts = (): Counts => ({
  hands: 0,
  putIn: 0,
  raisedFirst: 0,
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

/** What he has done in tournaments; winnings are in money. */
export type Career = Record<'tournamentsPlayed' | 'tournamentsWon' | 'tournamentsCashed' | 'totalWinnings', number>
export const noCareer = (): Career => ({
  tournamentsPlayed: 0,
  tournamentsWon: 0,
  tournamentsCashed: 0,
  totalWinnings: 0,
})

export const inCents = (amount: number) => Math.round(amount * 100)
export const inMoney = (cents: number) => cents / 100

/** One player, at however many tables and however many times signed in. */
export class Account {
  readonly userId: number
  userName: string
  avatarNumber: number
  readonly isModerator: boolean
  preferences = newPreferences()
  /** His notes about others, by their names; somebody may be called "constructor". */
  readonly notes: NotesByName = Object.create(null) as NotesByName
  readonly counts = noCounts()
  readonly career = noCareer()
  private readonly cents: Record<Purse, number>

  constructor(
    details: AccountDetails,
    private readonly onBalance: (account: Account) => void = () => {},
  ) {
    this.userId = details.userId
    this.userName = details.userName
    this.avatarNumber = details.avatarNumber ?? (details.userId % 8) + 1
    this.isModerator = details.isModerator ?? false
    this.cents = { realBalance: inCents(details.realBalance), practiceBalance: inCents(details.practiceBalance) }
  }

  get realBalance() {
    return inMoney(this.cents.realBalance)
  }
  get practiceBalance() {
    return inMoney(this.cents.practiceBalance)
  }

  /** In whole cents, like everything a table reckons with. */
  balance = (purse: Purse) => this.cents[purse]

  /** Adds cents to a balance or, below zero, takes them; it never falls below nothing. */
  move(purse: Purse, cents: number) {
    if (!Number.isSafeInteger(cents) || this.cents[purse] + cents < 0) {
      throw new Error(`${cents} cents cannot be moved to or from the balance of ${this.userId}`)
    }
    if (cents === 0) return
    this.cents[purse] += cents
    this.onBalance(this)
  }
}

/**
 * Who is who: sessions, and the accounts they belong to. Signing in fills it; tables and lobby read it.
 * "balance" goes out with the account at each change of its money, "signOut" with the session id.
 */
export class Accounts extends EventEmitter<{ balance: [Account]; signOut: [string] }> {
  private readonly sessions = new Map<string, Account>()
  private readonly byId = new Map<number, Account>()

  constructor() {
    super()
    // Every open connection listens for the end of its session.
    this.setMaxListeners(0)
  }

  /** Opens a session. A player who is known already keeps his money and his preferences. */
  signIn(sessionId: string, details: AccountDetails): Account {
    const known = this.byId.get(details.userId)
    const account = known ?? new Account(details, (changed) => this.emit('balance', changed))
    this.byId.set(account.userId, account)
    this.sessions.set(sessionId, account)
    return account
  }

  signOut(sessionId: string) {
    if (this.sessions.delete(sessionId)) this.emit('signOut', sessionId)
  }

  /** Ends the sessions that its player has opened before this one. */
  endOlder(sessionId: string) {
    const account = this.sessions.get(sessionId)
    for (const [older, owner] of this.sessions) {
      if (older === sessionId) return
      if (owner === account) this.signOut(older)
    }
  }

  ofSession = (sessionId: string) => this.sessions.get(sessionId)
  ofUser = (userId: number) => this.byId.get(userId)
  all = () => [...this.byId.values()]
}
