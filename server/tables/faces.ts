import type { CashTable } from './CashTable'
import type { TableOptions } from './options'
import type { Player } from './Player'

const ANONYMOUS_AVATARS = 8

/** How a player looks to another one. At an anonymous table only his seat tells him from the others. */
export function faceOf(
  { options }: { options: TableOptions },
  { account, seat }: Pick<Player, 'account' | 'seat'>,
  receiver: number,
) {
  const { userId, userName, avatarNumber } = account
  if (!options.anonymous || userId === receiver) return { userName, avatarNumber }
  return { userName: `Player ${seat + 1}`, avatarNumber: (seat % ANONYMOUS_AVATARS) + 1 }
}

/** A player has chosen another picture: whoever may know him sees it at once. */
export const showFace = (table: CashTable, player: Player) =>
  table.tellEach(({ userId }) => ({
    action: 'AvatarResponse',
    userId: player.account.userId,
    tableIndex: player.seat,
    avatarNumber: faceOf(table, player, userId).avatarNumber,
  }))
