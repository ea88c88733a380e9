import { num, type Num } from '#poker/core/num'
import type { GameStats } from '#poker/services/protocol/account'
import { formatStatsAmount, balanceText, isLoss } from '../shared/money'

const percent = (part: number, whole: number) => (whole > 0 ? Math.round((100 * part) / whole) : 0)

/** A pot won without a showdown may count before its hand does, so the winning share stops at 100. */
export function gaugesOf(stats: GameStats) {
  const [won, played, flops] = [num(stats.wonHands), num(stats.playedHands), num(stats.flopSeen)]
  return {
    won: { current: won, total: Math.max(won, played), text: `${Math.min(100, percent(won, played))}%` },
    flops: { current: flops, total: played, text: `${percent(flops, played)}%` },
  }
}

/** "+ $ 25" */
export function profitText(profit: Num, lobbyId: number) {
  if (isLoss(profit)) return balanceText(profit, lobbyId)
  return `${num(profit) > 0 ? '+' : ''} ${formatStatsAmount(profit, lobbyId)}`
}

export const totalText = (amount: Num | undefined, lobbyId: number) =>
  amount === undefined || amount === null ? '0' : balanceText(amount, lobbyId)
