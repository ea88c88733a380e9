import type { TournamentEntry, TournamentGroups, TournamentRefresh } from '#poker/services/protocol/lobbyMessages'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'

const Group = { ANNOUNCED: 1, LATE_REGISTRATION: 3, OPEN: 4, LIVE: 6, FINISHED: 7, SPECIAL: 8 } as const

const BY_STATUS: Record<number, number> = {
  [TourStatus.ANNOUNCED]: Group.ANNOUNCED,
  [TourStatus.REGISTERING]: Group.OPEN,
  [TourStatus.FINISHED]: Group.FINISHED,
  [TourStatus.CANCELLED]: Group.FINISHED,
  [TourStatus.LATE_REGISTRATION]: Group.LATE_REGISTRATION,
}

const groupOf = ({ tournamentStatus, topOfLobbyDisplay }: TournamentEntry) =>
  tournamentStatus === TourStatus.REGISTERING && topOfLobbyDisplay
    ? Group.SPECIAL
    : (BY_STATUS[tournamentStatus] ?? Group.LIVE)

function groupsOf(entries: TournamentEntry[]) {
  const groups: TournamentGroups = {}
  for (const entry of entries) (groups[groupOf(entry)] ??= []).push(entry)
  return groups
}

/** The list of somebody who sees tournaments in groups. A tournament that goes on to another group leaves the old one. */
export class GroupedTournaments {
  private told = new Map<number, TournamentEntry>()

  /** All of them. The client only hears of changes in groups that it knows, so each is there from the start. */
  list(entries: TournamentEntry[]): TournamentGroups {
    this.remember(entries)
    return { ...Object.fromEntries(Object.values(Group).map((group) => [group, []])), ...groupsOf(entries) }
  }

  /** What is otherwise than he was last told. */
  changes(entries: TournamentEntry[]): TournamentRefresh | undefined {
    const before = this.told
    this.remember(entries)
    const isHere = (entry: TournamentEntry) => {
      const old = before.get(entry.id)
      return old !== undefined && groupOf(old) === groupOf(entry)
    }
    const stayed = entries.filter(isHere)
    const changed = stayed.filter((entry) => stateOf(entry) !== stateOf(before.get(entry.id)!))
    const added = entries.filter((entry) => !stayed.includes(entry))
    const kept = new Set(stayed.map(({ id }) => id))
    const removed = [...before.values()].filter(({ id }) => !kept.has(id))
    if (!changed.length && !added.length && !removed.length) return undefined
    return {
      action: 'TournamentRoomRefreshResponse',
      roomRefreshList: groupsOf(changed),
      addDetails: groupsOf(added),
      removeDetails: groupsOf(removed),
    }
  }

  private remember(entries: TournamentEntry[]) {
    this.told = new Map(entries.map((entry) => [entry.id, entry]))
  }
}

const stateOf = (entry: TournamentEntry) =>
  [
    entry.tournamentPlayerCount,
    entry.tournamentStatus,
    entry.registrationStatus,
    entry.tournamentStartTime,
    entry.tournamentWinAmount,
    entry.noOfPlacesPaid,
  ].join()
