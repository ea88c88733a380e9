import { StaticKey } from '#poker/core/StaticKey'
import { maskOpponentPlayerName } from '#poker/core/formatText'

/** Masks a name, unless it is the player's own. */
export const getDisplayedPlayerName = (userName: string) =>
  userName === StaticKey.PROFILE_INFO_DATA?.username ? userName : maskOpponentPlayerName(userName)
