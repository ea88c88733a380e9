import { StaticKey } from '#poker/core/StaticKey'
import { maskOpponentPlayerName } from '#poker/core/shortTexts'

/** Only the own name is written out. */
export const shownName = (userName: string) =>
  userName === StaticKey.PROFILE_INFO_DATA?.username ? userName : maskOpponentPlayerName(userName)
