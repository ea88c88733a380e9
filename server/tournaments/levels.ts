import type { StakeLevel } from '#poker/services/protocol/tournament'
import type { Stakes } from '../engine/betting'
import type { Tournament } from './Tournament'

/** Small blind, big blind and ante; the last level lasts until somebody has won. */
const LEVELS = [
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

/** After each of these levels the players rest. */
export const LEVELS_TO_BREAK = 5
export const isBreakAfter = (level: number) => level % LEVELS_TO_BREAK === 0

/** A tournament reckons in whole chips, its tables in hundredths like any other. */
export const CHIP = 100

export function blindsAt(level: number) {
  const [smallBlind, bigBlind, ante] = LEVELS[Math.min(level, LEVELS.length) - 1]!
  return { smallBlind, bigBlind, ante }
}

export function stakesOf({ level, variant }: Tournament): Stakes {
  const { smallBlind, bigBlind, ante } = blindsAt(level)
  const chips = { smallBlind: smallBlind * CHIP, bigBlind: bigBlind * CHIP, ante: ante * CHIP }
  return { ...chips, chip: CHIP, potLimit: variant.potLimit }
}

export const blindText = (level: number) => {
  const { smallBlind, bigBlind } = blindsAt(level)
  return `${smallBlind}/${bigBlind}`
}

export const stakeLevels = ({ levelMinutes }: Tournament): Record<string, StakeLevel> =>
  Object.fromEntries(
    LEVELS.map((_, place) => [place + 1, { level: place + 1, ...blindsAt(place + 1), levelPeriod: levelMinutes }]),
  )
