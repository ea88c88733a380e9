import type { PlayedTable, TournamentEntry } from '#poker/services/protocol/lobbyMessages'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { Account } from '../accounts'
import { getBotName } from '../tables/bots'
import { advanceTournament } from './clock'
import { registerExpectedBots } from './botEntries'
import { startTournament, scheduleDeals } from './play'
import { giveTicket } from './prizes'
import { addEntrant } from './registration'
import { sendDetailsToVisitors } from './requests'
import { simulatePastResult } from './results'
import { createTournamentRowUpdate, createTournamentRow } from './rows'
import { createTableStartMessage } from './seats'
import { defaultTournaments, WELCOME_GIFTS, type TournamentSeed } from './seeds'
import { Tournament, type TournamentContext } from './Tournament'

export type TournamentOptions = Pick<
  TournamentContext,
  'serverURL' | 'random' | 'cardRandom' | 'pace' | 'secondMs' | 'sendTableStart' | 'onTableActivity'
> & { seeds?: readonly TournamentSeed[] }

/** Changes in the lobby's list of tournaments since the last call of `takeChanges`. */
export type TournamentChanges = { changed: Tournament[]; added: TournamentEntry[]; removed: TournamentEntry[] }

const HOUR = 3_600_000
/** How long a result is kept for a player who hasn't received it, in milliseconds. */
const RESULT_LIFETIME_MS = 24 * HOUR
/** For tournaments that are only listed, not played: their start time in hours from now, by status. */
const LISTED_START_HOURS: Record<number, number> = {
  [TournamentStatusCode.ANNOUNCED]: 4,
  [TournamentStatusCode.FINISHED]: -3,
  [TournamentStatusCode.CANCELLED]: -1,
  [TournamentStatusCode.PAUSED]: -8,
}
const TOURNAMENT_BOT_COUNT = 22
const OPERATOR_BALANCE = 1_000_000_000
const BOT_BALANCE = 100_000

const createAccount = (userId: number, userName: string, realBalance: number) =>
  new Account({ userId, userName, realBalance, practiceBalance: 0 })

/** All tournaments. When one starts, the next of its kind is announced. `advanceAll` advances their clocks. */
export class Tournaments {
  readonly sharedContext: TournamentContext
  private list: Tournament[] = []
  /** Tournaments that are no longer listed, but still have clients or unread results. */
  private unlistedTournaments: Tournament[] = []
  private nextId = 2001
  private areClocksRunning = false
  private readonly welcomedUserIds = new Set<number>()
  /**
   * The tournaments that were listed at the last call of `takeChanges`, by id. `state` contains the fields that can
   * change.
   */
  private lastSentEntries = new Map<number, { entry: TournamentEntry; state: string }>()

  constructor({ seeds = defaultTournaments, ...options }: TournamentOptions) {
    this.sharedContext = {
      ...options,
      operatorAccount: createAccount(2_000_000, 'Operator', OPERATOR_BALANCE),
      tournamentBots: Array.from({ length: TOURNAMENT_BOT_COUNT }, (_, index) =>
        createAccount(2_000_001 + index, getBotName(0, index), BOT_BALANCE),
      ),
      areClocksRunning: () => this.areClocksRunning,
      getTournaments: () => this.list,
      tickets: new Map(),
    }
    for (const seed of seeds) this.createInitialTournament(seed)
    this.takeChanges()
  }

  find = (id: number) => [...this.list, ...this.unlistedTournaments].find((tournament) => tournament.id === id)
  getTournamentRows = (account: Account) => this.list.map((tournament) => createTournamentRow(tournament, account))
  getLiveTables = () => this.list.flatMap(({ tables }) => tables)

  private announce(seed: TournamentSeed, minutesToStart: number) {
    const tournament = new Tournament(this.nextId++, seed, this.sharedContext)
    tournament.secondsLeft = minutesToStart * 60
    this.list.push(tournament)
    this.updateStartTime(tournament)
    return tournament
  }

  /** Calculates the start time. A sit-and-go has none, because it starts when it's full. */
  private updateStartTime(tournament: Tournament) {
    const { seed, phase, secondsLeft } = tournament
    if (phase in LISTED_START_HOURS) tournament.startsAt ||= Date.now() + LISTED_START_HOURS[phase]! * HOUR
    if (phase !== TournamentStatusCode.REGISTERING) return
    tournament.startsAt = seed.begins === 'full' ? 0 : Date.now() + secondsLeft * this.sharedContext.secondMs
  }

  /** Creates the first tournament of a kind, as if the server had been running for a while. */
  private createInitialTournament(seed: TournamentSeed) {
    const { begins } = seed
    const tournament = this.announce(seed, typeof begins === 'object' && 'in' in begins ? begins.in : 0)
    if (tournament.phase === TournamentStatusCode.REGISTERING || tournament.phase === TournamentStatusCode.FINISHED)
      registerExpectedBots(tournament)
    if (tournament.phase === TournamentStatusCode.FINISHED) simulatePastResult(tournament)
    if (typeof begins === 'object' && 'in' in begins && begins.in === 0) this.startAndAnnounceNext(tournament)
  }

  private startAndAnnounceNext(tournament: Tournament) {
    startTournament(tournament)
    this.announceNext(tournament)
  }
  private announceNext({ seed }: Tournament) {
    this.announce(seed, typeof seed.begins === 'object' && 'every' in seed.begins ? seed.begins.every : 0)
  }

  /** Advances every tournament by one second. */
  advanceAll() {
    for (const tournament of this.list) {
      const { phase } = tournament
      advanceTournament(tournament)
      if (phase === TournamentStatusCode.REGISTERING && tournament.isRunning) this.announceNext(tournament)
      if (tournament.hasChanged) sendDetailsToVisitors(tournament)
    }
    this.removeFinished()
  }

  private removeFinished() {
    const removable = this.list.filter(canBeRemoved)
    if (!removable.length && !this.unlistedTournaments.length) return
    this.list = this.list.filter((tournament) => !removable.includes(tournament))
    const unlisted = [...this.unlistedTournaments, ...removable]
    this.unlistedTournaments = unlisted.filter((tournament) => hasClients(tournament) || hasUnreadResults(tournament))
    for (const tournament of unlisted) if (!this.unlistedTournaments.includes(tournament)) tournament.close()
  }

  takeChanges(): TournamentChanges {
    const previousEntries = this.lastSentEntries
    const changes: TournamentChanges = { changed: [], added: [], removed: [] }
    this.lastSentEntries = new Map()
    for (const tournament of this.list) {
      const state = [
        ...Object.values(createTournamentRowUpdate(tournament)),
        tournament.eliminatedEntrants.length,
      ].join()
      const previous = previousEntries.get(tournament.id)
      const entry = previous?.entry ?? createTournamentRow(tournament)
      this.lastSentEntries.set(tournament.id, { entry, state })
      if (!previous) changes.added.push(entry)
      else if (previous.state !== state) changes.changed.push(tournament)
    }
    for (const [id, { entry }] of previousEntries) if (!this.lastSentEntries.has(id)) changes.removed.push(entry)
    return changes
  }

  /**
   * Call this when the clocks start or stop. New hands are only dealt while they run, and a pause delays the start
   * times.
   */
  setClocksRunning(areClocksRunning: boolean) {
    this.areClocksRunning = areClocksRunning
    if (!areClocksRunning) return
    for (const tournament of this.list) {
      this.updateStartTime(tournament)
      if (tournament.isRunning) scheduleDeals(tournament)
    }
  }

  /** Registers a new player for one tournament, and gives them a ticket for another. */
  giveWelcomeGifts(account: Account) {
    if (this.welcomedUserIds.has(account.userId)) return
    this.welcomedUserIds.add(account.userId)
    const freeTournament = this.list.find(
      ({ seed, phase }) => seed.name === WELCOME_GIFTS.entry && phase === TournamentStatusCode.REGISTERING,
    )
    if (!freeTournament) return
    giveTicket(freeTournament, account.userId, WELCOME_GIFTS.ticket)
    if (freeTournament.entries < freeTournament.seed.room) addEntrant(freeTournament, account, 'operator')
  }

  /** Returns the tables where a player has a seat (`table`) or an unread result (`resultAt`). */
  getPlayedTables = ({ userId }: Account, reason: 'table' | 'resultAt'): PlayedTable[] =>
    [...this.list, ...this.unlistedTournaments].flatMap((tournament) => {
      const table = tournament.findEntrant(userId)?.[reason]
      if (!table) return []
      return [{ ...createTableStartMessage(tournament, table), tableId: table.roomId, ritGame: 0 as const }]
    })

  close() {
    for (const tournament of [...this.list, ...this.unlistedTournaments]) tournament.close()
  }
}

/** Returns whether a finished tournament has been listed long enough and no client has it open any more. */
function canBeRemoved(tournament: Tournament) {
  const { phase, secondsLeft, seed } = tournament
  const isAlwaysListed = typeof seed.begins === 'object' && 'never' in seed.begins
  return phase === TournamentStatusCode.FINISHED && secondsLeft <= 0 && !isAlwaysListed && !hasClients(tournament)
}

const hasClients = ({ tables, closedTables, visitors }: Tournament) =>
  visitors.size > 0 || [...tables, ...closedTables].some(({ viewers }) => viewers.size > 0)

const hasUnreadResults = ({ entrants, endedAt }: Tournament) =>
  Date.now() < endedAt + RESULT_LIFETIME_MS && entrants.some(({ resultAt }) => resultAt)
