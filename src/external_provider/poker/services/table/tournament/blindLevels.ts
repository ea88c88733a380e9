import { pickPrimitiveFields, getNonNullValues } from '#poker/core/maps'
import { toNumber, type NumberLike } from '#poker/core/toNumber'
import type { StakeLevel, TournamentInfoResponse } from '#poker/services/protocol/tournament'

export type BlindLevelModel = { level: number; blind: string; ante: NumberLike; minutes: number }

const blindLevelModel = ({ level, smallBlind, bigBlind, ante, levelPeriod }: StakeLevel): BlindLevelModel => ({
  level,
  blind: `${toNumber(smallBlind)}/${toNumber(bigBlind)}`,
  ante,
  minutes: levelPeriod,
})

/** Returns the blind levels, or an empty list if the tournament info hasn't arrived yet. */
export const parseBlindLevels = ({
  tournamentStakeLevel,
}: Partial<Pick<TournamentInfoResponse, 'tournamentStakeLevel'>>) =>
  getNonNullValues(tournamentStakeLevel).map(pickPrimitiveFields).map(blindLevelModel)
