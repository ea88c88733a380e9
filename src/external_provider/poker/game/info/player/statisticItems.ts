import { CURRENCY } from '#poker/core/currency'
import { toNumber, type NumberLike } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { STATISTICS_TXT as texts } from './STATISTICS_TXT'
import type { PlayerStatsResponse } from '#poker/services/protocol/account'

export type PlayerStats = Partial<PlayerStatsResponse['playerStats']>
export type CareerStats = Partial<PlayerStatsResponse['careerStats']>
export type StatisticItem = { name: string; value: NumberLike; toolTipValue: string }

/** The statistics that are shown as rings, in display order. */
const RING_STATISTICS = [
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

export const getRingStatistics = (stats: PlayerStats): StatisticItem[] =>
  RING_STATISTICS.map(([statistic, { title, value }]) => ({
    name: title,
    value: stats[statistic] ?? 0,
    toolTipValue: value,
  }))

/** Returns whether the value is a count of hands instead of a percentage, so that its ring stays empty. */
export const isHandCount = ({ name }: StatisticItem) => name === texts.total_hands.title

/** Returns the filled parts of the showdown bar, in percent: hands that went to showdown, and those won there. */
export function getShowdownShares(showdownRate: NumberLike, winRate: NumberLike) {
  const shown = toNumber(showdownRate)
  return { shown, won: Math.round((shown * toNumber(winRate)) / 100) }
}

/** Returns the career results: the winnings with a currency sign, the other values as plain counts. */
export function getCareerResults(career: CareerStats = {}) {
  const captions = StaticKey.LOCALE_DATA.CAREER_STATISTICS_TXT
  return [
    { name: captions.total_winnings, value: `${CURRENCY}${career.totalWinnings ?? 0}` },
    { name: captions.tournaments_won, value: `${career.tournamentsWon ?? 0}` },
    { name: captions.tournaments_cashed, value: `${career.tournamentsCashed ?? 0}` },
    { name: captions.tournaments_played, value: `${career.tournamentsPlayed ?? 0}` },
  ]
}
