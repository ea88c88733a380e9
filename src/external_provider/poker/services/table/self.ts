import { num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'

/** The signed-in player's id; 0 before the lobby has told it. */
export const ownUserId = () => num(StaticKey.PROFILE_INFO_DATA?.userId)

/** Ids come as numbers or text. Nobody's seat has the id 0, so it is never his. */
export function isOwn(userId: unknown) {
  const own = ownUserId()
  return own !== 0 && num(userId) === own
}

/** An answer to his own request may name nobody. */
export const isOthers = (userId: unknown) => num(userId) !== 0 && !isOwn(userId)
