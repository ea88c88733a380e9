import { getDecimalValue, money } from '#poker/core/amounts'
import { num, type Num } from '#poker/core/num'

/** Choosing amounts in big blinds changes nothing here. */
export const formatStatsAmount = (amount: Num | null | undefined, lobbyId: number) =>
  money(getDecimalValue(amount), lobbyId)

export const isLoss = (amount: unknown) => num(amount) < 0

/** A loss reads "- $ 12.5". */
export const balanceText = (amount: Num | null | undefined, lobbyId: number) =>
  isLoss(amount) ? `- ${formatStatsAmount(Math.abs(num(amount)), lobbyId)}` : formatStatsAmount(amount, lobbyId)
