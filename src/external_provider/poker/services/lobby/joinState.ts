import { StaticKey } from '#poker/core/StaticKey'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { ownUserId } from '#poker/services/table/self'

/** The server lists groups of like tables instead of single ones. */
export const isGroupedView = () => !!StaticKey.PROFILE_INFO_DATA?.quickLobbyView

type Seats = { currentPlayerCount?: number; maxPlayers?: number; waitingListUsers?: number[] | null }

/** Whether an id of a list is the signed-in player's; ids may be numbers or text. */
export const isListed = (userIds: number[] | null | undefined) => {
  const own = ownUserId()
  return own !== 0 && (userIds ?? []).some((userId) => Number(userId) === own)
}

/** What a tap on a table would do for this player. */
export function updateCashGameStatus({ currentPlayerCount, maxPlayers, waitingListUsers }: Seats, isSeated: boolean) {
  const { PLAYING, JOINWL, JOIN } = StaticKey.CASH_GAME_STATUS
  if (isSeated) return PLAYING
  return currentPlayerCount === maxPlayers || isListed(waitingListUsers) ? JOINWL : JOIN
}

/** What the row's badge says: a registered player sees his own state. */
export function updateTournamentStatus(registration: number | undefined, status: number | undefined) {
  if (registration !== 1) return status
  if (status === TourStatus.REGISTERING) return TourStatus.REGISTERED
  return status === TourStatus.LATE_REGISTRATION ? TourStatus.STARTED : status
}

/** What the status filter compares. */
export function updateTournamentFilterType(status: number | undefined, registration: number | undefined) {
  if (registration === 1 && status === TourStatus.REGISTERING) return TourStatus.REGISTERED
  return status === TourStatus.ANNOUNCED ? -1 : status
}
