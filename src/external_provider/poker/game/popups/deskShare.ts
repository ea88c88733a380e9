import { StaticKey } from '#poker/core/StaticKey'

/**
 * What a popup takes of its window at a desk. In a small one its texts stop shrinking, and so do their boxes, as far as
 * there is room.
 */
export const deskShare = (share: number) => Math.min(0.96, share * Math.max(1, 700 / StaticKey.GAME_DIMENSION.width))
