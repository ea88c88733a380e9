import { plainFields, valuesOf } from '#poker/core/maps'
import { num, type Num } from '#poker/core/num'
import type { StakeLevel, TournamentInfoResponse } from '#poker/services/protocol/tournament'

export type BlindLevelModel = { level: number; blind: string; ante: Num; minutes: number }

const blindLevelModel = ({ level, smallBlind, bigBlind, ante, levelPeriod }: StakeLevel): BlindLevelModel => ({
  level,
  blind: `${num(smallBlind)}/${num(bigBlind)}`,
  ante,
  minutes: levelPeriod,
})

/** The levels of a tournament, in their order; none before it has told about itself. */
export const blindLevelsOf = ({
  tournamentStakeLevel,
}: Partial<Pick<TournamentInfoResponse, 'tournamentStakeLevel'>>) =>
  valuesOf(tournamentStakeLevel).map(plainFields).map(blindLevelModel)
