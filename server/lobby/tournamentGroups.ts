import type { TournamentEntry, TournamentGroups, TournamentRefresh } from '#poker/services/protocol/lobbyMessages'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'

const TournamentGroup = { ANNOUNCED: 1, LATE_REGISTRATION: 3, OPEN: 4, LIVE: 6, FINISHED: 7, SPECIAL: 8 } as const

const GROUP_BY_STATUS: Record<number, number> = {
  [TournamentStatusCode.ANNOUNCED]: TournamentGroup.ANNOUNCED,
  [TournamentStatusCode.REGISTERING]: TournamentGroup.OPEN,
  [TournamentStatusCode.FINISHED]: TournamentGroup.FINISHED,
  [TournamentStatusCode.CANCELLED]: TournamentGroup.FINISHED,
  [TournamentStatusCode.LATE_REGISTRATION]: TournamentGroup.LATE_REGISTRATION,
}

const getGroup = ({ tournamentStatus, topOfLobbyDisplay }: TournamentEntry) =>
  tournamentStatus === TournamentStatusCode.REGISTERING && topOfLobbyDisplay
    ? TournamentGroup.SPECIAL
    : (GROUP_BY_STATUS[tournamentStatus] ?? TournamentGroup.LIVE)

function groupTournaments(entries: TournamentEntry[]) {
  const groups: TournamentGroups = {}
  for (const entry of entries) (groups[getGroup(entry)] ??= []).push(entry)
  return groups
}

/**
 * The grouped tournaments as last sent to a client, to find out what has changed since. A tournament that moves to
 * another group is removed from the old one.
 */
export class GroupedTournaments {
  private lastSent = new Map<number, TournamentEntry>()

  /** Returns all groups, even empty ones, because the client ignores changes in groups that it doesn't know. */
  takeAllGroups(entries: TournamentEntry[]): TournamentGroups {
    this.storeLastSent(entries)
    return {
      ...Object.fromEntries(Object.values(TournamentGroup).map((group) => [group, []])),
      ...groupTournaments(entries),
    }
  }

  /** Returns the changes since the last call of this method or `takeAllGroups`, or undefined if there are none. */
  takeChangedGroups(entries: TournamentEntry[]): TournamentRefresh | undefined {
    const previousEntries = this.lastSent
    this.storeLastSent(entries)
    const isInSameGroup = (entry: TournamentEntry) => {
      const previous = previousEntries.get(entry.id)
      return previous !== undefined && getGroup(previous) === getGroup(entry)
    }
    const stayed = entries.filter(isInSameGroup)
    const changed = stayed.filter((entry) => getVisibleState(entry) !== getVisibleState(previousEntries.get(entry.id)!))
    const added = entries.filter((entry) => !stayed.includes(entry))
    const stayedIds = new Set(stayed.map(({ id }) => id))
    const removed = [...previousEntries.values()].filter(({ id }) => !stayedIds.has(id))
    if (!changed.length && !added.length && !removed.length) return undefined
    return {
      action: 'TournamentRoomRefreshResponse',
      roomRefreshList: groupTournaments(changed),
      addDetails: groupTournaments(added),
      removeDetails: groupTournaments(removed),
    }
  }

  private storeLastSent(entries: TournamentEntry[]) {
    this.lastSent = new Map(entries.map((entry) => [entry.id, entry]))
  }
}

const getVisibleState = (entry: TournamentEntry) =>
  [
    entry.tournamentPlayerCount,
    entry.tournamentStatus,
    entry.registrationStatus,
    entry.tournamentStartTime,
    entry.tournamentWinAmount,
    entry.noOfPlacesPaid,
  ].join()
