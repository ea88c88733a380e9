import { CURRENCY } from '#poker/core/currency'
import { num, type Num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { STATISTICS_TXT as texts } from './STATISTICS_TXT'
import type { PlayerStatsResponse } from '#poker/services/protocol/account'

export type PlayerStats = Partial<PlayerStatsResponse['playerStats']>
export type CareerStats = Partial<PlayerStatsResponse['careerStats']>
export type StatisticItem = { name: string; value: Num; toolTipValue: string }

/** Missing figures count as 0. */
const DIALS = [
  ['vpip', texts.vpip],
  ['foldTo3Bet', texts.fold_to_3_bet],
  ['foldToCBet', texts.fold_to_c_bet],
  ['pfr', texts.pfr],
  ['threeBet', texts.three_bet],
  ['cBet', texts.c_bet],
  ['steal', texts.steal],
  ['checkOrRaise', texts.check_raise],
  ['totalHands', texts.total_hands],
] as const

export const dialsOf = (stats: PlayerStats): StatisticItem[] =>
  DIALS.map(([figure, { title, value }]) => ({ name: title, value: stats[figure] ?? 0, toolTipValue: value }))

/** A number of hands fills no ring. */
export const isCount = ({ name }: StatisticItem) => name === texts.total_hands.title

/** How much of the showdown bar is filled, in percent: hands that were shown, and those of them that won. */
export function showdownShares(wtsd: Num, wsd: Num) {
  const shown = num(wtsd)
  return { shown, won: Math.round((shown * num(wsd)) / 100) }
}

/** Winnings are money, the others are counts. */
export function careerCells(career: CareerStats = {}) {
  const captions = StaticKey.LOCALE_DATA.CAREER_STATISTICS_TXT
  return [
    { name: captions.total_winnings, value: `${CURRENCY}${career.totalWinnings ?? 0}` },
    { name: captions.tournaments_won, value: `${career.tournamentsWon ?? 0}` },
    { name: captions.tournaments_cashed, value: `${career.tournamentsCashed ?? 0}` },
    { name: captions.tournaments_played, value: `${career.tournamentsPlayed ?? 0}` },
  ]
}
