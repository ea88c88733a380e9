import { StaticKey } from '#poker/core/StaticKey'
import { sessions } from '#poker/services/table/GameDataService'
import { retryLostConnections } from '#poker/services/transport/SocketioManager'
import type { Account } from '#server/accounts'
import type { Chance } from '#server/engine/deck'
import { seeded } from '#server/engine/seeded'
import type { RunningServer } from '#server/index'
import { GroupedTournaments } from '#server/lobby/tournamentGroups'
import type { Clock } from './Clock'
import { Guest } from './Guest'
import { Lines, type Side } from './Lines'
import { Phone } from './Phone'
import { Umpire } from './Umpire'
import { writeLike } from './wordings'

const SECOND = 1000
/** Shorter and longer than everything that app and server wait for. */
const TROUBLES = [1, 3, 7, 12, 25, 50, 65, 100, 200, 400]
/** Sometimes he puts the phone away until everything has run out, even a tournament's place in the lobby. */
const PAUSES = [0, 0, 70, 140, 400]
/** A lobby that was given up is tried again after half a minute. */
const CALM = 45
/** What the log holds after a good evening, too. */
const TALK = /TOURNAMENT|Profile/
const ROUNDS = 4
const DEEDS = 14

/**
 * One player's evening on bad lines. Whenever they have been back for a while, his open tables must be the seats that
 * the server holds for him.
 */
export class Evening {
  readonly events: string[] = []
  readonly wrongs: string[] = []
  private readonly account: Account
  private readonly phone: Phone
  private readonly guest: Guest
  private readonly umpire: Umpire
  private readonly lines: Lines
  private readonly chance: Chance
  private readonly begin: number
  /** Lines in trouble, with what ends it. */
  private readonly bad = new Map<Side, ReturnType<typeof setTimeout>>()
  /** The phone itself has lost its network, and knows. */
  private isOffline = false

  constructor(
    private readonly server: RunningServer,
    private readonly clock: Clock,
    seed: number,
  ) {
    this.chance = seeded(seed)
    this.begin = clock.now
    const player = { userId: 42, userName: 'Ada', realBalance: 50_000, practiceBalance: 0 }
    this.account = server.accounts.signIn('evening', player)
    this.lines = new Lines(server.io)
    writeLike(server.io, seed)
    this.phone = new Phone('evening', server.port, this.log)
    this.guest = new Guest(server, this.phone, this.account, this.chance, this.log)
    this.umpire = new Umpire(server, this.account, this.phone, this.guest)
    // App and server go on after a fault, and only say so here.
    console.warn = console.error = (where: string, ...said: unknown[]) => {
      if (!TALK.test(where)) this.wrongs.push([where, ...said].join(' '))
    }
  }

  private log = (what: string) =>
    void this.events.push(`${((this.clock.now - this.begin) / SECOND).toFixed(1).padStart(7)} s  ${what}`)

  async play() {
    this.phone.start()
    await this.clock.pass(5 * SECOND)
    for (let round = 0; round < ROUNDS && !this.wrongs.length; round++) {
      for (let deed = 0; deed < DEEDS; deed++) {
        this.worsen()
        if (this.chance(80) === 0) this.endSession()
        this.guest.act()
        await this.clock.pass((0.2 + this.chance(120) / 10) * SECOND)
      }
      await this.clock.pass(PAUSES[this.chance(PAUSES.length)]! * SECOND)
      await this.calm()
      this.wrongs.push(...this.umpire.wrongs())
    }
    return this
  }

  private endSession() {
    const { accounts, lobby } = this.server
    const isElsewhere = this.chance(2) === 0
    this.log(isElsewhere ? '-- he signs in at another phone' : '-- his session is ended')
    if (!isElsewhere) return accounts.signOut(this.phone.session)
    const grouped = new GroupedTournaments()
    const another = { account: this.account, session: 'another', watches: null, strip: new Map(), grouped, push() {} }
    lobby.enter(another)
    lobby.leave(another)
  }

  private worsen() {
    if (this.chance(4)) return
    const sides: Side[][] = [['lobby'], ['tables'], ['lobby', 'tables']]
    const seconds = TROUBLES[this.chance(TROUBLES.length)]!
    const isCut = this.chance(2) === 0
    const bad = sides[this.chance(3)]!
    this.isOffline ||= isCut && bad.length === 2 && !this.bad.size
    for (const side of bad) {
      if (this.bad.has(side)) continue
      this.log(`-- ${side}: ${isCut ? 'cut' : 'silent'} for ${seconds} s`)
      if (isCut) this.lines.cut(side)
      else this.lines.silence(side)
      this.bad.set(
        side,
        setTimeout(() => this.mend(side), seconds * SECOND),
      )
    }
  }

  private mend(side: Side) {
    const timer = this.bad.get(side)
    if (!timer) return
    clearTimeout(timer)
    this.bad.delete(side)
    const isLost = this.chance(2) === 0
    this.log(`-- ${side}: back${isLost ? ', without what was on its way' : ''}`)
    this.lines.restore(side, isLost)
    // The phone knows that it has a network again.
    if (this.isOffline && !this.bad.size) {
      this.isOffline = false
      retryLostConnections()
    }
  }

  private async calm() {
    for (const side of this.bad.keys()) this.mend(side)
    this.log('-- calm')
    for (let second = 0; second < CALM; second++) {
      await this.clock.pass(SECOND)
      if (second % 20 === 10) this.tryAgain()
    }
  }

  /** Where a button is all that helps he presses it. */
  private tryAgain() {
    if (this.phone.ended !== undefined) this.guest.restart()
    for (const record of StaticKey.ACTIVE_TABLES_DATA.slice()) {
      const { boardId, serverURL } = record
      const table = sessions.get(boardId)
      if (table?.result) {
        this.guest.readResult(table, record)
        continue
      }
      const state = table?.connection.state.current
      if (state?.kind !== 'failed') continue
      this.log(`presses "Try again" at ${boardId}: ${state.message}`)
      table!.connection.reopen(boardId, serverURL)
    }
  }
}
