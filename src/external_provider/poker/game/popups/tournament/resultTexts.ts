import { toNumber } from '#poker/core/toNumber'
import { TICKET_COIN } from '#poker/services/protocol/tournamentCodes'
import type { TournamentMessageModel } from '#poker/services/table/board/tournamentModels'

export type TournamentResult = Pick<
  TournamentMessageModel,
  'rank' | 'prizeAmount' | 'prizeType' | 'prizeWon' | 'parentTourneyName'
>

const SUFFIXES: Record<number, string> = { 1: 'st', 2: 'nd', 3: 'rd' }

/** Returns the ending of an ordinal number: 1st, 22nd and 103rd, but 11th to 13th. */
export const getOrdinalSuffix = (rank: number) => (Math.floor(rank / 10) % 10 !== 1 && SUFFIXES[rank % 10]) || 'th'

export const hasWonPrize = ({ prizeAmount, prizeType, prizeWon }: TournamentResult) =>
  toNumber(prizeAmount) > 0 || (prizeType === TICKET_COIN && !!prizeWon)

export function getResultText({ rank, prizeAmount, prizeType, prizeWon, parentTourneyName }: TournamentResult) {
  if (prizeType === TICKET_COIN && prizeWon) return `Congrats! You won a ticket to the ${parentTourneyName}`
  if (prizeType === TICKET_COIN) return 'Congrats! You have finished the tournament'
  return toNumber(prizeAmount) > 0 ? 'Congrats! you have won the amount of ' : `Your Rank : ${rank}`
}
