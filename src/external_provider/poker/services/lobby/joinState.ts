import { StaticKey } from '#poker/core/StaticKey'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { getOwnUserId } from '#poker/services/table/ownUser'

/** Returns whether the server lists groups of similar tables instead of single tables. */
export const isGroupedView = () => !!StaticKey.PROFILE_INFO_DATA?.quickLobbyView

type SeatCounts = { currentPlayerCount?: number; maxPlayers?: number; waitingListUsers?: number[] | null }

/** Returns whether a list contains the signed-in player's id. Ids may be numbers or text. */
export const includesOwnUserId = (userIds: number[] | null | undefined) => {
  const ownUserId = getOwnUserId()
  return ownUserId !== 0 && (userIds ?? []).some((userId) => Number(userId) === ownUserId)
}

/** Returns what a table offers the player: to return to their seat, to join the table or to join the waiting list. */
export function updateCashGameStatus(
  { currentPlayerCount, maxPlayers, waitingListUsers }: SeatCounts,
  isSeated: boolean,
) {
  const { PLAYING, JOINWL, JOIN } = StaticKey.CASH_GAME_STATUS
  if (isSeated) return PLAYING
  return currentPlayerCount === maxPlayers || includesOwnUserId(waitingListUsers) ? JOINWL : JOIN
}

/** Returns the status for a tournament's badge, which depends on whether the player is registered. */
export function updateTournamentStatus(registrationStatus: number | undefined, tournamentStatus: number | undefined) {
  if (registrationStatus !== 1) return tournamentStatus
  if (tournamentStatus === TournamentStatusCode.REGISTERING) return TournamentStatusCode.REGISTERED
  return tournamentStatus === TournamentStatusCode.LATE_REGISTRATION ? TournamentStatusCode.STARTED : tournamentStatus
}

/** Returns the tournament status that the status filter compares. */
export function updateTournamentFilterType(
  tournamentStatus: number | undefined,
  registrationStatus: number | undefined,
) {
  if (registrationStatus === 1 && tournamentStatus === TournamentStatusCode.REGISTERING)
    return TournamentStatusCode.REGISTERED
  return tournamentStatus === TournamentStatusCode.ANNOUNCED ? -1 : tournamentStatus
}
