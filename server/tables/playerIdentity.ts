import type { CashTable } from './CashTable'
import type { TableOptions } from './options'
import type { Player } from './Player'

const ANONYMOUS_AVATARS = 8

/**
 * Returns a player's name and avatar as the receiver sees them. At an anonymous table, others only see the seat number
 * and an avatar that depends on it.
 */
export function getVisibleIdentity(
  { options }: { options: TableOptions },
  { account, seat }: Pick<Player, 'account' | 'seat'>,
  receiverId: number,
) {
  const { userId, userName, avatarNumber } = account
  if (!options.anonymous || userId === receiverId) return { userName, avatarNumber }
  return { userName: `Player ${seat + 1}`, avatarNumber: (seat % ANONYMOUS_AVATARS) + 1 }
}

/** Sends a player's new avatar to all viewers. At an anonymous table, others still get the avatar of the seat. */
export const broadcastAvatar = (table: CashTable, player: Player) =>
  table.sendToEach(({ userId }) => ({
    action: 'AvatarResponse',
    userId: player.account.userId,
    tableIndex: player.seat,
    avatarNumber: getVisibleIdentity(table, player, userId).avatarNumber,
  }))
