import type { StakeLevel } from '#poker/services/protocol/tournament'
import type { Stakes } from '../engine/betting'
import type { Tournament } from './Tournament'

/** Small blind, big blind and ante of each level. After the last level, the blinds stay the same. */
const BLIND_LEVELS = [
  [25, 50, 0],
  [50, 100, 0],
  [75, 150, 0],
  [100, 200, 25],
  [150, 300, 50],
  [200, 400, 50],
  [300, 600, 75],
  [400, 800, 100],
  [500, 1000, 125],
  [750, 1500, 200],
  [1000, 2000, 250],
  [1500, 3000, 400],
  [2000, 4000, 500],
  [3000, 6000, 750],
  [5000, 10_000, 1000],
  [10_000, 20_000, 2000],
  [25_000, 50_000, 5000],
] as const

/** Number of levels between two breaks. */
export const LEVELS_BETWEEN_BREAKS = 5
export const isBreakAfterLevel = (level: number) => level % LEVELS_BETWEEN_BREAKS === 0

/** Table units per chip. Tournaments count whole chips, but their tables calculate in hundredths, like cash tables. */
export const UNITS_PER_CHIP = 100

export function getBlinds(level: number) {
  const [smallBlind, bigBlind, ante] = BLIND_LEVELS[Math.min(level, BLIND_LEVELS.length) - 1]!
  return { smallBlind, bigBlind, ante }
}

export function getStakes({ level, variant }: Tournament): Stakes {
  const { smallBlind, bigBlind, ante } = getBlinds(level)
  const chips = {
    smallBlind: smallBlind * UNITS_PER_CHIP,
    bigBlind: bigBlind * UNITS_PER_CHIP,
    ante: ante * UNITS_PER_CHIP,
  }
  return { ...chips, chip: UNITS_PER_CHIP, potLimit: variant.potLimit }
}

export const formatBlinds = (level: number) => {
  const { smallBlind, bigBlind } = getBlinds(level)
  return `${smallBlind}/${bigBlind}`
}

export const getBlindLevels = ({ levelMinutes }: Tournament): Record<string, StakeLevel> =>
  Object.fromEntries(
    BLIND_LEVELS.map((_, index) => [
      index + 1,
      { level: index + 1, ...getBlinds(index + 1), levelPeriod: levelMinutes },
    ]),
  )
