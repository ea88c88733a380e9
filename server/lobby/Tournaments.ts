import type { TicketEntry, TournamentCount, TournamentEntry } from '#poker/services/protocol/lobbyMessages'
import type { Chance } from '../engine/deck'
import { LOBBY } from './menu'
import { PAUSED, tournamentSeeds, type Schedule, type TournamentSeed } from './tournamentSeeds'

const Status = { ANNOUNCED: 0, REGISTERING: 1, STARTED: 3, COMPLETED: 5, LATE_REGISTRATION: 8 } as const
const MINUTE = 60_000
/** How long a completed tournament stays in the list before its next edition takes its place. */
const RESULT_SHOWN = 20 * MINUTE
const SPRINT = 8 * MINUTE

type Tournament = { seed: TournamentSeed; times: Required<Schedule>; entry: TournamentEntry }

/** What has changed since the last look, as the refresh tells it. */
export type TournamentChanges = { counts: TournamentCount[]; added: TournamentEntry[]; removed: TournamentEntry[] }

function statusAt({ seed, times, entry }: Tournament, now: number) {
  if (seed.fixedStatus) return seed.fixedStatus
  if (now < times.opens) return Status.ANNOUNCED
  if (now < times.starts) return Status.REGISTERING
  if (now < times.lateUntil && entry.tournamentPlayerCount < entry.tournamentMaxPlayers) return Status.LATE_REGISTRATION
  return now < times.ends ? Status.STARTED : Status.COMPLETED
}

/** The tournaments of the lobby. They are announced, fill up, run and come again; nobody plays them yet. */
export class Tournaments {
  private list: Tournament[]
  private nextId = 2001

  constructor(
    private readonly serverURL: string,
    private readonly chance: Chance,
    private readonly start = Date.now(),
  ) {
    this.list = tournamentSeeds.map((seed) => this.announce(seed, start))
  }

  entries = () => this.list.map(({ entry }) => entry)

  private announce(seed: TournamentSeed, start: number, more?: Partial<TournamentEntry>): Tournament {
    const at = (minutes: number) => start + minutes * MINUTE
    const { opens, starts, lateUntil, ends } = seed.schedule
    const times = { opens: at(opens), starts: at(starts), lateUntil: lateUntil ? at(lateUntil) : 0, ends: at(ends) }
    const { schedule: _schedule, fixedStatus: _status, ...details } = seed
    const entry: TournamentEntry = {
      id: this.nextId++,
      lobbyId: LOBBY.TOURNAMENTS,
      gameId: 1,
      filterType: 1,
      limitCheck: (seed.gameId ?? 1) === 1 ? 1 : 2,
      serverURL: this.serverURL,
      coinType: 1,
      maxPlayers: 9,
      buyIn: 0,
      entryFee: 0,
      bountyTournament: 0,
      bountyAmount: 0,
      bountyEntryFee: 0,
      tournamentWinAmount: 0,
      noOfPlacesPaid: 0,
      tournamentPlayerCount: 0,
      tournamentMaxPlayers: 0,
      tournamentStatus: 0,
      registrationStatus: 0,
      // A sit-and-go starts when it is full.
      tournamentStartTime: seed.sitAndGo ? 0 : times.starts,
      lateRegistrationEndTime: times.lateUntil,
      tournamentEndTime: times.ends,
      featured: 0,
      topOfLobbyDisplay: 0,
      sitAndGo: 0,
      timerTournament: 0,
      multiDay: 0,
      twoDayTournament: 0,
      dealMaking: 0,
      isRebuy: 0,
      isAddon: 0,
      reEntryTournament: 0,
      winTheButton: 0,
      parentTournamentId: 0,
      ...details,
      ...more,
    }
    const made = { seed, times, entry }
    entry.tournamentStatus = statusAt(made, start)
    return made
  }

  /** Lets the time since the last look pass: somebody enters, something starts or ends. */
  advance(now = Date.now(), entrants = true): TournamentChanges {
    const changes: TournamentChanges = { counts: [], added: [], removed: [] }
    this.list = this.list.map((tournament) => {
      const { seed, times, entry } = tournament
      if (!seed.fixedStatus && now >= times.ends + RESULT_SHOWN) {
        // The next edition opens right away.
        const next = this.announce(seed, now - seed.schedule.opens * MINUTE, { tournamentPlayerCount: 0 })
        next.entry.tournamentStatus = statusAt(next, now)
        changes.removed.push(entry)
        changes.added.push(next.entry)
        return next
      }
      const before = `${entry.tournamentPlayerCount} ${entry.tournamentStatus}`
      if (entrants) this.letIn(tournament, now)
      entry.tournamentStatus = statusAt(tournament, now)
      if (before !== `${entry.tournamentPlayerCount} ${entry.tournamentStatus}`) changes.counts.push(countOf(entry))
      return tournament
    })
    return changes
  }

  private letIn({ times, entry }: Tournament, now: number) {
    const isOpen = entry.tournamentStatus === Status.REGISTERING || entry.tournamentStatus === Status.LATE_REGISTRATION
    if (!isOpen || entry.tournamentPlayerCount >= entry.tournamentMaxPlayers || this.chance(4) > 0) return
    entry.tournamentPlayerCount += 1
    if (!entry.sitAndGo || entry.tournamentPlayerCount < entry.tournamentMaxPlayers) return
    Object.assign(times, { starts: now, ends: now + SPRINT })
  }

  /** What the player won elsewhere: a ticket to use, one that is used and one that nobody can use any more. */
  tickets(): TicketEntry[] {
    const ticket = (name: string, tournamentStatus: number, registrationStatus: number, minutes: number) => {
      const model = this.list.find(({ entry }) => entry.tournamentName === name)!.entry
      const end = this.start + minutes * MINUTE
      return { ...model, tournamentStatus, registrationStatus, lateRegistrationEndTime: 0, regEndTime: end }
    }
    return [
      ticket('Ticket Final', Status.REGISTERING, 0, 75),
      ticket('Bounty Chase', Status.REGISTERING, 1, 60),
      // Paused is also the state of a ticket whose time is over.
      ticket('Early Bird', PAUSED, 0, -6 * 60),
    ]
  }
}

const countOf = ({ id, tournamentPlayerCount, tournamentStatus, tournamentStartTime }: TournamentEntry) => ({
  id,
  tournamentPlayerCount,
  tournamentStatus,
  tournamentStartTime,
})
