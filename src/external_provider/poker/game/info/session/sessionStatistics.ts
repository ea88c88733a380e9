import { toNumber, type NumberLike } from '#poker/core/toNumber'
import type { GameStats } from '#poker/services/protocol/account'
import { formatStatsAmount, formatBalance, isLoss } from '../shared/money'

const toPercent = (part: number, whole: number) => (whole > 0 ? Math.round((100 * part) / whole) : 0)

/**
 * Returns the values of the gauges for hands won and flops seen. The percentage of hands won is limited to 100, in case
 * the server counts a hand as won before it counts it as played.
 */
export function getGauges(stats: GameStats) {
  const [won, played, flops] = [toNumber(stats.wonHands), toNumber(stats.playedHands), toNumber(stats.flopSeen)]
  return {
    won: { current: won, total: Math.max(won, played), text: `${Math.min(100, toPercent(won, played))}%` },
    flops: { current: flops, total: played, text: `${toPercent(flops, played)}%` },
  }
}

/** Formats a profit, such as "+ $ 25". */
export function formatProfit(profit: NumberLike, lobbyId: number) {
  if (isLoss(profit)) return formatBalance(profit, lobbyId)
  return `${toNumber(profit) > 0 ? '+' : ''} ${formatStatsAmount(profit, lobbyId)}`
}

export const formatTotal = (amount: NumberLike | undefined, lobbyId: number) =>
  amount === undefined || amount === null ? '0' : formatBalance(amount, lobbyId)
