import { StaticKey } from '#poker/core/StaticKey'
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

const Status = { ANNOUNCED: 0, REGISTERING: 1, STARTED: 3, LATE_REGISTRATION: 8, REGISTERED: 9 } as const

/** What the row's badge says: a registered player sees his own state. */
export function updateTournamentStatus(registration: number | undefined, status: number | undefined) {
  if (registration !== 1) return status
  if (status === Status.REGISTERING) return Status.REGISTERED
  return status === Status.LATE_REGISTRATION ? Status.STARTED : status
}

/** What the status filter compares. */
export function updateTournamentFilterType(status: number | undefined, registration: number | undefined) {
  if (registration === 1 && status === Status.REGISTERING) return Status.REGISTERED
  return status === Status.ANNOUNCED ? -1 : status
}
