import type { Server as HttpServer } from 'node:http'
import { isDeepStrictEqual } from 'node:util'
import { io } from 'socket.io-client'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import type { Account } from '#server/accounts'
import { seeded } from '#server/engine/seeded'
import type { RunningServer } from '#server/index'
import { answerVisitor } from '#server/tournaments/requests'
import type { Clock } from '../soak/Clock'
import { connectWithin } from '../soak/wire'
import type { NewApp } from './appCopies'
import { FreshLine, tableAt } from './FreshLine'
import { beyond, sightsOf, withoutPlace } from './sight'

const SECOND = 1000
const ADA = 42
const OTHERS = ['Bert', 'Cleo', 'Dora', 'Emil', 'Fritz']
/** Looks in a row: to deal a second board takes more than two seconds, and the pot on a table's tile may come as late. */
const STAYS = 3
const EVENTS = 14

type Told = { classObj?: { action?: string; userId?: number; actionPerformed?: string; timeCounter?: number } }

/** Several people at the same tables, and one of their screens beside that of a newcomer who opens them this moment. */
export class Company {
  looks = 0
  /** What was different, by all that the player had heard and done shortly before. */
  readonly wrongs = new Map<string[], string[]>()
  private readonly begin: number
  private readonly people: { account: Account; person: { live: () => void } }[] = []
  private readonly app
  private readonly ada
  private readonly newcomersApp
  private newcomer?: { view: HTMLElement; close: () => void }
  private readonly freshLines = new Map<string, FreshLine>()
  private readonly events: string[] = []
  /** Since the newcomer came; with that the whole table was drawn anew, and a winner is not shown twice. */
  private hasSatDown = false
  /** By what is different: how many looks in a row have found it, and what came before the first. */
  private readonly seen = new Map<string, { times: number; events: string[] }>()

  constructor(
    private readonly server: RunningServer,
    private readonly clock: Clock,
    newApp: NewApp,
    seed: number,
  ) {
    this.begin = clock.now
    connectWithin(server.io.httpServer as HttpServer)
    const signIn = (userName: string, userId: number) =>
      server.accounts.signIn(userName, { userId, userName, realBalance: 50_000, practiceBalance: 0 })

    const account = signIn('Ada', ADA)
    this.app = newApp({ 'socket.io-client': { io: this.openLine } })
    this.ada = new this.app.DrawnPhone('Ada', server.port, () => {})
    this.people.push({ account, person: new this.app.Person(seeded(seed), 20, this.note, this.ada.press) })
    this.ada.start()
    this.newcomersApp = newApp({ 'socket.io-client': { io: this.openFreshLine(account) } })

    for (const [place, name] of OTHERS.entries()) {
      const { Phone, Person } = newApp()
      this.people.push({ account: signIn(name, 50 + place), person: new Person(seeded(seed + 1 + place), 6) })
      new Phone(name, server.port, () => {}).start()
    }
  }

  private note = (what: string) => {
    this.events.push(`${((this.clock.now - this.begin) / SECOND).toFixed(1).padStart(7)} s  ${what}`)
    if (this.events.length > EVENTS) this.events.shift()
  }

  /** Whatever he is told at a table, by itself or as an answer, the newcomer hears, too. */
  private openLine = (address: string, how: object) => {
    const socket = io(address, how)
    const hear = (told?: Told) => {
      const { action, userId, actionPerformed, timeCounter } = told?.classObj ?? {}
      if (!action || !tableAt(this.server, address).table) return
      this.note([action, userId, actionPerformed, timeCounter].filter((part) => part !== undefined).join(' '))
      this.freshLines.get(address)?.hear(told)
      if (userId === ADA && /^(Join|UserJoin)/.test(action)) this.hasSatDown = true
    }
    socket.onAny((_name, told: Told) => hear(told))
    const within = socket.timeout.bind(socket)
    const timeout = (ms: number) => ({
      emit: (name: string, request: object, answer: (...reply: unknown[]) => void) =>
        within(ms).emit(name, request, (...reply: unknown[]) => {
          answer(...reply)
          hear(reply[2] as Told)
        }),
    })
    return Object.assign(socket, { timeout })
  }

  private openFreshLine = (account: Account) => (address: string) => {
    const line = new FreshLine(this.server, account, address)
    this.freshLines.set(address, line)
    return line
  }

  async live(minutes: number) {
    const end = this.clock.now + minutes * 60 * SECOND
    setInterval(() => {
      for (const { person } of this.people) person.live()
      this.enterTournaments()
    }, SECOND)
    await this.clock.pass(0.3 * SECOND)
    while (this.clock.now < end) await this.look()
  }

  /** Whoever plays none enters the next one. */
  private enterTournaments() {
    const tournaments = this.server.lobby.tournaments.around.all()
    const next = tournaments.find(({ phase }) => phase === TourStatus.REGISTERING)
    for (const { account } of next ? this.people : []) {
      const isPlaying = tournaments.some(({ entrantOf }) => entrantOf(account.userId)?.table)
      if (!isPlaying) answerVisitor(next!, account, 'ScheduledTournmentRegRequest', { action: 'REGISTER' })
    }
  }

  /** Some things are told anew with each full second; this begins a while before one, and ends a while after it. */
  private async look() {
    if (!this.isHandOver) this.openAnew()
    await this.clock.pass(0.6 * SECOND)
    // What a newcomer finds counts before another message can take it from him, too,
    const lost = this.compare((lived, anew) => beyond(anew, lived)).map((sight) => `only anew:  ${sight}`)
    await this.clock.pass(0.9 * SECOND)
    // and what he lacks once he has had the time to hear of it.
    const kept = this.compare((lived, anew) => beyond(lived, anew)).map((sight) => `only lived: ${sight}`)
    this.follow(new Set([...lost, ...kept]))
    // Where something is different the next one comes at once.
    await this.clock.pass((this.seen.size ? 0.5 : 2.5) * SECOND)
  }

  /** While a winner is shown the server has nothing to tell of the hand; then whoever came before that stays. */
  private get isHandOver() {
    return this.app.tables().some(({ boardId }) => tableAt(this.server, boardId).table?.play?.isSettled)
  }

  private openAnew() {
    this.newcomer?.close()
    this.freshLines.clear()
    this.hasSatDown = false
    const { open } = this.ada
    this.newcomer = open ? this.newcomersApp.openAnew(open) : undefined
  }

  private compare(how: (lived: string[], anew: string[]) => string[]) {
    const { ada, app, newcomer, newcomersApp } = this
    // He may have turned to another table, or been moved.
    if (!newcomer || this.hasSatDown || !ada.open || !isDeepStrictEqual(app.tables(), newcomersApp.tables())) return []
    const lived = sightsOf(ada.view)
    const anew = sightsOf(newcomer.view)
    return ada.mayBeTurned ? how(lived.map(withoutPlace), anew.map(withoutPlace)) : how(lived, anew)
  }

  private follow(found: Set<string>) {
    const { seen, wrongs } = this
    this.looks += 1
    for (const sight of seen.keys()) if (!found.has(sight)) seen.delete(sight)
    const events = [...this.events]
    for (const sight of found) {
      const known = seen.get(sight) ?? { times: 0, events }
      seen.set(sight, known)
      known.times += 1
      if (known.times === STAYS) wrongs.set(known.events, [...(wrongs.get(known.events) ?? []), sight])
    }
  }
}
