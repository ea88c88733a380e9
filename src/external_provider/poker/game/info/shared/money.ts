import { CURRENCY } from '#poker/core/currency'
import { num, type Num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { getDecimalValue } from '#poker/core/shortTexts'

const isPractice = (lobbyId: number) => lobbyId === StaticKey.LOBBY_PRACTICE_ID

/** "$ 12.5"; play money has no sign. Choosing amounts in big blinds changes nothing here. */
export const formatStatsAmount = (amount: Num | null | undefined, lobbyId: number) =>
  isPractice(lobbyId) ? getDecimalValue(amount) : `${CURRENCY} ${getDecimalValue(amount)}`

export const isLoss = (amount: unknown) => num(amount) < 0

/** A loss reads "- $ 12.5". */
export const balanceText = (amount: Num | null | undefined, lobbyId: number) =>
  isLoss(amount) ? `- ${formatStatsAmount(Math.abs(num(amount)), lobbyId)}` : formatStatsAmount(amount, lobbyId)
