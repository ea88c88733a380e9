import type { PlayedTable, TournamentEntry } from '#poker/services/protocol/lobbyMessages'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { Account } from '../accounts'
import { botName } from '../tables/bots'
import { tick } from './clock'
import { fillUp } from './guests'
import { begin, wakeTables } from './play'
import { giveTicket } from './prizes'
import { enter } from './registration'
import { tellVisitors } from './requests'
import { announceResult } from './results'
import { countOf, entryOf } from './rows'
import { startMessage } from './seats'
import { usualTournaments, WELCOME, type TournamentSeed } from './seeds'
import { Tournament, type Surroundings } from './Tournament'

export type TournamentOptions = Pick<
  Surroundings,
  'serverURL' | 'chance' | 'cards' | 'pace' | 'second' | 'call' | 'news'
> & { seeds?: readonly TournamentSeed[] }

/** What has changed in the lobby's list since it was last asked for. */
export type TournamentChanges = { changed: Tournament[]; added: TournamentEntry[]; removed: TournamentEntry[] }

const HOUR = 3_600_000
/** Whoever has not come back by then does not ask for his result any more. */
const RESULT_KEPT = 24 * HOUR
/** Hours from now to the start of what is only on show. */
const ON_SHOW_SINCE: Record<number, number> = {
  [TourStatus.ANNOUNCED]: 4,
  [TourStatus.FINISHED]: -3,
  [TourStatus.CANCELLED]: -1,
  [TourStatus.PAUSED]: -8,
}
const REGULARS = 22
const HOUSE_MONEY = 1_000_000_000
const POCKET_MONEY = 100_000

const houseAccount = (userId: number, userName: string, realBalance: number) =>
  new Account({ userId, userName, realBalance, practiceBalance: 0 })

/** All tournaments: each one's next edition is announced as soon as it begins. Their time runs while it is told to. */
export class Tournaments {
  readonly around: Surroundings
  private list: Tournament[] = []
  /** Gone from the lobby; somebody has yet to read his result. */
  private unread: Tournament[] = []
  private nextId = 2001
  private isOpen = false
  private readonly welcomed = new Set<number>()
  /** What the lobby was told last of each. */
  private told = new Map<number, { entry: TournamentEntry; state: string }>()

  constructor({ seeds = usualTournaments, ...options }: TournamentOptions) {
    this.around = {
      ...options,
      house: houseAccount(2_000_000, 'The house', HOUSE_MONEY),
      regulars: Array.from({ length: REGULARS }, (_, place) =>
        houseAccount(2_000_001 + place, botName(0, place), POCKET_MONEY),
      ),
      isOpen: () => this.isOpen,
      all: () => this.list,
      tickets: new Map(),
    }
    for (const seed of seeds) this.open(seed)
    this.changes()
  }

  find = (id: number) => [...this.list, ...this.unread].find((tournament) => tournament.id === id)
  entries = (account: Account) => this.list.map((tournament) => entryOf(tournament, account))
  tables = () => this.list.flatMap(({ tables }) => tables)

  private announce(seed: TournamentSeed, minutes: number) {
    const tournament = new Tournament(this.nextId++, seed, this.around)
    tournament.secondsLeft = minutes * 60
    this.list.push(tournament)
    this.setStart(tournament)
    return tournament
  }

  /** One that waits for its last player has no time to begin. */
  private setStart(tournament: Tournament) {
    const { seed, phase, secondsLeft } = tournament
    if (phase in ON_SHOW_SINCE) tournament.startsAt ||= Date.now() + ON_SHOW_SINCE[phase]! * HOUR
    if (phase !== TourStatus.REGISTERING) return
    tournament.startsAt = seed.begins === 'full' ? 0 : Date.now() + secondsLeft * this.around.second
  }

  /** The first edition, as if the house had been open for a while. */
  private open(seed: TournamentSeed) {
    const { begins } = seed
    const tournament = this.announce(seed, typeof begins === 'object' && 'in' in begins ? begins.in : 0)
    if (tournament.phase === TourStatus.REGISTERING || tournament.phase === TourStatus.FINISHED) fillUp(tournament)
    if (tournament.phase === TourStatus.FINISHED) announceResult(tournament)
    if (typeof begins === 'object' && 'in' in begins && begins.in === 0) this.begin(tournament)
  }

  private begin(tournament: Tournament) {
    begin(tournament)
    this.announceNext(tournament)
  }
  private announceNext({ seed }: Tournament) {
    this.announce(seed, typeof seed.begins === 'object' && 'every' in seed.begins ? seed.begins.every : 0)
  }

  /** One second of every tournament. */
  tick() {
    for (const tournament of this.list) {
      const { phase } = tournament
      tick(tournament)
      if (phase === TourStatus.REGISTERING && tournament.isRunning) this.announceNext(tournament)
      if (tournament.isNews) tellVisitors(tournament)
    }
    this.forget()
  }

  private forget() {
    const over = this.list.filter(isForgotten)
    if (!over.length && !this.unread.length) return
    this.list = this.list.filter((tournament) => !over.includes(tournament))
    const ended = [...this.unread, ...over]
    this.unread = ended.filter((tournament) => isWatched(tournament) || isAwaited(tournament))
    for (const tournament of ended) if (!this.unread.includes(tournament)) tournament.close()
  }

  changes(): TournamentChanges {
    const before = this.told
    const changes: TournamentChanges = { changed: [], added: [], removed: [] }
    this.told = new Map()
    for (const tournament of this.list) {
      const state = [...Object.values(countOf(tournament)), tournament.out.length].join()
      const known = before.get(tournament.id)
      const entry = known?.entry ?? entryOf(tournament)
      this.told.set(tournament.id, { entry, state })
      if (!known) changes.added.push(entry)
      else if (known.state !== state) changes.changed.push(tournament)
    }
    for (const [id, { entry }] of before) if (!this.told.has(id)) changes.removed.push(entry)
    return changes
  }

  /** Time passes from now on, or stands still. */
  run(isOpen: boolean) {
    this.isOpen = isOpen
    if (!isOpen) return
    for (const tournament of this.list) {
      this.setStart(tournament)
      if (tournament.isRunning) wakeTables(tournament)
    }
  }

  /** A new player finds a tournament he is registered for, and a ticket to another. */
  welcome(account: Account) {
    if (this.welcomed.has(account.userId)) return
    this.welcomed.add(account.userId)
    const gift = this.list.find(({ seed, phase }) => seed.name === WELCOME.entry && phase === TourStatus.REGISTERING)
    if (!gift) return
    giveTicket(gift, account.userId, WELCOME.ticket)
    if (gift.entries < gift.seed.room) enter(gift, account, 'the house')
  }

  /** Tables at which a player holds a seat, or at which he has yet to read his result. */
  playedTables = ({ userId }: Account, why: 'table' | 'resultAt'): PlayedTable[] =>
    [...this.list, ...this.unread].flatMap((tournament) => {
      const table = tournament.entrantOf(userId)?.[why]
      if (!table) return []
      return [{ ...startMessage(tournament, table), tableId: table.roomId, ritGame: 0 as const }]
    })

  close() {
    for (const tournament of [...this.list, ...this.unread]) tournament.close()
  }
}

/** Its result has been there long enough, and nobody looks at it any more. */
function isForgotten(tournament: Tournament) {
  const { phase, secondsLeft, seed } = tournament
  const isOnShow = typeof seed.begins === 'object' && 'never' in seed.begins
  return phase === TourStatus.FINISHED && secondsLeft <= 0 && !isOnShow && !isWatched(tournament)
}

const isWatched = ({ tables, emptied, visitors }: Tournament) =>
  visitors.size > 0 || [...tables, ...emptied].some(({ viewers }) => viewers.size > 0)

const isAwaited = ({ entrants, endedAt }: Tournament) =>
  Date.now() < endedAt + RESULT_KEPT && entrants.some(({ resultAt }) => resultAt)
