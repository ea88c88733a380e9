import { getDecimalValue, formatMoney } from '#poker/core/amounts'
import { toNumber, type NumberLike } from '#poker/core/toNumber'

/** Formats an amount for statistics. The unit is never big blinds, even if the player has chosen them for the table. */
export const formatStatsAmount = (amount: NumberLike | null | undefined, lobbyId: number) =>
  formatMoney(getDecimalValue(amount), lobbyId)

export const isLoss = (amount: unknown) => toNumber(amount) < 0

/** Formats an amount that may be a loss, such as "- $ 12.5". */
export const formatBalance = (amount: NumberLike | null | undefined, lobbyId: number) =>
  isLoss(amount) ? `- ${formatStatsAmount(Math.abs(toNumber(amount)), lobbyId)}` : formatStatsAmount(amount, lobbyId)
