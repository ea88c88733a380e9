import { toNumber } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'

/** Returns the signed-in player's id, or 0 if the lobby hasn't sent it yet. */
export const getOwnUserId = () => toNumber(StaticKey.PROFILE_INFO_DATA?.userId)

/**
 * Whether this is the signed-in player's id. Ids can be numbers or strings. 0 marks an empty seat and never matches.
 */
export function isOwnUserId(userId: unknown) {
  const ownUserId = getOwnUserId()
  return ownUserId !== 0 && toNumber(userId) === ownUserId
}

/**
 * Whether this is another player's id. A missing id doesn't count, because responses to the player's own requests may
 * have none.
 */
export const isOtherPlayer = (userId: unknown) => toNumber(userId) !== 0 && !isOwnUserId(userId)
